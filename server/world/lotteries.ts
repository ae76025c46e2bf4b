import dayjs from 'dayjs'
import { refuse } from '../feature'
import type { Goods } from './goods'
import type { World } from './index'
import { post } from './money'
import { isOver, type Order } from './orders'
import type { Member } from './people'
import { isClaimed, win, type Prize } from './prizes'
import type { Store } from './stores'
import { simulate, later, SECOND } from './time'

/** A prize level. The prize is either goods, which the winner orders, or points. */
export interface LotteryLevel {
  title: string
  icons: string
  /** Number of winning codes. */
  num: number
  goods?: Goods
  points?: number
}

export interface LotteryCode {
  code: string
  by: Member
  /** `plugin` is the kind of action that earned the code, as the app knows it. `why` describes the action. */
  plugin: string
  why: string
  at: number
}

export interface LotteryWin {
  id: string
  of: LotteryCode
  level: LotteryLevel
  prize?: Prize
  takenAt?: number
}

export interface LotteryRound {
  id: string
  from: number
  /** Codes earned without an order. */
  given: LotteryCode[]
  drawnAt?: number
  wins: LotteryWin[]
}

/** Members earn codes by shopping, and some codes win. A new round follows each draw. */
export interface Lottery {
  id: string
  title: string
  icons: string
  rules: string
  levels: LotteryLevel[]
  goods: Goods[]
  /** Stores where paying a bill, or ordering from the store's own mall, earns codes. */
  stores: { store: Store; bills?: boolean; mall?: boolean }[]
  /** A round ends after `lasts` milliseconds or with `size` codes. */
  lasts?: number
  size?: number
  /** No round follows the current one. */
  isLast?: boolean
  rounds: LotteryRound[]
  isAwaited?: boolean
}

export const currentRound = ({ rounds }: Lottery) => rounds.at(-1)!

/** The action for which an order earns a code, if any. */
function reason({ goods, stores }: Lottery, { lines, seller, plugin, price, title }: Order) {
  if (!price) return undefined
  if (lines.some(({ of }) => goods.includes(of as Goods))) return { plugin, why: title }
  const place = stores.find(({ store }) => store === seller)
  if (place?.bills && plugin === 'halfcard') return { plugin: 'payonline', why: place.store.storename }
  return place?.mall && plugin === 'citydelivery' ? { plugin, why: place.store.storename } : undefined
}

/** All codes of a round, oldest first. Refunded orders lose their codes. */
export function codesOf({ orders }: World, lottery: Lottery, { from, drawnAt = Infinity, given }: LotteryRound): LotteryCode[] {
  const bought = orders.flatMap(order => {
    const { id, buyer: by, paidAt = 0 } = order
    const why = paidAt >= from && paidAt < drawnAt && !isOver(order) && reason(lottery, order)
    return why ? { ...why, code: `80${id}`, by, at: paidAt } : []
  })
  return [...bought, ...given].sort((one, other) => one.at - other.at)
}

export function openRound(world: World, lottery: Lottery, id = world.nextId()) {
  lottery.rounds.push({ id, from: world.clock.now, given: [], wins: [] })
  if (lottery.lasts) later(world, lottery.lasts, () => drawCodes(world, lottery))
}

export function drawCodes(world: World, lottery: Lottery) {
  const round = currentRound(lottery)
  const codes = codesOf(world, lottery, round)
  round.drawnAt = world.clock.now
  for (const level of lottery.levels)
    for (let num = 0; num < level.num && codes.length; num++) {
      const [of] = codes.splice((2 + 3 * round.wins.length) % codes.length, 1)
      const id = world.nextId()
      round.wins.push({ id, of: of!, level, prize: level.goods && win(world, of!.by, level.goods, id) })
    }
  if (!lottery.isLast) openRound(world, lottery)
}

export function giveCode(world: World, lottery: Lottery, by: Member, plugin: string, why: string) {
  currentRound(lottery).given.push({ code: `80${world.nextId()}`, by, plugin, why, at: world.clock.now })
}

const mustRun = (lottery: Lottery) => {
  if (currentRound(lottery).drawnAt) throw refuse('活动已经结束')
}

/** A visitor who opens the lottery from a friend's link earns the friend a code, once per round. */
export function openedFrom(world: World, lottery: Lottery, who: Member, of: Member | undefined) {
  mustRun(lottery)
  const why = `好友${who.nickname}`
  if (!of || of === who) throw refuse('不能为自己助力')
  if (!currentRound(lottery).given.some(one => one.by === of && one.why === why)) giveCode(world, lottery, of, 'drawshare', why)
}

/** Watching a video earns a code, up to three times a day. */
export function watched(world: World, lottery: Lottery, by: Member) {
  mustRun(lottery)
  const today = currentRound(lottery).given.filter(
    one => one.by === by && one.plugin === 'drawvideo' && dayjs(one.at).isSame(world.clock.now, 'day')
  )
  if (today.length >= 3) throw refuse('今天的视频次数已用完，明天再来')
  giveCode(world, lottery, by, 'drawvideo', '观看视频')
}

export const isTaken = ({ prize, takenAt }: LotteryWin) => !!takenAt || (!!prize && isClaimed(prize))
export const winsOf = ({ rounds }: Lottery, who: Member | undefined) => rounds.flatMap(({ wins }) => wins.filter(({ of }) => of.by === who))
export const waitingWin = (lottery: Lottery, who: Member | undefined) => winsOf(lottery, who).find(one => !isTaken(one))

/** Credits points that were won. The winner has to order goods instead. */
export function takeWin(world: World, won: LotteryWin) {
  if (isTaken(won)) throw refuse('奖品已经领取过了')
  if (won.prize) return
  won.takenAt = world.clock.now
  post(world, won.of.by, 'points', won.level.points ?? 0, `购物抽奖 ${won.level.title}`)
}

/** Draws once the round has enough codes. Until then, a simulated shopper soon earns another code. */
export function awaitShopper(world: World, lottery: Lottery) {
  const { size = Infinity } = lottery
  const round = currentRound(lottery)
  if (round.drawnAt) return
  if (codesOf(world, lottery, round).length >= size) return drawCodes(world, lottery)
  if (lottery.isAwaited) return
  lottery.isAwaited = true
  simulate(world, undefined, 12 * SECOND, () => {
    lottery.isAwaited = false
    const others = world.members.slice(3).filter(({ played }) => !played)
    const shopper = others[currentRound(lottery).given.length % others.length]
    if (shopper && !currentRound(lottery).drawnAt) giveCode(world, lottery, shopper, 'drawvideo', '观看视频')
  })
}
