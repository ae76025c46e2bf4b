/*
 * Supplies a fixed set of movies and nearby deals, and answers a query for deals by filtering on a
 * category and sorting with one of three ranking functions. The lists are built once on loading
 * and stay unchanged by queries.
 */
import type { Fields } from '../feature'
import { picture } from '../pictures'

/** Stands in for the partner that supplies movies and nearby deals. */
const movie = (name: string, icons: string, showStatus: number) => ({ name, pic: picture(icons, 300, 400), showStatus })
export const partnerMovies = [
  movie('湖上的灯', 'sailboat+sparkles', 1),
  movie('星际邮差', 'rocket+envelope', 1),
  movie('老街的猫和它的一百个邻居', 'cat+house', 1),
  movie('山那边', 'snow-capped-mountain+sun', 1),
  movie('春天的第一班车', 'bus+cherry-blossom', 0),
  movie('海底餐厅', 'octopus+fork-and-knife', 0)
]

const deal = (
  id: number,
  cat_id: number,
  productTitle: string,
  icons: string,
  juli: number,
  channelSaleAmount: number,
  salePrice: number,
  originPrice: number,
  shareText: string
) => ({
  id,
  locationId: id * 10,
  cat_id,
  productTitle,
  faceImg: picture(icons, 400, 400),
  juli,
  channelSaleAmount,
  items: [{ salePrice, originPrice }],
  shareText
})
const deals = [
  deal(1, 13, '临湖餐厅双人下午茶', 'shortcake+hot-beverage', 1.2, 860, 9900, 22800, '靠窗位置看日落'),
  deal(2, 14, '西溪民宿一晚含早餐', 'house-with-garden+evergreen-tree', 6.8, 132, 36800, 69800, '推开窗就是水'),
  deal(3, 15, '室内卡丁车两轮', 'racing-car+chequered-flag', 4.5, 411, 8850, 16000, '周末不加价'),
  deal(4, 17, '运河夜游船票', 'ferry+sparkles', 2.1, 1530, 5, 9000, '开船前十分钟检票')
]
/**
 * Each function gives a number that is sorted in ascending order, so a minus sign puts the largest
 * value first.
 */
const ranks: Record<string, (one: (typeof deals)[number]) => number> = {
  // Highest id first: 4, 3, 2, 1.
  0: one => -one.id,
  // Most sold first: deals 4, 1, 3, 2, with 1530, 860, 411 and 132 sales.
  1: one => -one.channelSaleAmount,
  // Lowest juli first: deals 1, 4, 3, 2.
  2: one => one.juli
}

export const partnerDeals = ({ cat_id, productSortType }: Fields) => {
  // A missing or unknown sort type falls back to rank 0.
  const rank = ranks[String(productSortType)] ?? ranks[0]!
  // Without a cat_id all deals pass. The filter makes a new array, so the sort leaves deals in its
  // own order.
  return deals.filter(one => !cat_id || one.cat_id === Number(cat_id)).sort((one, other) => rank(one) - rank(other))
}
