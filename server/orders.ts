import { goodsOf, type Goods } from './data/goods'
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
  /** Points that paying it has earned. */
  earned?: number
  redpack?: number
  freight?: number
  /** Price of a member card that was bought with it, and what cards, the first order and full reductions saved. */
  card?: number
  byCard?: number
  first?: number
  reduced?: number
  /** Runs once when it is paid. */
  onPaid?: () => void
  /** Gives back what it held beside the stock. */
  release?: () => void
  [more: string]: unknown
}

export interface Address extends Record<string, unknown> {
  id: string
  mid: string
  type: string
  status: number
}

export const cents = (amount: unknown) => Math.round(Number(amount || 0) * 100)
export const yuan = (amount: number) => (amount / 100).toFixed(2)

const LAPSE = 15 * 60_000

/** Unpaid orders end by themselves and give back what they held. */
export function myOrders(world: World, { mid }: Member): Order[] {
  for (const order of world.orders) {
    if (order.status === 0 && order.lapses < Date.now()) endOrder(order)
    // Stores take same-city orders by themselves.
    if (order.status === 8 && Number(order.usestatus) > 1 && Date.now() - order.paytime! > 15_000) order.status = 4
  }
  return world.orders
    .filter(order => order.mid === mid)
    .sort((one, other) => other.createtime - one.createtime || Number(other.id) - Number(one.id))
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
  const made: Order = {
    id,
    tid: `T${Date.now()}${id}`,
    mid: member.mid,
    status: 0,
    createtime: Date.now(),
    lapses: Date.now() + LAPSE,
    num: 1,
    ...order
  }
  world.orders.push(made)
  return made
}

/** Marks an order as paid, once, and moves it on. Money for an order that has ended goes back. */
export function markPaid(order: Order, paytype: string) {
  if (order.status === 5) Object.assign(order, { status: 7, paytime: Date.now(), refundtime: Date.now(), paytype })
  if (order.status !== 0) return
  order.paytime = Date.now()
  order.paytype = paytype
  const isStoreUse = !order.usestatus
  order.status = order.goods ? (isStoreUse ? 1 : 8) : 3
  if (order.goods) {
    order.goods.buy_num += order.num
    if (isStoreUse)
      order.codes = Array.from({ length: order.num }, (_, index) => ({
        checkcode: `${order.id}${1000 + index * 37}`.padStart(8, '8'),
        status: 1
      }))
  }
  order.onPaid?.()
}

export interface Spec {
  id: string
  title: string
  price: string
  stk: number
  [more: string]: unknown
}

/** How each of the goods can be had: 0 at the store, 1 by express, 2 either, 4 same-city delivery. */
const ways: Record<string, number> = {
  102: 2,
  103: 4,
  104: 4,
  107: 1,
  109: 4,
  301: 1,
  302: 4,
  304: 1,
  306: 1,
  701: 1,
  702: 2,
  703: 4,
  801: 1,
  802: 1
}
export const wayOf = (goods: Goods) => Number(goods.usestatus ?? ways[goods.id] ?? 0)

export interface Selection {
  goods: Goods
  spec?: Spec
  num: number
  unit: number
  bargain?: Bargain
}

/** A member's haggling over one goods: friends bring the price down, and it is bought at what it has come to. */
export interface Bargain {
  id: string
  mid: string
  goodsid: string
  /** Cents. */ price: number
  ordered?: boolean
}

/** How many of the goods a member may buy in all; 0 is without limit. */
export const limitOf = ({ limit, type, price }: Goods) => Number(limit ?? (type === '1' ? 5 : type === '5' && !Number(price) ? 1 : 0))

/** How many the member may still buy. */
export function allowance(world: World, member: Member | undefined, goods: Goods) {
  const kept = member ? myOrders(world, member).filter(order => order.goods === goods && ![5, 7].includes(order.status)) : []
  return Math.max(0, limitOf(goods) - kept.reduce((sum, { num }) => sum + num, 0))
}

/** What a checkout request asks for, at today's price and stock. */
export function select(world: World, member: Member, { id, num, specid, buystatus }: Fields): Selection {
  const goods = goodsOf(id)
  if (!goods) throw refuse('商品不存在或已下架')
  const left = allowance(world, member, goods)
  const specs = (goods.specs ?? []) as Spec[]
  const spec = specs.find(one => one.id === String(specid))
  if (specs.length && !spec) throw refuse('请选择商品规格')
  const count = Number(num)
  if (!Number.isInteger(count) || count < 1) throw refuse('购买数量不正确')
  if (goods.status === '1') throw refuse('活动还没有开始')
  const stock = Math.min(goods.stk, spec?.stk ?? Infinity)
  if (count > stock) throw refuse(stock > 0 ? `库存只剩${stock}件` : '商品已售罄')
  if (limitOf(goods) && count > left) throw refuse(left ? `每人限购${limitOf(goods)}件，您还可购买${left}件` : '购买数量已达上限')

  const bargain = goods.type === '7' ? world.bargains.find(one => one.mid === member.mid && one.goodsid === goods.id) : undefined
  if (goods.type === '7' && (!bargain || bargain.ordered || count > 1))
    throw refuse(bargain ? '同一商品仅可享受一次优惠价格' : '请先发起砍价')
  const isTeam = goods.type === '3' && String(buystatus) === '1'
  const alone = spec?.aloneprice ?? goods.aloneprice ?? goods.oldprice
  const price = goods.type === '3' && !isTeam ? alone : (spec?.price ?? goods.price)
  // Points goods cost no money.
  const unit = goods.type === '8' ? 0 : (bargain?.price ?? cents(price))
  return { goods, spec, num: count, unit, bargain }
}
