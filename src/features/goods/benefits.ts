import { isGiven, isOn, type Amount, type Flag, type Id } from '@/app/wire'
import { pageLink } from '@/app/links'
import { billPaymentRoute, storefront } from '@/links'

/** A free service or product that holders of the member card get at a store. */
export interface GiftPackage {
  id: Id
  name?: string
  newlimit?: string
  surplus?: Id
  sid?: Id
  shop_logo?: string
  storename?: string
  price?: Amount
  use_where?: Flag
  is_link?: Flag
  url?: string
  payonline?: Flag
}

/** The voucher that the server issues when a member uses a benefit. */
export interface BenefitUse {
  is_link?: Flag
  url?: string
  shop_logo?: string
  storename?: string
  limit?: string
  discount?: Id
  qrcode?: string
  tipstatus?: Flag
  tips?: string
  address?: string
  lat?: Id
  lng?: Id
  describe?: string
}

/** A store's discount for holders of the member card. */
export interface DiscountCard {
  id?: Id
  sid?: Id
  type?: Id
  url?: string
  payonline?: Flag
  is_link?: Flag
  logo?: string
  name?: string
  storename?: string
  distance?: string
  limit?: string
  discount?: Id
  activediscount?: Id
}

export const NOT_ENTITLED = '对不起，您不符合使用要求'

interface Viewer {
  hasCard: boolean
  newpayonline: Flag | undefined
}

/** The link of the store's name. Undefined if the viewer has no member card. */
export function discountStoreLink(sid: DiscountCard['sid'], card: DiscountCard, { hasCard }: Viewer): string | undefined {
  if (!hasCard) return undefined
  return isGiven(sid) ? storefront(sid) : (card.url ?? '')
}

/** The link to use a discount. If `flag` is set, the linked page checks whether the viewer may use the discount. */
export function discountUseLink(
  flag: Flag | undefined,
  link: string | undefined,
  card: DiscountCard,
  { hasCard, newpayonline }: Viewer
): string | undefined {
  if (!isOn(flag)) return hasCard ? (link ?? '') : undefined
  if (isOn(card.payonline)) return pageLink(billPaymentRoute(newpayonline), { sid: card.sid })
  return pageLink('pages/mainPages/memberCard/memberCard', { id: card.id, type: card.type })
}
