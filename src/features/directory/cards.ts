import { pageLink } from '@/app/links'
import { isGiven, isOn, listOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import type { usePagedList } from '@/composables/usePagedList'

/** An item of the directory lists: a business card or a business of the phone book. */
export interface CardItem {
  id: Id
  logo?: string
  name?: string
  top_is?: Flag
  position?: string
  one_class_title?: string
  two_class_title?: string
  oneCateName?: string
  twoCateName?: string
  company?: string
  address?: string
  distance?: string
  desc?: string
  pv?: Flag
  collectNum?: Flag
  total_collect?: Flag
  laud?: Flag
  share?: Flag
  show_mobile?: Flag
  mobile?: string
  showtel?: Flag
  mid?: Id
}

export type KeptList = Pick<ReturnType<typeof usePagedList<CardItem>>, 'reload' | 'failed'>

/** A business card in its owner's list. */
export interface OwnCard {
  id: Id
  logo?: string
  name?: string
  position?: string
  company?: string
  branch?: string
}

/** A business card on its own page. */
export interface CityCard extends OwnCard {
  /** Member id of the owner. */
  mid?: Id
  one_class_title?: string
  two_class_title?: string
  address?: string
  mobile?: string
  wechat?: string
  desc?: string
  show_mobile?: Flag
  show_wechat?: Flag
  show_addr?: Flag
  pv?: Id
  laud?: Id
  total_collect?: Id
  share?: Id
  is_laud?: Flag
  is_collect?: Flag
  /** Whether the owner's posts (`showpocket`) and stores (`showstore`) are shown below the card. */
  showpocket?: Flag
  showstore?: Flag
}

/** A package that renews a card or pins it to the top. */
export interface CardPackage {
  id: Id
  name?: string
  day?: Id
  price?: Amount
  is_free?: Flag
}

/** Whether the item has this counter at all. Cards and businesses have different counters, and "0" is a valid value. */
export const hasCounter = (count: Flag | undefined) => String(count ?? '') !== ''

export const cardLink = (item: CardItem, isListing: boolean) =>
  isListing
    ? pageLink('pages/subPages2/phoneBook/logistics/logistics', { id: item.id })
    : pageLink('pages/subPages/businesscard/carddetail/carddetail', { cardid: item.id })

/** The texts and counters of an item in a list. */
export function cardTexts(item: CardItem) {
  const company = item.company ?? ''
  return {
    field: [item.one_class_title, item.two_class_title].filter(Boolean).join(' | '),
    chips: item.oneCateName ? ([item.oneCateName, item.twoCateName].filter(text => !!text) as string[]) : [],
    place: [company || item.address, item.distance].filter(Boolean).join(company && item.distance ? ' | ' : ' '),
    collected: hasCounter(item.collectNum) ? item.collectNum : (item.total_collect ?? 0),
    phones: item.mobile ? Number(isOn(item.show_mobile)) + Number(isOn(item.showtel) && !hasCounter(item.laud)) : 0,
    hasChat: isGiven(item.mid)
  }
}

/** The details of a card that its owner has made public. */
export function publicDetails(card: CityCard): { label: string; text: string }[] {
  const lines: [label: string, text: string | undefined, isPublic?: boolean][] = [
    ['主营行业', [card.one_class_title, card.two_class_title].filter(Boolean).join('-')],
    ['地址', card.address, isOn(card.show_addr)],
    ['手机号', card.mobile, isOn(card.show_mobile)],
    ['微信号', card.wechat, isOn(card.show_wechat)],
    ['简介', card.desc]
  ]
  return lines.flatMap(([label, text, isPublic = true]) => (text && isPublic ? [{ label, text }] : []))
}

export type CardTab = 'post' | 'shop'

/** The tabs below a card. */
export const cardTabs = ({ showpocket, showstore }: CityCard): { value: CardTab; text: string }[] => [
  ...(isOn(showpocket) ? [{ value: 'post' as const, text: 'Ta的动态' }] : []),
  ...(isOn(showstore) ? [{ value: 'shop' as const, text: 'Ta的店铺' }] : [])
]

const toggles = { laud: ['is_laud', 'laud'], collect: ['is_collect', 'total_collect'] } as const
export type CardToggle = keyof typeof toggles

/** The card after the viewer has added or removed a like or a favourite. */
export function toggledCard(card: CityCard, what: CardToggle): CityCard {
  const [flag, count] = toggles[what]
  const was = isOn(card[flag])
  return { ...card, [flag]: Number(!was), [count]: Math.max(0, (Number(card[count]) || 0) + (was ? -1 : 1)) }
}

/** Packages in the form that `PlanField` expects. */
export const cardPlans = (packages: List<CardPackage> | undefined) =>
  listOf(packages).map(({ id, name, day, price, is_free }) => ({ id, name, days: day, price: isOn(is_free) ? '0' : price }))
