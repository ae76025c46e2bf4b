import type { Fields } from '../feature'
import { picture } from '../pictures'
import { goods, type Goods, type GoodsType } from './goods'
import { storeCards, storeCategories, type Position } from './storeCards'
import { storeOf } from './stores'

/** The server plugin that sells each kind. */
export const goodsPlugins: Record<GoodsType, string> = {
  1: 'rush',
  2: 'groupon',
  3: 'nkfightgroup',
  5: 'coupon',
  7: 'bargain',
  8: 'consumption'
}

const faces = ['woman-student', 'man-cook', 'woman-teacher', 'man-technologist', 'woman-farmer'].map(icon => picture(icon, 100, 100))

/** How many buy together in a team. */
export const teamSize = ({ id }: Goods) => (Number(id) % 2 ? 2 : 3)

// Where no position is known, lists count from the city's centre.
const centre = { lat: '30.2741', lng: '120.1551' }

function goodsCard(item: Goods, distance: string) {
  const points = item.type === '8' && {
    thumb: item.logo,
    title: item.goods_name,
    use_credit1: item.price,
    use_credit2: 0,
    old_price: item.oldprice
  }
  return {
    id: item.id,
    plugin: goodsPlugins[item.type],
    url: `pages/subPages/goods/index?type=${item.type === '8' ? 'integral' : item.type}&id=${item.id}`,
    exdetail: item.exdetail ?? '',
    logo: item.logo,
    goods_name: item.goods_name,
    storename: storeOf(item.sid)?.storename ?? '',
    distance,
    price: item.price,
    oldprice: item.oldprice,
    discount_price: item.discount_price ?? '0.00',
    vipstatus: item.vipstatus ?? '0',
    is_charge: Number(item.price) > 0 ? '1' : '0',
    buy_num: item.buy_num,
    buy_percentage: Math.round((item.buy_num / Math.max(1, item.buy_num + item.stk)) * 100),
    stk: item.stk,
    status: item.status ?? '2',
    goods_state: 1,
    is_follow: item.is_follow ?? 0,
    is_show: 1,
    pv: item.buy_num * 3 + 27,
    peoplenum: teamSize(item),
    user_num: item.buy_num,
    user_list: faces.slice(0, Math.min(faces.length, item.buy_num)),
    ...points
  }
}

/** Goods of a kind as every list of the app shows them, from the stock as it is now. */
export function goodsCards(kind: GoodsType, { lat, lng }: Position = {}) {
  const distances = new Map(storeCards(lat && lng ? { lat, lng } : centre).map(store => [store.id, store.distance]))
  return goods.filter(item => item.type === kind).map(item => goodsCard(item, distances.get(item.sid) ?? ''))
}

type Card = ReturnType<typeof goodsCard>
/** Sort orders, as requests number them: 2 most sold, 3 cheapest, 4 newest; else as the platform lays them out. */
const ranks: Record<string, (card: Card) => number> = {
  2: card => -card.buy_num,
  3: card => Number(card.price),
  4: card => -Number(card.id)
}

/** What a goods list asks for. Categories are those of the stores. */
export function findGoods(kind: GoodsType, fields: Fields) {
  const { cate_id, sort, search, keyword, status } = fields
  const category = storeCategories.find(one => one.cate_one === String(cate_id ?? ''))?.name
  const word = String(search || keyword || '').trim()
  const categories = new Map(goods.map(item => [item.id, storeOf(item.sid)?.category]))
  const found = goodsCards(kind, fields).filter(
    card =>
      (!category || categories.get(card.id) === category) &&
      `${card.goods_name}${card.storename}`.includes(word) &&
      (!['1', '2', '3'].includes(String(status)) || card.status === String(status))
  )
  const rank = ranks[String(sort ?? '')]
  return rank ? found.sort((one, other) => rank(one) - rank(other)) : found
}
