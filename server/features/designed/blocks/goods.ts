/*
 * Builds the blocks that show things to buy, from the state of the world at the moment a page is
 * filled. Most data fields are functions: filled() calls them with the world and the viewer, they
 * pick goods by kind, and goodsCard shapes each one for that viewer. Small factories cover the
 * layouts that recur across kinds, so one kind feeds several ids, as kind 1 does for rush_goods to
 * rush_goods5. Shelves differ: they carry categories and a request link instead of goods. Dishes
 * come from a fixed list of stores and ignore the viewer.
 */
import { iconPicture, picture } from '../../../pictures'
import { discountCards, giftsLeft } from '../../../data/benefits'
import { activityCard } from '../../activities'
import { findGoods, goodsCard } from '../../goods/goods'
import { goodsPlugins, hasBegun, type Goods, type GoodsType } from '../../../world/goods'
import { dishOf } from '../../../world/dishes'
import { yuan } from '../../../world/money'
import { storeCategories } from '../../../data/storeCards'
import { byPosition, titled, type Block } from './block'

const white = '#ffffff'
/**
 * Several blocks use this very object as their style, so a change to it at run time would show in
 * all of them. Spread it, as grid does, to vary a value.
 */
const list = { marginBottom: '5', margin: '12', padding: '10', bgColor: '#F5F6F8', marker_bg: '#D62B0D', marker_color: white }
/**
 * The order matters: padding comes after the spread, so '0' replaces the '10' of list.
 */
const grid = { ...list, padding: '0' }

/** The current goods for a block. */
const shown =
  (choose: (of: (kind: GoodsType) => Goods[]) => Goods[]): Block['data'] =>
  (world, { at, reader }) =>
    byPosition(choose(kind => findGoods(world, kind)).map(item => goodsCard(world, item, at, reader)))

/**
 * Takes the first count goods in the order findGoods returns them; with fewer goods the block is
 * simply shorter. A style or params argument replaces its default as a whole and is not merged
 * with it, so a caller that passes {} as params, as points() does, also loses marker_set. The
 * choice runs at each fill, so it follows changes in the world.
 */
const goodsBlock = (id: string, kind: GoodsType, count: number, style: object = list, params: object = { marker_set: '1' }): Block => ({
  id,
  params,
  style,
  data: shown(of => of(kind).slice(0, count))
})

/**
 * Shows three goods with flatter pictures. The logo is an address with its height in it, so
 * swapping h=600 for h=340 asks for another size; a logo without h=600 stays as it is. Each item
 * is spread into a new object first, which keeps the goods in the world unchanged.
 */
const large = (id: string, kind: GoodsType): Block => ({
  id,
  params: { sort_icon: '1', buy_user: '1', goodsLabel: '湖畔严选' },
  style: { marginBottom: '5', margin: '12', padding: '12', bgColor: '#F5F6F8' },
  data: shown(of =>
    of(kind)
      .slice(0, 3)
      .map(item => ({ ...item, logo: item.logo.replace('h=600', 'h=340') }))
  )
})

/**
 * The data holds only the category tabs. The goods come from the action in request_link, whose
 * plugin name is looked up by kind, so a kind used here needs an entry in goodsPlugins. The
 * shortcuts sit in meu_data, a field of the block itself, which filled() copies through untouched.
 */
const shelf = (id: string, kind: GoodsType, icons: string, title: string): Block => ({
  id,
  params: { commhei: '480', classimg: picture(icons, 600, 220, { title }), classimgurl: 'pages/mainPages/store/list' },
  style: { marginBottom: '10' },
  data: { catelist: storeCategories.map(({ cate_one, name }) => ({ id: cate_one, name })) },
  meu_data: byPosition([
    { imgurl: iconPicture('fire'), text: '热卖', linkurl: 'pages/mainPages/index/diypage?type=3' },
    { imgurl: iconPicture('wrapped-gift'), text: '领券', linkurl: 'pages/mainPages/index/diypage?type=5' },
    { imgurl: iconPicture('convenience-store'), text: '好店', linkurl: 'pages/mainPages/store/list' }
  ]),
  request_link: `p=${goodsPlugins[kind]}&do=homeList`
})

/** One dish of each popular store. */
const dishes: Block['data'] = world =>
  byPosition(
    ['911', '930', '946', '913', '942', '938'].flatMap(id => {
      // A store whose dish is missing or has a shelf other than 2 yields an empty array, which
      // flatMap drops. The keys therefore have no gaps: if 930 falls out, the dish of 946 moves up
      // from C2 to C1. The id in the result is the one from this list, and presale becomes 0 or 1.
      const dish = dishOf(world, id)
      if (dish?.shelf !== 2) return []
      const { title, logo, price, sold, presale } = dish
      return [{ id, goods_name: title, logo, price: yuan(price), buy_num: sold, presale: Number(!!presale) }]
    })
  )
/**
 * The style argument is spread last, so it can add top_image or override a default such as
 * padding. Unlike goodsBlock, this merges the style.
 */
const delivery = (id: string, style: object, params: object = {}): Block => ({
  id,
  params,
  style: { marginBottom: '10', padding: '0', bgColor: white, link: 'pages/subPages2/businessCenter/businessCenter', ...style },
  data: dishes
})

/**
 * The picks are fixed places in each list, with kinds alternating in the order written: the third
 * coupon-kind item, of('5')[2], gets the key C1. Kinds 1 and 5 need at least three goods, and
 * kinds 2 and 3 at least one. The exclamation marks only satisfy the type checker and do nothing
 * at run time.
 */
