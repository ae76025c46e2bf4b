/*
 * Gives each page that needs a query one that leads to existing data. While the module loads, it
 * builds its own copy of the seeded city, picks orders and listings from it by their properties,
 * and writes their ids into the `queries` table. Fixed ids in the table, such as `sid=2`, are not
 * checked here, while a missing order or listing stops the import. The `Route` type lets the type
 * check refuse a misspelt page, and `Partial` lets pages without a query be left out, so a reader
 * of the table must expect `undefined`.
 */
import type { Route } from '@/routes'
import { createCity } from '../server/data/city'

// Every local server creates the same city, so its ids are known here.
const world = createCity()
/**
 * A member id is text here. The comparison in `order` is strict, so the number 1 would match no
 * buyer and every lookup would fail.
 */
const OWN = '1'

/**
 * Finds an order of the member `OWN` by plugin and state, so that the table need not repeat
 * generated ids. The same plugin can serve several pages through different states: `groupon` gives
 * `unpaid` at 0, `bought` at 2 and `refunded` at 10. If the seed no longer has such an order, the
 * error names the plugin and the state at import, instead of a page opening later with `undefined`
 * in its query.
 */
const order = (plugin: string, status: number) => {
  // `find` takes the first match in seed order. If an earlier order with the same three properties
  // is added to the city, the queries move to that one, so its contents must suit the pages too.
  const found = world.orders.find(one => one.buyer.mid === OWN && one.plugin === plugin && one.status === status)
  if (!found) throw new Error(`The seeded member has no order of ${plugin} in state ${status}.`)
  // The whole order is returned, not just its id, because one page needs more: the after-sale
  // details take `refunded.after!.id` as well as `refunded.id`. The `!` checks nothing at run
  // time, so an order in state 10 without `after` would fail while the table is being built.
  return found
}
/**
 * Returns the id of the first listing of a kind whose state is `shown`; the table uses it for
 * `card` and `moment`. Unlike `order`, it has no message of its own: without a match, reading `id`
 * of `undefined` throws a plain TypeError during the import.
 */
const listing = (kind: string) => world.listings.find(one => one.kind === kind && one.state === 'shown')!.id

/**
 * Five pages share this order: writing the order, its details, its after-sale form and the two
 * booking pages. A change to its plugin or state therefore affects them together, and the table
 * also writes `rush` out beside the id, so both must change at once. The parameter name differs
 * from page to page (`id`, `orderid` or `order_id`) and has to be the one that the page reads. The
 * export lets other modules use the same order.
 */
export const coded = order('rush', 1)
const bought = order('groupon', 2)
const refunded = order('groupon', 10)
const errand = order('running', 3)
const unpaid = order('groupon', 0)
const parcel = order('nkfightgroup', 4)
const team = order('nkfightgroup', 1)
const brought = order('citydelivery', 4)
const paidAtStore = order('halfcard', 3)
const coupon = order('coupon', 1)

