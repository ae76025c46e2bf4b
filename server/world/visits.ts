import { refuse } from '../feature'
import type { World } from './index'
import { storeOfOrder, usableCodes, type Order } from './orders'
import { byItself, SECOND } from './time'

/** An appointment at the store for what an order has bought. */
export interface Visit {
  id: string
  /** 0 the store has to confirm, 1 confirmed, 2 cancelled. */
  state: 0 | 1 | 2
  /** YYYY-MM-DD */
  date: string
  /** HH:mm */
  from: string
  until: string
  num: number
  remark: string
}

/** Those that codes still stand for. What was used or given back needs no appointment, the earliest made first. */
export function openVisits(order: Order) {
  let left = usableCodes(order).length
  return (order.visits ?? []).filter(({ state, num }) => state < 2 && (left -= num) >= 0)
}

/** How many of the codes have no appointment yet. */
export const unbooked = (order: Order) => usableCodes(order).length - openVisits(order).reduce((sum, { num }) => sum + num, 0)

/** Stores of this city confirm in a moment. */
export function book(world: World, order: Order, wish: Omit<Visit, 'id' | 'state'>) {
  if (order.status !== 1) throw refuse('订单状态已变化')
  if (!(wish.num > 0) || wish.num > unbooked(order)) throw refuse('预约数量超过可用数量')
  const visit: Visit = { ...wish, id: world.nextId(), state: 0 }
  order.visits = [visit, ...(order.visits ?? [])]
  byItself(world, storeOfOrder(order), 10 * SECOND, () => {
    if (visit.state === 0) visit.state = 1
  })
}
