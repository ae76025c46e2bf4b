import { HOME, pageLink } from '@/app/links'
import type { RedPacketItem } from '@/app/records'
import type { Amount, Flag, Id, List } from '@/app/wire'
import { detailsLink, orderListLink, teamLink } from '@/links'
import type { Route } from '@/routes'

/** The result of a payment, as the server knows it. */
export interface PayOverResult {
  plugin: string
  orderid: Id
  price: string
  /** What points goods have cost in points. */
  usecredit?: Amount
  paytype?: string
  vipdiscount?: Amount
  integral?: Id
  balance?: Amount
  balancetype?: Flag
  code?: string
  halfname?: string
  cardday?: Id
  disname?: string
  couponlist?: List<string>
  getcouflag?: Flag
  paidprid?: Id
  redpacklist?: List<RedPacketItem>
  /** An empty list where there is none. */
  advinfo?: { thumb?: string; link?: string } | readonly []
  advs?: List<{ thumb: string; thumburl?: string }>
  thumb?: string
  thumburl?: string
  tieziid?: Id
  gopocket?: Flag
  fightstatus?: Flag
  fightgoodsid?: Id
  couponid?: Id
  type?: Id
  house_id?: Id
  demandid?: Id
  masid?: Id
  noticeurl?: string
  recruit_id?: Id
  release_sid?: Id
}

declare module '@/app/events' {
  interface AppEvents {
    /** The server says that this is paid. */
    paid: PayOverResult
  }
}

interface ReturnButton {
  text: string
  url: string
}

const teamOf = ({ orderid, plugin, fightgoodsid }: PayOverResult) => teamLink(orderid, plugin, fightgoodsid)

const houses: Record<string, Route> = {
  1: 'pages/subPages2/houseproperty/realestatedetails/realestatedetails',
  2: 'pages/subPages2/houseproperty/secondhanddetails/secondhanddetails'
}
const RENTAL = 'pages/subPages2/houseproperty/rentaldetailspage/rentaldetailspage'

const LISTING = 'pages/subPages2/phoneBook/logistics/logistics' satisfies Route

/** Where "返回…" leads, by the plugin that the server names. */
function returnTarget(result: PayOverResult, below: string): [label: string, url: string] | undefined {
  const { plugin, orderid } = result
  switch (plugin) {
    case 'halfcard':
      return ['一卡通', 'pages/mainPages/memberCard/memberCard']
    case 'member':
    case 'distribution':
      return ['个人中心', 'pages/mainPages/userCenter/userCenter']
    case 'payonline':
      return ['消费记录', 'pages/subPages/consumptionRecords/consumptionRecords']
    case 'charge':
      return ['店铺列表', 'pages/subPages/merchant/merchantChangeShop/merchantChangeShop']
    case 'nkfightgroup':
      return ['详情', Number(result.fightstatus) === 2 ? detailsLink(orderid, plugin) : teamOf(result)]
    case 'nkcoupon':
      return ['卡券详情', pageLink('pages/subPages/coupon/couponDetails/couponDetails', { order_id: orderid, id: result.couponid })]
    case 'attestation':
      return ['认证中心', pageLink('pages/subPages/attestationCenter/index', { rzType: result.type })]
    case 'taxipay':
      return ['订单列表', orderListLink()]
    case 'mobilerecharge':
      return ['充值订单', 'pages/subPages2/voucherCenter/phoneOrders']
    case 'yellowpage':
      // A phone number was paid for, or a claim.
      return below.startsWith(LISTING) ? ['商户详情', below] : ['商户管理', 'pages/subPages2/phoneBook/myGoods/myGoods']
    case 'citycard':
      return ['我的名片', 'pages/subPages/businesscard/carddetail/renewcarddetail']
  }
}

function orderPage(result: PayOverResult, state: string): string {
  const { plugin, orderid, type, house_id } = result
  switch (plugin) {
    case 'citydelivery':
      return pageLink('pages/subPages/orderList/orderTakeout/orderTakeout', { orderid, plugin, state })
    case 'house':
      return pageLink(houses[type ?? ''] ?? RENTAL, { house_id, type })
    case 'storevip':
      return 'pagesA/merchantcustomization/MemberMerchantList/MemberMerchantList?type=0'
    case 'running':
      return pageLink('pagesA/Sendexpress/OrdersDetails/OrdersDetails', { id: result.demandid, type: 1 })
    default:
      return detailsLink(orderid, plugin)
  }
}

/** The button that leads back into the feature that owns the order. `below`: the link of the page that it was ordered on. */
export function returnButton(result: PayOverResult, state = '1', below = ''): ReturnButton | undefined {
  const target = returnTarget(result, below)
  if (target) return { text: `返回${Number(result.fightstatus) === 1 ? '组团' : target[0]}`, url: target[1] }
  switch (result.plugin) {
    case 'pocket':
    case 'vehicle':
    case 'housekeep':
    case 'dating':
    case 'storesale':
      return undefined
    case 'recruit': {
      const store = Number(result.release_sid) ? { sid: result.release_sid } : {}
      return { text: '返回列表', url: pageLink('pages/subPages2/hirePlatform/recruitmentEnter/recruitmentEnter', store) }
    }
    case 'house':
      return { text: '查看信息', url: orderPage(result, state) }
    case 'storevip':
      return { text: '查看详情', url: orderPage(result, state) }
    default:
      return { text: '查看订单', url: orderPage(result, state) }
  }
}

/** The first button, by the plugin that the page goes by. */
export function homeButton(plugin: string | undefined, aid: Id = ''): ReturnButton {
  if (plugin === 'housekeep') return { text: '返回个人中心', url: 'pages/subPages2/homemaking/homeUser/homeUser' }
  const homes: Record<string, string> = {
    dating: pageLink('pages/mainPages/index/diypage', { i: 1, aid, type: 16 }),
    vehicle: 'pages/subPages2/hitchRide/index/index'
  }
  return { text: '返回首页', url: homes[plugin ?? ''] ?? HOME }
}

/** Pages that take the place of the result at once. */
export function nextPage(result: PayOverResult): { url: string; replaces: boolean } | undefined {
  if (result.plugin === 'pocket') {
    const page = Number(result.gopocket) === 1 ? 'pages/subPages/postDetails/postDetails' : 'pagesA/successRelease/successRelease'
    return { url: pageLink(page, { id: result.tieziid }), replaces: true }
  }
  if (result.plugin === 'nkfightgroup' && Number(result.fightstatus) !== 2) return { url: teamOf(result), replaces: false }
}
