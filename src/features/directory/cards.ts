import { isOn } from '@/app/wire'
import type { ChatSettings } from '@/app/records'

type Value = string | number | boolean | null

/** A person's business card or a business of the phone book, as the lists give them. */
export interface CardItem {
  id: string | number
  logo?: string
  name?: string
  top_is?: Value
  position?: string
  one_class_title?: string
  two_class_title?: string
  oneCateName?: string
  twoCateName?: string
  company?: string
  address?: string
  distance?: string
  desc?: string
  pv?: Value
  collectNum?: Value
  total_collect?: Value
  laud?: Value
  share?: Value
  show_mobile?: Value
  mobile?: string
  showtel?: Value
  mid?: Value
}

/** A counter counts as given when it is neither missing, empty nor the number 0: the text "0" is given. */
export const isSet = (value: Value | undefined) => !!value

export const cardLink = (item: CardItem, isListing: boolean) =>
  isListing
    ? `pages/subPages2/phoneBook/logistics/logistics?id=${item.id}`
    : `pages/subPages/businesscard/carddetail/carddetail?cardid=${item.id}`

export const ownerChatLink = (mid: Value | undefined, settings: ChatSettings) =>
  `${isOn(settings.type) ? 'pagesA/instantMessenger/instantMessenger' : 'pages/subPages/homepage/chat/chat'}?other_party_id=${mid ?? ''}&other_party_type=1&type=1&id=`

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
