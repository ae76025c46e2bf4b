import { big } from '@/app/money'
import { findFirstError } from '@/components/form/faults'
import { listOf, type Amount, type Id, type List } from '@/app/wire'

/** 1 refund, 2 exchange, 3 return and refund. */
export type AfterSaleType = 1 | 2 | 3

/** What can be refunded or returned, and the status of an earlier request. */
export interface AfterSaleInfo {
  goodLogo?: string
  goodName?: string
  optionName?: string
  num?: Id
  /** Maximum refund. */
  allprice: Amount
  type?: List<Id>
  /** Refund 1 by code, 2 the whole order, 3 by number of pieces. */
  usestatus?: Id
  checkcodes?: List<{ checkcode: string; orderprice: Amount }>
  surplusnum?: Id
  /** A notice to confirm before sending the request. */
  tiptext?: string
  /** 5: the store is waiting for the returned goods. */
  afterstatus?: Id
  receiptinfo?: { name?: string; mobile?: string; address?: string; remark?: string }
  /** The carrier's `alias` and the number of a return parcel that has already been sent. */
  expressname?: string
  expresssn?: string
}

export interface Carrier {
  name: string
  alias: string
}

export const reasons = [
  '预约不上',
  '商家营业但不接待',
  '商家建议其他平台/直接购买',
  '店里活动更优惠',
  '商家/停业/装修/转让',
  '朋友/网上评论不好',
  '买多了/买错了',
  '计划有变，没时间消费'
] as const

const services = [
  { type: 1, text: '退款' },
  { type: 2, text: '换货' },
  { type: 3, text: '退货退款' }
] as const

/** Same-city orders only offer a refund. For others, the server lists the available services. */
export function servicesOf({ type }: AfterSaleInfo, plugin?: string) {
  const offered = plugin === 'citydelivery' ? [1] : listOf(type).map(Number)
  return services.filter(service => offered.includes(service.type))
}

/**
 * The codes with names like "2/3", the second of three. The form's draft contains only these names, because the codes are worth money.
 * Once a code has been used, the names change, and none of the remaining codes is chosen.
 */
export const codesOf = ({ checkcodes }: AfterSaleInfo) =>
  listOf(checkcodes).map(({ checkcode }, index, { length }) => ({ checkcode, name: `${index + 1}/${length}` }))

/** The choices in the form. */
export interface AfterSaleChoices {
  type: AfterSaleType | ''
  /** The names of the chosen codes. */
  codes: string[]
  num: number
  detail: string
}

/** Calculates the refund. For some of the pieces, it is an estimate that the server may round differently. */
export function refundOf({ usestatus, allprice, checkcodes, surplusnum }: AfterSaleInfo, codes: string[], num = 1) {
  const all = big(allprice)
  if (Number(usestatus) === 2) return all.toFixed(2)
  if (Number(usestatus) !== 1) return all.times(Math.min(1, num / (Number(surplusnum) || 1))).toFixed(2)
  const sum = listOf(checkcodes)
    .filter(({ checkcode }) => codes.includes(checkcode))
    .reduce((total, { orderprice }) => total.plus(big(orderprice)), big(0))
  return (sum.gt(all) ? all : sum).toFixed(2)
}

/** Finds the first missing field. */
export const choicesFault = ({ usestatus }: AfterSaleInfo, { type, codes, detail }: AfterSaleChoices) =>
  findFirstError([
    [!type, '请选择服务类型', 'type'],
    [!codes.length && ![2, 3].includes(Number(usestatus)), '请选择核销码', 'codes'],
    [!detail, '请输入问题描述', 'detail']
  ])
