/*
 * Defines what phone and electricity top-ups cost and shapes it for display. Denominations are
 * computed from a share of the face value, while supplier products have prices written by hand.
 * Both keep face values in yuan and prices in cents; asDenomination and asProduct convert the
 * prices last, after any subtraction.
 */
import { picture } from '../pictures'
import { cents, yuan } from '../world/money'

/** A top-up amount, with its prices in cents. */
export interface Denomination {
  money: number
  price: number
  forMembers: number
}

/**
 * Members pay one more percent of the face value less: 50 at 0.96 costs 4800, or 4750 for members.
 * Rounding keeps the prices whole cents, because shares such as 0.96 aren't exact in floating
 * point.
 */
const sold = (amounts: number[], share: number): Denomination[] =>
  amounts.map(money => ({ money, price: Math.round(money * share * 100), forMembers: Math.round(money * (share - 0.01) * 100) }))

/** Phone credit by speed: slow, fast, express. */
export const phoneCredit: Record<string, Denomination[]> = {
  1: sold([50, 100, 200, 300, 500], 0.96),
  2: sold([10, 30, 50, 100, 200, 300, 500], 0.99),
  3: sold([50, 100, 200], 1)
}
export const power = sold([50, 100, 200, 300, 500, 1000], 0.995)

/**
 * The saving is worked out in cents before conversion: 100 yuan sold at 9600 saves 10000 - 9600 =
 * 400, or 4 yuan.
 */
export const asDenomination = ({ money, price, forMembers }: Denomination) => ({
  money: String(money),
  prcie: yuan(price),
  vipprice: yuan(forMembers),
  preferential: yuan(cents(money) - price)
})

interface Product {
  id: string
  name: string
  subtitle: string
  money: number
  price: number
  /** The discount for card holders, in cents. */
  saves?: number
  forMembers?: boolean
  notice?: string
}

/** Products of another city's supplier. */
export const phoneProducts: Product[] = [
  { id: 'm30', name: '30元话费', subtitle: '即时到账', money: 30, price: 2990, notice: '一般 10 分钟内到账，月末月初可能延迟' },
  { id: 'm50', name: '50元话费', subtitle: '即时到账', money: 50, price: 4980, saves: 50 },
  { id: 'm100', name: '100元话费', subtitle: '即时到账', money: 100, price: 9950, saves: 100 },
  {
    id: 'm100s',
    name: '100元话费慢充（24 小时内分批到账，携号转网用户请勿购买）',
    subtitle: '分批到账',
    money: 100,
    price: 9500,
    notice: '分 2 到 5 次到账，期间请不要用其他方式充值'
  },
  { id: 'm200', name: '200元话费', subtitle: '会员特供', money: 200, price: 19000, forMembers: true }
]
export const powerProducts: Product[] = [
  { id: 'p100', name: '100元电费', subtitle: '24小时到账', money: 100, price: 9900, notice: '只支持居民用电，到账前请不要重复缴费' },
  { id: 'p200', name: '200元电费', subtitle: '24小时到账', money: 200, price: 19800, saves: 200 },
  { id: 'p500', name: '500元电费', subtitle: '24小时到账', money: 500, price: 49000, forMembers: true }
]

/**
 * A discount takes precedence over forMembers in vipstatus: m50 gets 1 and a member price of 4980
 * - 50 = 4930, m200 gets 2, m30 gets 0. Without saves, both prices are equal.
 */
export const asProduct = ({ id, name, price, saves = 0, forMembers, notice = '' }: Product) => ({
  id,
  name,
  price: yuan(price),
  norprice: yuan(price),
  vipprice: yuan(price - saves),
  vipstatus: saves ? 1 : forMembers ? 2 : 0,
  discount: yuan(saves),
  descinfo: notice
})

const cities = (...names: string[]) => names.map(city_name => ({ city_name }))
export const supplierAreas = [
  { city_name: '浙江省', city: cities('宁波市', '杭州市', '温州市') },
  { city_name: '广东省', city: cities('广州市', '深圳市', '佛山市') },
  { city_name: '上海市', city: [] }
]

export const topUpAdverts = [
  { thumb: picture('mobile-phone+sparkles', 720, 272, { title: '话费 96 折起', text: '慢充更省，三天内到账', tone: 3 }) },
  { thumb: picture('light-bulb+house-with-garden', 720, 272, { title: '电费也能在这里缴', text: '生活缴费，不用出门', tone: 1 }) }
]

export const topUpNotice = (delay: string) => `<p>1. 缴费前请核对号码，充到别人账上的钱追不回来。</p>
<p>2. ${delay}</p>
<p>3. 没有到账的订单会自动退款，原路返回。</p>`
