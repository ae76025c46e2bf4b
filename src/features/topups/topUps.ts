import { big, priceText } from '@/app/money'
import { isMobile } from '@/app/people'
import { settings } from '@/app/settings'
import { isGiven, isOn, isSame, listOf, recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'

/** A top-up amount sold by the platform itself. */
interface TopUpDenomination {
  money: Amount
  /** Price. */
  prcie: Amount
  vipprice?: Amount
  /** The discount. */
  preferential?: Amount
}

/** A top-up amount sold by an external supplier. */
interface SupplierProduct {
  id: Id
  name: string
  norprice: Amount
  vipprice?: Amount
  /** 1: card members pay `discount` less, 2: for card members only. */
  vipstatus?: Flag
  discount?: Amount
  descinfo?: string
}

interface LastTopUp {
  mobile?: string
  account?: string
  operator?: Id
  goodsid?: Id
  province?: string
  city?: string
  eletype?: string
  cardtype?: Id
  cardnum?: string
}

/** The common fields of phone and electricity top-ups. `Priced`: type of the platform's own price list. */
interface TopUpInfo<Priced> {
  /** 3: sold by an external supplier. */
  rechargePlatform?: Id
  pricediv?: Priced
  list?: List<SupplierProduct>
  /** "0": hides member prices. */
  vipflag?: Flag
  /** An empty array if there is no last order. */
  latsorder?: LastTopUp | readonly [] | '' | null
  record?: List<{ mobile: string; money: Amount }>
  describe?: string
}

export interface PhoneTopUpInfo extends TopUpInfo<Record<Id, List<TopUpDenomination> | undefined> | [] | ''> {
  slowre?: Flag
  fastre?: Flag
  mostre?: Flag
  slowtext?: string
  fasttext?: string
  mosttext?: string
  advs?: List<{ thumb: string }>
  qrimg?: string
}

export interface ElectricTopUpInfo extends TopUpInfo<List<TopUpDenomination>> {
  gwtext?: string
  nwtext?: string
  arealist?: List<{ city_name: string; city?: List<{ city_name: string }> }>
}

export const isFromSupplier = ({ rechargePlatform }: TopUpInfo<unknown>) => Number(rechargePlatform) === 3

export const lastOrderOf = ({ latsorder }: TopUpInfo<unknown>) => recordOf(latsorder)

const speeds = [
  { type: 1, title: '慢充', isOffered: 'slowre', hint: 'slowtext' },
  { type: 2, title: '快充', isOffered: 'fastre', hint: 'fasttext' },
  { type: 3, title: '特快充', isOffered: 'mostre', hint: 'mosttext' }
] as const

/** The offered speeds for the platform's own phone credit, each with its amounts. */
export const offeredSpeeds = (info: PhoneTopUpInfo) =>
  speeds
    .filter(({ isOffered }) => isOn(info[isOffered]))
    .map(({ type, title, hint }) => ({
      type: type as number,
      title,
      hint: info[hint] ?? '',
      amounts: listOf((info.pricediv || {})[type as never] as List<TopUpDenomination> | undefined)
    }))

/** A top-up amount to choose, from the platform or a supplier. */
export interface Offer {
  /** The face value, or the supplier's product id. Sent with the order. */
  id: string
  title: string
  /** The price for this member. */
  due: Amount
  /** The price without a member card, if this member pays less. */
  usual?: Amount
  /** A short advertising text, such as the discount. */
  tag: string
  notice?: string
}

const pricesOf = (info: TopUpInfo<unknown>, usual: Amount, forMembers: Amount) =>
  Number(info.vipflag ?? 0) !== 0 && big(forMembers).gt(0) ? { due: forMembers, usual } : { due: usual }

export const ownOffers = (info: TopUpInfo<unknown>, amounts: List<TopUpDenomination> | undefined): Offer[] =>
  listOf(amounts).map(({ money, prcie, vipprice, preferential }) => ({
    id: String(money),
    title: `${money ?? ''}元`,
    ...pricesOf(info, prcie, vipprice),
    tag: big(preferential).gt(0) ? `优惠${priceText(preferential)}` : ''
  }))

export const supplierOffers = (info: TopUpInfo<unknown>): Offer[] =>
  listOf(info.list).map(({ id, name, norprice, vipprice, vipstatus, discount, descinfo }) => ({
    id: String(id),
    title: name,
    ...pricesOf(info, norprice, isOn(vipstatus) ? vipprice : '0'),
    tag: isOn(vipstatus) ? `会员减${priceText(discount)}` : Number(vipstatus) === 2 ? '会员特供' : '',
    notice: descinfo
  }))

export const operators = [
  { id: '1', title: '中国电信', logo: 'zgdx.png', starts: /^1(33|53|73|77|8[019]|9[0139])/ },
  { id: '2', title: '中国移动', logo: 'zgyd.png', starts: /^1(3[4-9]|5[012789]|8[23478]|4[478]|7[28]|9[578])/ },
  { id: '3', title: '中国联通', logo: 'zglt.png', starts: /^1(3[012]|[45]5|[56]6|67|7[156]|8[56]|96)/ }
] as const

/** The id of the operator, guessed from the first digits of a mobile number. */
export const operatorOf = (mobile: string): Id | undefined =>
  mobile.length === 11 ? operators.find(({ starts }) => starts.test(mobile))?.id : undefined

/** Whether the number is valid for a top-up. The platform can switch this check off. */
export const canTopUp = (mobile: string) => isOn(settings.platform.nocheckmobile) || isMobile(mobile)

/** The digits of a typed or copied number, without spaces and the country code. */
export const normalizeMobile = (text: string) =>
  text
    .replace(/\D/g, '')
    .replace(/^86(?=1)/, '')
    .slice(0, 11)

export interface TopUpOrderItem {
  orderno: string
  /** 1: in progress, 2: credited, else refunded. */
  status: Id
  /** 1: electricity. */
  classification: Id
  operator?: Id
  /** "gw": state grid, else southern grid. */
  eletype?: string
  /** 3: by an external supplier, who sends the texts below. */
  channel?: Id
  title?: string
  subtitle?: string
  type?: Id
  money: Amount
  price: Amount
  mobile: string
}

export const gridLogos = { gw: 'dianfeigj.png', nw: 'dianfeinf.png' } as const

/** The texts and the logo of an order in the list. */
export function orderLine({ status, classification, operator, eletype, channel, title, subtitle, type, money }: TopUpOrderItem) {
  const isPower = isOn(classification)
  const isState = eletype === 'gw'
  const words = Number(channel) === 3 ? { title, subtitle } : {}
  const speed = speeds.find(one => one.type === Number(type)) ?? speeds[2]
  return {
    state: { 1: '充值中', 2: '已到账' }[Number(status)] ?? '已退款',
    logo: isPower ? gridLogos[isState ? 'gw' : 'nw'] : (operators.find(({ id }) => isSame(id, operator))?.logo ?? 'hfcz.png'),
    title: words.title || `${isPower ? '电费充值' : '手机话费充值'}${isGiven(money) ? `${money}元` : ''}`,
    tag: words.subtitle || (isPower ? (isState ? '国网' : '南网') : speed.title)
  }
}
