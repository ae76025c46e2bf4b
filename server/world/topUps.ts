import type { World } from './index'
import { end, place, type Order } from './orders'
import type { Member } from './people'
import { byItself, SECOND } from './time'

/** What is credited to a phone, or to an electricity account. */
export interface TopUp {
  kind: 'phone' | 'power'
  account: string
  /** Yuan. */
  money: number
  /** As the form sent it: operator, speed, grid, region, document. */
  form: Partial<Record<string, string>>
  /** The words of the supplier who sells it. */
  product?: { id: string; title: string; subtitle: string }
  credited?: boolean
}

/** Phones have eleven digits, electricity accounts ten or more: nobody takes money for others. */
const exists = ({ kind, account }: TopUp) => (kind === 'phone' ? /^1\d{10}$/ : /^\d{10,}$/).test(account)

/** Orders a top-up. It is credited a little after it was paid, or paid back. */
export function orderTopUp(world: World, buyer: Member, topUp: TopUp, price: number): Order {
  const order: Order = place(world, buyer, {
    plugin: 'mobilerecharge',
    title: `${topUp.account} 充值${topUp.money}元${topUp.kind === 'phone' ? '话费' : '电费'}`,
    price,
    topUp,
    onPaid: () => byItself(world, undefined, (topUp.form.type === '1' ? 60 : 20) * SECOND, () => credit(world, order))
  })
  return order
}

export function credit(world: World, order: Order) {
  if (exists(order.topUp!)) order.topUp!.credited = true
  else end(world, order, 7)
}
