import { daysText } from '@/app/countdown'
import { pageLink } from '@/app/links'
import { big, priceText } from '@/app/money'
import type { TextSubstitution } from '@/app/records'
import { isGiven, isOn, type Amount, type Flag, type Id } from '@/app/wire'
import { orderListLink } from '@/links'
import type { PayAnswer } from './actions'
import { plugins } from './plugins'

/** The cashier's query. */
export interface CashierRequest {
  orderid?: string
  plugin?: string
  deliverystring?: string
  /** "1": publishing and top-ups, which end on pages of their own. */
  types?: string
  page?: string
}

/** What an order says about being paid. */
export interface PayInfo {
  tid: string
  goodname: string
  price: string
  sytime?: Id
  credit?: Flag
  balance?: Amount
  wechat?: Flag
  alipay?: Flag
  yunpay?: Flag
  yunset?: { logo?: string; title?: string; desc?: string }
  yltmpay?: Flag
  lklpay?: Flag
  storevip?: Flag
  storevipbalance?: Amount
  /** Exchange vouchers that may pay the order. An empty list stands for none. */
  diy_userInfo?: { dkprice?: Amount; dhtip2?: string; dhurl?: string } | [] | null
}

export const voucherOf = ({ diy_userInfo }: PayInfo) => (Array.isArray(diy_userInfo) ? undefined : (diy_userInfo ?? undefined))

/** 1 balance, 2 messaging app, 3 second wallet, 4 to 6 acquiring channels, 8 store-member balance, 99 vouchers. */
export type PayType = 1 | 2 | 3 | 4 | 5 | 6 | 8 | 99

/** Who takes the money: the server by itself, the phone's payment service, or a page of its own. */
export const payWays: Record<PayType, { by: 'server' | 'phone' | 'page'; /** Vouchers count for nothing there. */ inFull?: true }> = {
  1: { by: 'server' },
  2: { by: 'phone', inFull: true },
  3: { by: 'page', inFull: true },
  4: { by: 'phone' },
  5: { by: 'phone' },
  6: { by: 'phone' },
  8: { by: 'server' },
  99: { by: 'server' }
}

interface PayOption {
  type: PayType
  title: string
  text: string
  icon: string
  /** A full address in place of a name under the image prefix. */
  logo?: string
}

const WECHAT = 'merchant/wechatPay.svg'
const BALANCE = 'merchant/balancePay.svg'

/** A balance, and whether it is too small. The phone's payment service may take the rest. */
const balanceText = (balance: Amount, price: Amount) => `账户余额：${priceText(balance)}${big(balance).lt(big(price)) ? '，余额不足' : ''}`

/** The pay methods that the order allows, in their order on the screen. */
export function payOptions(info: PayInfo, text: Pick<TextSubstitution, 'shviptext' | 'moneytext' | 'examineing'>): PayOption[] {
  const voucher = voucherOf(info)
  const inReview = Number(text.examineing ?? 0) !== 0
  const options: (PayOption | false)[] = [
    isOn(info.storevip) && {
      type: 8,
      title: text.shviptext || '商户会员余额',
      text: balanceText(info.storevipbalance, info.price),
      icon: 'merchant/MerchantVip.png'
    },
    isOn(info.credit) &&
      !voucher && { type: 1, title: `${text.moneytext || '余额'}支付`, text: balanceText(info.balance, info.price), icon: BALANCE },
    !!voucher && {
      type: 99,
      title: `兑换券抵扣:可用兑换券金额${priceText(info.balance)}${isGiven(voucher.dkprice) ? `(可抵用${priceText(voucher.dkprice)})` : ''}`,
      text: voucher.dhtip2 ?? '',
      icon: BALANCE
    },
    isOn(info.wechat) && { type: 2, title: '微信支付', text: '微信支付，安全快捷', icon: WECHAT },
    isOn(info.yltmpay) && { type: 6, title: '微信支付', text: '银联天满，安全快捷', icon: WECHAT },
    isOn(info.yunpay) && {
      type: 5,
      title: info.yunset?.title || '云收单',
      text: info.yunset?.desc ?? '',
      icon: WECHAT,
      logo: info.yunset?.logo
    },
    isOn(info.alipay) && {
      type: 3,
      title: `${inReview ? '渠道1' : '支付宝账号'}支付`,
      text: '简单、安全、快速',
      icon: 'merchant/payPal.svg'
    },
    isOn(info.lklpay) && { type: 4, title: '微信支付', text: '微信支付，安全快捷', icon: WECHAT }
  ]
  return options.filter(option => option !== false)
}

/** Off is 0, "0" or empty; a flag that is missing is not off. */
const isOff = (flag: Flag | undefined) => flag !== undefined && flag !== null && Number(flag) === 0

/** The method chosen at the start. It is always one that the buyer can see. */
export function firstPayType(info: PayInfo, shown: PayOption[]): PayType | undefined {
  let type: PayType = 2
  if (voucherOf(info)) type = 5
  else if (isOff(info.wechat)) type = isOff(info.credit) ? 3 : 1
  if (isOff(info.wechat) && isOff(info.credit) && isOff(info.alipay) && !isOff(info.yunpay)) type = 5
  if (isOff(info.credit) && isOn(info.yltmpay)) type = 6
  return (shown.find(option => option.type === type) ?? shown[0])?.type
}

/** What is left to pay beside the vouchers. */
export function voucherDue(info: PayInfo, type: PayType | undefined): string {
  const voucher = voucherOf(info)
  if ((type && payWays[type].inFull) || !voucher) return info.price
  const due = big(info.price).minus(big(voucher.dkprice))
  return due.gt(0) ? due.round(2).toString() : '0'
}

/** How a payment by balance or vouchers ended. An answer that doesn't say leaves it open: the order may be paid. */
export function payOutcome(answer: PayAnswer | string): 'paid' | 'partly' | 'refused' | 'unknown' {
  const { status } = typeof answer === 'object' ? answer : {}
  if (status === undefined || status === null || status === '') return 'unknown'
  return ({ 1: 'paid', 2: 'partly' } as const)[Number(status)] ?? 'refused'
}

export interface Route {
  url: string
  how: 'push' | 'replace' | 'relaunch' | 'back'
}

/** The page that asks the server how a payment ended. */
export const resultPage = (tid: string, plugin: string): Route => ({
  url: pageLink('pages/subPages/paySuccess/paySuccess', { tid, plugin }),
  how: 'replace'
})

/** Where a paid order leads. `byBalance`: without the phone's payment service. */
export function afterPaying(
  { types, page, plugin }: CashierRequest,
  { tid, tieziid = '', byBalance }: { tid: string; tieziid?: Id; byBalance: boolean }
): Route {
  if (types === '1') {
    if (page === 'postDetails') return { url: '', how: 'back' }
    if (plugin === 'mobilerecharge' && !page) return { url: 'pages/subPages2/voucherCenter/phoneOrders', how: 'replace' }
    if (byBalance) return { url: pageLink('pagesA/successRelease/successRelease', { id: tieziid }), how: 'push' }
  }
  return resultPage(tid, plugin || 'nkfightgroup')
}

/** Where an order leads whose payment failed or was given up. `below`: the page that it was ordered on, if it is still open. */
export const afterFailure = (plugin = '', below = ''): Route =>
  plugins[plugin]?.afterFailure?.(below) ?? { url: orderListLink(0), how: 'relaunch' }

/** Hours, minutes and seconds left, without leading zeros, or the days where there are many. */
export const timeLeft = (seconds: number) =>
  daysText(seconds) ?? [Math.floor(seconds / 3600), Math.floor((seconds % 3600) / 60), seconds % 60].join(':')
