import { pageLink } from '@/app/links'
import { big, priceText } from '@/app/money'
import { isOn, isSame, recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import type { WriteOffRecord } from '@/features/orders/writeOffs'

export interface ManagedOrder {
  id: Id
  /** Id of the order's table on the server. */
  a?: Id
  plugin?: string
  pluginname?: string
  orderno?: string
  status: Id
  statusname?: string
  mid?: Id
  nickname?: string
  mobile?: string
  name?: string
  gimg?: string
  gname?: string
  optiontitle?: string
  num?: Id
  unitprice?: Amount
  /** The goods of an order with several items. */
  goodsarray?: List<{ name: string; num: Id; money: Amount }>
  usetype?: string
  /** The receiver. After shipping also the parcel's number (`expresssn`) and the carrier's code (`expressname`). */
  express?: Receiver | readonly [] | '' | null
  tablename?: string
  eatnum?: Id
  mealfee?: Amount
  packingmoney?: Amount
  deposit?: Amount
  livetime?: string
  remark?: string
  /** Description of the requested refund. Not all servers send this field. */
  tiptext?: string
  markprice?: Amount
  price?: Amount
  goodsprice?: Amount
  moinfoflag?: Flag
  moinfo?: List<{ id: string; title: string; data: string | List<string> }>
  refundflag?: Flag
  /** Up to 1: by post, above 1: local delivery. */
  deliverytype?: Id | null
  afterid?: Id
  /** 1: waits for the store's answer, 5: waits for the returned goods. */
  afterstatus?: Id | null
  /** 1: refund, 2: exchange, 3: return and refund. */
  aftertype?: Id | null
  afterExpresssn?: string | null
}

/** Order ids are only unique within a plugin. */
export const orderKey = ({ plugin, id }: ManagedOrder) => `${plugin} ${id}`

export interface Receiver {
  name?: string
  tel?: string
  address?: string
  lat?: Id
  lng?: Id
  expresssn?: string
  expressname?: string
}

/** A redeemed code in the store's records. */
export interface StoreWriteOff extends WriteOffRecord {
  orderno: string
  /** Name of the buyer. */
  nickname?: string
}

/** The operator's settings for a store's orders. */
export interface OrderSwitches {
  /** 1: the platform pays for discounts, so the total is the full price of the goods. */
  change1670?: Flag
  /** 1: stores can't finish homemaking orders. */
  hkhidefish?: Flag
  /** 1: clerks can add a photo when finishing an order. */
  fishimg?: Flag
}

export const orderTabs = [
  { value: 0, text: '全部' },
  { value: 1, text: '待使用' },
  { value: 8, text: '待发货' },
  { value: 3, text: '已完成' },
  { value: 9, text: '已过期' }
]

const isFood = ({ plugin }: ManagedOrder) => plugin === 'citydelivery'
export const isHomemaking = ({ plugin }: ManagedOrder) => plugin === 'housekeep'

export const receiverOf = ({ express }: ManagedOrder) => recordOf(express)

/** Whether the order is a local delivery. */
export const isLocalDelivery = ({ deliverytype }: ManagedOrder) => Number(deliverytype) > 1
const isByPost = ({ deliverytype }: ManagedOrder) => deliverytype != null && deliverytype !== '' && Number(deliverytype) <= 1

export type ManagedOrderAction = 'chat' | 'writeOff' | 'refund' | 'accept' | 'finish' | 'ship' | 'reship' | 'agree' | 'parcel'

/** The buttons of an order, in display order. */
export function managedOrderButtons(order: ManagedOrder, { hkhidefish }: OrderSwitches, mayChat: boolean) {
  const status = Number(order.status)
  const isOther = !isFood(order) && !isHomemaking(order)
  const inReview = ['退款审核', '退款申请中'].includes(order.statusname ?? '')
  const isServed = (isFood(order) || (isHomemaking(order) && !isOn(hkhidefish))) && [1, 4].includes(status) && !inReview
  const isRequested = Number(order.afterstatus) === 1 && Number(order.aftertype) > 1
  const all: [shown: unknown, action: ManagedOrderAction, text: string, strong?: true][] = [
    [mayChat, 'chat', '在线聊'],
    [status === 1 && isOther, 'writeOff', '去核销', true],
    [isOn(order.refundflag), 'refund', '退款'],
    [status === 8 && (isFood(order) || isLocalDelivery(order)), 'accept', '接单', true],
    [isServed || (status === 4 && isLocalDelivery(order)), 'finish', '完成', true],
    [status === 8 && isOther && isByPost(order), 'ship', '去发货', true],
    [status === 4 && isOther && isByPost(order), 'reship', '修改物流'],
    [isRequested, 'agree', '同意售后', true],
    [Number(order.afterstatus) === 5 && order.afterExpresssn, 'parcel', '回寄物流']
  ]
  return all.filter(([shown]) => shown).map(([, action, text, strong]) => ({ action, text, strong }))
}

interface OrderLine {
  label: string
  value: string
  /** A tap copies the value. */
  copy?: true
  /** A tap shows this place on the map. */
  place?: Receiver
}

/** The rows with the order's delivery, table and remarks. Empty values have no row. */
export function orderRows(order: ManagedOrder): OrderLine[] {
  const food = isFood(order)
  const express = receiverOf(order)
  const receiver = isHomemaking(order) ? undefined : express
  const some = (amount: Amount) => big(amount).gt(0)
  const lines: [shown: unknown, label: string, value: unknown, more?: Pick<OrderLine, 'copy' | 'place'>][] = [
    [food && order.usetype, '消费方式', order.usetype],
    [receiver?.name, '收货人', receiver?.name, { copy: true }],
    [receiver?.tel, '收货人手机', receiver?.tel, { copy: true }],
    [receiver?.address, '收货人地址', receiver?.address, { copy: true }],
    [food && order.tablename, '座位号', order.tablename],
    [food && Number(order.eatnum), '用餐人数', `${order.eatnum}人`],
    [food && some(order.mealfee), '餐位费', priceText(order.mealfee)],
    [some(order.packingmoney), food ? '其他费用' : '运费', priceText(order.packingmoney)],
    [food && order.mobile, '联系电话', order.mobile],
    [food && order.name, '下单人姓名', order.name],
    [isHomemaking(order) && express?.address, '上门地址', express?.address, { place: express }],
    [some(order.deposit), '押金', priceText(order.deposit)],
    [order.livetime, '入住时间', order.livetime],
    [order.remark, order.livetime ? '到店时间' : '备注', order.remark, { copy: true }]
  ]
  return lines.filter(([shown]) => shown).map(([, label, value, more]) => ({ label, value: String(value), ...more }))
}

/** Whether the refund is still the one that the clerk has seen. */
export const isSameRefund = (read: ManagedOrder, now: ManagedOrder) =>
  (['status', 'afterid', 'afterstatus', 'aftertype', 'tiptext', 'num', 'price'] as const).every(name =>
    isSame(read[name] ?? '', now[name] ?? '')
  )

/** Describes a refund of the whole order. Used if the server sends no `tiptext`. */
export const fullRefundText = ({ num, price }: ManagedOrder) => `退款 ${Number(num) || 1} 件，${priceText(price)}`

export const returnParcelLink = ({ afterid, id, a }: ManagedOrder) =>
  pageLink('pagesA/express/express', { afterid, order_id: id, table_id: a })
