import { pageLink } from '@/app/links'
import type { Id } from '@/app/wire'
import { orderDetailsLink, orderListLink, teamLink } from '@/links'
import { parseQuery } from '@/platform/pages'
import type { Route as AppRoute } from '@/routes'
import type { Route } from './payment'
import type { PayOverResult } from './payResult'

type Button = [text: string, url: string]

/** How the cashier and the result page lead back to a feature. Missing entries use the defaults for goods. */
interface PluginWays {
  /**
   * The button on the result page that leads to the order. Null: no button. `below` is the link of the page on which the order was placed.
   */
  back?: Button | ((result: PayOverResult, state: string, below: string) => Button) | null
  /** Replaces the button to the home page. */
  home?: (aid: Id) => Button
  /** A page that opens by itself after the payment, in place of the result page or on top of it. */
  next?: (result: PayOverResult) => { url: string; replaces: boolean } | undefined
  /** Where to go if the order wasn't paid. `below` is the route of the page on which the order was placed, if it is still open. */
  afterFailure?: (below: string) => Route | undefined
}

const LISTING = 'pages/subPages2/phoneBook/logistics/logistics' satisfies AppRoute
const HOMEMAKING_CENTRE = 'pages/subPages2/homemaking/homeUser/homeUser' satisfies AppRoute
const PHONE_TOP_UP = 'pages/subPages2/voucherCenter/voucherCenter' satisfies AppRoute

const houses: Record<string, AppRoute> = {
  1: 'pages/subPages2/houseproperty/realestatedetails/realestatedetails',
  2: 'pages/subPages2/houseproperty/secondhanddetails/secondhanddetails'
}
const RENTAL = 'pages/subPages2/houseproperty/rentaldetailspage/rentaldetailspage'

const isFormed = ({ fightstatus }: PayOverResult) => Number(fightstatus) === 2
const teamOf = ({ orderid, plugin, fightgoodsid }: PayOverResult) => teamLink(orderid, plugin, fightgoodsid)

const userCentre: Button = ['返回个人中心', 'pages/mainPages/userCenter/userCenter']
const back: Route = { url: '', how: 'back' }

export const plugins: Partial<Record<string, PluginWays>> = {
  halfcard: { back: ['返回一卡通', 'pages/mainPages/memberCard/memberCard'] },
  member: { back: userCentre },
  distribution: { back: userCentre },
  payonline: { back: ['返回消费记录', 'pages/subPages/consumptionRecords/consumptionRecords'] },
  charge: { back: ['返回店铺列表', 'pages/subPages/merchant/merchantChangeShop/merchantChangeShop'] },
  taxipay: { back: ['返回订单列表', orderListLink()] },
  citycard: { back: ['返回我的名片', 'pages/subPages/businesscard/carddetail/renewcarddetail'] },
  storesale: { back: null },
  nkfightgroup: {
    back: result => [
      Number(result.fightstatus) === 1 ? '返回组团' : '返回详情',
      isFormed(result) ? orderDetailsLink(result.orderid, result.plugin) : teamOf(result)
    ],
    next: result => (isFormed(result) ? undefined : { url: teamOf(result), replaces: false })
  },
  nkcoupon: {
    back: ({ orderid, couponid }) => [
      '返回卡券详情',
      pageLink('pages/subPages/coupon/couponDetails/couponDetails', { order_id: orderid, id: couponid })
    ]
  },
  attestation: {
    // The deposit may be for a store that the merchant hasn't entered yet.
    back: ({ type }, _state, below) => {
      const { storeid } = parseQuery(below.split('?')[1] ?? '')
      return ['返回认证中心', pageLink('pages/subPages/attestationCenter/index', { rzType: type, storeid })]
    }
  },
  yellowpage: {
    // The payment was for a phone number (opened from a listing) or for claiming a business.
    back: (_result, _state, below) =>
      below.startsWith(LISTING) ? ['返回商户详情', below] : ['返回商户管理', 'pages/subPages2/phoneBook/myGoods/myGoods']
  },
  recruit: {
    back: ({ release_sid: sid }) => [
      '返回列表',
      pageLink('pages/subPages2/hirePlatform/recruitmentEnter/recruitmentEnter', Number(sid) ? { sid } : {})
    ]
  },
  house: { back: ({ house_id, type }) => ['查看信息', pageLink(houses[type ?? ''] ?? RENTAL, { house_id, type })] },
  storevip: { back: ['查看详情', 'pagesA/merchantcustomization/MemberMerchantList/MemberMerchantList?type=0'] },
  citydelivery: {
    back: ({ orderid, plugin }, state) => [
      '查看订单',
      pageLink('pages/subPages/orderList/orderTakeout/orderTakeout', { orderid, plugin, state })
    ]
  },
  running: {
    back: ({ demandid }) => ['查看订单', pageLink('pagesA/Sendexpress/OrdersDetails/OrdersDetails', { id: demandid, type: 1 })],
    afterFailure: () => ({ url: 'pagesA/Sendexpress/RiderOrderlist/RiderOrderlist', how: 'relaunch' })
  },
  pocket: {
    back: null,
    next: ({ gopocket, tieziid: id }) => ({
      url: pageLink(Number(gopocket) === 1 ? 'pages/subPages/postDetails/postDetails' : 'pagesA/successRelease/successRelease', { id }),
      replaces: true
    })
  },
  vehicle: { back: null, home: () => ['返回首页', 'pages/subPages2/hitchRide/index/index'] },
  dating: { back: null, home: aid => ['返回首页', pageLink('pages/mainPages/index/diypage', { i: 1, aid, type: 16 })] },
  housekeep: {
    back: null,
    home: () => ['返回个人中心', HOMEMAKING_CENTRE],
    // Unpaid fees are listed on these pages, not among the orders of goods.
    afterFailure: below => (['pages/subPages2/homemaking/myDemand/myDemand', HOMEMAKING_CENTRE].includes(below) ? back : undefined)
  },
  mobilerecharge: {
    back: ['返回充值订单', 'pages/subPages2/voucherCenter/phoneOrders'],
    afterFailure: below => ([PHONE_TOP_UP, 'pagesA/payment/Feerecharge'].includes(below) ? back : { url: PHONE_TOP_UP, how: 'replace' })
  }
}
