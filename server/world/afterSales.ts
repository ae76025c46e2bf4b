import { refuse } from '../feature'
import type { World } from './index'
import { end, hasRest, leftPieces, openCodes, storeOfOrder, type Code, type Order, type OrderStatus, type Parcel } from './orders'
import { simulate, SECOND } from './time'

/** A buyer's request to the store. Types: 1 refund, 2 exchange, 3 return and refund. */
export interface AfterSale {
  id: string
  type: 1 | 2 | 3
  /** 1: waits for the store's answer, 5: granted, the store waits for the goods. */
  state: 1 | 5
  /** The order's status before the request. */
  from: OrderStatus
  at: number
  codes: Code[]
  pieces: number
  reason: string
  detail: string
  pictures: string[]
  parcel?: Parcel
}

/** The names of the request types. */
export const wishes = { 1: '退款', 2: '换货', 3: '退货退款' }

type Wish = Partial<Pick<AfterSale, 'type' | 'codes' | 'pieces' | 'reason' | 'detail' | 'pictures'>>

/** Whether the buyer can ask for a refund. Goods bought with points and coupons given to a friend are excluded. */
export const canReturn = ({ status, points, bill, given }: Order) => !(points && !bill.points) && !given && [1, 4, 8].includes(status)

/**
 * Requests a refund or an exchange. Until the store grants the request, a new one replaces it.
 * Pieces that aren't part of the request can still be used. Simulated stores grant requests after 5 seconds.
 */
export function requestRefund(world: World, order: Order, wish: Wish = {}) {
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
    // A changed request gets a new id, so that a store can't grant a version that it hasn't read.
    id: world.nextId(),
    state: 1,
    from: earlier?.from ?? order.status,
    at: world.clock.now
  }
  const isOpen = () => order.after === after && after.state === 1
  order.after = after
  order.status = hasRest(order) ? after.from : 10
  simulate(world, order.seller, 5 * SECOND, () => isOpen() && agree(world, order))
}

/** Refuses if the request has changed since the store read it. An empty id means that the store saw no request. */
export function checkRead(order: Order | undefined, afterid: string) {
  if ((order?.after?.id ?? '') !== afterid) throw refuse('买家的申请有变化，请核对后再操作')
}

/** Grants the request. A plain refund is paid at once; otherwise the store waits for the goods. */
export function agree(world: World, order: Order) {
  if (order.after?.state !== 1) throw refuse('售后状态已变化')
  if (order.after.type === 1) refundPayment(world, order)
  else order.after.state = 5
}

/** Records the parcel with which the buyer returns the goods. A simulated store receives it after 30 seconds. */
export function sendBack(world: World, order: Order, parcel: Omit<Parcel, 'at'>) {
  const { after } = order
  if (after?.state !== 5) throw refuse('商家尚未同意退货')
  after.parcel = { ...parcel, at: world.clock.now }
  simulate(world, storeOfOrder(order), 30 * SECOND, () => order.after === after && receiveReturn(world, order))
}

/** The store has received the returned goods. It refunds the buyer or sends the replacement. */
export function receiveReturn(world: World, order: Order) {
  if (order.after?.type === 3) return refundPayment(world, order)
  Object.assign(order, { after: undefined, status: 4 })
  order.parcel = { company: '云杉快递', number: `YS${order.id}9907`, at: world.clock.now }
}

/** Drops the request and restores the order's earlier status. */
export function dropRequest(order: Order) {
  Object.assign(order, { status: order.after!.from, after: undefined })
}

function refundPayment(world: World, order: Order) {
  const { from, codes, pieces } = order.after!
  Object.assign(order, { after: undefined, status: from, grantedAt: world.clock.now })
  end(world, order, 7, codes, pieces)
}
