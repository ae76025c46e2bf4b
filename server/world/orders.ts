import type { ErrandForm } from '@/features/errands/errands'
import { refuse } from '../feature'
import type { AfterSale } from './afterSales'
import type { Shipment } from './courier'
import type { Deadline } from './deadlines'
import { cutCommissions, isCommission, payCommissions } from './distribution'
import { findRider, type Ride } from './errands'
import type { Spec, Stocked } from './goods'
import type { RoomStay } from './hotels'
import type { World } from './index'
import type { Listing } from './listings'
import { balance, post, type Account, type Entry } from './money'
import { isUsable, type Packet } from './packets'
import type { Member, Party } from './people'
import type { Address } from './places'
import type { Store } from './stores'
import { isFull, leaveTeam, type Team } from './teams'
import { simulate, MINUTE, SECOND } from './time'
import type { TopUp } from './topUps'
import { expiryOf, type Visit } from './visits'

/**
 * 0 unpaid, 1 to be used, 2 to be reviewed, 3 finished, 4 to be received, 5 cancelled, 7 refunded, 8 to be shipped,
 * 9 expired, 10 after-sale.
 */
export type OrderStatus = 0 | 1 | 2 | 3 | 4 | 5 | 7 | 8 | 9 | 10

/**
 * How the buyer gets the goods. `shop`: redeems codes at the store. `parcel`: by post. `store`: delivered by the store's own staff.
 * `rider`: delivered by a rider. `counter`: picked up as a whole. `visit`: a service at the buyer's home. `ticket`: an admission code from
 * an outside supplier. `cards`: card numbers and secrets.
 */
export type Use = 'shop' | 'parcel' | 'store' | 'rider' | 'counter' | 'visit' | 'ticket' | 'cards'

export interface Line {
  of: Stocked
  spec?: Spec
  num: number
  /** Price of one piece, in cents. */
  unit: number
  /** Extras of a dish, in words. */
  extras?: string
  /** The names of the goods and the chosen option when they were ordered. Later changes by the merchant don't affect orders. */
  title?: string
  choice?: string
}

/** The chosen spec and extras, in words. */
export const choiceText = ({ choice, spec, extras }: Line) => [choice ?? spec?.title, extras].filter(Boolean).join('，')

/** How a code was redeemed: 1 typed in, 2 scanned, 3 in the back office, 4 with the store's password, 5 by the system. */
export type WriteOffWay = 1 | 2 | 3 | 4 | 5

export interface Code {
  code: string
  /** 1 usable, 2 used, 3 refunded. */
  status: 1 | 2 | 3
  line: Line
  usedAt?: number
  by?: Member
  how?: WriteOffWay
}

export interface Parcel {
  company: string
  number: string
  at: number
}

/** Anything that is paid at the checkout. Fees have no lines. */
export interface Order {
  id: string
  /** Payment id. Several orders may share one payment. */
  tid: string
  plugin: string
  title: string
  buyer: Member
  seller?: Party
  lines: Line[]
  /** Surcharges and discounts by name, in cents. */
  bill: Partial<
    Record<'freight' | 'packing' | 'seat' | 'card' | 'member' | 'points' | 'first' | 'packet' | 'reduced' | 'store' | 'deposit', number>
  >
  /** In cents. */
  price: number
  status: OrderStatus
  use?: Use
  codes: Code[]
  packet?: Packet
  /** Points that the buyer pays. */
  points?: number
  /** The part of a bill that earns points, in cents. */
  earns?: number
  /** Set if the buyer gives the coupon away: `waits` until the recipient has taken it. */
  given?: 'waits' | 'taken'
  /** Id of the member card gift that was redeemed. */
  gift?: string
  /** Set if a clerk applied the member card at the till. `paid` is what the buyer paid there, in cents. */
  till?: { clerk: Member; paid: number }
  /** Whether the buyer has written a review. Bills have no order status for it. */
  isReviewed?: boolean
  team?: Team
  address?: Address
  /** The listing whose fee this order pays. */
  listing?: Listing
  /** The member or store that the trust deposit is for. */
  depositor?: Party
  /** Credit for a phone or an electricity account. */
  topUp?: TopUp
  /** The parcel that a courier collects. */
  shipment?: Shipment
  remark?: string
  /** Answers to the order form, as JSON. */
  datas?: string
  /** The restaurant table. */
  table?: { name: string; people: number }
  parcel?: Parcel
  ride?: Ride
  /** The errand that a rider runs for the buyer. */
  errand?: ErrandForm
  /** The store's photo that proves the delivery. */
  photo?: string
  visits?: Visit[]
  /** When the codes expire. */
  until?: number
  /** Set for hotel bookings. */
  stay?: RoomStay
  after?: AfterSale
  /** Number of returned pieces that had no code. */
  returned?: number
  /** What the seller has earned so far, in cents, before the platform takes its share. */
  earned?: number
  /** When the store last granted a refund. */
  grantedAt?: number
  /** The redeemed code of an order that is picked up as a whole. */
  pickup?: Code
  /** The admission code, once the supplier has issued it. */
  ticket?: string
  cards?: { number: string; secret: string }[]
  isReminded?: boolean
  /** Whether the buyer has claimed the thank-you coupon. */
  isThanked?: boolean
  at: number
  /** When the order is cancelled if nobody pays. */
  lapses: number
  /** The deadline of the current state, and when that state began. */
  deadline?: { rule: Deadline; since: number }
  paidAt?: number
  paidBy?: string
  endedAt?: number
  /** Runs once the order is paid. Return `false` to refund the order. */
  onPaid?: () => unknown
}

