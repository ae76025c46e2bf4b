import dayjs from 'dayjs'
import { refuse } from '../feature'
import { goodsOf } from './goods'
import type { World } from './index'
import { balance, post } from './money'
import { givePacket } from './packets'
import type { Member } from './people'
import { win, type Prize } from './prizes'
import { simulate, SECOND } from './time'

/** A cell of the prize board. A cell without a prize only thanks the player. */
export interface Cell {
  title: string
  icon: string
  points?: number
  /** The red packet to win, in cents. */
  packet?: { cut: number; full: number }
  goods?: string
}

export interface Win {
  id: string
  by: Member
  cell: Cell
  at: number
  /** The prize to claim, if goods were won. */
  prize?: Prize
}

export interface DrawGame {
  id: string
  title: string
  cells: Cell[]
  /** Free draws a day, maximum draws a day, and the price in points of a draw that isn't free. */
  free: number
  most: number
  cost: number
  from: number
  until: number
  /** Unused codes. Each is valid for one draw. */
  codes: string[]
  draws: { by: Member; at: number; isFree: boolean }[]
  wins: Win[]
  /** Members who opened the game (`who`) from another member's link (`of`). */
  friends: { who: Member; of: Member; at: number }[]
  /** Whether a simulated member is about to draw. */
  isAwaited?: boolean
}

/** Points that a member gets for each friend who opens the shared link. */
export const FRIEND_POINTS = 5
/** From `usernum` friends on, a member gets `drawnum` more draws. */
export const inviteTiers = [
  { usernum: 1, drawnum: 1 },
  { usernum: 3, drawnum: 2 },
  { usernum: 5, drawnum: 0 },
  { usernum: 10, drawnum: 5 }
]

const isToday = ({ clock }: World, at: number) => dayjs(at).isSame(clock.now, 'day')

/** How many draws a member has left today, and how many free ones. */
export function chances(world: World, game: DrawGame, member: Member | undefined) {
  const drawn = game.draws.filter(({ by, at }) => by === member && isToday(world, at))
  const friends = game.friends.filter(({ of, at }) => of === member && isToday(world, at)).length
  const earned = inviteTiers.reduce((sum, { usernum, drawnum }) => (friends >= usernum ? sum + drawnum : sum), 0)
  return {
    free: Math.max(0, game.free + earned - drawn.filter(({ isFree }) => isFree).length),
    left: Math.max(0, game.most + earned - drawn.length)
  }
}

/** Draws once, paid by a code, a free draw or points. Returns the index of the cell that was drawn. */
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

/** Rewards `of` when `who` opens the game from their link. Each `who` counts once per game. */
export function openFrom(world: World, game: DrawGame, who: Member, of: Member | undefined) {
  if (!of || of === who || game.friends.some(one => one.who === who)) return
  game.friends.push({ who, of, at: world.clock.now })
  post(world, of, 'points', FRIEND_POINTS, '好友助力抽奖')
}

const neighbours = ({ members }: World) => members.slice(3).filter(({ played }) => !played)

/** Lets a simulated member draw soon, so that viewers see the game in use. */
export function awaitNeighbour(world: World, game: DrawGame) {
  if (game.isAwaited || world.clock.now >= game.until || world.clock.now < game.from) return
  game.isAwaited = true
  simulate(world, undefined, 12 * SECOND, () => {
    game.isAwaited = false
    const fresh = neighbours(world).find(by => chances(world, game, by).free)
    if (fresh) drawCell(world, game, fresh)
  })
}

/** Lets a simulated friend open the link that the member is about to share. */
export const awaitFriend = (world: World, game: DrawGame, of: Member) =>
  simulate(world, undefined, 15 * SECOND, () => {
    const friend = neighbours(world).find(who => who !== of && !game.friends.some(one => one.who === who))
    if (friend) openFrom(world, game, friend, of)
  })
