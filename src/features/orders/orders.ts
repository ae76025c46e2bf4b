import { isOn, type Flag } from '@/app/wire'
import { urlEncode } from '@/app/links'

type Id = string | number

/** An order as the list shows it. */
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
  paytype?: Id
  paidprid?: Id
  fightstatus?: Flag
  groupstatus?: Flag
  surerefund?: Flag
  recordid?: Id
  cityowncode?: string
  mastermobile?: string
  isRemind?: Flag
}

const statusNames = ['待付款', '待使用', '待评价', '已完成', '待收货', '已取消', '待退款', '已退款', '待发货', '已过期', '售后处理中']

export const statusText = ({ statusName, status }: OrderListItem) => statusName ?? statusNames[Number(status)] ?? String(status)

export const detailsLink = (orderid: Id, plugin: string) =>
  `pages/subPages/orderList/orderDetails/orderDetails?${urlEncode({ orderid, plugin })}`
/** The team that an order belongs to; `id` names the goods. */
export const teamLink = (orderid: Id, plugin: string, id: Id | undefined) =>
  `pages/subPages/group/assemble/assemble?${urlEncode({ orderid, plugin, id })}`

/** The page that a tap on an order opens; some orders have none. */
export function orderLink(order: OrderListItem): string | undefined {
  const { id, plugin, sid, activityid, recordid } = order
  switch (plugin) {
    case 'rush':
    case 'groupon':
    case 'bargain':
    case 'consumption':
    case 'activity':
    case 'hotel':
      return detailsLink(id, plugin)
    case 'sending':
      return detailsLink(id, 'sendorder')
    case 'nkfightgroup': {
      const isForming = Number(order.status) === 1 && Number(order.fightstatus) !== 2 && Number(order.groupstatus) !== 2
      return isForming ? teamLink(id, plugin, activityid) : detailsLink(id, plugin)
    }
    case 'citydelivery':
      return `pages/subPages/orderList/orderTakeout/orderTakeout?${urlEncode({ orderid: id, sid, plugin, state: 2 })}`
    case 'coupon':
      return Number(order.status) === 0
        ? undefined
        : `pages/subPages/coupon/couponDetails/couponDetails?${urlEncode({ order_id: id, id: recordid })}`
    case 'pocket':
      return `pages/subPages/postDetails/postDetails?id=${activityid ?? ''}`
    case 'halfcard':
      return recordid ? `pages/subPages/consumptionRecords/details?id=${recordid}` : undefined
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
  korean?: string
  strong?: boolean
}

const button = (action: OrderAction, text: string, strong = false, korean?: string): OrderButton => ({ action, text, strong, korean })

/** What can be done with an order, by its status and plugin. */
export function orderButtons(order: OrderListItem): OrderButton[] {
  const status = Number(order.status)
  const isFood = order.plugin === 'citydelivery'
  const inTeam = isOn(order.fightstatus)
  const foodOpen = isFood && order.surerefund !== undefined && Number(order.surerefund) === 0
  const again = ['rush', 'coupon', 'nkfightgroup', 'groupon'].includes(order.plugin) && Number(order.paytype) !== 6
  const bars: Record<number, [shown: unknown, button: OrderButton][]> = {
    0: [
      [true, button('cancel', '取消订单')],
      [true, button('pay', '去付款', true)]
    ],
    1: [
      [inTeam && !isFood, button('team', '查看组团')],
      [(isOn(order.surerefund) && !isFood) || foodOpen, button('afterSale', '申请售后')],
      [!isFood && ![1, 3].includes(Number(order.groupstatus)), button('voucher', '电子凭证', true)],
      [foodOpen && !order.cityowncode, button('finish', '完成', true)],
      [order.cityowncode, button('voucher', '电子凭证', true)]
    ],
    8: [
      [isOn(order.surerefund), button('afterSale', '申请售后', true)],
      [inTeam, button('team', '查看组团')],
      [!isOn(order.isRemind) && !isFood, button('remind', '提醒发货')]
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
  if (!bar) return []
  return [[Number(order.paidprid) > 0, button('gift', '支付有礼')] as const, ...bar].filter(([shown]) => shown).map(([, one]) => one)
}

const links: Partial<Record<OrderAction, (order: OrderListItem) => string | undefined>> = {
  gift: ({ tid, plugin }) => `pages/subPages/paySuccess/paySuccess?${urlEncode({ tid, plugin, state: 2 })}`,
  pay: ({ id, plugin }) => `pagesA/payment/payment?${urlEncode({ orderid: id, plugin })}`,
  team: ({ id, plugin, activityid }) => teamLink(id, plugin, activityid),
  afterSale: ({ id, plugin }) => `pages/subPages/orderList/afterSale/afterSale?${urlEncode({ id, plugin })}`,
  voucher: orderLink,
  logistics: ({ id, a }) => `pagesA/express/express?${urlEncode({ order_id: id, table_id: a })}`,
  again: ({ activityid, typeid }) =>
    `pages/subPages/goods/index?${urlEncode({ id: activityid, goodsType: Number(typeid) === 8 ? 'integral' : typeid })}`,
  review({ activityid, id, plugin, typeid, a, sid }) {
    // Deliveries are reviewed as the store that made them.
    const [goods_id, kind] = plugin === 'citydelivery' ? [sid, plugin] : [activityid, typeid]
    return `pagesA/comment/comment?${urlEncode({ goods_id, order_id: id, plugin: kind, a })}`
  }
}

/** The page that a button opens; the others act here. */
export const actionLink = (action: OrderAction, order: OrderListItem) => links[action]?.(order)
