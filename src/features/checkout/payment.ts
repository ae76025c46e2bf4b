import { daysText } from '@/app/countdown'
import { pageLink } from '@/app/links'
import { big, priceText } from '@/app/money'
import type { TextSubstitution } from '@/app/records'
import { isGiven, isOn, type Amount, type Flag, type Id } from '@/app/wire'
import { orderListLink } from '@/links'
import type { PayAnswer } from './actions'
import { plugins } from './plugins'

/** The query of the cashier's link. */
export interface CashierRequest {
  orderid?: string
  plugin?: string
  deliverystring?: string
  /** "1": publishing and top-ups, which have their own result pages. */
  types?: string
  page?: string
}

/** The payment data of an order. */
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
  /** Exchange vouchers that can pay for the order. An empty list if there are none. */
  diy_userInfo?: { dkprice?: Amount; dhtip2?: string; dhurl?: string } | [] | null
}

export const voucherOf = ({ diy_userInfo }: PayInfo) => (Array.isArray(diy_userInfo) ? undefined : (diy_userInfo ?? undefined))

/** 1 balance, 2 messaging app, 3 second wallet, 4 to 6 acquiring channels, 8 balance at the store, 99 vouchers. */
export type PayType = 1 | 2 | 3 | 4 | 5 | 6 | 8 | 99

/** Where the payment takes place: on the server, in the phone's payment service, or on its own page. */
export const payWays: Record<
  PayType,
  {
    by: 'server' | 'phone' | 'page'
    /** Vouchers can't be used with this method. */
    inFull?: true
  }
> = {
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
  /** A full URL, used instead of `icon`. */
  logo?: string
}

const WECHAT = 'merchant/wechatPay.svg'
const BALANCE = 'merchant/balancePay.svg'

/** Says if the balance is too low. Even then the method is offered, because the phone's payment service can take the rest. */
const balanceText = (balance: Amount, price: Amount) => `账户余额：${priceText(balance)}${big(balance).lt(big(price)) ? '，余额不足' : ''}`

/** The available payment methods, in the order of the screen. */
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

/** A missing flag doesn't count as off. */
const isOff = (flag: Flag | undefined) => flag !== undefined && flag !== null && Number(flag) === 0

/** The default payment method. It is always one of the shown methods. */
export function firstPayType(info: PayInfo, shown: PayOption[]): PayType | undefined {
  let type: PayType = 2
  if (voucherOf(info)) type = 5
  else if (isOff(info.wechat)) type = isOff(info.credit) ? 3 : 1
  if (isOff(info.wechat) && isOff(info.credit) && isOff(info.alipay) && !isOff(info.yunpay)) type = 5
  if (isOff(info.credit) && isOn(info.yltmpay)) type = 6
  return (shown.find(option => option.type === type) ?? shown[0])?.type
}

/** The amount due after vouchers. */
export function voucherDue(info: PayInfo, type: PayType | undefined): string {
  const voucher = voucherOf(info)
  if ((type && payWays[type].inFull) || !voucher) return info.price
  const due = big(info.price).minus(big(voucher.dkprice))
  return due.gt(0) ? due.round(2).toString() : '0'
}

/** The result of a payment by balance or vouchers. If the response is unclear, the order may still be paid. */
export function payOutcome(answer: PayAnswer | string): 'paid' | 'partly' | 'refused' | 'unknown' {
  const { status } = typeof answer === 'object' ? answer : {}
  if (status === undefined || status === null || status === '') return 'unknown'
  return ({ 1: 'paid', 2: 'partly' } as const)[Number(status)] ?? 'refused'
}

export interface Route {
  url: string
  how: 'push' | 'replace' | 'relaunch' | 'back'
}

/** The page that requests the result of a payment from the server. */
export const resultPage = (tid: string, plugin: string): Route => ({
  url: pageLink('pages/subPages/paySuccess/paySuccess', { tid, plugin }),
  how: 'replace'
})

/** Where to go after a payment. `byBalance`: the phone's payment service was not used. */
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

/** Where to go after a failed or cancelled payment. `below` is the route of the page on which the order was placed, if it is still open. */
export const afterFailure = (plugin = '', below = ''): Route =>
  plugins[plugin]?.afterFailure?.(below) ?? { url: orderListLink(0), how: 'relaunch' }

/** The remaining time as h:m:s without leading zeros. Long times are shown in days. */
export const timeLeft = (seconds: number) =>
  daysText(seconds) ?? [Math.floor(seconds / 3600), Math.floor((seconds % 3600) / 60), seconds % 60].join(':')
