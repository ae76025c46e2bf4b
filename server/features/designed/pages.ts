/*
 * Builds the designed pages, each a page record with an ordered list of blocks. A request enters
 * through designedPage, which picks a builder by type, runs it and, for some types, appends a
 * tabbed list under a title. Builders combine a shared head, menus made here and sample blocks
 * chosen by id. The blocks are not filled with world data at this stage; the caller does that for
 * its viewer.
 */
import type { DiyPageRecord } from '@/features/designed/diyPage'
import { picture } from '../../pictures'
import { basicBlocks, menuEntry } from './blocks/basics'
import { byPosition, searchStyle, titled, type Block } from './blocks/block'
import { sampleBlocks } from './blocks'
import { tabbedLists } from './blocks/lists'
import { postCategories } from '../../data/posts'

export interface DesignedPage {
  page: DiyPageRecord
  blocks: Block[]
}

/**
 * Kept as pairs because pick needs only the block, while gallery also shows its name.
 */
const samples = Object.entries(sampleBlocks)

/** The first sample block of each id. */
const pick = (...ids: string[]) => ids.flatMap(id => samples.find(([, block]) => block.id === id)?.[1] ?? [])

/**
 * The optional fields get their defaults in head: search type 1, a general placeholder and a
 * banner without a link.
 */
interface Head {
  title: string
  text: string
  icons: string
  tone: number
  search?: number
  placeholder?: string
  link?: string
}

/** A search box and a banner. */
const head = ({ title, text, icons, tone, search = 1, placeholder = '搜服务、商家、好物', link = '' }: Head): Block[] => [
  { id: 'search', params: { placeholder, search_type: search }, style: { ...searchStyle, textalign: 'left' } },
  {
    id: 'banner',
    width: 750,
    height: 320,
    params: { img_width: 702, img_height: 300 },
    style: { side_margin: '1', bottom: '6', dotalign: 'center', dotstyle: 'round' },
    data: byPosition([{ imgurl: picture(icons, 750, 320, { title, text, tone }), linkurl: link }])
  }
]

/**
 * Reuses the basic menu and changes only the column count and the entries. The style is copied, so
 * the shared block keeps its own rownum.
 */
const menu = (columns: number, entries: object[]): Block => ({
  ...basicBlocks.menu!,
  style: { ...basicBlocks.menu!.style, rownum: columns },
  data: byPosition(entries)
})

const FEED = 'pagesA/WaterfallflowVideo/WaterfallflowVideo'
/**
 * Icons are matched to postCategories by index, so the order of both lists must agree. With seven
 * icons, an eighth category would get undefined as its icon.
 */
const categoryIcons = ['package', 'house-with-garden', 'automobile', 'cat-face', 'handshake', 'steaming-bowl', 'briefcase']
/** Links to the categories of posts, and to their videos. */
const categoryMenu = menu(4, [
  ...postCategories.map(({ id, title }, index) =>
    menuEntry(
      title,
      categoryIcons[index]!,
      `pagesA/econdaryClassification/econdaryClassification?id=${id}&title=${encodeURIComponent(title)}`
    )
  ),
  menuEntry('看视频', 'clapper-board', FEED)
])

const datingMenu = menu(4, [
  menuEntry('全部会员', 'two-hearts', 'pages/subPages2/blindDate/member/all'),
  menuEntry('会员动态', 'camera', 'pages/subPages2/blindDate/dynamics/index'),
  menuEntry('找红娘', 'love-letter', 'pages/subPages2/blindDate/matchmakerService'),
  menuEntry('红娘推荐', 'bouquet', 'pages/subPages2/blindDate/recommend')
])

/**
 * Three entries in three columns fill a single row.
 */
const housingMenu = menu(3, [
  menuEntry('地图看房', 'world-map', 'pages/subPages2/houseproperty/mapsearchroom/mapsearchroom'),
  menuEntry('小区', 'houses', 'pages/subPages2/houseproperty/residentiallist/residentiallist'),
  menuEntry('置业顾问', 'necktie', 'pages/subPages2/houseproperty/adviserhouse/adviserhouse')
])

/**
 * The record has no type yet; designedPage adds it last.
 */
