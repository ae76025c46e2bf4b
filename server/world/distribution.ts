import dayjs from 'dayjs'
import { refuse } from '../feature'
import type { World } from './index'
import { mark } from './marks'
import { post, type Entry } from './money'
import { charge, isOver, isPurchase, keptPrice, type Order } from './orders'
import { hasCard, type Member, type Party } from './people'
import { simulate, SECOND } from './time'

/** A distributor: a member who earns commissions on the purchases of others. */
export interface Dealer {
  level: string
  state: 'review' | 'active' | 'refused'
  reason?: string
  /** Member cards that may still be sold. */
  quota: number
  /** Also earns on sales of the distributors that this member invited. */
  leads?: boolean
  /** Earns on the sales of all other distributors. */
  holder?: boolean
}

interface DealerLevel {
  id: string
  name: string
  /** Cents. */
  price: number
  /** Commission on each order. */
  percent: number
  quota: number
  /** Only for holders of the member card. */
  card?: boolean
}

export const dealerLevels: DealerLevel[] = [
  { id: '1', name: '体验分销商', price: 0, percent: 2, quota: 2 },
  { id: '2', name: '银牌分销商', price: 9900, percent: 3, quota: 10 },
  { id: '3', name: '金牌分销商（会员专享）', price: 29900, percent: 4, quota: 40, card: true }
]
export const dealerLevel = ({ dealer }: Member) => dealerLevels.find(({ id }) => id === dealer?.level) ?? dealerLevels[0]!

export const isDealer = (member: Member | undefined): member is Member & { dealer: Dealer } => member?.dealer?.state === 'active'

/** Whether the member is an active salesman of the store. */
export const sellsFor = (seller: Party | undefined, member: Member) =>
  !!seller && 'clerks' in seller && seller.clerks.some(clerk => clerk.member === member && clerk.role === 5 && clerk.enabled)

/** Refuses members who never were salesmen. Former salesmen may still withdraw their commissions. */
export function salesman(world: World, member: Member) {
  const hasEarned = world.entries.some(({ owner, account }) => owner === member && account === 'sales')
  if (!hasEarned && !world.stores.some(store => sellsFor(store, member))) throw refuse('您不是商户业务员，无法进入')
  return member
}

/** Why a member earns on an order: as the store's salesman, as a distributor, as a distributor's leader, or as a shareholder. */
export type Share = 'sales' | 'own' | 'team' | 'holder'

const shares: Record<Share, { why: string; percent: (order: Order, earner: Member) => number }> = {
  sales: { why: '业务佣金', percent: ({ buyer, seller }, earner) => (buyer.referrer === earner && sellsFor(seller, earner) ? 3 : 0) },
  own: {
    why: '推广佣金',
    percent: ({ buyer, seller }, earner) =>
      buyer.referrer === earner && isDealer(earner) && !sellsFor(seller, earner) ? dealerLevel(earner).percent : 0
  },
  team: {
    why: '团队奖励',
    percent: ({ buyer: { referrer } }, earner) => (earner.dealer?.leads && isDealer(referrer) && referrer.referrer === earner ? 1 : 0)
  },
  holder: {
    why: '股东分红',
    percent: ({ buyer: { referrer } }, earner) => (earner.dealer?.holder && isDealer(referrer) && referrer !== earner ? 0.5 : 0)
  }
}
const kinds = Object.keys(shares) as Share[]
const accountOf = (share: Share) => (share === 'sales' ? 'sales' : 'dealer')
const reason = (share: Share, { title }: Order) => `${shares[share].why} · ${title}`

/** Pays the commissions on `amount` cents of an order. */
export function payCommissions(world: World, order: Order, amount: number) {
  if (!order.buyer.referrer || !isPurchase(order)) return
  for (const earner of world.members)
    for (const share of kinds)
      post(world, earner, accountOf(share), Math.round((amount * shares[share].percent(order, earner)) / 100), reason(share, order), order)
}

export const isCommission = ({ account }: Entry) => account === 'sales' || account === 'dealer'

