import { iconPicture } from '../pictures'
import type { Store } from '../world/stores'

/** Trades, the kinds of stores in each trade, and the store ids of each kind. */
const trades: Record<string, Record<string, string[]>> = {
  美食: { 家常菜: ['1'], 火锅烧烤: ['3', '22'], 海鲜日料: ['7', '14'], 小吃面馆: ['13'] },
  甜品饮品: { 面包甜点: ['2'], 奶茶果汁: ['11'] },
  丽人: { 美发: ['4'], 美甲美睫: ['17'] },
  休闲: { 茶馆: ['5'], 影咖: ['12'], 自习室: ['15'], 民宿: ['25'] },
  亲子: { 儿童乐园: ['6'], 艺术培训: ['19'] },
  生活: { 鲜花水果: ['8', '18'], 汽车服务: ['16'], 摄影写真: ['21'], 洗衣家政: ['23'] },
  运动: { 健身瑜伽: ['9', '24'], 攀岩球馆: ['20'] },
  宠物: { 宠物医院: ['10'] }
}

/** Store categories, as filters send them in `cate_one` and `cate_two`. The first entry of each second level means "all". */
export const storeCategories = Object.entries(trades).map(([name, kinds], index) => ({
  cate_one: String(index + 1),
  name,
  list: [`全部${name}`, ...Object.keys(kinds)].map((kind, place) => ({ cate_two: `${index + 1}0${place}`, name: kind }))
}))

/** Icons of the trades that have one. */
export const tradeIcons: Record<string, string> = {
  美食: iconPicture('steaming-bowl'),
  甜品饮品: iconPicture('bubble-tea'),
  丽人: iconPicture('nail-polish'),
  休闲: iconPicture('teapot'),
  亲子: iconPicture('teddy-bear'),
  生活: iconPicture('bouquet'),
  宠物: iconPicture('dog-face')
}

/** The second-level categories of a store. */
export const kindsOf = ({ kinds, sid }: Store) =>
  kinds ??
  storeCategories.flatMap(({ name, list }) => list.filter(kind => trades[name]![kind.name]?.includes(sid)).map(({ cate_two }) => cate_two))

/** Sort orders of store lists, as filters send them in `order`. */
export const storeOrders = [
  { title: '智能推荐', val: '1' },
  { title: '距离最近', val: '2' },
  { title: '评分最高', val: '3' },
  { title: '人气最高', val: '4' }
]

/** The usual discount on bills, by trade. */
export const billOffers: Record<string, string> = { 美食: '买单 9.5 折', 甜品饮品: '买单 9 折', 丽人: '买单 8.8 折', 运动: '买单 9 折' }

interface Offer {
  name: string
  price?: string
  oldprice?: string
}
/** Offers of single stores that are not goods of the platform. */
export const offersOf: Record<string, Record<string, Offer>> = {
  1: { halfcard: { name: '湖畔卡会员 8 折' }, packages: { name: '生日当天送长寿面一碗' } },
  3: { halfcard: { name: '湖畔卡会员锅底半价' } },
  20: { activity: { name: '周六新手攀岩体验课', price: '59.00' } }
}
