/*
 * Decides what the order list shows for each order: price, status text, buttons and the pages they
 * open. `orderButtons` picks the actions by status and plugin, and `actionLink` looks up the page
 * for the tapped one. Where it returns undefined, the list must handle the action itself.
 * `orderLink` serves both a tap on the order and the voucher button, so a change there affects
 * both. All functions are pure and work on a single list item.
 */
import { isGiven, isOn, type Amount, type Flag, type Id } from '@/app/wire'
import { pageLink } from '@/app/links'
import { big } from '@/app/money'
import { cashierLink } from '@/links/cashier'
import { orderDetailsLink, teamLink, afterSaleLink, reviewLink, parcelLink } from '@/links'

/** An order, as returned by the list. */
export interface OrderListItem {
  id: Id
  tid: string
  plugin: string
  status: Id
  statusName?: string | null
  typeid?: Id
  activityid?: Id
  a?: Id
  sid?: Id
  goodsname: string
  goodsimg: string
  optionname?: string
  goodsprice: string
  price: string
  num: Id
  storename: string
  shop_img?: string
  createtime?: string
  /**
   * 6 removes the button for buying again.
   */
  paytype?: Id
  /**
   * Above 0, it adds the gift button, but only in statuses that have other buttons.
   */
  paidprid?: Id
  fightstatus?: Flag
  groupstatus?: Flag
  /**
   * Its meaning depends on the plugin. For most orders, an "on" flag allows a refund in statuses 1
   * and 8. For "citydelivery", a value of 0 opens the refund button in statuses 1 and 4, and a
   * missing value doesn't.
   */
  surerefund?: Flag
  recordid?: Id
  cityowncode?: string
  mastermobile?: string
  /** Points paid for points goods. */
  usecredit?: Amount
  isRemind?: Flag
}

interface PointsOrder extends Pick<OrderListItem, 'typeid' | 'usecredit'> {
  num?: Id
}

/** The price of an order, or of one piece, in money and points. Undefined for points goods without a known price. */
export function costOf({ typeid, usecredit, num }: PointsOrder, money: Amount, ofOne = false) {
  if (Number(typeid) !== 8) return { amount: money }
  // `|| 1` avoids dividing by 0 or NaN if the number of pieces is missing or 0. For one piece,
  // 1000 points and `num` 2 give 500.
  const points = big(usecredit).div(ofOne ? Number(num) || 1 : 1)
  return points.gt(0) || big(money).gt(0) ? { amount: money, points: points.toString() } : undefined
}

/**
 * The position is the status code, from 0 for "待付款" to 10 for "售后处理中", so entries can't be
 * reordered or removed.
 */
const statusNames = ['待付款', '待使用', '待评价', '已完成', '待收货', '已取消', '待退款', '已退款', '待发货', '已过期', '售后处理中']

/**
 * The server's name wins, even an empty one, since `??` only skips null and undefined. An unknown
 * code such as 11 is shown as the number itself.
 */
export const statusText = ({ statusName, status }: OrderListItem) => statusName ?? statusNames[Number(status)] ?? String(status)

/** The page that shows an order. Undefined for orders without one. */
export function orderLink(order: OrderListItem): string | undefined {
  const { id, plugin, sid, activityid, recordid } = order
  switch (plugin) {
    case 'rush':
    case 'groupon':
    case 'bargain':
    case 'consumption':
    case 'activity':
    case 'hotel':
    case 'sending':
      return orderDetailsLink(id, plugin)
    case 'nkfightgroup': {
      // A paid team order opens the team page until either flag is 2. A missing flag counts as not
      // 2.
      const isForming = Number(order.status) === 1 && Number(order.fightstatus) !== 2 && Number(order.groupstatus) !== 2
      return isForming ? teamLink(id, plugin, activityid) : orderDetailsLink(id, plugin)
    }
    case 'citydelivery':
      return pageLink('pages/subPages/orderList/orderTakeout/orderTakeout', { orderid: id, sid, plugin, state: 2 })
    case 'coupon':
      // An unpaid coupon has no page yet.
      return Number(order.status) === 0
        ? undefined
        : pageLink('pages/subPages/coupon/couponDetails/couponDetails', { order_id: id, id: recordid })
    case 'pocket':
      return pageLink('pages/subPages/postDetails/postDetails', { id: activityid })
    case 'halfcard':
      return isGiven(recordid) ? pageLink('pages/subPages/consumptionRecords/details', { id: recordid }) : undefined
    case 'housekeep':
      // This page is opened by status, not by order id.
      return pageLink('pages/subPages2/homemaking/myorderForm/myorderForm', { type: 1, status: order.status })
    default:
      return undefined
  }
}

