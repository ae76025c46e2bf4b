import { navigationTo, pageLink } from '@/app/links'
import { isGiven, isOn, type Flag, type Id } from '@/app/wire'

// Links to pages that several features open. Links that only one feature uses are in that feature.

/** An item for sale. In orders and lists, kind 8 means an item for points. */
export const goodsLink = (id: Id | undefined, kind: Id | number | undefined) =>
  pageLink('pages/subPages/goods/index', { id, type: Number(kind) === 8 ? 'integral' : kind })
/** An activity to sign up for. */
export const activityLink = (id: Id | undefined) => pageLink('pages/subPages2/coursegoods/coursegoods', { id })
export const dishLink = (id: Id, tableid: Id = '') =>
  pageLink('pages/subPages2/businessCenter/foodIntroduced/foodIntroduced', { id, tableid })
export const CARD_PURCHASE = 'pages/mainPages/memberCard/getMembership/getMembership'

/** The order list, on one of its tabs; 10: all orders. */
export const orderListLink = (type: Id | number = 10) => pageLink('pages/subPages/orderList/orderList', { type })
/** An order. The order page has its own name for courier orders. */
export const orderDetailsLink = (orderid: Id, plugin: string) =>
  pageLink('pages/subPages/orderList/orderDetails/orderDetails', { orderid, plugin: plugin === 'sending' ? 'sendorder' : plugin })
/** The group that buys together with this order. `id` is the id of the item. */
export const teamLink = (orderid: Id, plugin: string, id: Id | undefined) =>
  pageLink('pages/subPages/group/assemble/assemble', { orderid, plugin, id })
/** The request for a refund or an exchange. `afterid` is the id of an earlier request. */
export const afterSaleLink = (id: Id, plugin: string, afterid?: Id) =>
  pageLink('pages/subPages/orderList/afterSale/afterSale', { id, plugin, ...(isGiven(afterid) && { afterid }) })
export const reviewLink = (order: { goods_id?: Id; order_id: Id; plugin?: Id; a?: Id }) => pageLink('pagesA/comment/comment', order)
export const parcelLink = (order_id: Id, table_id: Id | undefined) => pageLink('pagesA/express/express', { order_id, table_id })

/** A store. `shop_url` replaces the link to its page. */
export interface LinkedStore {
  id: Id
  shop_url?: string | null
}

/** The page of a store that its merchant can design. */
export const storefront = (sid: Id | undefined) => pageLink('pagesA/merchantcustomization/merchantcustomization', { sid })
export const storeLink = ({ shop_url, id }: LinkedStore) => shop_url || storefront(id)
export const openStore = (store: LinkedStore) => navigationTo({ url: storeLink(store) })
/** The standard page of a store, which merchants can't design. */
export const storeDetail = (sid: Id | undefined) => pageLink('pages/mainPages/store/index', { sid })
/** The page for paying a store's bill, as opened from store cards and storefronts. */
export const payAtStore = ({ id }: LinkedStore) => navigationTo({ url: pageLink('pages/subPages2/newBuyOrder/buyOrder', { sid: id }) })
/** The page for paying a bill, as opened from everywhere else. The platform's settings select the page. */
export const billPaymentRoute = (newpayonline: Flag | undefined) =>
  isOn(newpayonline) ? 'pages/subPages2/newBuyOrder/newBuyOrder' : 'pages/subPages2/newBuyOrder/buyOrder'
/** The items that a store delivers within the city. */
export const takeoutLink = (sid: Id | undefined) => pageLink('pages/subPages2/businessCenter/foodList/foodList', { id: sid, storeid: sid })
/** A hotel. The default stay is the next night. */
export const hotelLink = (sid: Id | undefined, stay: { starttas?: string; endtas?: string } = {}) =>
  pageLink('pagesA/hotelhomepage/Hoteldetails/Hoteldetails', { hotelid: sid, ...stay })
/** The page where members take a store's red packet. */
export const redPacketPage = ({ diypageid, redid }: { diypageid?: Id; redid?: Id }, sid: Id | undefined) =>
  pageLink('pagesA/formmerchantpage/formmerchantpage', { id: diypageid, sid, redid })

export const STALL_HOME = 'pagesA/HomePageCustomization/HomePageCustomization'
/** An item on the stall market. */
export const stallGoodsLink = (id: Id | undefined, type: Id | undefined) =>
  pageLink('pagesA/HomePageCustomization/ProductDetails/ProductDetails', { type, id })
export const stallLink = (sid: Id | undefined) => pageLink('pagesA/HomePageCustomization/BusinessDetails/BusinessDetails', { sid })

export const articleLink = (id: Id) => pageLink('pages/mainPages/headline/headlineDetail', { headline_id: id })
export const postLink = (id: Id) => pageLink('pages/subPages/postDetails/postDetails', { id })
/** The form for a post in a category. Without a second level, the category stands for both levels. */
export const postFormLink = (onetype: Id, type = onetype) => pageLink('pages/subPages/postRelease/postRelease', { onetype, type })

export const jobLink = (id: Id) => pageLink('pages/subPages2/hirePlatform/recruitmentDetails/recruitmentDetails', { id })
export const companyLink = (id: Id) => pageLink('pages/subPages2/hirePlatform/companyDetails/companyDetails', { id })
export const resumeLink = (id: Id) => pageLink('pages/subPages2/hirePlatform/resume/resume', { id, flag: 1 })

export const datingMemberLink = (id: Id) => pageLink('pages/subPages2/blindDate/member/detail', { id })
export const momentLink = (id: Id) => pageLink('pages/subPages2/blindDate/dynamics/detail', { id })

/** A housing adviser. */
export const adviserLink = (id: Id) =>
  pageLink('pages/subPages2/houseproperty/consultantdetails/consultantdetails', { adviser_id: id, advtype: 4 })
export const communityLink = (id: Id) => pageLink('pages/subPages2/houseproperty/residentialdetails/residentialdetails', { id })

/** Somebody who offers home services. */
export const personLink = (mid: Id, id: Id) => pageLink('pages/subPages2/homemaking/homepersonalCenter/homepersonalCenter', { mid, id })
export const serviceLink = (id: Id) => pageLink('pages/subPages2/homemaking/homemakingDetails/homemakingDetails', { id })

export const tripLink = (id: Id) => pageLink('pages/subPages2/hitchRide/hitchRideDetails/hitchRideDetails', { id })
/** A business in the phone book. */
export const listingLink = (id: Id) => pageLink('pages/subPages2/phoneBook/logistics/logistics', { id })
