import dayjs from 'dayjs'
import { refuse } from '../feature'
import type { World } from './index'
import { isOver, openCodes, usableCodes, type Order } from './orders'
import type { Member } from './people'
import type { Store } from './stores'
import { DAY } from './time'

/** A red packet: saves `cut` from `full` on, both in cents. */
export interface Packet {
  id: string
  owner: Member
  title: string
  cut: number
  full: number
  where: string
  /** A discount in place of a sum, in tenths of the price: for bills at the counter. */
  tenths?: number
  /** Counts at this store alone. */
  store?: Store
  until: number
  /** Who got it first, and the offer that it was taken from: whoever gives it away can't take another. */
  claimer: Member
  offer?: string
  /** What the claimer filled in to get it, as JSON. */
  answers?: string
  /** The order that it was spent on. */
  order?: Order
  /** On its way to somebody else. */
  isGiven?: boolean
}

interface PacketOffer {
  title: string
  cut: number
  full: number
  days: number
  tenths?: number
  where?: string
  store?: Store
  offer?: string
  answers?: string
}

export function givePacket(world: World, owner: Member, { days, where = '全平台可用', ...packet }: PacketOffer): Packet {
  const made = { ...packet, id: world.nextId(), owner, claimer: owner, where, until: world.clock.now + days * DAY }
  world.packets.push(made)
  return made
}

export const takenFrom = ({ packets }: World, offer: string | undefined, member: Member | undefined) =>
  packets.find(one => one.claimer === member && one.offer === offer)

/** Not spent, given away or expired. What an ended order held is free again. */
export const isUsable = ({ clock }: World, { until, order, isGiven }: Packet) => until > clock.now && !isGiven && (!order || isOver(order))

export const packetsOf = (world: World, member: Member) => world.packets.filter(one => one.owner === member && isUsable(world, one))

export const validText = ({ until }: Packet) => `${dayjs(until).format('YYYY-MM-DD')} 前有效`

/** A red packet or a coupon that goes to whoever opens its link first. */
export interface Gift {
  id: string
  giver: Member
  packet?: Packet
  order?: Order
  about: string
  /** 0 open, 1 taken, 2 cancelled. */
  status: 0 | 1 | 2
  taker?: Member
  takenAt?: number
  /** The giver chose the taker, who had nothing to do. */
  direct?: boolean
}

type GiftOf = { packet: Packet } | { order: Order }

export function giveAway(world: World, gift: Pick<Gift, 'id' | 'about'> & GiftOf): Gift {
  const giver = 'packet' in gift ? gift.packet.owner : gift.order.buyer
  if ('packet' in gift) gift.packet.isGiven = true
  else gift.order.given = 'waits'
  const made: Gift = { ...gift, giver, status: 0 }
  world.gifts.push(made)
  return made
}

/** The gift that waits for its taker, by what is given. */
export const openGift = ({ gifts }: World, giver: Member, id: unknown) =>
  gifts.find(({ status, giver: by, packet, order }) => !status && by === giver && (packet ?? order)!.id === id)

export const mayTake = ({ clock }: World, { status, giver, packet, order }: Gift, taker: Member) =>
  !status && giver !== taker && (packet ? packet.until > clock.now : usableCodes(order!).length > 0)

export function takeGift(world: World, gift: Gift, taker: Member) {
  if (!mayTake(world, gift, taker)) throw refuse('来晚了，已经不能领取')
  const { packet, order } = gift
  Object.assign(gift, { status: 1, taker, takenAt: world.clock.now })
  if (packet) Object.assign(packet, { owner: taker, isGiven: false })
  if (!order) return
  Object.assign(order, { buyer: taker, given: 'taken' })
  // The giver may have written the old ones down.
  for (const code of openCodes(order)) code.code = world.nextId() + code.code.slice(-4)
}

/** The gift that a message links to. */
export const giftIn = ({ gifts }: World, text: string) => gifts.find(({ id }) => id === /isred=(\d+)/.exec(text)?.[1])

export function takeGiftBack(gift: Gift) {
  if (gift.status) throw refuse('已经被领取，不能取消了')
  gift.status = 2
  if (gift.packet) gift.packet.isGiven = false
  if (gift.order) gift.order.given = undefined
}

/** The gift by which somebody has got a red packet or a coupon. */
export const giftTo = ({ gifts }: World, owner: Member, thing: Packet | Order) =>
  gifts.findLast(({ packet, order, taker }) => (packet === thing || order === thing) && taker === owner)
