import dayjs from 'dayjs'
import { refuse, type Fields } from '../feature'
import type { World } from './index'
import { balance, cents, post } from './money'
import { isOver, place, type Order } from './orders'
import { packetsOf } from './packets'
import { hasCard, type Member } from './people'
import type { Store } from './stores'

/** A store's discounts on bills that are paid in the app. Sums are cents. */
export interface BillOffer {
  /** Discount on a member's first bill at the store. */
  first?: number
  /** From `full` on, `cut` is taken off. The highest threshold comes first. */
  tiers?: { full: number; cut: number }[]
  /** How many bills a day get the member card's discount. */
  daily?: number
  /** Names what is excluded from discounts. */
  limit?: string
  notes?: string
  tip?: string
}

/** A store's discount for holders of the member card. */
export interface CardDiscount {
  sid: string
  discount: string
  /** Days of the week on which the discount is valid; 0 is Sunday. Default: every day. */
  days?: number[]
}

export const countsOn = ({ days }: Pick<CardDiscount, 'days'>, moment: number) => !days || days.includes(dayjs(moment).day())

/** Points pay at most a tenth of a bill, one cent each. The store's own red-packet money pays at most a fifth. */
const POINTS_SHARE = 0.1
const RED_SHARE = 0.2

const billsAt = ({ orders }: World, store: Store) =>
  orders.filter(order => order.plugin === 'halfcard' && order.seller === store && order.paidAt && !order.gift && !isOver(order))

/** What a member may save on a bill at a store. */
export function billTerms(world: World, payer: Member, store: Store) {
  const { first = 0, tiers = [], daily } = world.billOffers[store.sid] ?? {}
  const paid = billsAt(world, store)
  const card = hasCard(world, payer) ? world.cardDiscounts.find(one => one.sid === store.sid && countsOn(one, world.clock.now)) : undefined
  const today = paid.filter(({ paidAt, bill }) => bill.member && dayjs(paidAt).isSame(world.clock.now, 'day'))
  const left = daily === undefined ? undefined : Math.max(0, daily - today.length)
  return {
    tenths: left === 0 ? 10 : Number(card?.discount ?? 10),
    first: paid.some(({ buyer }) => buyer === payer) ? 0 : first,
    tiers,
    /** How many card discounts are left today. Undefined: no limit. */
    left,
    points: balance(world, payer, 'points'),
    red: balance(world, payer, `store ${store.sid}`)
  }
}

/** Splits the member's red packets into those usable for a bill of `money` cents and the others. */
export function billPackets(world: World, payer: Member, store: Store, money: number) {
  const own = packetsOf(world, payer)
  const usable = own.filter(one => money >= one.full && (!one.store || one.store === store))
  return { usable, others: own.filter(one => !usable.includes(one)) }
}

type Terms = ReturnType<typeof billTerms>

/** The bill in cents, the part excluded from discounts, and the sum after the card's discount. */
function cardBill({ tenths }: Terms, fields: Fields) {
  const full = cents(fields.money)
  if (!(full > 0)) throw refuse('请输入支付金额')
  const exempt = cents(fields.no_money)
  if (exempt < 0 || exempt > full) throw refuse('不参与优惠金额不能大于总金额')
  return { full, exempt, discounted: exempt + Math.round(((full - exempt) * tenths) / 10) }
}

/** The store's discount for a high bill, or else for a first bill. */
function storeSavings({ tiers, first }: Terms, full: number, basis: number) {
  const tier = tiers.find(one => basis >= one.full)?.cut ?? 0
  return { tier, first: !tier && full >= first ? first : 0 }
}

/** Orders a bill with all discounts applied. The app only shows a preview; this price is binding. */
export function placeBill(world: World, payer: Member, store: Store, fields: Fields): Order {
  const terms = billTerms(world, payer, store)
  const { full, exempt, discounted } = cardBill(terms, fields)
  const packet = billPackets(world, payer, store, discounted).usable.find(({ id }) => id === fields.redpackid)
  if (fields.redpackid && !packet) throw refuse('红包已失效，请重新选择')

  const basis = (discounted * (packet?.tenths ?? 10)) / 10
  const cut = packet && !packet.tenths && basis >= packet.full ? Math.min(packet.cut, basis) : 0
  let due = basis - cut
  const points = Number(fields.integralstatus) === 1 ? Math.min(Math.round(due * POINTS_SHARE), terms.points) : 0
  due -= points
  const red = Number(fields.storeredstatus) === 1 ? Math.min(Math.round(full * RED_SHARE), terms.red) : 0
  due = Math.max(0, due - red)
  const { tier, first } = storeSavings(terms, full, basis)
  const price = Math.round(Math.max(0, due - tier - first))

  const order = place(world, payer, {
    plugin: 'halfcard',
    title: `${store.storename} 到店买单`,
    seller: store,
    price,
    bill: { member: discounted - full, packet: Math.round(basis - cut - discounted), points: -points, reduced: -tier, first: -first },
    points,
    packet,
    earns: Math.max(0, price - exempt)
  })
  post(world, payer, `store ${store.sid}`, -red, order.title, order)
  return order
}

/** Records the discounts of a bill that a member with the card pays at the till, not in the app. */
export function placeTillBill(world: World, clerk: Member, payer: Member, store: Store, fields: Fields) {
  const terms = billTerms(world, payer, store)
  const { full, discounted } = cardBill(terms, fields)
  const { tier, first } = storeSavings(terms, full, discounted)
  place(world, payer, {
    plugin: 'halfcard',
    title: `${store.storename} 会员优惠`,
    seller: store,
    price: 0,
    bill: { member: discounted - full, reduced: -tier, first: -first },
    till: { clerk, paid: Math.max(0, discounted - tier - first) }
  })
}
