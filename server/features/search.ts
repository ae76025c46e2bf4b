import { paged, type Feature, type Fields } from '../feature'
import type { World } from '../world'
import type { Place } from '../world/places'
import { articleCard, findArticles } from './articles'
import { findGoods, goodsCard } from './goods/goods'
import { findPosts, postCard } from './posts/posts'
import { findStores, storeCard } from './stores/stores'

/** The card that the search shows for goods of each plugin. */
const cardStyles: Record<string, string> = { rush: 'rush', groupon: 'groupon', nkfightgroup: 'fight', coupon: 'coupon', bargain: 'bargain' }

const kinds: { type: string; name: string; find: (world: World, search: string, at?: Place) => unknown[] }[] = [
  {
    type: '1',
    name: '商品',
    find: (world, search, at) =>
      (['1', '2', '3', '5', '7'] as const)
        .flatMap(kind => findGoods(world, kind, { search }))
        .map(item => goodsCard(world, item, at))
        .map(info => ({ goods_type: cardStyles[info.plugin], info }))
  },
  { type: '2', name: '商家', find: (world, search, at) => findStores(world, { search }, at).map(store => storeCard(world, store, at)) },
  {
    type: '3',
    name: '头条',
    find: (world, search) => findArticles(world, { keyword: search }).map(article => articleCard(world, article))
  },
  {
    type: '4',
    name: '帖子',
    find: (world, search, at) => findPosts(world, { keyword: search }).map(post => postCard(world, post, undefined, at))
  }
]

export const search: Feature = world => ({
  '&do=Search': ({ fields, at }: { fields: Fields; at?: Place }) => {
    const text = String(fields.search ?? '').trim()
    const found = kinds.map(({ type, name, find }) => ({ type, name, hits: find(world, text, at) })).filter(({ hits }) => hits.length)
    const asked = found.find(({ type }) => type === fields.type) ?? found[0]
    return { tabinfo: found.map(({ type, name }) => ({ type, name })), ...paged(asked?.hits ?? [], fields) }
  }
})
