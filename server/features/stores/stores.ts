import type { StoreListActions } from '@/features/stores/listActions'
import { regionTree } from '../../data/cities'
import { billOffers, kindsOf, offersOf, storeCategories, tradeIcons } from '../../data/storeCards'
import { isSeeded } from '../../data/stores'
import { paged, type Feature } from '../../feature'
import type { World } from '../../world'
import { badgesOf } from '../../world/attestations'
import { isOffered, priceOf, type GoodsType } from '../../world/goods'
import { yuan } from '../../world/money'
import { distance, distanceText, type Place } from '../../world/places'
import type { Store } from '../../world/stores'

const offerKinds: Partial<Record<GoodsType, string>> = { 1: 'active', 2: 'groupon', 3: 'fightgroup', 5: 'coupon', 7: 'bargain' }
const noOffers = { active: '', coupon: '', fightgroup: '', groupon: '', halfcard: '', packages: '', bargain: '' }

/** The store's sales, through the platform and at the counter. */
const salesOf = ({ goods }: World, store: Store) =>
  goods.reduce((sum, item) => (item.store === store ? sum + item.sold : sum), isSeeded(store) ? ((Number(store.sid) * 379) % 900) + 46 : 0)

/** The store card that all lists show. */
export function storeCard(world: World, store: Store, at?: Place) {
  const own = world.goods
    .filter(item => item.store === store && isOffered(world, item) && offerKinds[item.type])
    .map(item => [offerKinds[item.type], { id: item.id, name: item.title, price: yuan(priceOf(item)), oldprice: yuan(item.old) }])
  return {
    id: store.sid,
    storename: store.storename,
    logo: store.logo,
    shop_url: '',
    score: store.score,
    storehours: `营业时间：${store.hours}`,
    address: store.address,
    catename: store.category,
    distance: distanceText(at, store.at),
    salesVolume: salesOf(world, store),
    is_business: Number(!store.closed),
    memberred: Number(!!store.alliance),
    deliverystatus: Number(!!store.food),
    panorama: Number(!!store.panorama),
    videourl: Number(!!store.video),
    attestation: badgesOf(store),
    tags: store.tags,
    falsediscount: billOffers[store.category] ?? '',
    goods: { ...noOffers, ...offersOf[store.sid], ...Object.fromEntries(own) }
  }
}

const districts = regionTree.flatMap(province => province.area.flatMap(city => city.dist))

/** Whether a store is in the district. Without a district, every store matches. */
export const standsIn = ({ address }: Store, distid?: string) => address.startsWith(districts.find(({ id }) => id === distid)?.name ?? '')

/** The store's searchable text: name, categories, tags and dishes. */
const wordsOf = ({ dishes }: World, store: Store) => {
  const kinds = storeCategories.flatMap(({ list }) => list.filter(({ cate_two }) => kindsOf(store).includes(cate_two)))
  const menu = dishes.filter(({ seller }) => seller === store).map(({ title }) => title)
  return [store.storename, store.category, ...kinds.map(({ name }) => name), ...store.tags, ...menu].join()
}

/** The default order weighs distance against quality: one star equals three kilometres, and a closed store counts as 15 more. */
const effort = (store: Store, at?: Place) => (at ? distance(at, store.at) : 0) - Number(store.score) * 3 + (store.closed ? 15 : 0)

/** Finds and sorts stores for a list or search. */
export function findStores(world: World, fields: Record<string, string | undefined>, at?: Place): Store[] {
  const { search = '', cate_one, cate_two, region_id, order = '', newpage } = fields
  const word = search.trim()
  const category = storeCategories.find(one => one.cate_one === cate_one)?.name
  // The first kind of each trade, such as "100", stands for the whole trade.
  const hasKind = Number(cate_two) % 100 > 0
  const found = world.stores.filter(
    store =>
      (!category || store.category === category) &&
      (!hasKind || kindsOf(store).includes(cate_two!)) &&
      standsIn(store, region_id) &&
      (!word || wordsOf(world, store).includes(word))
  )
  const ranks: Record<string, (store: Store) => number> = {
    2: store => (at ? distance(at, store.at) : 0),
    3: store => -Number(store.score),
    4: store => -salesOf(world, store)
  }
  // Stores whose name contains the search text come first. On the stall market, stalls come first.
  const isMeant = (store: Store) => (!!word && store.storename.includes(word)) || (!!newpage && cate_two === undefined && !!store.stall)
  const rank = ranks[order] ?? (store => effort(store, at) - (isMeant(store) ? 1000 : 0))
  return found.sort((one, other) => rank(one) - rank(other))
}

type ListActions = Pick<StoreListActions, '&p=store&do=homeList' | '&p=store&do=getStoreClass'>

export const stores: Feature<ListActions> = world => ({
  '&p=store&do=homeList': ({ fields, at }) =>
    paged(
      findStores(world, fields, at).map(store => storeCard(world, store, at)),
      fields
    ),
  '&p=store&do=getStoreClass': () => storeCategories.map(trade => ({ ...trade, thumb: tradeIcons[trade.name] }))
})
