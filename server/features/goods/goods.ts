/*
 * Turns the goods held in the world into the lists, cards and actions of the shop pages. A goods
 * list passes through findGoods, which filters and sorts, then goodsCard, which shapes an item for
 * its reader, and then paged, which cuts out the page. Detail, promotion, reminder and bargain
 * requests start with find, which refuses unknown ids and activity items before anything is
 * recorded. Discount cards and gifts come from the benefits data and are joined to their stores by
 * sid.
 */
import dayjs from 'dayjs'
import type { GoodsActions, GoodsListFields } from '@/features/goods/actions'
import { discountCards, giftsLeft, giftVoucher, privilegeCards } from '../../data/benefits'
import { isOnShelf } from '../../data/catalogue'
import { storeCategories } from '../../data/storeCards'
import { partnerDeals, partnerMovies } from '../../data/partner'
import { answer, paged, refuse, type Call, type Feature, type Sent } from '../../feature'
import { picture } from '../../pictures'
import type { World } from '../../world'
import { launchBargain } from '../../world/bargains'
import { goodsOf, goodsPlugins, hasBegun, isOffered, priceOf, type Goods, type GoodsType } from '../../world/goods'
import { countsOn } from '../../world/bills'
import { isMarked, mark, visit } from '../../world/marks'
import { yuan } from '../../world/money'
import { dealerLevel, isDealer } from '../../world/distribution'
import { hasCard, type Member } from '../../world/people'
import { distanceText, type Place } from '../../world/places'
import { cardSaving } from '../../world/prices'
import { storeOf } from '../../world/stores'
import { teamSize } from '../../world/teams'
import { activityCard } from '../activities'
import { goodsDetail } from './goodsDetail'
import { standsIn } from '../stores/stores'

/**
 * Counts paid orders only, and matches lines by object identity, so the item must be the very
 * object held by the order. A member with two paid orders appears twice; goodsCard removes such
 * repeats with a Set.
 */
const buyersOf = ({ orders }: World, item: Goods) =>
  orders.filter(({ paidAt, lines }) => paidAt && lines.some(({ of }) => of === item)).map(({ buyer }) => buyer)

/** The link to the goods' page. */
export const goodsPage = ({ id, type, points, activity }: Goods) =>
  activity ? `pages/subPages2/coursegoods/coursegoods?id=${id}` : `pages/subPages/goods/index?type=${points ? 'integral' : type}&id=${id}`

/** The goods card that all lists show. */
export function goodsCard(world: World, item: Goods, at?: Place, reader?: Member) {
  const plugin = goodsPlugins[item.type]
  // Real buyers come first, then members from the fifth onward fill up the row, as many as were
  // sold but at most five. With 2 sold, the members at index 4 and 5 are added. The Set drops
  // anyone found in both groups before the row is cut to five.
  const buyers = [...new Set([...buyersOf(world, item), ...world.members.slice(4, 4 + Math.min(5, item.sold))])].slice(0, 5)
  return {
    id: item.id,
    type: item.type,
    plugin,
    url: goodsPage(item),
    exdetail: item.notice,
    logo: item.logo,
    goods_name: item.title,
    storename: item.store.storename,
    distance: distanceText(at, item.store.at),
    address: item.store.address,
    activetime: spanText(item),
    dis_assistant: isDealer(reader) ? yuan(Math.round((priceOf(item) * dealerLevel(reader).percent) / 100)) : '0.00',
    price: item.points ? String(item.points) : yuan(priceOf(item)),
    oldprice: yuan(item.old),
    discount_price: yuan(cardSaving(world, item, reader)),
    vipstatus: String(item.cardMark),
    is_charge: item.price || item.points ? '1' : '0',
    buy_num: item.sold,
    buy_percentage: Math.round((item.sold / Math.max(1, item.sold + item.stock)) * 100),
    stk: item.stock,
    status: hasBegun(world, item) ? '2' : '1',
    goods_state: 1,
    is_follow: Number(isMarked(world, 'remind', reader, item)),
    is_show: 1,
    pv: item.sold * 3 + 27,
    peoplenum: teamSize(item),
    user_num: item.sold,
    user_list: buyers.map(({ avatar }) => avatar).filter(Boolean),
    ...(item.points && {
      thumb: item.logo,
      title: item.title,
      use_credit1: item.points,
      use_credit2: yuan(item.price),
      old_price: yuan(item.old)
    })
  }
}

