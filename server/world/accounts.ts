import { refuse } from '../feature'
import { returnBond } from './attestations'
import { errandState, isForRiders } from './errands'
import { holdsDeposit } from './hotels'
import type { World } from './index'
import { ownListings, type ListingKind } from './listings'
import { isMarked } from './marks'
import { balance, yuan, type Account } from './money'
import { cancelUnpaid, isOver, type Order } from './orders'
import { hasCard, type Member } from './people'
import { purseLeft } from './purses'
import { returnTransfers } from './transfers'
import { afterFee, withdrawalTerms } from './withdrawals'

/** Listings that stay when their author leaves: a store's news, and car service requests, which are never public. */
const staying: ListingKind[] = ['news', 'reservation']

/** Whether somebody still waits for goods, a service, an answer or money from this order. */
const isRunning = (order: Order) =>
  [1, 4, 8, 10].includes(order.status) ||
  (isForRiders(order) && ![0, 5, 9].includes(errandState(order))) ||
  (!!order.topUp && !!order.paidAt && !order.topUp.credited && !isOver(order)) ||
  holdsDeposit(order)

/** The member's money in cents. Balances too small to be withdrawn don't count. */
function moneyOf(world: World, member: Member) {
  const accounts = new Set(world.entries.flatMap(({ owner, account }) => (owner === member ? account : [])))
  const isMoney = (account: Account) => !['outside', 'points'].includes(account) && !account.startsWith('store ')
  const sums = [...accounts].filter(isMoney).map(account => balance(world, member, account))
  return sums.reduce((all, sum) => (afterFee(sum) < withdrawalTerms.min ? all : all + sum), 0)
}

/** Why a member can't delete the account yet: open obligations, or money that would be lost. */
function reasonToStay(world: World, member: Member): string | undefined {
  const paidStores = [...world.stores, ...world.applicants.filter(({ application }) => application !== 'unpaid')]
  const store = paidStores.find(({ clerks }) => clerks.some(one => one.member === member && one.role === 1))
  if (store) return `您还有店铺“${store.storename}”，请先联系平台关闭或转让`
  // An expired coupon is refunded to the member who gave it away.
  const given = new Set(world.gifts.flatMap(({ giver, order }) => (giver === member && order ? order : [])))
  const order = world.orders.find(one => ([one.buyer, one.seller, one.ride?.rider].includes(member) || given.has(one)) && isRunning(one))
  if (order) return `订单“${order.title}”还没有完成，请先完成或取消`
  if (world.withdrawals.some(({ by, state }) => by === member && state === 'review')) return '您有一笔提现正在处理，请到账后再试'
  const inPosts = ownListings(world, 'post', member).reduce((sum, { form }) => sum + (form.purse ? purseLeft(form.purse) : 0), 0)
  if (inPosts) return `您发布的信息里还有${yuan(inPosts)}元红包，请先删除信息`
  const money = moneyOf(world, member)
  return money ? `您的账户里还有${yuan(money)}元，请先提现或用完` : undefined
}

/** Deletes an account, takes its listings down and removes the member from all stores. */
export function leave(world: World, member: Member) {
  const mustBeFree = () => {
    const tie = reasonToStay(world, member)
    if (tie) throw refuse(`暂时不能注销：${tie}`)
  }
  mustBeFree()
  returnBond(world, member)
  // The returned deposit may have gone back to the balance.
  mustBeFree()
  world.members.splice(world.members.indexOf(member), 1)
  for (const [token, one] of world.sessions) if (one === member) world.sessions.delete(token)
  member.played = false
  cancelUnpaid(world, ({ buyer, seller, listing }) => [buyer, seller, listing?.by].includes(member))
  returnTransfers(world, member)
  for (const one of world.listings)
    if (one.by === member && (one.state === 'shown' || one.state === 'review') && !one.store && !staying.includes(one.kind))
      one.state = 'off'
  for (const store of [...world.stores, ...world.applicants]) store.clerks = store.clerks.filter(one => one.member !== member)
  world.applicants = world.applicants.filter(({ clerks }) => clerks.length)
}

/** Listings of which a member has at most one, with the names that users see. */
const single = {
  resume: '简历',
  matchmaker: '红娘身份',
  rider: '骑手身份',
  provider: '家政人员身份'
}

/** Refuses a merge if the account holds something that can't move to the other account. */
export function checkMerge(world: World, from: Member, to: Member) {
  const has = (who: Member, kind: ListingKind) => world.listings.some(one => one.by === who && one.kind === kind)
  const what =
    ([...world.stores, ...world.applicants].some(({ clerks }) => clerks.some(({ member }) => member === from)) && '店铺身份') ||
    (from.dealer && '分销商身份') ||
    (world.drivers.some(({ mid }) => mid === from.mid) && '司机身份') ||
    (from.dating && '交友会员') ||
    ((from.papers || from.certified) && '实名认证') ||
    (from.deposit && '保证金') ||
    (hasCard(world, from) && hasCard(world, to) && '会员卡') ||
    // The merged member would be both buyer and seller of the order.
    (world.orders.some(order => isRunning(order) && [from, to].every(one => one === order.buyer || one === order.seller)) &&
      '未完成的订单') ||
    // A dating profile stores its member's id, which a merge doesn't replace.
    (has(from, 'dating') && '交友资料') ||
    Object.entries(single).find(([kind]) => has(from, kind as ListingKind) && has(to, kind as ListingKind))?.[1]
  if (what) throw refuse(`当前账号有${what}，不能合并到该号码的账号。请绑定其他号码`)
}

/** Moves everything from one account to the other and removes the first. */
export function merge(world: World, from: Member, to: Member) {
  checkMerge(world, from, to)
  cancelUnpaid(world, ({ buyer, seller }) => buyer === from || (buyer === to && seller === from))
  world.members.splice(world.members.indexOf(from), 1)
  world.marks = world.marks.filter(({ by, kind, on }) => by !== from || !isMarked(world, kind, to, on))
  for (const store of world.stores)
    if (store.members?.some(({ member }) => member === to)) store.members = store.members.filter(({ member }) => member !== from)
  // Messages between the two accounts would become a chat with oneself.
  world.messages = world.messages.filter(one => !(one.from === from && one.to === to) && !(one.from === to && one.to === from))
  if (hasCard(world, from)) to.card = from.card
  to.profile = { ...from.profile, ...to.profile }
  replace(world, from, to)
  if (to.referrer === to) delete to.referrer
}

/** Replaces every reference to one member, anywhere in the world, with another member. */
function replace(world: World, from: Member, to: Member) {
  const places = new Set<object>([world])
  // The loop also visits the objects that it adds to the set.
  for (const place of places)
    for (const [key, value] of place instanceof Map ? place : Object.entries(place))
      if (value === from) {
        if (place instanceof Map) place.set(key, to)
        else Object.assign(place, { [key]: to })
      } else if (value && typeof value === 'object') places.add(value)
}
