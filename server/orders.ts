import { goodsOf, type Goods } from './data/goods'
import { storeOf } from './data/stores'
import { refuse, type Fields, type Member } from './feature'
import type { World } from './world'

/** 0 unpaid, 1 to be used, 2 to be reviewed, 3 finished, 4 to be received, 5 cancelled, 7 refunded, 8 to be shipped. */
export type OrderStatus = 0 | 1 | 2 | 3 | 4 | 5 | 7 | 8

/** An order of any feature; goods orders are made here, others only need to be paid. */
export interface Order {
  id: string
  tid: string
  mid: string
  plugin: string
  title: string
  status: OrderStatus
  /** Cents. */
  price: number
  /** Milliseconds since 1970. */
  createtime: number
  lapses: number
  paytime?: number
  paytype?: string
  goods?: Goods
  num: number
  optionname?: string
  unitPrice?: number
  /** How it is consumed: 0 at the store, 1 express, 2 by the merchant, 3 by the platform. */
  usestatus?: number
  address?: Address
  contact?: { name: string; mobile: string }
  remark?: string
  /** Write-off codes of a store order. */
  codes?: { checkcode: string; status: number }[]
  credit?: number
  redpack?: number
  freight?: number
  /** Runs once when it is paid. */
  onPaid?: () => void
  /** Gives back what it held beside the stock. */
  release?: () => void
  [more: string]: unknown
}

export interface Address extends Record<string, unknown> { id: string; mid: string; type: string; status: number }

export const cents = (amount: unknown) => Math.round(Number(amount || 0) * 100)
export const yuan = (amount: number) => (amount / 100).toFixed(2)

const LAPSE = 15 * 60_000

/** Unpaid orders end by themselves and give back what they held. */
export function myOrders(world: World, { mid }: Member): Order[] {
  const mine = world.orders.filter(order => order.mid === mid)
  for (const order of mine) {
    if (order.status === 0 && order.lapses < Date.now()) endOrder(order)
    // Stores take same-city orders by themselves.
    if (order.status === 8 && Number(order.usestatus) > 1 && Date.now() - order.paytime! > 15_000) order.status = 4
  }
  return mine.sort((one, other) => other.createtime - one.createtime)
}

export function endOrder(order: Order) {
  order.status = 5
  if (order.goods) order.goods.stk += order.num
  order.release?.()
}

export function findOrder(world: World, member: Member, id: unknown): Order {
  const order = myOrders(world, member).find(one => one.id === String(id))
  if (!order) throw refuse('订单不存在')
  return order
}

export function addOrder(world: World, member: Member, order: Pick<Order, 'plugin' | 'title' | 'price'> & Partial<Order>): Order {
  const id = world.nextId()
  const made: Order = { id, tid: `T${Date.now()}${id}`, mid: member.mid, status: 0, createtime: Date.now(), lapses: Date.now() + LAPSE, num: 1, ...order }
  world.orders.push(made)
  return made
}

/** Marks an order as paid, once, and moves it on. */
export function markPaid(order: Order, paytype: string) {
  if (order.status !== 0) return
  order.paytime = Date.now()
  order.paytype = paytype
  const isStoreUse = !order.usestatus
  order.status = order.goods ? (isStoreUse ? 1 : 8) : 3
  if (order.goods) {
    order.goods.buy_num += order.num
    if (isStoreUse) order.codes = Array.from({ length: order.num }, (_, index) => ({ checkcode: `${order.id}${1000 + index * 37}`.padStart(8, '8'), status: 1 }))
  }
  order.onPaid?.()
}

export interface Spec { id: string; title: string; price: string; stk: number; [more: string]: unknown }

/** How each of the goods can be had: 0 at the store, 1 by express, 2 either, 4 same-city delivery. */
const ways: Record<string, number> = { 102: 2, 103: 4, 107: 1, 109: 4, 301: 1, 302: 4, 304: 1, 306: 1, 701: 1, 702: 2, 703: 4, 801: 1, 802: 1 }
export const wayOf = (goods: Goods) => Number(goods.usestatus ?? ways[goods.id] ?? 0)

export interface Selection { goods: Goods; spec?: Spec; num: number; unit: number; isTeam: boolean }

/** What a checkout request asks for, at today's price and stock. */
export function select({ id, num, specid, buystatus }: Fields): Selection {
  const goods = goodsOf(id)
  if (!goods) throw refuse('商品不存在或已下架')
  const spec = (goods.specs as Spec[] | undefined)?.find(one => one.id === String(specid))
  if ((goods.specs as Spec[] | undefined)?.length && !spec) throw refuse('请选择商品规格')
  const count = Math.floor(Number(num))
  if (!(count > 0)) throw refuse('购买数量不正确')
  const isTeam = goods.type === '3' && String(buystatus) === '1'
  if (goods.status === '1') throw refuse('活动还没有开始')
  if (count > Math.min(goods.stk, spec?.stk ?? Infinity)) throw refuse(goods.stk > 0 ? `库存只剩${goods.stk}件` : '商品已售罄')
  const limit = Number(goods.limit) || Infinity
  if (count > limit) throw refuse(`每人限购${limit}件`)
  const price = spec?.price ?? goods.price
  const alone = goods.type === '3' && !isTeam ? (goods.aloneprice as string | undefined) ?? goods.oldprice : price
  return { goods, spec, num: count, unit: goods.type === '8' ? 0 : cents(alone), isTeam }
}

export const storeName = (order: Order) => storeOf(order.goods?.sid)?.storename ?? ''