/** Queries of the pages that need one. All other pages open without a query. */
export const queries: Partial<Record<Route, string>> = {
  'pages/mainPages/store/index': 'sid=2',
  'pages/mainPages/orderWrite/orderWrite': `id=${coded.id}&plugin=rush`,
  'pages/mainPages/headline/message': 'headline_id=4&title=',
  'pages/mainPages/headline/headlineDetail': 'headline_id=4',
  'pages/mainPages/realCard/realCard': 'cardsn=80010001&salt=lake',
  'pages/subPages/dealer/myStoreDetails/myStoreDetails': 'sid=5',
  'pages/subPages/city/selectAddress': 'id=330100&lat=30.27&lng=120.15',
  'pages/subPages/afterSale/afterDatli/afterDatli': `id=${refunded.after!.id}&orderno=${refunded.id}&plugin=groupon`,
  'pages/subPages/postRelease/postRelease': 'onetype=3&type=3',
  'pages/subPages/buyOrder/index': 'masid=2',
  'pages/subPages/submitOrder/submitOrder': 'goods_id=102&goods_num=1&specid=&plugin=1&buystatus=',
  'pages/subPages/group/assemble/assemble': `orderid=${team.id}&plugin=nkfightgroup`,
  'pages/subPages/bargin/barginDetail/barginDetail': 'bargin_id=9701',
  'pages/subPages/coupon/couponDetails/couponDetails': `order_id=${coupon.id}`,
  'pages/subPages/orderList/orderDetails/orderDetails': `orderid=${coded.id}&plugin=rush`,
  'pages/subPages/orderList/orderTakeout/orderTakeout': `orderid=${brought.id}&plugin=citydelivery`,
  'pages/subPages/orderList/afterSale/afterSale': `id=${coded.id}&plugin=rush`,
  'pages/subPages/consumptionRecords/details': `id=${paidAtStore.id}`,
  'pages/subPages/shareMaterials/index': 'id=102&type=1',
  'pages/subPages/homepage/homepage/homepage': 'mid=12',
  'pages/subPages/homepage/chat/chat': 'other_party_id=21&other_party_type=1&type=1&id=',
  'pages/subPages/businesscard/carddetail/carddetail': `cardid=${listing('card')}`,
  'pages/subPages/businesscard/formcard/editformcard': 'id=6',
  'pages/subPages/goods/index': 'goods_id=102&type=1',
  'pages/subPages/postDetails/postDetails': 'id=4',
  'pages/subPages/merchant/merchantClerkEdit/merchantClerkEdit': 'adminid=2-2',
  'pages/subPages/feedback/feedback': 'id=1&type=1',
  'pages/subPages/friendshelp/friendshelp': 'id=1',
  'pages/subPages/friendshelp/friendshelplist/friendshelplist': 'id=1',
  'pages/subPages2/businessCenter/foodIntroduced/foodIntroduced': 'id=931',
  'pages/subPages2/businessCenter/foodOrder/foodOrder': 'id=1',
  'pages/subPages2/businessCenter/foodList/foodList': 'id=1&storeid=1',
  'pages/subPages2/drawGame/drawGame': 'id=1',
  'pages/subPages2/drawGame/gameIntegral': 'id=1',
  'pages/subPages2/coursegoods/coursegoods': 'id=901',
  'pages/subPages2/coursegoods/localindex/localindex': 'type=14',
  'pages/subPages2/homemaking/homemakingDetails/homemakingDetails': 'id=1',
  'pages/subPages2/homemaking/myServiceList/myServiceList': 'type=2',
  'pages/subPages2/homemaking/homepersonalCenter/homepersonalCenter': 'mid=2&id=51',
  'pages/subPages2/hitchRide/hitchRideDetails/hitchRideDetails': 'id=1',
  'pages/subPages2/phoneBook/logistics/logistics': 'id=501',
  'pages/subPages2/booked/bookedInformation/bookedInformation': `orderid=${coded.id}&type=rush`,
  'pages/subPages2/booked/bookedTime/bookedTime': `orderid=${coded.id}&type=rush`,
  'pages/subPages2/lottery/lotteryIndex/lotteryIndex': 'id=1',
  'pages/subPages2/lottery/lotteryList/lotteryList': 'id=1',
  'pages/subPages2/lottery/previous/previous': 'id=1',
  'pages/subPages2/newBuyOrder/newBuyOrder': 'sid=2',
  'pages/subPages2/newBuyOrder/buyOrder': 'sid=2',
  'pages/subPages2/hirePlatform/companyDetails/companyDetails': 'id=2',
  'pages/subPages2/hirePlatform/curriculumVitae/curriculumVitae': 'id=1&sid=2',
  'pages/subPages2/hirePlatform/resume/resume': 'id=500',
  'pages/subPages2/hirePlatform/recruitmentDetails/recruitmentDetails': 'id=1',
  'pages/subPages2/blindDate/member/detail': 'id=1',
  'pages/subPages2/blindDate/dynamics/detail': `id=${listing('moment')}`,
  'pages/subPages2/houseproperty/realestatedetails/realestatedetails': 'house_id=1&type=1',
  'pages/subPages2/houseproperty/roomtypelist/roomtypelist': 'house_id=1',
  'pages/subPages2/houseproperty/secondhanddetails/secondhanddetails': 'house_id=101&type=2',
  'pages/subPages2/houseproperty/rentaldetailspage/rentaldetailspage': 'house_id=201&type=3',
  'pages/subPages2/houseproperty/consultantdetails/consultantdetails': 'adviser_id=1',
  'pages/subPages2/houseproperty/bookingroom/bookingroom': 'house_id=101&type=2',
  'pages/subPages2/houseproperty/residentialdetails/residentialdetails': 'id=1',
  'pagesA/instantMessenger/instantMessenger': 'other_party_id=21&other_party_type=1&type=1&id=',
  'pagesA/econdaryClassification/econdaryClassification': 'id=2',
  'pagesA/successRelease/successRelease': 'id=4',
  'pagesA/comment/comment': `order_id=${bought.id}&plugin=groupon`,
  'pagesA/formmerchantpage/formmerchantpage': 'id=1&sid=2',
  'pagesA/merchantformlist/merchantformlist': 'sid=2',
  'pagesA/hotelhomepage/roomlist/roomlist': 'sids=25',
  'pagesA/hotelhomepage/Hoteldetails/Hoteldetails': 'hotelid=41',
  'pagesA/hotelhomepage/hotelconfirmorder/hotelconfirmorder': 'id=501&roomtype=1',
  'pagesA/agreement/agreement': 'agremType=about&type=3',
  'pagesA/noticeDetail/noticeDetail': 'id=1',
  'pagesA/express/express': `order_id=${parcel.id}&table_id=nkfightgroup`,
  'pagesA/payment/payment': `orderid=${unpaid.id}&plugin=groupon`,
  'pagesA/payment/pay': `orderid=${unpaid.id}&plugin=groupon`,
  'pagesA/payment/Feerecharge': 'type=electricitybill',
  'pagesA/merchantcustomization/merchantcustomization': 'sid=2',
  'pagesA/merchantcustomization/MerchantMember/MerchantMember': 'sid=2',
  'pagesA/merchantcustomization/MemberMerchantList/MemberMerchantList': 'type=0',
  'pagesA/merchantcustomization/ChangeLog/ChangeLog': 'id=1-1',
  'pagesA/redenvelopedetails/redenvelopedetails': 'id=931',
  'pagesA/Dividetheredenvelope/Dividetheredenvelope': 'id=1',
  'pagesA/merchantmemberredenvelopelist/Merchantranking': 'id=1',
  'pagesA/categoriesList/UserInvitation': 'id=1',
  'pagesA/Balancetransfer/Balancetransfer': 'sid=2',
  'pagesA/Balancetransfer/transferRecord': 'sid=2',
  'pagesA/Rushtobuygroupbuyclass/Rushtobuygroupbuyclass': 'type=groupon',
  'pagesA/Rushtobuygroupbuyclass/Goodslistclass': 'id=1&type=groupon&catelevel=1&title=',
  'pagesA/Sendexpress/AgentDetails/AgentDetails': 'agentId=1',
  'pagesA/Sendexpress/OrdersDetails/OrdersDetails': `id=${errand.id}`,
  'pagesA/Sendexpress/AgentEvaluate/AgentEvaluate': `id=${errand.id}`,
  'pagesA/HomePageCustomization/ProductDetails/ProductDetails': 'type=2&id=251',
  'pagesA/HomePageCustomization/BusinessDetails/BusinessDetails': 'sid=51',
  'pagesA/HomePageCustomization/TreasureHunt/TreasureHunt': 'id=21',
  'pagesA/promotionTask/promotionTask/promotionTaskDetails': 'id=1',
  'pagesA/promotionTask/promotionTask/submitTask': 'tid=1&title=&credit=5'
}
