import type { Flag } from '@/app/wire'
import { isOn } from '@/app/wire'
import { urlEncode } from '@/app/links'
import { big } from '@/app/money'
import type { TextSubstitution } from '@/app/records'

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
  sytime?: number | string
  credit?: Flag
  balance?: string | number
  wechat?: Flag
  alipay?: Flag
  yunpay?: Flag
  yunset?: { logo?: string; title?: string; desc?: string }
  yltmpay?: Flag
  lklpay?: Flag
  storevip?: Flag
  storevipbalance?: string | number
  /** Exchange vouchers that may pay the order. */
  diy_userInfo?: { dkprice: string | number; dhtip2?: string; dhurl?: string } | null
}

/** 1 balance, 2 messaging app, 3 second wallet, 4 to 6 acquiring channels, 8 store-member balance, 99 vouchers. */
export type PayType = 1 | 2 | 3 | 4 | 5 | 6 | 8 | 99

export interface PayOption {
  type: PayType
  title: string
  text: string
  icon: string
  /** A full address in place of a name under the image prefix. */ logo?: string
}

const WECHAT = 'merchant/wechatPay.svg'
const BALANCE = 'merchant/balancePay.svg'

/** The pay methods that the order allows, in their order on the screen. */
export function payOptions(info: PayInfo, text: Pick<TextSubstitution, 'shviptext' | 'moneytext' | 'examineing'>): PayOption[] {
  const voucher = info.diy_userInfo
  const inReview = Number(text.examineing ?? 0) !== 0
  const options: (PayOption | false)[] = [
    isOn(info.storevip) && {
      type: 8,
      title: text.shviptext || '商户会员余额',
      text: `账户余额：￥${info.storevipbalance ?? 0}`,
      icon: 'merchant/MerchantVip.png'
    },
    isOn(info.credit) &&
      !voucher && { type: 1, title: `${text.moneytext || '余额'}支付`, text: `账户余额：￥${info.balance ?? 0}`, icon: BALANCE },
    !!voucher && {
      type: 99,
      title: `兑换券抵扣:可用兑换券金额${info.balance ?? 0}(可抵用${voucher.dkprice}元)`,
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
  if (info.diy_userInfo) type = 5
  else if (isOff(info.wechat)) type = isOff(info.credit) ? 3 : 1
  if (isOff(info.wechat) && isOff(info.credit) && isOff(info.alipay) && !isOff(info.yunpay)) type = 5
  if (isOff(info.credit) && isOn(info.yltmpay)) type = 6
  return (shown.find(option => option.type === type) ?? shown[0])?.type
}

/** What is left to pay beside the vouchers. */
export function voucherDue({ price, diy_userInfo }: PayInfo, type: PayType | undefined): string {
  if (type === 2 || type === 3 || !diy_userInfo) return price
  const due = big(price).minus(big(diy_userInfo.dkprice))
  return due.gt(0) ? due.round(2).toString() : '0'
}

export interface Route {
  url: string
  how: 'push' | 'replace' | 'relaunch' | 'back'
}

/** Where a paid order leads. `byBalance`: without the phone's payment service. */
export function afterPaying(
  { types, page, plugin }: CashierRequest,
  { tid, tieziid = '', byBalance }: { tid: string; tieziid?: string | number; byBalance: boolean }
): Route {
  if (types === '1') {
    if (page === 'postDetails') return { url: '', how: 'back' }
    if (plugin === 'mobilerecharge' && !page) return { url: 'pages/subPages2/voucherCenter/phoneOrders', how: 'replace' }
    if (byBalance) return { url: `pagesA/successRelease/successRelease?id=${tieziid}`, how: 'push' }
  }
  return { url: `pages/subPages/paySuccess/paySuccess?${urlEncode({ tid, plugin: plugin || 'nkfightgroup' })}`, how: 'replace' }
}

/** Where an order leads whose payment failed or was given up. */
export const afterFailure = (plugin: string | undefined): Route =>
  plugin === 'mobilerecharge'
    ? { url: 'pages/subPages2/voucherCenter/voucherCenter', how: 'replace' }
    : { url: 'pages/subPages/orderList/orderList?type=0', how: 'relaunch' }

/** Hours, minutes and seconds left, without leading zeros. */
export const timeLeft = (seconds: number) => [Math.floor(seconds / 3600), Math.floor((seconds % 3600) / 60), seconds % 60].join(':')
