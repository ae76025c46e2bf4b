import { refuse } from '../feature'
import { picture } from '../pictures'
import type { Papers } from './attestations'
import type { DatingVip } from './dating'
import type { Dealer } from './distribution'
import type { World } from './index'
import { visit } from './marks'
import type { Matchmaker } from './matchmakers'
import { write } from './messages'
import { post } from './money'
import { givePacket } from './packets'
import type { Place } from './places'
import type { Store } from './stores'
import { simulate, DAY, SECOND } from './time'

/** Anyone who can sell, hold money and send messages. */
export type Party = Member | Store

interface HeldCard {
  levelid: string
  until: number
  /** Number of the printed card that the member has linked. */
  cardsn?: string
  /** A military courtesy card. */
  special?: boolean
}

export interface Member {
  mid: string
  mobile: string
  password: string
  joined: number
  /** Number of views of the member's page. */
  views: number
  /** The picture at the top of the member's page. */
  cover?: string
  nickname: string
  avatar: string
  at: Place
  card?: HeldCard
  /** Invited this member, and may earn a commission on each purchase. */
  referrer?: Member
  dealer?: Dealer
  dating?: DatingVip
  /** The matchmaker that this member has chosen. */
  matchmaker?: Matchmaker
  /** Whether the platform has verified the member's identity, and holds a security deposit. */
  certified?: boolean
  deposit?: boolean
  papers?: Papers
  /** When this rider last looked for errands. Unset while off duty. */
  onDuty?: number
  /** A user has logged in as this member, so the simulation no longer acts for the member. */
  played?: boolean
  /** Details from the member's profile form. */
  profile: Partial<Record<string, string>>
}

export const memberOf = ({ members }: World, mid: unknown) => members.find(one => one.mid === String(mid))

/** Whether a member's account still exists. Lists use this to hide rows of cancelled accounts. */
export const isHere =
  (world: World) =>
  ({ mid }: { mid: string }) =>
    !!memberOf(world, mid)

export const byPhone = ({ members }: World, mobile: unknown) => members.find(one => one.mobile && one.mobile === mobile)

/** Creates a member for a new phone number, with some starting money, points and red packets. */
export function join(world: World, mobile: string, password = ''): Member {
  if (!/^1\d{10}$/.test(mobile)) throw refuse('手机号不正确')
  const member: Member = {
    mid: world.nextId(),
    mobile,
    password,
    joined: world.clock.now,
    views: 0,
    nickname: `街坊${mobile.slice(-4)}`,
    avatar: picture('waving-hand', 200, 200),
    at: { lat: 30.2741, lng: 120.1551 },
    profile: {}
  }
  world.members.push(member)
  post(world, member, 'balance', 20000, '新人体验金')
  post(world, member, 'points', 300, '注册送积分')
  givePacket(world, member, { title: '注册见面礼', cut: 500, full: 3000, days: 30 })
  givePacket(world, member, { title: '暖心红包', cut: 2000, full: 15000, days: 60, where: '美食类商品' })
  const [neighbour] = world.stores
  if (neighbour)
    write(world, neighbour, member, `欢迎来到湖畔同城！我们是${neighbour.storename}，想问营业时间、地址还是优惠，直接发给我就好。`)
  const host = world.members[0]!
  simulate(world, host, 5 * SECOND, () => lookAt(world, host, member))
  return member
}

/** Counts a view of a member's page and records the visitor. */
export function lookAt(world: World, by: Member | undefined, member: Member) {
  if (by === member) return
  member.views++
  visit(world, by, member)
}

export const hasCard = ({ clock }: World, { card }: Member) => !!card && card.until > clock.now

/** Gives a member a card. If the present card is still valid, the new days are added to its end. */
export function takeCard(world: World, member: Member, levelid: string, days: number, more: Partial<HeldCard> = {}) {
  const from = hasCard(world, member) ? member.card!.until : world.clock.now
  member.card = { ...member.card, ...more, levelid, until: from + days * DAY }
}