const mixed = shown(of => [of('1')[0]!, of('5')[2]!, of('1')[2]!, of('2')[0]!, of('3')[0]!, of('5')[0]!])
/**
 * Only integral_goods2 gets padding '5'; the other ids get '0'. The empty params keep the default
 * marker_set out.
 */
const points = (id: string): Block =>
  goodsBlock(id, '8', 4, { marginBottom: '10', margin: '12', padding: id === 'integral_goods2' ? '5' : '0', bgColor: '#F5F6F8' }, {})

/**
 * An entry's id selects the layout, and the kind argument selects the goods, so the two must be
 * changed with care for each other. The last two entries share one id and differ only in pagetype.
 */
export const goodsBlocks: Record<string, Block> = {
  flashSales: goodsBlock('rush_goods', '1', 12),
  flashSaleGrid: goodsBlock('rush_goods2', '1', 6, grid),
  flashSalePosters: large('rush_goods3', '1'),
  flashSaleTitle: titled('限时抢购', '每天 10 点上新，抢完即止', 'pages/mainPages/index/diypage?type=3'),
  // Goods that are on sale now come first.
  flashSaleRow: {
    id: 'rush_goods4',
    // Goods that have not begun are left out altogether. The sort then puts sold-out goods last:
    // stocks of 0, 5 and 3 give the sort values 1, 0 and 0, so the order becomes 5, 3, 0. The sort
    // is stable, so goods with equal values keep their order, and it works on the new array from
    // filter, not on the one from findGoods. No count limits this row.
    data: (world, { at, reader }) =>
      byPosition(
        findGoods(world, '1')
          .filter(item => hasBegun(world, item))
          .sort((one, other) => Number(!one.stock) - Number(!other.stock))
          .map(item => goodsCard(world, item, at, reader))
      )
  },
  flashSaleShelf: shelf('rush_goods5', '1', 'shopping-bags+high-voltage', '今日必抢'),
  groupBuyTitle: titled('超值团购', '到店出示券码，随时可退', 'pages/mainPages/index/diypage?type=4'),
  groupBuys: goodsBlock('groupon_goods', '2', 4),
  groupBuyGrid: goodsBlock('groupon_goods2', '2', 4, grid),
  groupBuyPosters: large('groupon_goods3', '2'),
  groupBuyRow: goodsBlock('groupon_goods4', '2', 6),
  groupBuyShelf: shelf('groupon_goods5', '2', 'pot-of-food+admission-tickets', '到店更划算'),
  bargains: goodsBlock('bargain_goods', '7', 4),
  bargainGrid: goodsBlock('bargain_goods2', '7', 4, grid),
  bargainPosters: large('bargain_goods3', '7'),
  bargainRow: goodsBlock('bargain_goods4', '7', 4),
  bargainShelf: shelf('bargain_goods5', '7', 'headphone+carpentry-saw', '砍到底价'),
  teamBuys: goodsBlock('fightgroup_goods', '3', 6),
  teamBuyGrid: goodsBlock('fightgroup_goods2', '3', 4, grid),
  teamBuyRow: goodsBlock('fightgroup_goods3', '3', 6),
  teamBuyPosters: large('fightgroup_goods4', '3'),
  teamBuyShelf: shelf('fightgroup_goods5', '3', 'crab+handshake', '邻居一起拼'),
  coupons: goodsBlock('coupon_goods', '5', 6),
  couponGrid: goodsBlock('coupon_goods2', '5', 4, grid),
  couponPosters: goodsBlock('coupon_goods3', '5', 2),
  couponRow: goodsBlock('coupon_goods4', '5', 6),
  mixedRow: {
    id: 'public_goods',
    style: { marginBottom: '5', margin: '6', padding: '24', bgColor: white },
    data: mixed
  },
  mixedGrid: {
    id: 'public_goods2',
    style: { marginBottom: '5' },
    data: mixed
  },
  dishGrid: delivery('citydelivery_goods', {}, { title: '送到家门口', show_more: 1 }),
  dishRow: delivery('citydelivery_goods2', {
    top_image: picture('motor-scooter+steaming-bowl', 750, 260, { title: '半小时送达', text: '热饭热菜不用等', tone: 1 })
  }),
  dishLines: delivery('citydelivery_goods3', {
    top_image: picture('cooking+fire', 750, 260, { title: '街坊常点', text: '回头客最多的几样', tone: 0 })
  }),
  dishTiles: delivery('citydelivery_goods4', { top_image: picture('motor-scooter', 300, 480, { title: '外卖到家', tone: 2 }) }),
  pointsGrid: points('integral_goods'),
  pointsList: points('integral_goods2'),
  pointsRow: points('integral_goods3'),
  pointsPosters: points('integral_goods4'),
  activities: {
    id: 'activity_goods',
    params: {},
    style: { marginBottom: '5', margin: '0', bgColor: '#F5F6F8' },
    // Activities have a card of their own, which needs the position of the viewer but not who they
    // are.
    data: (world, { at }) => byPosition(findGoods(world, '9').map(one => activityCard(one, at)))
  },
  gifts: {
    id: 'packages',
    params: {},
    style: { marginBottom: '5', margin: '12', padding: '12', bgColor: '#F5F6F8' },
    // The result depends on the member, so it must be worked out at each fill. For a guest, reader
    // is undefined and is passed on as such.
    data: (world, { reader }) => byPosition(giftsLeft(world, reader))
  },
  discounts: {
    id: 'discount_card',
    params: {},
    style: { marginBottom: '5', margin: '12', padding: '6', background: '#F5F6F8' },
    data: byPosition(discountCards)
  },
  movies: { id: 'pluginfunction', params: { type: 0, pagetype: 1 } },
  nearbyDeals: { id: 'pluginfunction', params: { type: 0, pagetype: 2 } }
}
