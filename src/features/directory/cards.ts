import { pageLink } from '@/app/links'
import type { Flag, Id } from '@/app/wire'

/** A person's business card or a business of the phone book, as the lists give them. */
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

/** A member's own business card. */
export interface OwnCard {
  id: Id
  logo?: string
  name?: string
  position?: string
  company?: string
  branch?: string
}

/** A counter counts as given when it is neither missing, empty nor the number 0: the text "0" is given. */
export const isSet = (value: Flag | undefined) => !!value

export const cardLink = (item: CardItem, isListing: boolean) =>
  isListing
    ? pageLink('pages/subPages2/phoneBook/logistics/logistics', { id: item.id })
    : pageLink('pages/subPages/businesscard/carddetail/carddetail', { cardid: item.id })

/** The lines and counters of an item. */
export function cardTexts(item: CardItem) {
  const company = item.company ?? ''
  return {
    field: [item.one_class_title, item.two_class_title].filter(Boolean).join(' | '),
    chips: item.oneCateName ? ([item.oneCateName, item.twoCateName].filter(text => !!text) as string[]) : [],
    place: [company || item.address, item.distance].filter(Boolean).join(company && item.distance ? ' | ' : ' '),
    collected: isSet(item.collectNum) ? item.collectNum : (item.total_collect ?? 0),
    removable: isSet(item.collectNum) && !isSet(item.laud),
    phones: Number(String(item.show_mobile) === '1') + Number(isSet(item.mobile) && isSet(item.showtel) && !isSet(item.laud))
  }
}