type Draft = Pick<Order, 'plugin' | 'title' | 'price'> & Partial<Order>

/** Whether members see the order among their orders: goods, store bills, taxi fares and parcels, but no fees. */
export const isPurchase = ({ lines, plugin, seller, shipment }: Order) =>
  lines.length > 0 || !!shipment || (!!seller && ['halfcard', 'taxipay'].includes(plugin))

/** Home visits have a list of their own. */
export const isInOrderList = (order: Order) => isPurchase(order) && order.use !== 'visit'

/** Cancelled, refunded or expired. */
export const isOver = ({ status }: Order) => [5, 7, 9].includes(status)

const stockOf = ({ of, spec }: Line) => Math.min(of.stock, spec?.stock ?? Infinity)
function move({ of, spec }: Line, num: number) {
  if (spec) spec.stock += num
  // Stock of a spec that the merchant has removed is not for sale again.
  if (!spec?.isGone) of.stock += num
}

/** Creates an order and reserves its stock, points and red packet. An order that costs no money is paid at once. */
export function place(world: World, buyer: Member, draft: Draft, patience = 15 * MINUTE): Order {
  const { now } = world.clock
  const id = world.nextId()
  const order: Order = {
    id,
    tid: `T${now}${id}`,
    buyer,
    bill: {},
    codes: [],
    status: 0,
    at: now,
    lapses: now + patience,
    ...draft,
    lines: (draft.lines ?? []).map(line => ({
      ...line,
      title: 'title' in line.of ? String(line.of.title) : undefined,
      choice: line.spec?.title
    }))
  }
  const short = order.lines.find(line => line.num > stockOf(line))
  if (short) throw refuse(stockOf(short) > 0 ? `库存只剩${stockOf(short)}件` : '商品已售罄')
  if (order.points && order.points > balance(world, buyer, 'points')) throw refuse('积分不足')
  if (order.packet && !isUsable(world, order.packet)) throw refuse('红包已失效，请重新选择')
  for (const line of order.lines) move(line, -line.num)
  if (order.packet) order.packet.order = order
  post(world, buyer, 'points', -(order.points ?? 0), order.title, order)
  world.orders.push(order)
  if (!(order.price > 0)) pay(world, order.tid, order.points ? '积分支付' : '无需支付')
  return order
}

/** Charges for an action without goods, such as a fee or a tip, and runs `then` once it is paid. Free actions create no order. */
export function charge(world: World, buyer: Member, fee: Draft, then: () => unknown, patience?: number): Order | undefined {
  if (fee.price > 0) return place(world, buyer, { ...fee, onPaid: then }, patience)
  then()
  return undefined
}

/** The refundable price. A member card that was bought with the order is not refunded. */
const withoutCard = ({ price, bill }: Order) => Math.max(0, price - (bill.card ?? 0))

/** The price of the goods alone, without member card and deposit. */
export const salePrice = (order: Order) => Math.max(0, withoutCard(order) - (order.bill.deposit ?? 0))

