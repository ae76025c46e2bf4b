import { big, priceText } from '@/app/money'
import { isGiven, isOn, type Amount, type Flag, type Id } from '@/app/wire'
import type { OrderDetail } from '@/features/orders/orderDetail'

/** A use of the card at a store: a discounted bill or a gift package. */
export interface CardUse {
  id: Id
  logo?: string
  name?: string
  createtime?: string
  pay_price?: Amount
  /** Price before the card's discount. */
  old_price?: Amount
}

export interface CardUseDetail extends Pick<OrderDetail, 'storesaleinfo'> {
  logo?: string
  storename?: string
  merchantid?: Id
  ordermoney?: Amount
  /** "2": a gift package. */
  type?: Id
  /** In tenths of the price: "8.5" means 15 % off. */
  discount?: Amount
  realmoney?: Amount
  /** Amount paid with points. The spelling is the server's. */
  cerditmoney?: Amount
  fullreducemoney?: Amount
  redpackmoney?: Amount
  firstdiscount?: Amount
  storeredmoney?: Amount
  username?: string
  /** The clerk who verified the use. Missing if the bill was paid in the app. */
  vername?: string
  createtime?: string
  commentflag?: Flag
}

/** The price paid and, if the platform shows it, the price before the discount. */
export const pricesOfUse = ({ pay_price, old_price }: CardUse, showsOld: Flag | undefined) => ({
  paid: Number(pay_price) === 0 ? '免费' : priceText(pay_price),
  before: isOn(showsOld) && big(old_price).gt(big(pay_price)) ? old_price : undefined
})

/** Discounts from this value on count as no discount. */
const NO_DISCOUNT = 9.9

const cuts = {
  cerditmoney: '积分抵扣',
  fullreducemoney: '满减活动',
  redpackmoney: '红包抵扣',
  firstdiscount: '首单减免',
  storeredmoney: '商户红包抵扣'
} as const

export function linesOfUse(use: CardUseDetail): { title: string; value: string | undefined }[] {
  const isPackage = String(use.type) === '2'
  const names = Object.keys(cuts) as (keyof typeof cuts)[]
  return [
    { title: isPackage ? '特权礼包' : '特权折扣', value: use.storename },
    ...(isPackage
      ? []
      : [{ title: '买单折扣', value: isGiven(use.discount) && big(use.discount).lt(NO_DISCOUNT) ? `${use.discount}折` : '无折扣' }]),
    { title: '实际支付', value: priceText(use.realmoney) },
    ...names.filter(name => big(use[name]).gt(0)).map(name => ({ title: cuts[name], value: priceText(use[name]) })),
    { title: '持卡人', value: use.username },
    ...(use.vername ? [{ title: '核销员', value: use.vername }] : []),
    { title: '消费时间', value: use.createtime }
  ]
}
