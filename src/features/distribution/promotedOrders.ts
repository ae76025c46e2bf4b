import { isOn, isSame, listOf, type Amount, type Id } from '@/app/wire'
import type { DealerOrder, SalesOrder } from './actions'

/** An order that earns a distributor or a salesman a commission. */
export interface PromotedOrder {
  avatar?: string
  nickname?: string
  state: string
  /** The commission has been paid out. */
  settled: boolean
  picture?: string
  names: string[]
  paid?: Amount
  /** The word for the commission, and its amount. */
  earns: [word: string, sum: Amount]
  orderno?: string
  times: [word: string, time: string | undefined][]
}

export const salesOrder = ({ issettlement, goodsimg, goodsname, price, storesalemoney, paytime, ...order }: SalesOrder): PromotedOrder => ({
  ...order,
  state: isOn(issettlement) ? '已结算' : '暂未结算',
  settled: isOn(issettlement),
  picture: goodsimg,
  names: [goodsname ?? ''],
  paid: price,
  earns: ['佣金', storesalemoney],
  times: [['支付时间', paytime]]
})

const states: Record<string, string> = { '1': '未结算', '2': '已结算', '0': '待付款' }
const uses: Record<string, string> = { 1: '收货时间', 2: '核销时间' }

/** `word` is the platform's term for the commission. */
export function dealerOrder(order: DealerOrder, word: string): PromotedOrder {
  const { status, goods_logo, goods_name, orderprice, commission, paytime, use_time, consumption_type, ...rest } = order
  const [used] = listOf(use_time)
  return {
    ...rest,
    state: states[String(status)] ?? '已退款',
    settled: isSame(status, 2),
    picture: goods_logo,
    names: typeof goods_name === 'string' ? [goods_name] : listOf(goods_name),
    paid: orderprice,
    earns: [word, commission],
    times: [['支付时间', paytime], ...(used ? [[uses[consumption_type as Id] ?? '使用时间', used] as [string, string]] : [])]
  }
}
