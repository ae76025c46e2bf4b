/*
 * Searches goods, stores, articles and posts from the seeded data and supplies the picture and
 * text for sharing an item. A search runs through the whole kinds table first and then pages the
 * hits of a single kind, so the reply can name the tabs that have results beside the rows of the
 * open one.
 */
import { articleCategories, seededArticles } from '../data/articles'
import { goodsOf } from '../data/goods'
import { findGoods, goodsPlugins } from '../data/goodsCards'
import { seededPosts } from '../data/posts'
import { findStores, storeCards } from '../data/storeCards'
import { paged, refuse, type Feature, type Fields } from '../feature'
import { picture } from '../pictures'

/** The card that the search shows for goods of each plugin. */
const cardStyles: Record<string, string> = { rush: 'rush', groupon: 'groupon', nkfightgroup: 'fight', coupon: 'coupon', bargain: 'bargain' }

/**
 * The order counts: it sets the order of the tabs and which one opens by default.
 */
const kinds: { type: string; name: string; find: (fields: Fields) => unknown[] }[] = [
  {
    type: '1',
    name: '商品',
    // sort and status are blanked so that fields meant for other lists can't narrow or reorder the
    // search.
    find: fields =>
      (['1', '2', '3', '5', '7'] as const).flatMap(kind =>
        findGoods(kind, { ...fields, sort: '', status: '' }).map(info => ({ goods_type: cardStyles[goodsPlugins[kind]], info }))
      )
  },
  { type: '2', name: '商家', find: fields => storeCards(fields, findStores({ search: fields.search })) },
  {
    type: '3',
    name: '头条',
    // An empty search matches all articles, because includes('') is true.
    find: ({ search }) =>
      seededArticles
        .filter(({ title, summary }) => `${title}${summary}`.includes(search))
        .map(article => ({ ...article, content: '', one_name: articleCategories.find(({ id }) => id === article.one_id)?.name }))
  },
  {
    type: '4',
    name: '帖子',
    find: ({ search }) => seededPosts.filter(({ content, keyword, nickname }) => `${content}${keyword.join()}${nickname}`.includes(search))
  }
]

export const lists: Feature = () => ({
  '&do=Search': ({ fields }) => {
    const search = String(fields.search ?? '').trim()
    const found = kinds.map(({ type, name, find }) => ({ type, name, hits: find({ ...fields, search }) })).filter(({ hits }) => hits.length)
    // A type without hits falls back to the first kind that has some. With no hits at all this is
    // undefined and an empty list is paged.
    const asked = found.find(({ type }) => type === String(fields.type)) ?? found[0]
    return { tabinfo: found.map(({ type, name }) => ({ type, name })), ...paged(asked?.hits ?? [], fields) }
  },
  '&p=goods&do=getGoodsExtensionInfo': ({ fields }) => {
    const item = goodsOf(fields.id)
    if (!item) throw refuse('商品已下架')
    return {
      extension_img: [item.logo, picture(item.icons, 750, 1000, { title: item.goods_name }), picture(`${item.icons}+sparkles`, 600, 800)],
      extension_text: `${item.goods_name}，只要 ¥${item.price}（原价 ¥${item.oldprice}）！\n我在湖畔同城买的，已经卖出 ${item.buy_num} 份，点进来看看👇`
    }
  }
})
