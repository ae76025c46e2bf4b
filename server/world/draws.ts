import dayjs from 'dayjs'
import { refuse } from '../feature'
import { goodsOf } from './goods'
import type { World } from './index'
import { balance, post } from './money'
import { givePacket } from './packets'
import type { Member } from './people'
import { win, type Prize } from './prizes'
import { byItself, SECOND } from './time'

/** A cell of a board; without anything to win it says thanks. */
export interface Cell {
  title: string
  icon: string
  points?: number
  /** Of a red packet, in cents. */
  packet?: { cut: number; full: number }
  goods?: string
}

export interface Win {
  id: string
  by: Member
  cell: Cell
  at: number
  /** Goods that wait to be claimed. */
  prize?: Prize
}

export interface DrawGame {
  id: string
  title: string
  cells: Cell[]
  /** Free draws a day, all draws a day, and the points that a further one costs. */
  free: number
  most: number
  cost: number
  from: number
  until: number
  /** Codes that are good for one draw each. */
  codes: string[]
  draws: { by: Member; at: number; isFree: boolean }[]
  wins: Win[]
  /** Who has opened the game from whose link. */
  friends: { who: Member; of: Member; at: number }[]
  /** A neighbour is about to draw. */
  isAwaited?: boolean
}

/** What one friend earns the member who has sent the link, in points. */
export const FRIEND_POINTS = 5
/** So many friends earn so many draws more. */
export const inviteTiers = [
  { usernum: 1, drawnum: 1 },
  { usernum: 3, drawnum: 2 },
  { usernum: 5, drawnum: 0 },
  { usernum: 10, drawnum: 5 }
]

const isToday = ({ clock }: World, at: number) => dayjs(at).isSame(clock.now, 'day')

/** The draws that a member has left, and how many of them are free. */
export function chances(world: World, game: DrawGame, member: Member | undefined) {
  const drawn = game.draws.filter(({ by, at }) => by === member && isToday(world, at))
  const friends = game.friends.filter(({ of, at }) => of === member && isToday(world, at)).length
  const earned = inviteTiers.reduce((sum, { usernum, drawnum }) => (friends >= usernum ? sum + drawnum : sum), 0)
  return {
    free: Math.max(0, game.free + earned - drawn.filter(({ isFree }) => isFree).length),
    left: Math.max(0, game.most + earned - drawn.length)
  }
}

/** One draw: by a code, a free chance or points. Returns the place of the cell that it ends on, from 0 on. */
export function drawCell(world: World, game: DrawGame, by: Member, code = ''): number {
  const { now } = world.clock
  if (now < game.from) throw refuse('活动还没有开始')
  if (now >= game.until) throw refuse('活动已经结束')
  const { free, left } = chances(world, game, by)
  if (code) {
    if (!game.codes.includes(code)) throw refuse('抽奖码无效或已使用')
    game.codes = game.codes.filter(one => one !== code)
  } else {
    if (!left) throw refuse('今天的抽奖次数已用完，明天再来')
    if (!free && balance(world, by, 'points') < game.cost) throw refuse('积分不足')
    if (!free) post(world, by, 'points', -game.cost, game.title)
  }
  const place = (2 + 5 * game.draws.length) % game.cells.length
  game.draws.push({ by, at: now, isFree: !code && free > 0 })
  const cell = game.cells[place]!
  const { title, points, packet, goods } = cell
  if (points) post(world, by, 'points', points, `${game.title}奖品`)
  if (packet) givePacket(world, by, { title, ...packet, days: 15 })
  if (points || packet || goods) {
    const id = world.nextId()
    game.wins.push({ id, by, cell, at: now, prize: goods ? win(world, by, goodsOf(world, goods)!, id) : undefined })
  }
  return place
}

/** Somebody opens the game from a friend's link, which counts once. */
export function openFrom(world: World, game: DrawGame, who: Member, of: Member | undefined) {
  if (!of || of === who || game.friends.some(one => one.who === who)) return
  game.friends.push({ who, of, at: world.clock.now })
  post(world, of, 'points', FRIEND_POINTS, '好友助力抽奖')
}

const neighbours = ({ members }: World) => members.slice(3).filter(({ played }) => !played)

/** While somebody looks on, others draw as well. */
export function awaitNeighbour(world: World, game: DrawGame) {
  if (game.isAwaited || world.clock.now >= game.until || world.clock.now < game.from) return
  game.isAwaited = true
  byItself(world, undefined, 12 * SECOND, () => {
    game.isAwaited = false
    const fresh = neighbours(world).find(by => chances(world, game, by).free)
    if (fresh) drawCell(world, game, fresh)
  })
}

/** Friends open the link that the member is about to send. */
export const awaitFriend = (world: World, game: DrawGame, of: Member) =>
  byItself(world, undefined, 15 * SECOND, () => {
    const friend = neighbours(world).find(who => who !== of && !game.friends.some(one => one.who === who))
    if (friend) openFrom(world, game, friend, of)
  })
