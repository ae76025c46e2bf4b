import type { World } from './index'
import { end, place, type Order } from './orders'
import type { Member } from './people'
import { simulate, SECOND } from './time'

/** A top-up for a phone or an electricity account. */
export interface TopUp {
  kind: 'phone' | 'power'
  account: string
  /** In yuan. */
  money: number
  /** The form's other fields: operator, speed, grid, region, document. */
  form: Partial<Record<string, string>>
  /** The supplier's product that the buyer chose. */
  product?: { id: string; title: string; subtitle: string }
  credited?: boolean
}

/** Phone numbers have 11 digits, electricity accounts at least 10. Top-ups for other accounts are refunded. */
const exists = ({ kind, account }: TopUp) => (kind === 'phone' ? /^1\d{10}$/ : /^\d{10,}$/).test(account)

/** Orders a top-up. Shortly after payment it is credited or refunded. */
export function orderTopUp(world: World, buyer: Member, topUp: TopUp, price: number): Order {
  const order: Order = place(world, buyer, {
    plugin: 'mobilerecharge',
    title: `${topUp.account} 充值${topUp.money}元${topUp.kind === 'phone' ? '话费' : '电费'}`,
    price,
    topUp,
    onPaid: () => simulate(world, undefined, (topUp.form.type === '1' ? 60 : 20) * SECOND, () => credit(world, order))
  })
  return order
}

export function credit(world: World, order: Order) {
  if (exists(order.topUp!)) order.topUp!.credited = true
  else end(world, order, 7)
}