/** Pays all orders of a payment. Refunds the money for orders that have been cancelled or were already paid. */
export function pay(world: World, tid: string, paidBy: string, account: Account = 'outside') {
  const all = world.orders.filter(one => one.tid === tid)
  const orders = all.filter(({ paidAt }) => !paidAt)
  const sum = all.reduce((total, { price }) => total + price, 0)
  if (account === 'balance' && balance(world, all[0]!.buyer, account) < sum) throw refuse('余额不足')
  for (const { buyer, price, title } of all.filter(one => !orders.includes(one))) {
    post(world, buyer, account, -price, title)
    post(world, buyer, account, price, `${title} 重复付款退回`)
  }
  for (const order of orders) {
    Object.assign(order, { paidAt: world.clock.now, paidBy })
    const isLate = order.status === 5
    const card = isLate ? 0 : order.price - withoutCard(order)
    post(world, order.buyer, account, card - order.price, order.title, order)
    post(world, order.buyer, account, -card, '开通会员卡')
    if (isLate) refund(world, order, 7)
    else begin(world, order)
  }
}

/** Points that a purchase earns: one for each yuan. */
export const earnedPoints = (order: Order) => Math.floor((order.earns ?? (order.lines.length ? salePrice(order) : 0)) / 100)

function begin(world: World, order: Order) {
  for (const { of, num } of order.lines) of.sold += num
  post(world, order.buyer, 'points', earnedPoints(order), '消费送积分', order)
  if (order.onPaid?.() === false) return refund(world, order, 7)
  order.status = 1
  if (!order.team || isFull(order.team)) proceed(world, order)
}

const firstSteps: Record<Use, OrderStatus> = { shop: 1, parcel: 8, store: 8, rider: 8, counter: 1, visit: 1, ticket: 1, cards: 2 }

/** Handed over as a whole, with at most one code. */
const isTaken = ({ use }: Order) => use === 'counter' || use === 'ticket'
/** Finished in a single step, without shipping. */
const isServed = (order: Order) => isTaken(order) || order.use === 'visit'

/** Starts the fulfilment of a paid order. Team orders wait until the team is full. */
export function proceed(world: World, order: Order) {
  order.status = order.use ? firstSteps[order.use] : 3
  if (order.use === 'cards')
    order.cards = Array.from({ length: piecesOf(order) }, (_, index) => ({
      number: `${order.id}${8001 + index}`,
      secret: crypto.randomUUID().slice(0, 13).toUpperCase()
    }))
  if (!order.use || order.cards) return settle(world, order, salePrice(order))
  if (order.use === 'shop') {
    order.codes = order.lines
      .flatMap(line => Array.from({ length: line.num }, () => line))
      .map((line, index) => ({
        code: `${order.id}${1000 + index * 37}`.padStart(8, '8'),
        // Pieces may have been refunded before the codes existed.
        status: index < (order.returned ?? 0) ? 3 : 1,
        line
      }))
    order.until = expiryOf(order)
  } else if (order.use === 'ticket') simulate(world, undefined, 10 * SECOND, () => (order.ticket = order.id.padStart(9, '6')))
  else if (isServed(order)) simulate(world, order.seller, 2 * MINUTE, () => order.status === 1 && finish(world, order))
  // Simulated stores accept deliveries quickly and ship parcels a little later.
  else simulate(world, storeOfOrder(order), order.use === 'parcel' ? MINUTE : 15 * SECOND, () => order.status === 8 && accept(world, order))
}

export const storeOfOrder = ({ seller }: Order): Store | undefined => (seller && 'sid' in seller ? seller : undefined)

function step(order: Order, from: OrderStatus) {
  if (order.status !== from) throw refuse('订单状态已变化')
}

/** The store accepts a delivery or ships a parcel. */
export function accept(world: World, order: Order) {
  step(order, 8)
  order.status = 4
  if (order.use === 'parcel') order.parcel = { company: '云杉快递', number: `YS${order.id}8806`, at: world.clock.now }
  if (order.use === 'rider') findRider(world, order)
}

function payRider(world: World, { bill, title }: Order, ride: Ride) {
  ride.done = world.clock.now
  post(world, ride.rider, 'rider', bill.freight ?? 0, `配送 ${title}`)
}

