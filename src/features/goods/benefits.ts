import { isOn, type Flag } from '@/app/wire'
import { storefront } from '@/features/stores/storeCard'

/** A free service or goods that holders of the member card may use at a store. */
export interface GiftPackage {
  id: string | number
  name?: string
  newlimit?: string
  surplus?: string | number
  shop_logo?: string
  storename?: string
  price?: string | number
  use_where?: Flag
  is_link?: Flag
  url?: string
  payonline?: Flag
}

/** What the server hands out for a benefit that is being used. */
export interface BenefitUse {
  is_link?: Flag
  url?: string
  shop_logo?: string
  storename?: string
  limit?: string
  discount?: string | number
  qrcode?: string
  tipstatus?: Flag
  tips?: string
  address?: string
  lat?: string | number
  lng?: string | number
  describe?: string
}

/** A store's discount for holders of the member card. */
export interface DiscountCard {
  id?: string | number
  sid?: string | number
  type?: string | number
  url?: string
  payonline?: Flag
  is_link?: Flag
  logo?: string
  name?: string
  storename?: string
  distance?: string
  limit?: string
  discount?: string | number
  activediscount?: string | number
}

export const NOT_ENTITLED = '对不起，您不符合使用要求'

/** Where a bill is paid at the store. */
export const billPage = (newpayonline: Flag | undefined) => `pages/subPages2/newBuyOrder/${isOn(newpayonline) ? 'newBuyOrder' : 'buyOrder'}`

interface Viewer {
  hasCard: boolean
  newpayonline: Flag | undefined
}

/** Where a tap on a card's store leads, or nothing when the viewer has no member card. */
export function storeLink(sid: DiscountCard['sid'], card: DiscountCard, { hasCard }: Viewer): string | undefined {
  if (!hasCard) return undefined
  return sid ? storefront(sid) : (card.url ?? '')
}

/** Where the use of a discount leads. With the link flag the bill page or the member centre decides who may use it. */
export function useLink(
  flag: Flag | undefined,
  link: string | undefined,
  card: DiscountCard,
  { hasCard, newpayonline }: Viewer
): string | undefined {
  if (!isOn(flag)) return hasCard ? (link ?? '') : undefined
  if (isOn(card.payonline)) return `${billPage(newpayonline)}?sid=${card.sid}`
  return `pages/mainPages/memberCard/memberCard?id=${card.id}&type=${card.type}`
}