/** The period of the sale. Includes the year if the sale ends in another year. */
function spanText({ from, until }: Goods) {
  const [first, last] = [dayjs(from), dayjs(until)]
  // Only the last date can carry the year: a sale from 20 December 2024 to 5 January 2025 reads
  // "12月20日至2025年1月5日".
  return `${first.format('M月D日')}至${last.format(first.isSame(last, 'year') ? 'M月D日' : 'YYYY年M月D日')}`
}

/** Sort orders by number: 2 best-selling, 3 cheapest, 4 newest. Any other number keeps the platform's order. */
const ranks: Record<string, (item: Goods) => number> = {
  // The sort is ascending, so numbers that should come out largest first are negated.
  2: item => -item.sold,
  // Goods with a price of 0 are ranked by their points instead.
  3: item => item.price || item.points,
  // A higher id is taken to mean newer goods.
  4: item => -Number(item.id)
}

/** Kinds of goods that can have a price for card holders. */
const hasMemberPrice: GoodsType[] = ['1', '2', '5']

/** Finds goods by the fields of a list request. */
export function findGoods(world: World, kind: GoodsType, fields: Partial<Record<string, string>> = {}) {
  const { cate_id, sort = '', search, keyword, status = '', is_vip, sid, distid, newindex } = fields
  // If both fields are sent, search wins over keyword. The word is looked for in the title and
  // store name together.
  const word = (search || keyword || '').trim()
  // Only the stall market sends `status` for group purchases. The list of a single stall also contains its flash sales.
  const kinds: GoodsType[] = kind === '2' && sid && status ? ['1', '2'] : [kind]
  // An item must pass each test, and a filter that was not sent lets it through. The is_vip filter
  // has an effect only for kinds in hasMemberPrice. For status, an item counts as '2' once its
  // sale has begun and as '1' before that, so '3' yields an empty list, and any value outside
  // these three does not filter.
  const found = world.goods.filter(
    item =>
      kinds.includes(item.type) &&
      isOffered(world, item) &&
      isOnShelf(item, cate_id) &&
      (!sid || item.store.sid === sid) &&
      standsIn(item.store, distid) &&
      (!is_vip || !!item.cardMark || !hasMemberPrice.includes(kind)) &&
      `${item.title}${item.store.storename}`.includes(word) &&
      (!['1', '2', '3'].includes(status) || (hasBegun(world, item) ? '2' : '1') === status)
  )
  const rank = ranks[sort]
  // Sorting in place leaves world.goods in its order, because filter returned a new array. The
  // sort is stable, so when stalls are moved to the front below, this rank still holds among the
  // stalls and among the rest.
  if (rank) found.sort((one, other) => rank(one) - rank(other))
  // On the stall market, goods of stalls come first.
  return kind === '2' && (status || newindex) ? found.sort((one, other) => Number(!!other.store.stall) - Number(!!one.store.stall)) : found
}

type ListCall = Call<Sent<GoodsListFields>>