export type OrderAction =
  | 'gift'
  | 'cancel'
  | 'pay'
  | 'team'
  | 'afterSale'
  | 'voucher'
  | 'finish'
  | 'remind'
  | 'logistics'
  | 'receive'
  | 'again'
  | 'review'
  | 'callDriver'

export interface OrderButton {
  action: OrderAction
  text: string
  /**
   * Korean label, set only for buying again and reviewing.
   */
  korean?: string
  strong?: boolean
}

const button = (action: OrderAction, text: string, strong = false, korean?: string): OrderButton => ({ action, text, strong, korean })

/** The buttons of an order, by its status and plugin. */
export function orderButtons(order: OrderListItem): OrderButton[] {
  const status = Number(order.status)
  const isFood = order.plugin === 'citydelivery'
  const inTeam = isOn(order.fightstatus)
  // True if `surerefund` is present and equals 0, the reverse of the `isOn` checks used for other
  // plugins.
  const foodOpen = isFood && order.surerefund !== undefined && Number(order.surerefund) === 0
  const again = ['rush', 'coupon', 'nkfightgroup', 'groupon'].includes(order.plugin) && Number(order.paytype) !== 6
  // Buttons by status code, in display order. For status 1, orders other than "citydelivery" get a
  // voucher unless `groupstatus` is 1 or 3. A missing `groupstatus` becomes NaN, which isn't in
  // the list, so ordinary orders keep the voucher. An open "citydelivery" order offers "完成" only
  // without a `cityowncode`. With one, it offers the voucher instead.
  const bars: Record<number, [shown: unknown, button: OrderButton][]> = {
    0: [
      [true, button('cancel', '取消订单')],
      [true, button('pay', '去付款', true)]
    ],
    1: [
      [inTeam && !isFood, button('team', '查看组团')],
      [(isOn(order.surerefund) && !isFood) || foodOpen, button('afterSale', '申请售后')],
      [!isFood && ![1, 3].includes(Number(order.groupstatus)), button('voucher', '电子凭证', true)],
      [foodOpen && !isGiven(order.cityowncode), button('finish', '完成', true)],
      [isGiven(order.cityowncode), button('voucher', '电子凭证', true)]
    ],
    8: [
      [isOn(order.surerefund), button('afterSale', '申请售后')],
      [inTeam, button('team', '查看组团')],
      [!isOn(order.isRemind) && !isFood, button('remind', '提醒发货', true)]
    ],
    4: [
      [foodOpen, button('afterSale', '申请售后')],
      [inTeam && !isFood, button('team', '查看组团')],
      [!isFood, button('logistics', '查看物流')],
      [foodOpen, button('finish', '完成', true)],
      [!isFood, button('receive', '确认收货', true)]
    ],
    2: [
      [inTeam, button('team', '查看组团')],
      [again, button('again', '再来一单', false, '구매하기')],
      [true, button('review', '评价', true, '평가')]
    ],
    3: [
      [Number(order.typeid) === 12, button('callDriver', '联系车主', true)],
      [inTeam, button('team', '查看组团')],
      [again, button('again', '再来一单', false, '구매하기')]
    ]
  }
  const bar = bars[status]
  // Statuses without an entry, such as 5, return here, before the gift button is added.
  if (!bar) return []
  // The gift button goes in front of the others, whatever the status.
  return [[Number(order.paidprid) > 0, button('gift', '支付有礼')] as const, ...bar].filter(([shown]) => shown).map(([, one]) => one)
}

/**
 * `cancel`, `finish`, `remind`, `receive` and `callDriver` are left out because they open no page.
 */
const links: Partial<Record<OrderAction, (order: OrderListItem) => string | undefined>> = {
  gift: ({ tid, plugin }) => pageLink('pages/subPages/paySuccess/paySuccess', { tid, plugin, state: 2 }),
  pay: ({ id, plugin }) => cashierLink(id, { plugin }),
  team: ({ id, plugin, activityid }) => teamLink(id, plugin, activityid),
  afterSale: ({ id, plugin }) => afterSaleLink(id, plugin),
  voucher: orderLink,
  logistics: ({ id, a }) => parcelLink(id, a),
  // The goods page expects the word "integral" for points goods, which have type 8.
  again: ({ activityid, typeid }) =>
    pageLink('pages/subPages/goods/index', { id: activityid, goodsType: Number(typeid) === 8 ? 'integral' : typeid }),
  review({ activityid, id, plugin, typeid, a, sid }) {
    // For same-city deliveries, the store is reviewed.
    const [goods_id, kind] = plugin === 'citydelivery' ? [sid, plugin] : [activityid, typeid]
    return reviewLink({ goods_id, order_id: id, plugin: kind, a })
  }
}

/** The page that an action opens. Undefined for actions handled by the list itself. */
export const actionLink = (action: OrderAction, order: OrderListItem) => links[action]?.(order)
