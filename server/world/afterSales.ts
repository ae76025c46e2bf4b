import { refuse } from '../feature'
import type { World } from './index'
import { end, hasRest, leftPieces, openCodes, storeOfOrder, type Code, type Order, type OrderStatus, type Parcel } from './orders'
import { byItself, SECOND } from './time'

/** What a buyer asks of the store: 1 money back, 2 other goods, 3 money for goods that go back. */
export interface AfterSale {
  id: string
  type: 1 | 2 | 3
  /** 1: the store has to answer, 5: it waits for the goods. */
  state: 1 | 5
  /** Where the order stood. */
  from: OrderStatus
  at: number
  codes: Code[]
  pieces: number
  reason: string
  detail: string
  pictures: string[]
  parcel?: Parcel
}

/** What a request is called, by its type. */
export const wishes = { 1: '退款', 2: '换货', 3: '退货退款' }

type Wish = Partial<Pick<AfterSale, 'type' | 'codes' | 'pieces' | 'reason' | 'detail' | 'pictures'>>

/** What has been paid for and not been used or received can go back, but no points goods. What was given away has no price any more. */
export const canReturn = ({ status, points, bill, given }: Order) => !(points && !bill.points) && !given && [1, 4, 8].includes(status)

/**
 * The buyer asks, or asks anew as long as the store has not agreed; the last word counts. What is not asked for can still be had.
 * Stores of this city agree in a moment.
 */
export function askBack(world: World, order: Order, wish: Wish = {}) {
  const earlier = order.after?.state === 1 ? order.after : undefined
  if (!earlier && !canReturn(order)) throw refuse('订单状态已变化')
  const after: AfterSale = {
    type: 1,
    codes: openCodes(order),
    pieces: leftPieces(order),
    reason: '',
    detail: '',
    pictures: [],
    ...wish,
    // A store agrees to what it has read: other words are another request.
    id: world.nextId(),
    state: 1,
    from: earlier?.from ?? order.status,
    at: world.clock.now
  }
  const isOpen = () => order.after === after && after.state === 1
  order.after = after
  order.status = hasRest(order) ? after.from : 10
  byItself(world, order.seller, 5 * SECOND, () => isOpen() && agree(world, order))
}

/** What the store has read must still be so: a request by its id, or none. */
export function checkRead(order: Order | undefined, afterid: string) {
  if ((order?.after?.id ?? '') !== afterid) throw refuse('买家的申请有变化，请核对后再操作')
}

/** The store agrees: the money goes back at once, or as soon as the goods are there. */
export function agree(world: World, order: Order) {
  if (order.after?.state !== 1) throw refuse('售后状态已变化')
  if (order.after.type === 1) giveBack(world, order)
  else order.after.state = 5
}

/** The buyer has sent the goods back, which takes its time. */
export function sendBack(world: World, order: Order, parcel: Omit<Parcel, 'at'>) {
  const { after } = order
  if (after?.state !== 5) throw refuse('商家尚未同意退货')
  after.parcel = { ...parcel, at: world.clock.now }
  byItself(world, storeOfOrder(order), 30 * SECOND, () => order.after === after && takeBack(world, order))
}

/** The store has its goods again. Who wanted others gets them. */
export function takeBack(world: World, order: Order) {
  if (order.after?.type === 3) return giveBack(world, order)
  Object.assign(order, { after: undefined, status: 4 })
  order.parcel = { company: '云杉快递', number: `YS${order.id}9907`, at: world.clock.now }
}

/** The order goes on as if nothing had been asked. */
export function dropRequest(order: Order) {
  Object.assign(order, { status: order.after!.from, after: undefined })
}

function giveBack(world: World, order: Order) {
  const { from, codes, pieces } = order.after!
  Object.assign(order, { after: undefined, status: from, grantedAt: world.clock.now })
  end(world, order, 7, codes, pieces)
}
