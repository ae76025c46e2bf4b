/*
 * Decides how the items of a tab are drawn once `kindOf` has named their kind. Each entry pairs an
 * async component with a `props` function that renames the loaded data to what that component
 * expects, and flags tell the surrounding list about margins, grouping and columns. The record is
 * typed over `ListKind`, so a kind added there without an entry here fails the type check.
 */
import { defineAsyncComponent, type Component } from 'vue'
import type { Id } from '@/app/wire'
import { kindsWithBadge, addGoodsBadges, type StoreGoodsList } from '@/features/stores/storeGoods'
import type { ListKind } from './tabs'

/**
 * The only fields this file relies on. Everything else in an item passes through untouched.
 */
export type ListItem = { id?: Id; goods?: StoreGoodsList }

/**
 * Context from outside the items: `university` is used by the dating cards and `address` by the
 * post list. The other kinds ignore both.
 */
interface ListExtras {
  university?: Id | null
  address: { text: string; id: string }
}

interface KindView {
  /** Renders the whole list. Either `list` or `item` is set. */
  list?: Component
  /** Renders one item. */
  item?: Component
  /**
   * `what` is an array for an entry with `list` and a single item for an entry with `item`. It is
   * unknown here because the shape depends on the kind, so nothing checks that the data fits the
   * component.
   */
  props(what: unknown, extras: ListExtras): object
  /** Adds side margins, because the cards have none. */
  inset?: boolean
  /** The list can't be split into groups, because it has columns or shares an open menu. */
  whole?: boolean
  /** Shows two cards per row. */
  pairs?: boolean
}

/**
 * This and the next two components each serve several kinds, which differ only in the props they
 * pass.
 */
const GoodsStyle = defineAsyncComponent(() => import('@/features/goods/GoodsStyle.vue'))
const HouseCards = defineAsyncComponent(() => import('@/features/housing/HouseCards.vue'))
const BusinessCards = defineAsyncComponent(() => import('@/features/directory/BusinessCards.vue'))

/**
 * The parameter of `props` hides the outer `goods` function, so inside it the name means the
 * items.
 */
const goods = (look: string): KindView => ({ list: GoodsStyle, props: goods => ({ look, goods }) })
/**
 * The numbers match the house types in `houseKinds`: type 3 becomes the kind "house3", which gets
 * `houses(3)`.
 */
const houses = (kind: 1 | 2 | 3): KindView => ({
  list: HouseCards,
  inset: true,
  props: homes => ({ kind, homes })
})

/** How to render the items of each kind. The components are loaded when a tab first shows them. */
export const kindViews: Record<ListKind, KindView> = {
  store: {
    list: defineAsyncComponent(() => import('@/features/stores/StoreCards.vue')),
    inset: true,
    // Each store is copied before its goods are replaced, so the new list isn't written into the
    // loaded item.
    props: list => ({
      stores: (list as ListItem[]).map(store => ({ ...store, goods: addGoodsBadges(store.goods, kindsWithBadge.storeTab) }))
    })
  },
  rush: goods('rush'),
  coupon: goods('coupon'),
  fight: goods('fight'),
  groupon: goods('groupon'),
  bargain: goods('bargain'),
  consumption: {
    list: defineAsyncComponent(() => import('@/features/goods/IntegralGoods.vue')),
    props: goods => ({ goods })
  },
  halfcard: {
    list: defineAsyncComponent(() => import('@/features/goods/DiscountCards.vue')),
    props: discounts => ({ discounts })
  },
  package: {
    list: defineAsyncComponent(() => import('@/features/goods/GiftPackages.vue')),
    props: gifts => ({ gifts })
  },
  activity: { list: defineAsyncComponent(() => import('@/features/goods/ActivityCards.vue')), props: activities => ({ activities }) },
  pocket: {
    list: defineAsyncComponent(() => import('@/features/posts/PostList.vue')),
    whole: true,
    // The posts go in as `modelValue`, the prop that Vue uses for `v-model`.
    props: (modelValue, { address }) => ({ modelValue, address })
  },
  recruit: { item: defineAsyncComponent(() => import('@/features/jobs/JobCard.vue')), inset: true, props: job => ({ job }) },
  dating: {
    item: defineAsyncComponent(() => import('@/features/dating/DatingMemberCard.vue')),
    inset: true,
    pairs: true,
    props: (member, { university }) => ({ member, university })
  },
  housekeep: {
    item: defineAsyncComponent(() => import('@/features/homemaking/ProviderCard.vue')),
    inset: true,
    props: provider => ({ provider })
  },
  housekeep2: {
    item: defineAsyncComponent(() => import('@/features/homemaking/DemandCard.vue')),
    inset: true,
    props: demand => ({ demand })
  },
  housekeep3: {
    item: defineAsyncComponent(() => import('@/features/homemaking/ServiceCard.vue')),
    inset: true,
    props: service => ({ service })
  },
  house: houses(1),
  house2: houses(2),
  house3: houses(3),
  citycard: { list: BusinessCards, inset: true, props: cards => ({ cards }) },
  yellowpage: {
    list: BusinessCards,
    inset: true,
    // `businesses` is what sets this kind apart from "citycard", which uses the same component.
    props: cards => ({ cards, businesses: true })
  },
  vehicle: {
    item: defineAsyncComponent(() => import('@/features/rides/TripCard.vue')),
    inset: true,
    props: trip => ({ trip })
  },
  headline: {
    item: defineAsyncComponent(() => import('@/features/articles/ArticleCard.vue')),
    props: article => ({ article, likes: true })
  }
}
