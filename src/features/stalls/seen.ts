import type { Id } from '@/app/wire'
import { articleLink, goodsLink, storefront, stallGoodsLink, stallLink } from '@/links'
import type { ListedGoods } from './market'

export interface CollectedGoods extends ListedGoods {
  goodsid: Id
  goodstype: Id
}

/** An entry of the browsing history. */
export interface HistoryEntry extends ListedGoods {
  /** 1 to 8: a kind of goods, 9: a store, 10: an article. */
  type: Id
  /** Id of the goods, store or article. */
  goods_id: Id
  release_time?: string
  browse?: Id
  likenum?: Id
}

export const STORE = 9
export const ARTICLE = 10
const SOLD = [1, 2, 3, 5, 7, 8]

/** Link to a viewed entry, on the stall market or the platform. Empty for kinds without a page. */
export function historyLink({ type, goods_id }: Pick<HistoryEntry, 'type' | 'goods_id'>, onMarket = false) {
  const kind = Number(type)
  if (kind === ARTICLE) return articleLink(goods_id)
  if (kind === STORE) return onMarket ? stallLink(goods_id) : storefront(goods_id)
  if (SOLD.includes(kind)) return onMarket ? stallGoodsLink(goods_id, type) : goodsLink(goods_id, type)
  return ''
}
