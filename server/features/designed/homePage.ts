/*
 * Puts together the home page from blocks defined elsewhere and adapts it to a city. The default
 * page and its blocks are built once and shared by all requests, so homeOf makes changed copies
 * for another city instead of writing to them. The keys of the blocks also serve as the names by
 * which a single block can be requested.
 */
import { basicBlocks } from './blocks/basics'
import { byPosition, titled, type Block } from './blocks/block'
import { goodsBlocks } from './blocks/goods'
import { tabbedLists } from './blocks/lists'
import { postsBlocks, postsFrom } from './blocks/posts'
import { storesBlocks } from './blocks/stores'
import { cities } from '../../data/cities'

/**
 * Key order is display order. A key keeps the place where it first appears, so spreading
 * basicBlocks later does not move the five listed at the top, and only its remaining blocks land
 * below the flash sales.
 */
const homeBlocks: Record<string, Block> = {
  // These blocks stand above the flash sales.
  search: basicBlocks.search!,
  banner: basicBlocks.banner!,
  notice: basicBlocks.notice!,
  menu: basicBlocks.menu!,
  windows: basicBlocks.windows!,
  flashSaleTitle: goodsBlocks.flashSaleTitle!,
  flashSales: goodsBlocks.flashSaleRow!,
  ...basicBlocks,
  groupBuyTitle: goodsBlocks.groupBuyTitle!,
  groupBuys: goodsBlocks.groupBuys!,
  storesTitle: titled('附近好店', '街坊常去的几家', 'pages/mainPages/store/list'),
  stores: storesBlocks.storeStrip!,
  postsTitle: postsBlocks.postsTitle!,
  posts: { ...postsBlocks.postsByAuthor!, data: postsFrom(0, 3) },
  articlesTitle: postsBlocks.articlesTitle!,
  articles: postsBlocks.articles!,
  aroundTitle: titled('逛逛附近', '好店、好价、街坊的新鲜事'),
  around: tabbedLists.nearby
}

const page = {
  title: '湖畔同城',
  background: '#F5F6F8',
  type: 1,
  redpackflag: 1,
  copytext: ['湖畔同城 · 街坊邻里的生活帮手'],
  copyurl: [
    { text: '关于我们', url: 'pagesA/agreement/agreement?agremType=about&type=3' },
    { text: '商家入驻', url: 'pages/mainPages/Settled/Settled' }
  ]
}

/** Other cities have their own name and news on the home page. */
export function homeOf(aid: string) {
  // The first city is skipped because it uses the default page. Testing one.aid keeps a city
  // without an id from matching an empty aid.
  const city = cities.slice(1).find(one => one.aid && one.aid === aid)
  if (!city) return { page, blocks: homeBlocks }
  // The city's own item leads and the usual notices follow. This relies on the notice data being a
  // plain record, as Object.values of a function would give no items.
  const news = [
    { title: `${city.areaname}站开通啦，新朋友首单立减 10 元`, link: 'pages/mainPages/headline/index' },
    ...Object.values(homeBlocks.notice!.data ?? {})
  ]
  // Only the title and the notice differ. The other blocks are the same objects as on the default
  // page.
  return {
    page: { ...page, title: `${page.title} · ${city.areaname}` },
    blocks: { ...homeBlocks, notice: { ...homeBlocks.notice!, data: byPosition(news) } }
  }
}