const page = (title: string, blocks: Block[], background = '#F5F6F8'): DesignedPage => ({ page: { title, background }, blocks })

/** Shows all kinds of blocks with their names, for developers. `part` filters by id. */
const gallery = (part: string) =>
  page(
    '全部模块',
    samples
      .filter(([, block]) => block.id.includes(part))
      .flatMap(([name, block]) => [{ id: 'title', params: { title: `${block.id} · ${name}` }, style: { color: '#646C78' } }, block])
  )

/**
 * Keys are page types as they arrive in the request. The values are functions, so a page's blocks
 * are put together only when it is asked for. The id is passed to each builder, but only gallery
 * uses it.
 */
const pages: Record<string, (id: string) => DesignedPage> = {
  // This page also stands in for unknown types, so it must not be removed without changing
  // designedPage.
  1: () =>
    page('生活圈', [
      ...head({
        title: '湖畔生活圈',
        text: '吃喝玩乐，下楼就到',
        icons: 'cityscape+bicycle',
        tone: 3,
        link: 'pagesA/Storecategory/Storecategory'
      }),
      ...pick('menu', 'area_select', 'shop_join'),
      titled('街坊常去', '邻居们打分最高的店'),
      ...pick('options3')
    ]),
  2: () =>
    page('逛逛', [
      ...head({ title: '周末逛逛', text: '邻居们都在看', icons: 'shopping-bags+sparkles', tone: 4 }),
      titled('周末去哪儿', '本地人私藏的好去处'),
      ...pick('pictures'),
      titled('出门叫辆车', '提前约好，准时来接'),
      ...pick('Bookaride'),
      titled('本地头条', '城里的新鲜事'),
      ...pick('headline')
    ]),
  // Blocks picked by id appear in the order of the arguments, not in that of the samples, so
  // rush_goods3 comes before rush_goods2.
  3: () =>
    page('限时抢购', [
      ...head({
        title: '限时抢购',
        text: '每天 10 点准时开抢',
        icons: 'shopping-bags+alarm-clock',
        tone: 0,
        link: 'pagesA/commodityclassification/commodityclassification'
      }),
      titled('今天抢什么', '按分类挑，看中就下手', 'pagesA/categoriesList/categoriesList'),
      ...pick('rush_goods', 'rush_goods3', 'rush_goods2', 'rush_goods5')
    ]),
  4: () =>
    page('超值团购', [
      ...head({ title: '超值团购', text: '到店套餐低至 3 折', icons: 'pot-of-food+admission-tickets', tone: 1 }),
      titled('想吃什么，想玩什么', '全部团购分类', 'pagesA/Rushtobuygroupbuyclass/Rushtobuygroupbuyclass?type=groupon'),
      ...pick('groupon_goods3', 'groupon_goods', 'groupon_goods2', 'groupon_goods5')
    ]),
  5: () =>
    page('领券中心', [
      ...head({ title: '天天领券', text: '先领券，再出门', icons: 'wrapped-gift+money-with-wings', tone: 5 }),
      titled('今日必领', '领了就能用'),
      ...pick('coupon_goods4'),
      titled('吃喝玩乐券'),
      ...pick('coupon_goods2', 'coupon_goods', 'coupon_goods3')
    ]),
  6: () =>
    page('好友拼团', [
      ...head({ title: '好友拼团', text: '叫上邻居更便宜', icons: 'handshake+crab', tone: 6 }),
      ...pick('fightgroup_goods', 'fightgroup_goods2', 'fightgroup_goods4')
    ]),
  // Borrows the id and look of the basic notice and replaces its data with items for this page,
  // which leaves the shared block unchanged.
  7: () =>
    page('一起砍价', [
      ...head({ title: '一起砍价', text: '最低 0 元带回家', icons: 'carpentry-saw+headphone', tone: 2 }),
      {
        ...basicBlocks.notice!,
        data: byPosition([
          { title: '豆豆妈想要一副耳机，帮她砍一刀', link: 'pages/subPages/bargin/barginDetail/barginDetail?bargin_id=9701' },
          { title: '橘子汽水邀请你一起瓜分 8.88 元', link: 'pagesA/Dividetheredenvelope/Dividetheredenvelope?id=1&recordid=114' },
          { title: '豆豆妈在收集助力，点一下你也有积分', link: 'pages/subPages/friendshelp/friendshelp?id=1&recordid=112' }
        ])
      },
      ...pick('bargain_goods', 'bargain_goods2', 'bargain_goods3')
    ]),
  // The category menu is built once at load from postCategories. Its titles are encoded in the
  // links, so a character such as & in a title cannot split the query string.
  9: () =>
    page('同城信息', [
      ...head({
        title: '同城信息',
        text: '街坊的事，街坊帮',
        icons: 'newspaper+speech-balloon',
        tone: 3,
        search: 5,
        placeholder: '搜二手、招领、求助'
      }),
      categoryMenu,
      ...pick('suprapalmar_statistics', 'Suprapalmar_posts'),
      titled('街坊视频', '上下滑动，一条接一条', FEED),
      ...pick('videolist_waterfallflow')
    ]),
  // This page has its own search box with search type 7. The slice drops the first block of head,
  // which is the ordinary search box, and keeps the banner.
  13: () =>
    page('名片首页', [
      { id: 'search2', params: { placeholder: '搜姓名、公司、职位', search_type: 7 }, style: { ...searchStyle, areaColor: '#1F2329' } },
      ...head({ title: '同城名片', text: '认识做事的人', icons: 'identification-card+handshake', tone: 7 }).slice(1)
    ]),
  14: () =>
    page('同城活动', [
      ...head({ title: '周末有活动', text: '带上孩子一起来', icons: 'tent+party-popper', tone: 2 }),
      titled('最近可以报名', '按兴趣和价格挑', 'pages/subPages2/coursegoods/localindex/localindex?type=14'),
      ...pick('activity_goods')
    ]),
  16: () =>
    page('同城相亲', [
      ...head({
        title: '遇见湖畔的你',
        text: '实名认证，真诚交友',
        icons: 'couple',
        tone: 5,
        search: 3,
        placeholder: '找一找合适的人'
      }),
      datingMenu,
      ...pick('dating_statistics')
    ]),
  // These two blocks are taken by name because both have the id house_keep. Calling pick with that
  // id would return the same first match each time.
  18: () =>
    page('家政服务', [
      ...head({
        title: '家政到家',
        text: '保洁、月嫂、维修，当天上门',
        icons: 'broom+sponge',
        tone: 6,
        search: 4,
        placeholder: '搜保洁、月嫂、家电维修'
      }),
      sampleBlocks.homemakingServices!,
      sampleBlocks.homemaking!
    ]),
  // Two samples share the id realestateconsultant, and pick takes the first of them, so the order
  // of the samples matters here.
  20: () =>
    page('找房租房', [
      ...head({
        title: '安家湖畔',
        text: '新房、二手房、租房一次看全',
        icons: 'house-with-garden+key',
        tone: 1,
        search: 6,
        placeholder: '搜新房楼盘'
      }),
      housingMenu,
      ...pick('houseproperty_assembly', 'realestateconsultant')
    ]),
  99: gallery
}

/** The tabbed list that ends a page. */
const endings: Record<string, Block> = {
  2: tabbedLists.everyday,
  3: tabbedLists.food,
  14: tabbedLists.nearby,
  16: tabbedLists.dating,
  18: tabbedLists.homemaking,
  20: tabbedLists.houses
}

/** The page of a type. Unknown types get the first page. */
export function designedPage(asked: string, id = ''): DesignedPage {
  // Checking own keys sends types such as '8' or 'toString' to page 1 instead of failing.
  const type = Object.hasOwn(pages, asked) ? asked : '1'
  // An empty id makes gallery show all samples, since every string includes the empty string.
  const { page: record, blocks } = pages[type]!(id)
  // Looked up by the resolved type, so an unknown type gets the ending of page 1, which is none.
  const ending = endings[type]
  // The type sent back is the one asked for, even after the fallback: asking for '8' gives the
  // blocks of page 1 with type '8'. A page with an ending gets a new array with a title between
  // its own blocks and the list.
  return { page: { ...record, type: asked }, blocks: ending ? [...blocks, titled('为你推荐'), ending] : blocks }
}
