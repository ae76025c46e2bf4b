import { basicBlocks } from '../data/blocks/basics'
import type { Block } from '../data/blocks/block'
import { byPosition, titled } from '../data/blocks/block'
import { goodsBlocks } from '../data/blocks/goods'
import { fillMember } from '../data/blocks/members'
import { postsBlocks } from '../data/blocks/posts'
import { storesBlocks } from '../data/blocks/stores'
import { cities } from '../data/cities'
import { tabbedLists } from '../data/blocks/lists'
import { designedPage } from '../data/designedPages'
import { refuse, type Feature, type Member } from '../feature'
import type { World } from '../world'

/** The home page's blocks in their order. */
const homeBlocks: Record<string, Block> = {
  // The first ones stand before the flash sales; the rest follow them.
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
  posts: { ...postsBlocks.postsByAuthor!, show: [0, 3] },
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
    { text: '关于我们', url: 'pages/subPages/helpCenter/helpCenter' },
    { text: '商家入驻', url: 'pages/mainPages/Settled/Settled' }
  ]
}

/** Every other city has its name on the page, and news of its own. */
function homeOf(aid: string) {
  const city = cities.slice(1).find(one => one.aid && one.aid === aid)
  if (!city) return { page, blocks: homeBlocks }
  const news = [
    { title: `${city.areaname}站开通啦，新朋友首单立减 10 元`, link: 'pages/mainPages/headline/index' },
    ...Object.values(homeBlocks.notice!.data ?? {})
  ]
  return {
    page: { ...page, title: `${page.title} · ${city.areaname}` },
    blocks: { ...homeBlocks, notice: { ...homeBlocks.notice!, data: byPosition(news) } }
  }
}

/** A block with the data of today and of its reader. */
const fill = ({ liveBlocks }: World, block: Block, reader?: Member) => liveBlocks[block.id]?.(block, reader) ?? fillMember(block, reader)

export const home: Feature = world => ({
  '&do=newHomePage': ({ aid }) => ({ page: homeOf(aid).page, adv: [], item: Object.keys(homeBlocks) }),
  '&do=getItemParams': ({ fields, aid, visitor }) => {
    if (!Object.hasOwn(homeBlocks, fields.item_key)) throw refuse('没有这个模块')
    return fill(world, homeOf(aid).blocks[fields.item_key]!, visitor())
  },
  '&do=HomePage': ({ fields, aid, visitor }) => {
    if (!fields.type) {
      const { page, blocks } = homeOf(aid)
      return { page, adv: [], item: Object.fromEntries(Object.entries(blocks).map(([key, block]) => [key, fill(world, block, visitor())])) }
    }
    const { title, background, blocks } = designedPage(fields.type, fields.page_id)
    return { page: { title, background, type: fields.type }, adv: [], item: byPosition(blocks.map(block => fill(world, block, visitor()))) }
  }
})
