import dayjs from 'dayjs'
import type { World } from './index'
import { isOver, type Order } from './orders'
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
  /** The offer that it was taken from. */
  offer?: string
  /** What its owner filled in to get it, as JSON. */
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

export function givePacket(world: World, owner: Member, { days, where = '全平台商品', ...packet }: PacketOffer): Packet {
  const made = { ...packet, id: world.nextId(), owner, where, until: world.clock.now + days * DAY }
  world.packets.push(made)
  return made
}

/** Not spent, given away or expired. What an ended order held is free again. */
export const isUsable = ({ clock }: World, { until, order, isGiven }: Packet) => until > clock.now && !isGiven && (!order || isOver(order))

export const packetsOf = (world: World, member: Member) => world.packets.filter(one => one.owner === member && isUsable(world, one))

export const validText = ({ until }: Packet) => `${dayjs(until).format('YYYY-MM-DD')} 前有效`

/** A red packet or a coupon on its way to whoever opens the shared link. */
export interface Gift {
  id: string
  giver: Member
  packet?: Packet
  order?: Order
  about: string
  /** 0 open, 1 taken, 2 cancelled. */
  status: 0 | 1 | 2
  taker?: Member
}

export function giveAway(world: World, gift: Pick<Gift, 'id' | 'about'> & ({ packet: Packet } | { order: Order })) {
  const giver = 'packet' in gift ? gift.packet.owner : gift.order.buyer
  if ('packet' in gift) gift.packet.isGiven = true
  world.gifts.push({ ...gift, giver, status: 0 })
}