/** Marks an order as received and pays the seller. */
export function finish(world: World, order: Order) {
  step(order, isServed(order) ? 1 : 4)
  order.status = 2
  // A refund request is still open, and the store has to answer it.
  if (order.after) {
    order.after.from = 2
    order.status = 10
  }
  if (order.ride) payRider(world, order, order.ride)
  settle(world, order, keptPrice(order))
}

/** Codes that are neither used nor refunded. */
export const openCodes = ({ codes }: Order) => codes.filter(({ status }) => status === 1)
/** Codes in an open refund request can't be used until the store has answered. */
export const usableCodes = (order: Order) => openCodes(order).filter(code => !order.after?.codes.includes(code))
/** Whether the buyer may use the rest of the order while a refund request is open. A rider on the way is not stopped. */
export const hasRest = (order: Order) =>
  usableCodes(order).length > 0 ||
  (order.use === 'rider' && order.after?.from === 4) ||
  (isTaken(order) && order.after?.from === 1 && order.after.pieces < keptPieces(order))

/** Redeems one code and pays the store its part of the price. */
export function writeOff(world: World, store: Store, number: string, by: Member, how: WriteOffWay = 1) {
  const order = world.orders.find(one => one.seller === store && one.codes.some(({ code }) => code === number))
  const code = order?.codes.find(one => one.code === number)
  if (!order || !code) throw refuse('核销码不存在')
  if (code.status === 1 && order.after?.codes.includes(code)) throw refuse('核销码正在申请退款，暂时不能使用')
  if (order.status !== 1 || code.status !== 1) throw refuse('核销码已使用或已失效')
  if (order.given === 'waits') throw refuse('优惠券正在转赠中，暂时不能使用')
  Object.assign(code, { status: 2, usedAt: world.clock.now, by, how })
  const used = order.codes.filter(({ status }) => status === 2).length
  settle(world, order, Math.round((salePrice(order) * used) / order.codes.length))
  if (!usableCodes(order).length) order.status = order.after ? 10 : 2
}

/** Redeems all codes that are still unused when the booked day is over. */
export function writeOffRest(world: World, order: Order) {
  const store = storeOfOrder(order)!
  const clerk = store.clerks[0]?.member ?? order.buyer
  for (const { code } of order.status === 1 ? usableCodes(order) : []) writeOff(world, store, code, clerk, 5)
}

/** Redeems the code of an order that is picked up as a whole. */
export function handOut(world: World, order: Order, code: string, by: Member, how: WriteOffWay = 1) {
  finish(world, order)
  order.pickup = { code, status: 2, line: order.lines[0]!, usedAt: world.clock.now, by, how }
}

/** The platform's share of each sale. */
export const PLATFORM_SHARE = 0.06

/**
 * Adjusts the seller's balance to what the order has earned so far, less the rider's pay and the platform's share. Adjusts the commissions
 * too, which the platform pays out of its share.
 */
function settle(world: World, order: Order, earned: number) {
  const { seller, title, earned: before = 0 } = order
  if (!seller) return
  const own = Math.max(0, earned - (order.ride?.done ? (order.bill.freight ?? 0) : 0))
  const paid = world.entries.reduce((sum, entry) => (entry.order === order && entry.owner === seller ? sum + entry.amount : sum), 0)
  const isRefund = earned < before
  post(world, seller, 'balance', own - Math.round(own * PLATFORM_SHARE) - paid, isRefund ? `${title} 退款` : title, order, isRefund)
  if (isRefund) cutCommissions(world, order, earned / before)
  else payCommissions(world, order, earned - before)
  order.earned = earned
}

export const piecesOf = ({ lines }: Order) => lines.reduce((sum, { num }) => sum + num, 0)

const gonePieces = ({ codes, returned = 0 }: Order) => (codes.length ? codes.filter(({ status }) => status === 3).length : returned)

/** Number of pieces that have not been returned. */
export const keptPieces = (order: Order) => piecesOf(order) - gonePieces(order)

/** The returned part of an order, from 0 to 1. Fees and bills can't be returned in part. */
const returnedShare = (order: Order) => (isOver(order) ? 1 : gonePieces(order) / (piecesOf(order) || 1))