/** Reduces all commissions of an order to the given fraction. */
export function cutCommissions(world: World, order: Order, part: number) {
  const earners = world.entries.filter(entry => entry.order === order && isCommission(entry)).map(({ owner }) => owner)
  for (const earner of new Set(earners))
    for (const share of kinds) {
      const sum = earnedWith(world, order, earner, share)
      post(world, earner, accountOf(share), Math.round(sum * part) - sum, `${reason(share, order)} 退款`, order, true)
    }
}

/** The paid orders on which a member earns this kind of commission, newest first. */
export const earningOrders = ({ orders }: World, earner: Member, share: Share) =>
  orders.filter(order => order.paidAt && order.seller && isPurchase(order) && shares[share].percent(order, earner)).toReversed()

/** Whether an order's commissions are open, settled or refunded. */
export const commissionState = (order: Order) => (isOver(order) ? 'refunded' : [2, 3].includes(order.status) ? 'settled' : 'open')

/** The commission that an order has earned the member so far, in cents. */
export function earnedWith({ entries }: World, order: Order, earner: Party, share: Share) {
  const why = reason(share, order)
  return entries.reduce(
    (sum, entry) => (entry.order === order && entry.owner === earner && entry.why.startsWith(why) ? sum + entry.amount : sum),
    0
  )
}

/** The member's commission on an order, in cents. For an open order this is the expected amount. */
export const commission = (world: World, order: Order, earner: Member, share: Share) =>
  commissionState(order) === 'open'
    ? Math.round((keptPrice(order) * shares[share].percent(order, earner)) / 100)
    : earnedWith(world, order, earner, share)

/** What a member has earned on orders today, this month or in total. */
export const earned = ({ entries, clock }: World, earner: Member, account: 'sales' | 'dealer', unit?: 'day' | 'month') =>
  entries.reduce((sum, entry) => {
    const counts = entry.owner === earner && entry.account === account && entry.order && (!unit || dayjs(entry.at).isSame(clock.now, unit))
    return counts ? sum + entry.amount : sum
  }, 0)

/** The people whom a member has invited, newest first. */
export const customersOf = ({ members }: World, member: Member) =>
  members.filter(({ referrer }) => referrer === member).sort((one, other) => other.joined - one.joined)

/** Makes a member a distributor of this level. Existing distributors keep their quota and get the level's quota on top. */
export function makeDealer(member: Member, level: DealerLevel) {
  const { quota = 0, leads, holder } = member.dealer ?? {}
  member.dealer = { level: level.id, state: 'active', quota: quota + level.quota, leads, holder }
}

/** Applies for a level. Paid levels are ordered and start with the payment. Free levels are reviewed first. */
export function applyAsDealer(world: World, member: Member, levelid: unknown) {
  const level = dealerLevels.find(({ id }) => id === String(levelid)) ?? dealerLevels[0]!
  if (level.price) return orderLevel(world, member, level)
  if (member.dealer?.state === 'review') return
  member.dealer = { level: level.id, state: 'review', quota: 0 }
  simulate(world, undefined, 20 * SECOND, () => member.dealer?.state === 'review' && makeDealer(member, level))
}

/** Packs of quota for selling more member cards. */
export const quotaPacks = [
  { id: '10', name: '10 个名额', price: 5000 },
  { id: '50', name: '50 个名额', price: 20000 }
]
export function orderQuota(world: World, member: Member & { dealer: Dealer }, id: unknown) {
  const pack = quotaPacks.find(one => one.id === id)
  if (!pack) throw refuse('请选择要充值的名额')
  const fee = { plugin: 'distribution', title: `分销名额 ${pack.name}`, price: pack.price }
  return charge(world, member, fee, () => void (member.dealer.quota += Number(pack.id)))
}

/** Orders a level, which starts with the payment. */
export function orderLevel(world: World, member: Member, level: DealerLevel) {
  if (level.card && !hasCard(world, member)) throw refuse(`${level.name}需要先开通湖畔卡`, { state: 4 })
  return charge(world, member, { plugin: 'distribution', title: level.name, price: level.price }, () => makeDealer(member, level))
}

export const INVITE_REWARD = '推广奖励'

/** Records who invited a guest, and pays the inviter a reward. */
export function recordInvite(world: World, inviter: Member, guest: Member) {
  guest.referrer = inviter
  mark(world, 'invite', guest, inviter)
  post(world, inviter, 'balance', 500, `${INVITE_REWARD} · ${guest.nickname}`)
}
