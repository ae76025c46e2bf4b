import { navigationTo, pageLink } from '@/app/links'
import { isOn, type Flag, type Id } from '@/app/wire'

/** A store with the link that it may have in place of its own page. */
export interface LinkedStore {
  id: Id
  shop_url?: string | null
}

/** The storefront of a store. */
export const storefront = (sid: Id | undefined) => pageLink('pagesA/merchantcustomization/merchantcustomization', { sid })
export const storeLink = ({ shop_url, id }: LinkedStore) => shop_url || storefront(id)
export const openStore = (store: LinkedStore) => navigationTo({ url: storeLink(store) })

/** Store cards and storefronts let one pay a bill here. */
export const payAtStore = ({ id }: LinkedStore) => navigationTo({ url: pageLink('pages/subPages2/newBuyOrder/buyOrder', { sid: id }) })
/** Elsewhere a bill is paid on the page that the platform chose. */
export const billPage = (newpayonline: Flag | undefined) =>
  isOn(newpayonline) ? 'pages/subPages2/newBuyOrder/newBuyOrder' : 'pages/subPages2/newBuyOrder/buyOrder'