/** The refund for returning this many more pieces, in cents. Rounding never changes the total of all refunds. */
export function worthOf(order: Order, pieces: number, gone = gonePieces(order)) {
  const upTo = (count: number) => -Math.round(-withoutCard(order) * (count / (piecesOf(order) || 1)))
  return upTo(gone + pieces) - upTo(gone)
}

/** Number of pieces that can still be refunded. Once the order is received, only the pieces of the open request can be. */
export const leftPieces = (order: Order) =>
  order.codes.length ? openCodes(order).length : order.after?.from === 2 ? order.after.pieces : keptPieces(order)

/** Pieces and cents that are requested back, already returned, and still refundable. Buyers and merchants see the same numbers. */
export function returnsOf(order: Order) {
  const { after, codes } = order
  const left = leftPieces(order)
  const gone = gonePieces(order)
  const asked = after ? (codes.length ? after.codes.length : after.pieces) : 0
  return {
    asked: { pieces: asked, amount: worthOf(order, asked) },
    gone: { pieces: gone, amount: worthOf(order, gone, 0) },
    left: { pieces: left, amount: worthOf(order, left) }
  }
}

/** What is left of an amount, in cents, after pieces were returned. */
export const keptOf = (order: Order, cents: number) => Math.round(cents * (1 - returnedShare(order)))

/** What the store keeps of the price after returns. */
export const keptPrice = (order: Order) => keptOf(order, salePrice(order))
export const takings = (orders: Order[]) => orders.reduce((sum, order) => sum + keptPrice(order), 0)

/**
 * Ends an order, or only the given codes or number of pieces. Puts the goods back in stock and refunds them.
 * An order without codes can be ended in part only if it has a single line.
 */
export function end(world: World, order: Order, status: 5 | 7 | 9, codes = openCodes(order), pieces = keptPieces(order)) {
  if (isOver(order)) throw refuse('订单状态已变化')
  const isPaid = !!order.paidAt
  const returned = order.codes.length
    ? codes.map(({ line }) => ({ line, num: 1 }))
    : order.lines.map(line => ({ line, num: order.lines.length > 1 ? line.num : pieces }))
  for (const code of codes) code.status = 3
  for (const { line, num } of returned) {
    move(line, num)
    if (isPaid) line.of.sold -= num
  }
  if (!order.codes.length) order.returned = (order.returned ?? 0) + returned.reduce((sum, { num }) => sum + num, 0)
  if (openCodes(order).length || (!order.codes.length && keptPieces(order) > 0)) return refundPart(world, order)
  refund(world, order, order.codes.some(one => one.status === 2) ? 2 : status)
}

/** Cancels unpaid orders. Payments that arrive later are refunded. */
export function cancelUnpaid(world: World, isMeant: (order: Order) => boolean) {
  for (const order of world.orders) if (order.status === 0 && isMeant(order)) end(world, order, 5)
}

function refund(world: World, order: Order, status: OrderStatus) {
  if (order.team) leaveTeam(world, order.team, order)
  // A rider who has already picked up the order is still paid.
  if (order.ride?.fetched && !order.ride.done) payRider(world, order, order.ride)
  Object.assign(order, { status, endedAt: world.clock.now, after: undefined })
  refundPart(world, order)
}

/** Reverses the returned part of all payments and points of an order. The store keeps what it earned with used codes. */
function refundPart(world: World, order: Order) {
  const share = returnedShare(order)
  // After an account merge, the buyer of a late payment may also be the seller. Without earnings, the entries are payments.
  const isEarning = (entry: Entry) => isCommission(entry) || (!!order.earned && entry.owner === order.seller)
  const paid = world.entries.filter(entry => entry.order === order && !isEarning(entry))
  for (const owner of new Set(paid.map(entry => entry.owner)))
    for (const account of new Set(paid.filter(entry => entry.owner === owner).map(entry => entry.account))) {
      const sum = (isRefund: boolean) =>
        paid.reduce(
          (total, entry) =>
            entry.owner === owner && entry.account === account && entry.isRefund === isRefund ? total + entry.amount : total,
          0
        )
      post(world, owner, account, -Math.round(sum(false) * share) - sum(true), `${order.title} 退款`, order, true)
    }
  if (!order.codes.length && order.earned) settle(world, order, isOver(order) ? 0 : keptPrice(order))
}
