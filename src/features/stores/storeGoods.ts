import { isGiven, type Amount, type Id, type List } from '@/app/wire'
import { navigationTo } from '@/app/links'
import { activityLink, goodsLink, storeLink, type LinkedStore } from '@/links'

/** A store's current offer of one kind. */
interface StoreGoods {
  /** Some servers leave out the id. */
  id?: Id
  name?: string
  price?: Amount
  oldprice?: Amount
  tag?: string
  css?: string
}

/** Offers by kind, as the server sends them, or the result of `addGoodsBadges`. */
export type StoreGoodsList = Record<string, StoreGoods | ''> | List<StoreGoods>

const tags: Record<string, { tag: string; css: string }> = {
  active: { tag: '抢', css: 'qiang' },
  coupon: { tag: '券', css: 'hui' },
  fightgroup: { tag: '拼', css: 'pin' },
  groupon: { tag: '团', css: 'tuan' },
  halfcard: { tag: '卡', css: 'ka' },
  packages: { tag: '礼', css: 'li' },
  bargain: { tag: '砍', css: 'kan' },
  activity: { tag: '活', css: 'huo' }
}

const sixKinds = ['active', 'coupon', 'fightgroup', 'groupon', 'halfcard', 'packages']
/** The kinds of goods with a badge, by type of list. */
export const kindsWithBadge = { cards: sixKinds, stores: [...sixKinds, 'bargain'], storeTab: [...sixKinds, 'bargain', 'activity'] }

/** Turns a store's offers by kind into a list with badges. Leaves out empty kinds. */
export function addGoodsBadges(goods: StoreGoodsList | null | undefined, kinds: string[] = kindsWithBadge.stores): StoreGoods[] {
  if (Array.isArray(goods)) return goods
  return Object.entries(goods || {}).flatMap(([kind, record]) => (record ? [{ ...record, ...(kinds.includes(kind) && tags[kind]) }] : []))
}

/** Links to the goods pages, by the CSS class of the badge. */
const pages: Record<string, (id: Id) => string> = {
  qiang: id => goodsLink(id, 1),
  tuan: id => goodsLink(id, 2),
  pin: id => goodsLink(id, 3),
  hui: id => goodsLink(id, 5),
  kan: id => goodsLink(id, 7),
  huo: activityLink
}

/** Opens the page of the goods, or the store if the offer has no such page. */
export const openOffer = ({ id, css = '' }: StoreGoods, store: LinkedStore) =>
  navigationTo({ url: (isGiven(id) && pages[css]?.(id)) || storeLink(store) })

/** Splits a store's offers into visible lines and folded ones, of which only the badges show. */
export function foldGoods(goods: StoreGoods[], unfolded: boolean) {
  const foldable = goods.length > 2
  const folded = foldable && !unfolded
  return { foldable, lines: folded ? goods.slice(0, 1) : goods, rest: folded ? goods.slice(1).filter(({ tag }) => tag) : [] }
}
