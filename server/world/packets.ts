import dayjs from 'dayjs'
import { refuse } from '../feature'
import type { World } from './index'
import { isOver, openCodes, usableCodes, type Order } from './orders'
import type { Member } from './people'
import type { Store } from './stores'
import { DAY } from './time'

/** A red packet. Saves `cut` on purchases of at least `full`, both in cents. */
export interface Packet {
  id: string
  owner: Member
  title: string
  cut: number
  full: number
  where: string
  /** A discount for bills paid at the counter, in place of `cut`: 8 means that the buyer pays 8 tenths. */
  tenths?: number
  /** Valid only at this store. */
  store?: Store
  until: number
  /** The first owner, and the claimed offer. Members can claim an offer once, even if they give the packet away. */
  claimer: Member
  offer?: string
  /** The claimer's answers to the offer's form, as JSON. */
  answers?: string
  /** The order that used the packet. */
  order?: Order
  /** Offered as a gift that nobody has taken yet. */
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

/** Not spent, given away or expired. A cancelled or refunded order releases its packet. */
export const isUsable = ({ clock }: World, { until, order, isGiven }: Packet) => until > clock.now && !isGiven && (!order || isOver(order))

export const packetsOf = (world: World, member: Member) => world.packets.filter(one => one.owner === member && isUsable(world, one))

export const validText = ({ until }: Packet) => `${dayjs(until).format('YYYY-MM-DD')} 前有效`

/** A red packet or coupon for the first member who accepts the gift. */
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
  /** The giver chose the taker, who didn't have to accept the gift. */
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

/** The giver's open gift, found by the id of its packet or order. */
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
  // Replaces the codes, because the giver may have noted them.
  for (const code of openCodes(order)) code.code = world.nextId() + code.code.slice(-4)
}

/** The gift that a message's text links to. */
export const giftIn = ({ gifts }: World, text: string) => gifts.find(({ id }) => id === /isred=(\d+)/.exec(text)?.[1])

export function takeGiftBack(gift: Gift) {
  if (gift.status) throw refuse('已经被领取，不能取消了')
  gift.status = 2
  if (gift.packet) gift.packet.isGiven = false
  if (gift.order) gift.order.given = undefined
}

/** The gift through which the owner received a red packet or a coupon order. */
export const giftTo = ({ gifts }: World, owner: Member, thing: Packet | Order) =>
  gifts.findLast(({ packet, order, taker }) => (packet === thing || order === thing) && taker === owner)
