import type { SentListing } from '@/features/directory/listingForm'
import { refuse } from '../feature'
import type { World } from './index'
import { decide, feeOrder, findListing, listingsOf, ownListings, publish, review, topFirst, type Listing } from './listings'
import { isMarked, mark } from './marks'
import { cents } from './money'
import { charge, end, type Order } from './orders'
import { hasCard, type Member } from './people'
import type { Store } from './stores'
import { simulate, DAY, SECOND } from './time'

/** A business of the phone book as its form sent it, with its initial counters. */
export interface BusinessForm extends SentListing {
  pv: number
  share: number
  kept: number
  /** Price in yuan for seeing the phone number. Default: free. */
  querymoney?: string
  /** Price in yuan for claiming a business without an owner. */
  claimmoney?: string
}

export type Business = Listing<'business'>

const isOver = ({ clock }: World, { until }: Business) => !!until && until <= clock.now

/** The public businesses: pinned ones first, then the newest. */
export const businessesOf = (world: World): Business[] =>
  listingsOf(world, 'business')
    .filter(one => !isOver(world, one))
    .sort(topFirst(world))

/** The status code of a business in its owner's list. */
export const businessStatus = (world: World, business: Business) =>
  business.state === 'shown' && isOver(world, business) ? 5 : { review: 0, shown: 1, unpaid: 2, off: 3, refused: 4 }[business.state]

export const businessOfStore = ({ listings }: World, store: Store | undefined) =>
  store && listings.find((one): one is Business => one.kind === 'business' && one.store === store)

/** Charges a member, or returns the unpaid order if there already is one. */
function chargeOnce(world: World, by: Member, listing: Business, title: string, money: unknown, then: () => unknown) {
  const open = world.orders.find(one => one.listing === listing && one.buyer === by && one.status === 0 && one.title === title)
  return open ?? charge(world, by, { plugin: 'yellowpage', title, price: cents(money), listing }, then)
}

/** Whether the reader sees the phone number: it is free, the reader's own, or already paid for. */
export const seesPhone = (world: World, business: Business, reader: Member | undefined) =>
  !cents(business.form.querymoney) || (!!reader && business.by === reader) || isMarked(world, 'unlock', reader, business)

export function revealPhone(world: World, reader: Member, business: Business): Order | undefined {
  if (seesPhone(world, business, reader)) return undefined
  const { name, querymoney } = business.form
  return chargeOnce(world, reader, business, `查看${name}电话`, querymoney, () => mark(world, 'unlock', reader, business))
}

export const businessPackages = [
  { id: '1', name: '体验 30 天 免费', days: 30, price: 0 },
  { id: '2', name: '展示一年 ¥99', days: 365, price: 9900 },
  { id: '3', name: '会员专享 一年免费', days: 365, price: 0, forMembers: true }
]

function packageOf(world: World, member: Member, id: unknown) {
  const chosen = businessPackages.find(one => one.id === String(id))
  if (!chosen) throw refuse('请选择入驻类型')
  if (chosen.forMembers && !hasCard(world, member)) throw refuse('此类型只有平台会员能选择')
  return chosen
}

/** Starts the period of the chosen package. */
function begin({ clock }: World, business: Business) {
  const { days } = businessPackages.find(({ id }) => id === String(business.form.meralid))!
  business.until = clock.now + days * DAY
}

/** The open order for the entry fee of an unpaid business. */
export const entryFee = (world: World, business: Business) =>
  feeOrder(world, business, {
    plugin: 'yellowpage',
    title: '黄页入驻费',
    onPaid() {
      begin(world, business)
      review(world, business)
    }
  })

/** Adds or changes a business. Its package can only be changed before the fee is paid; later it is renewed. */
export function publishBusiness(world: World, by: Member, form: SentListing, to: { id?: unknown; store?: Store }): Business {
  const before = to.id ? findListing(world, 'business', to.id) : undefined
  // The app sends these counts back as it has loaded them.
  const { pv, share, kept } = before?.form ?? { pv: 0, share: 0, kept: 0 }
  const changed = { ...before?.form, ...form, pv, share, kept }
  if (before && before.state !== 'unpaid') return publish(world, 'business', by, { ...changed, meralid: before.form.meralid }, to)
  const { price } = packageOf(world, by, form.meralid)
  const business = publish(world, 'business', by, changed, { ...to, fee: price })
  begin(world, business)
  business.fee = price
  return business
}

/** The free trial is only for new entries. */
export const renewalPackages = businessPackages.filter(({ price, forMembers }) => price || forMembers)

/** Adds a package's days to the end of the present period. */
export function renewBusiness(world: World, by: Member, business: Business, id: unknown): Order | undefined {
  const { name, price, days } = packageOf(world, by, id)
  if (!renewalPackages.some(one => one.id === String(id))) throw refuse('免费体验只限首次入驻')
  const fee = { plugin: 'yellowpage', title: `黄页续费 ${name}`, price, listing: business }
  return charge(world, by, fee, () => (business.until = Math.max(business.until ?? 0, world.clock.now) + days * DAY))
}

export function turnBusiness(business: Business): string {
  if (!['shown', 'off'].includes(business.state)) throw refuse('审核通过后才能上架和下架')
  decide(business, business.state === 'shown' ? 'off' : 'shown')
  return business.state === 'shown' ? '上架成功' : '下架成功'
}

/** Claims a business without an owner. After the review the first claimant gets it; others are refunded. */
export function claimBusiness(world: World, by: Member, business: Business): Order | undefined {
  if (business.by) throw refuse('该商户已被认领')
  if (isMarked(world, 'claim', by, business)) throw refuse('您的认领申请正在审核，请耐心等待')
  const { name, claimmoney } = business.form
  const look = () => {
    mark(world, 'claim', by, business)
    if (!business.by) business.by = by
    else if (order) end(world, order, 7)
  }
  const order = chargeOnce(world, by, business, `认领${name}`, claimmoney, () => {
    mark(world, 'claim', by, business)
    simulate(world, undefined, 20 * SECOND, look)
  })
  return order
}

export const ownBusinesses = (world: World, member: Member): Business[] => ownListings(world, 'business', member)
