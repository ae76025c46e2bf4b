import { openLocation } from '@/app/area'
import { navigationTo, pageLink } from '@/app/links'
import { isOn, recordOf, type Flag, type Id } from '@/app/wire'
import type { RedPacketOffer, StoreFace } from './stores'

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

/** The fixed page of a store, beside the storefront that its merchant may design. */
export const storeDetail = (sid: Id | undefined) => pageLink('pages/mainPages/store/index', { sid })
/** What the store sells for delivery in the city. */
export const takeoutLink = (sid: Id | undefined) => pageLink('pages/subPages2/businessCenter/foodList/foodList', { id: sid, storeid: sid })
/** A hotel, for the next night or for a stay between two days. */
export const hotelLink = (sid: Id | undefined, stay: { starttas?: string; endtas?: string } = {}) =>
  pageLink('pagesA/hotelhomepage/Hoteldetails/Hoteldetails', { hotelid: sid, ...stay })
/** Where the red packet of a store is taken. */
export const redPacketPage = ({ diypageid, redid }: RedPacketOffer, sid: Id | undefined) =>
  pageLink('pagesA/formmerchantpage/formmerchantpage', { id: diypageid, sid, redid })

/** Opens the phone's map at the store. */
export const findStore = ({ location, lat, lng, storename, address }: Omit<StoreFace, 'id'>) =>
  openLocation({ location: recordOf(location), lat, lng, storename, address })