export const goods: Feature<GoodsActions> = world => {
  const find = (id: unknown) => {
    const item = goodsOf(world, id)
    // Activity items sit in the same list as other goods, but are refused here like an unknown id.
    if (!item || item.activity) throw refuse('商品不存在或已下架')
    return item
  }
  const list =
    (kind: GoodsType) =>
    ({ fields, at, visitor }: ListCall) => {
      // Cards are made before paging, for the whole result and not just the requested page.
      // Distance and card savings depend on the reader and place, so cards cannot be shared
      // between requests.
      const cards = findGoods(world, kind, fields).map(item => goodsCard(world, item, at, visitor()))
      const found = paged(cards, fields)
      // Kind '8' gets the object with the page count even if is_total is not sent; other kinds
      // then get the bare list. The cast lets that bare list pass the declared answer type.
      return fields.is_total || kind === '8' ? found : (found.list as never)
    }
  // Requests name a trade by its cate_one, while a store holds the category's name, so the
  // category list translates between them. Without a trade, each entry passes, even one whose
  // store is unknown.
  const isOfTrade = (sid: string, trade: string | undefined) =>
    !trade || storeCategories.some(({ cate_one, name }) => cate_one === trade && name === storeOf(world, sid)?.category)
  const away = (sid: string, at?: Place) => distanceText(at, storeOf(world, sid)?.at)

  return {
    '&p=rush&do=homeList': list('1'),
    '&p=groupon&do=homeList': list('2'),
    '&p=nkfightgroup&do=homeList': list('3'),
    '&p=coupon&do=homeList': list('5'),
    '&p=nkcoupon&do=homeList': list('5'),
    '&p=bargain&do=homeList': list('7'),
    '&p=consumption&do=homeList': list('8'),
    '&p=activity&do=homeList': ({ fields, at }) =>
      paged(
        findGoods(world, '9', fields).map(item => activityCard(item, at)),
        fields
      ),
    '&p=halfcard&do=homeList': ({ fields, at }) => {
      // The request sends seconds and the world's clock runs in milliseconds, hence the factor of
      // 1000. A missing time gives NaN and a time of 0 gives 0; both fall back to the present
      // moment.
      const moment = Number(fields.time) * 1000 || world.clock.now
      const cards = (fields.type === '2' ? privilegeCards : discountCards).filter(
        one => countsOn(one, moment) && isOfTrade(one.sid, fields.cate_id)
      )
      return paged(
        cards.map(one => ({
          ...one,
          distance: away(one.sid, at),
          is_business: Number(!storeOf(world, one.sid)?.closed),
          shop_url: `pagesA/merchantcustomization/merchantcustomization?sid=${one.sid}`,
          use_where: 1
        })),
        fields
      )
    },
    '&p=halfcard&do=packageList': ({ fields, visitor }) => {
      const reader = visitor()
      // The card is read only after hasCard has confirmed it. A gift is marked nolevel when it has
      // no use_where and the reader's card is not of level '2'.
      const isGold = !!reader && hasCard(world, reader) && reader.card!.levelid === '2'
      const gifts = giftsLeft(world, reader).filter(({ sid }) => isOfTrade(sid, fields.cate_id))
      return paged(
        gifts.map(one => ({ ...one, exttype: '0', nolevel: Number(!one.use_where && !isGold) })),
        fields
      )
    },
    '&p=halfcard&do=useGiftPackage': ({ fields, member }) => {
      const owner = member()
      // The search covers only the gifts this member has left, so one that is used up is refused
      // just like an unknown id. This comes before the card check, which means a missing gift is
      // reported even to members without a card.
      const gift = giftsLeft(world, owner).find(({ id }) => id === fields.id)
      if (!gift) throw refuse('礼包不存在')
      if (!hasCard(world, owner)) throw refuse('此商品会员特供，请先开通会员')
      return giftVoucher(gift, owner)
    },
    '&p=wxapp&do=mayiMovie': ({ fields }) => ({
      list: partnerMovies.filter(movie => movie.showStatus === (fields.showType === '0' ? 1 : 0))
    }),
    '&p=wxapp&do=mayiPeriphery': ({ fields }) => ({ list: partnerDeals(fields) }),

    '&p=goods&do=getGoodsDetail': ({ fields, visitor, at }) => {
      const item = find(fields.id)
      // find does not look at off, so the page tests it here, ahead of visit, and a refused
      // request leaves no visit behind.
      if (item.off) throw refuse('商品不存在或已下架')
      const reader = visitor()
      visit(world, reader, item)
      return goodsDetail(world, item, reader, at)
    },
    '&p=goods&do=getGoodsExtensionInfo': ({ fields }) => {
      const { logo, icons, title, price, old, sold } = find(fields.id)
      return {
        extension_img: [logo, picture(icons, 750, 1000, { title }), picture(`${icons}+sparkles`, 600, 800)],
        extension_text: `${title}，只要 ¥${yuan(price)}（原价 ¥${yuan(old)}）！\n我在湖畔同城买的，已经卖出 ${sold} 份，点进来看看👇`
      }
    },
    '&do=payBarrageList': ({ fields }) => {
      // For bargains the list shows the last four cuts from all bargains on the item, oldest
      // first. flatMap groups the cuts by bargain, so they must be sorted by time before the
      // slice.
      if (fields.type === '7')
        return world.bargains
          .filter(({ of }) => of.id === fields.id)
          .flatMap(({ cuts }) => cuts)
          .sort((one, other) => one.at - other.at)
          .slice(-4)
          .map(({ who: { nickname, avatar }, amount }) => ({ nickname, avatar, bargainprice: yuan(amount) }))
      // Type '4' lists card holders and ignores the id. Other types list paid buyers and are
      // refused if find does not know the goods.
      return (fields.type === '4' ? world.members.filter(one => hasCard(world, one)) : buyersOf(world, find(fields.id)))
        .slice(-4)
        .map(({ nickname, avatar }) => ({ nickname, avatar }))
    },
    '&p=rush&do=follow': ({ fields, member }) => {
      const item = find(fields.id)
      if (hasBegun(world, item)) throw refuse('活动已经开始，直接去抢吧')
      // mark returns whether the reminder is now set, and that picks the message.
      return answer({}, mark(world, 'remind', member(), item) ? '已设置提醒，开抢前通知您' : '已取消提醒')
    },
    '&p=bargain&do=launchBargain': ({ fields, member }) => ({ id: launchBargain(world, member(), find(fields.id)).id })
  }
}
