import { isGiven, type Amount, type Id, type List } from '@/app/wire'
import { navigationTo } from '@/app/links'
import { activityLink, goodsLink, storeLink, type LinkedStore } from '@/links'

/** What a store offers now of one kind of goods. */
export interface StoreGoods {
  /** Not every server names the goods itself. */
  id?: Id
  name?: string
  price?: Amount
  oldprice?: Amount
  tag?: string
  css?: string
}

/** By kind as the server sends it, or already with badges. */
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
/** Which kinds of goods a list of stores badges. */
export const badgedKinds = { cards: sixKinds, stores: [...sixKinds, 'bargain'], storeTab: [...sixKinds, 'bargain', 'activity'] }

/** A store's goods by kind as a list with badges. Kinds that the store has none of are left out. */
export function tagGoods(goods: StoreGoodsList | null | undefined, kinds: string[] = badgedKinds.stores): StoreGoods[] {
  if (Array.isArray(goods)) return goods
  return Object.entries(goods || {}).flatMap(([kind, record]) => (record ? [{ ...record, ...(kinds.includes(kind) && tags[kind]) }] : []))
}

/** The kinds, by their badges, that have a page of their own. */
const pages: Record<string, (id: Id) => string> = {
  qiang: id => goodsLink(id, 1),
  tuan: id => goodsLink(id, 2),
  pin: id => goodsLink(id, 3),
  hui: id => goodsLink(id, 5),
  kan: id => goodsLink(id, 7),
  huo: activityLink
}

/** An offer opens its goods, or the store where it names none. */
export const openOffer = ({ id, css = '' }: StoreGoods, store: LinkedStore) =>
  navigationTo({ url: (isGiven(id) && pages[css]?.(id)) || storeLink(store) })

/** What of a store's goods shows: whole lines, and the badges alone of those that are folded away. */
export function foldGoods(goods: StoreGoods[], unfolded: boolean) {
  const foldable = goods.length > 2
  const folded = foldable && !unfolded
  return { foldable, lines: folded ? goods.slice(0, 1) : goods, rest: folded ? goods.slice(1).filter(({ tag }) => tag) : [] }
}
