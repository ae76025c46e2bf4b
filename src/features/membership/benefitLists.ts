import { dayAfter, reformat, secondsOf, today, weekdayOf } from '@/app/time'
import { isGiven, isOn, type Flag, type Id } from '@/app/wire'
import type { DiscountCard, GiftPackage } from '@/features/goods/benefits'
import { goodsStyles, pointsGoods, type CardRules } from '@/features/goods/goodsCard'
import type { BenefitTab, MemberCentre } from './memberCentre'

/** A store with a discount or privilege for card holders. */
export interface BenefitStore extends DiscountCard {
  id: Id
  /** 0: closed now. */
  is_business?: Flag
  shop_url?: string | null
  use_where?: Flag
  /** 1: the card advertises the discount with "as low as". */
  lowtip?: Flag
}

export interface BenefitPackage extends GiftPackage {
  sid?: Id
  /** "0": limited to `usetimes` uses per period. `datestatus` defines the period. */
  exttype?: string
  datestatus?: Id
  usetimes?: Id
  /** 1: not available at the member's card level. */
  nolevel?: Flag
}

type Fields = Record<string, Id | number>

type ListAction =
  | '&p=halfcard&do=homeList'
  | '&p=halfcard&do=packageList'
  | '&p=rush&do=homeList'
  | '&p=groupon&do=homeList'
  | '&p=nkfightgroup&do=homeList'
  | '&p=bargain&do=homeList'
  | '&p=nkcoupon&do=homeList'
  | '&p=consumption&do=homeList'

interface BenefitKind {
  action: ListAction
  /** Loads the categories. Default: the store categories. */
  categories?:
    | '&p=rush&do=cateList'
    | '&p=groupon&do=cateList'
    | '&p=nkfightgroup&do=cateList'
    | '&p=bargain&do=cateList'
    | '&p=consumption&do=cateList'
  fields: Fields
  /** Extra fields: `plain` without a filter, `filtered` after choosing a category or day. */
  plain?: Fields
  filtered?: Fields
  /** Rules for drawing the goods cards. Stores and packages have their own cards. */
  goods?: CardRules
}

const stores = (type: 1 | 2): BenefitKind => ({
  action: '&p=halfcard&do=homeList',
  fields: { type, is_total: 1 },
  filtered: { is_vip: 1 }
})
const members = { is_total: 1, is_vip: 1 }
const sold: Partial<CardRules> = { place: 'both', progress: card => `已售${card.buy_num ?? 0}份 ${card.buy_percentage ?? 0}%` }

/** The lists behind the benefit tabs, by tab code. */
export const benefitKinds: Record<string, BenefitKind | undefined> = {
  zk: stores(1),
  pr: stores(2),
  lb: { action: '&p=halfcard&do=packageList', fields: { is_total: 1 } },
  qg: {
    action: '&p=rush&do=homeList',
    categories: '&p=rush&do=cateList',
    fields: members,
    plain: { status: '' },
    goods: { ...goodsStyles.rush!, ...sold, marker: undefined, old: undefined, words: ['去购买'], renamed: false, reminds: false }
  },
  tg: {
    action: '&p=groupon&do=homeList',
    categories: '&p=groupon&do=cateList',
    fields: { ...members, status: 2 },
    goods: { ...goodsStyles.groupon!, marker: undefined }
  },
  pt: {
    action: '&p=nkfightgroup&do=homeList',
    categories: '&p=nkfightgroup&do=cateList',
    fields: members,
    plain: { status: '' },
    goods: { ...goodsStyles.fight!, facts: card => [`已团${card.buy_num ?? 0}人`, `${card.peoplenum ?? ''}人团`] }
  },
  kj: {
    action: '&p=bargain&do=homeList',
    categories: '&p=bargain&do=cateList',
    fields: members,
    plain: { status: '' },
    goods: goodsStyles.bargain
  },
  kq: {
    action: '&p=nkcoupon&do=homeList',
    fields: members,
    goods: { ...goodsStyles.coupon!, ...sold, isGift: ({ price }) => String(price) === '0' }
  },
  jf: {
    action: '&p=consumption&do=homeList',
    categories: '&p=consumption&do=cateList',
    fields: { is_vip: 1 },
    plain: { type: '' },
    goods: { ...pointsGoods('integral_goods2'), old: '市场价:', words: ['去兑换'] }
  }
}

/** What triggered the request: a change of tab, category or day, or the end of the list. */
export type LoadTrigger = 'tab' | 'category' | 'day' | 'more'

interface Filter {
  sort: Id
  category: Id
  /** Unix seconds. Undefined if the request has no day. */
  time?: Id | number
}

/** The request fields of a tab, except page and position. The server's plugins expect different fields at each step. */
export function benefitFields(code: string, step: LoadTrigger, { sort, category, time }: Filter): Fields {
  const { fields, plain, filtered } = benefitKinds[code]!
  const isFiltered = step === 'category' || step === 'day'
  const isPackage = code === 'lb'
  return {
    sort,
    page_index: isPackage ? 15 : 5,
    ...fields,
    ...(isFiltered ? filtered : plain),
    ...(isPackage && (step === 'day' ? { type: 1 } : { status: 1 })),
    ...(time !== undefined && { time }),
    ...((step !== 'tab' || isPackage || code === 'jf') && { cate_id: category }),
    ...(isPackage && step === 'category' && { lng: '', lat: '' })
  }
}

/** The day to request with the first page. Later pages reuse it. Packages of a category are requested without a day. */
export function requestedDay(code: string, step: LoadTrigger, centre: MemberCentre, day: number): Id | number | undefined {
  if (code === 'lb' && step === 'category') return undefined
  return showsDays(code, centre) ? day : ''
}

/** Today and the six days after it. */
export const nextSevenDays = () =>
  Array.from({ length: 7 }, (_, index) => {
    const day = dayAfter(today(), index)
    return { time: secondsOf(day), name: ['今日', '明日'][index] ?? weekdayOf(day), date: reformat(day, 'MM-DD') }
  })

export const showsDays = (code: string, { moreset }: MemberCentre) => code !== 'pr' && (code === 'zk' || isOn(moreset))

export function showsCategories(code: string, { switch_set, moreset }: MemberCentre) {
  if (code === 'lb') return isOn(switch_set?.package)
  return isOn(moreset) || (code === 'pr' && isOn(switch_set?.halfcard))
}

export const shownTabs = (tabs: BenefitTab[]) => tabs.filter(({ status }) => isOn(status))

const periods: Record<string, string> = { 1: '共', 2: '每周', 3: '每月', 4: '每年' }

export const usageLimitText = ({ exttype, datestatus, usetimes }: BenefitPackage) => {
  const period = periods[String(datestatus)]
  return exttype === '0' && period ? `${period}${usetimes ?? ''}次` : ''
}

interface Viewer {
  hasCard: boolean
  newpayonline: Flag | undefined
}

/** The discounts on a store's card: `badge` on the card, `bill` beside the payment button. The button is hidden unless `pays` is true. */
export function storeOffer({ lowtip, discount, activediscount }: BenefitStore, { hasCard, newpayonline }: Viewer) {
  const keypad = Number(newpayonline || 0)
  const shown = keypad ? activediscount : discount
  const invites = !keypad || (keypad === 1 && !hasCard)
  return {
    badge: invites && isGiven(shown) ? `会员${isOn(lowtip) ? '最低立享' : '立享'}${shown}折` : undefined,
    bill: keypad === 1 && isGiven(discount) ? `${discount}折` : undefined,
    pays: keypad === 0 || keypad === 1
  }
}
