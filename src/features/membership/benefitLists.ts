import { dayAfter, reformat, secondsOf, today, weekdayOf } from '@/app/time'
import { isGiven, isOn, type Flag, type Id } from '@/app/wire'
import type { DiscountCard, GiftPackage } from '@/features/goods/benefits'
import { goodsStyles, pointsGoods, type CardRules } from '@/features/goods/goodsCard'
import type { BenefitTab, MemberCentre } from './memberCentre'

/** A store that gives a discount or a privilege to holders of the card. */
export interface BenefitStore extends DiscountCard {
  id: Id
  /** 0: closed now. */
  is_business?: Flag
  shop_url?: string
  use_where?: Flag
  /** 1: the discount is the least that one gets. */
  lowtip?: Flag
}

export interface BenefitPackage extends GiftPackage {
  sid?: Id
  /** "0": it may be used `usetimes` times in each period that `datestatus` names. */
  exttype?: string
  datestatus?: Id
  usetimes?: Id
  /** 1: the member's level has no right to it. */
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
  /** Where its categories come from, if not from the stores. */
  categories?:
    | '&p=rush&do=cateList'
    | '&p=groupon&do=cateList'
    | '&p=nkfightgroup&do=cateList'
    | '&p=bargain&do=cateList'
    | '&p=consumption&do=cateList'
  fields: Fields
  /** What is sent besides, before and after a filter was tapped. */
  plain?: Fields
  filtered?: Fields
  /** How its goods are drawn; stores and packages have cards of their own. */
  goods?: CardRules
}

const stores = (type: 1 | 2): BenefitKind => ({
  action: '&p=halfcard&do=homeList',
  fields: { type, is_total: 1 },
  filtered: { is_vip: 1 }
})
const members = { is_total: 1, is_vip: 1 }
const sold: Partial<CardRules> = { place: 'both', progress: card => `已售${card.buy_num ?? 0}份 ${card.buy_percentage ?? 0}%` }

/** What a benefit tab lists, by its code. */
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

/** What made the list load: another tab, a chip of either row, or its end. */
export type Step = 'tab' | 'category' | 'day' | 'more'

export interface Filter {
  sort: Id
  category: Id
  /** Unix seconds; nothing where the tab is not asked by days. */
  time?: Id | number
}

/** What a tab is asked with, beside page and position. The server's plugins differ in what they take at each step. */
export function benefitFields(code: string, step: Step, { sort, category, time }: Filter): Fields {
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

/** The day that a first page is asked for; its further pages keep to it. Packages of a category are asked for without one. */
export function askedDay(code: string, step: Step, { moreset }: MemberCentre, day: number): Id | number | undefined {
  if (step === 'tab') return code === 'zk' || isOn(moreset) ? day : ''
  return code === 'lb' && step === 'category' ? undefined : day
}

/** Today and the six days after it. */
export const dayChips = () =>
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

export const timesText = ({ exttype, datestatus, usetimes }: BenefitPackage) => {
  const period = periods[String(datestatus)]
  return exttype === '0' && period ? `${period}${usetimes ?? ''}次` : ''
}

interface Viewer {
  hasCard: boolean
  newpayonline: Flag | undefined
}

/** What a store's card promises, and what its bill button stands beside; without `pays` it has none. */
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
