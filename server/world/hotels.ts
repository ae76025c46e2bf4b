import dayjs from 'dayjs'
import { refuse } from '../feature'
import type { Stocked } from './goods'
import type { World } from './index'
import { balance, post } from './money'
import { isOver, place, type Order } from './orders'
import type { Member } from './people'
import type { Store } from './stores'
import { HOUR, MINUTE } from './time'

/** 1 single room, 2 suite, 3 by the hour. */
export type RoomKind = 1 | 2 | 3

/** A hotel's rooms of one type. Prices are cents per night or hour. `stock` isn't used: `freeRooms` counts the free rooms. */
export interface Room extends Stocked {
  id: string
  store: Store
  title: string
  roomtype: RoomKind
  count: number
  price: number
  deposit: number
  /** The share of the price that the hotel's red-packet money may pay, in percent. */
  redRate: number
  onSale: boolean
  thumb: string
  images: string[]
  size: string
  beds: string
  suite: Partial<Record<'room' | 'office' | 'wei' | 'kitchen', string>>
  breakfast: boolean
  balcony: boolean
  description: string
  reminder: string
  service: string[]
  facilities: string[]
}

export interface Span {
  from: number
  until: number
}

export interface RoomStay extends Span {
  room: Room
  guest: string
  mobile: string
  depositBackAt?: number
}

export const newRoom = (world: World, store: Store): Room => ({
  id: world.nextId(),
  store,
  title: '',
  roomtype: 1,
  count: 0,
  price: 0,
  deposit: 0,
  redRate: 0,
  onSale: false,
  thumb: '',
  images: [],
  size: '',
  beds: '',
  suite: {},
  breakfast: false,
  balcony: false,
  description: '',
  reminder: '',
  service: [],
  facilities: [],
  stock: Infinity,
  sold: 0
})

export const roomsOf = ({ rooms }: World, store: Store) => rooms.filter(room => room.store === store)

export function roomOnSale({ rooms }: World, id: unknown): Room {
  const room = rooms.find(one => one.id === String(id) && one.onSale)
  if (!room) throw refuse('这个房间已经下架了')
  return room
}

/** The midnight in the server's time zone that is nearest to the midnight sent by a phone in another time zone. */
export const nearestMidnight = (moment: number) => dayjs(moment).add(12, 'hour').startOf('day').valueOf()

/** How many rooms are free during the whole span. */
export function freeRooms({ orders }: World, room: Room, { from, until }: Span): number {
  const taken = orders.flatMap(order => (order.stay?.room === room && !isOver(order) ? order.stay : []))
  const overlapping = taken.filter(stay => stay.from < until && stay.until > from)
  const busiest = [from, ...overlapping.map(stay => Math.max(from, stay.from))].map(
    moment => overlapping.filter(stay => stay.from <= moment && stay.until > moment).length
  )
  return Math.max(0, room.count - Math.max(...busiest))
}

/** The number of nights, or of hours rounded up. */
const unitsOf = ({ roomtype }: Room, { from, until }: Span) =>
  roomtype === 3 ? Math.ceil((until - from) / HOUR) : dayjs(until).diff(from, 'day')

/** From `full` cents on, including the deposit, `cut` cents are taken off. */
export const stayReduction = { full: 80000, cut: 5000 }

export interface StayChoices {
  points: boolean
  storeRed: boolean
}

/** The price of a stay and its possible discounts, in cents. A point is worth one cent. */
export function stayBill(world: World, guest: Member, room: Room, span: Span, choices: StayChoices) {
  const units = unitsOf(room, span)
  const sum = room.price * units
  const offer = {
    points: Math.min(balance(world, guest, 'points'), Math.floor(sum * 0.1)),
    storeRed: Math.min(balance(world, guest, `store ${room.store.sid}`), Math.floor((sum * room.redRate) / 100))
  }
  const points = choices.points ? offer.points : 0
  const store = choices.storeRed ? offer.storeRed : 0
  const left = Math.max(0, sum - points - store)
  const reduced = left + room.deposit >= stayReduction.full ? Math.min(left, stayReduction.cut) : 0
  const bill = { points: -points, store: -store, reduced: -reduced, deposit: room.deposit }
  return { units, sum, offer, bill, price: left - reduced + room.deposit }
}

const LATEST_START = 30 * MINUTE

/** Books one room. An unpaid booking holds the room until the order expires. */
export function bookRoom(
  world: World,
  guest: Member,
  room: Room,
  span: Span,
  choices: StayChoices,
  { remark, ...contact }: Pick<RoomStay, 'guest' | 'mobile'> & { remark: string }
): Order {
  checkSpan(world, room, span)
  if (freeRooms(world, room, span) < 1) throw refuse('这个时间的房间已经订完了，换个时间试试')
  const { sum, bill, price } = stayBill(world, guest, room, span, choices)
  const order = place(world, guest, {
    plugin: 'hotel',
    title: room.title,
    seller: room.store,
    lines: [{ of: room, num: 1, unit: sum }],
    bill,
    price,
    points: -bill.points,
    use: 'shop',
    remark,
    stay: { room, ...span, ...contact }
  })
  post(world, guest, `store ${room.store.sid}`, bill.store, room.title, order)
  return order
}

function checkSpan({ clock }: World, room: Room, { from, until }: Span) {
  // In the phone's time zone it may still be yesterday.
  const earliest = room.roomtype === 3 ? clock.now - LATEST_START : dayjs(clock.now).startOf('day').subtract(1, 'day').valueOf()
  if (!(until > from) || !(from >= earliest) || until <= clock.now) throw refuse('入住时间不正确，请重新选择')
}

/** Whether the hotel still holds the deposit of a completed stay. */
export const holdsDeposit = ({ status, stay, bill }: Order) => [2, 3].includes(status) && !!bill.deposit && !!stay && !stay.depositBackAt

export function returnDeposit(world: World, order: Order) {
  post(world, order.buyer, order.paidBy === '余额支付' ? 'balance' : 'outside', order.bill.deposit ?? 0, '退还押金')
  order.stay!.depositBackAt = world.clock.now
}

/** "2026-03-05 至 2026-03-07 共2晚", or the hours of a day. */
export function stayText({ room, from, until }: RoomStay) {
  if (room.roomtype === 3) return `${dayjs(from).format('YYYY-MM-DD HH:mm')} 至 ${dayjs(until).format('HH:mm')}`
  return `${dayjs(from).format('YYYY-MM-DD')} 至 ${dayjs(until).format('YYYY-MM-DD')} 共${unitsOf(room, { from, until })}晚`
}
