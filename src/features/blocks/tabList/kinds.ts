import { defineAsyncComponent, type Component } from 'vue'
import type { Id } from '@/app/wire'
import { badgedKinds, tagGoods, type StoreGoodsList } from '@/features/stores/storeGoods'
import type { ListKind } from './tabs'

export type ListItem = { id?: Id; goods?: StoreGoodsList }

interface ListExtras {
  university?: Id | null
  address: { text: string; id: string }
}

interface KindView {
  /** Draws the whole list … */
  list?: Component
  /** … or one item of it. */
  item?: Component
  props(what: unknown, extras: ListExtras): object
  /** Cards that bring no side margins. */
  inset?: boolean
  /** The list keeps its items together: columns of their own, or one open menu. */
  whole?: boolean
  /** Two cards beside each other. */
  pairs?: boolean
}

const GoodsStyle = defineAsyncComponent(() => import('@/features/goods/GoodsStyle.vue'))
const HouseCards = defineAsyncComponent(() => import('@/features/housing/HouseCards.vue'))
const BusinessCards = defineAsyncComponent(() => import('@/features/directory/BusinessCards.vue'))

const goods = (goodsStyleType: string): KindView => ({ list: GoodsStyle, props: goodslistData => ({ goodsStyleType, goodslistData }) })
const houses = (kind: 1 | 2 | 3): KindView => ({
  list: HouseCards,
  inset: true,
  props: homes => ({ kind, homes })
})

/** How the items of each kind are drawn. The cards belong to the features and are loaded when a tab shows them. */
export const kindViews: Record<ListKind, KindView> = {
  store: {
    list: defineAsyncComponent(() => import('@/features/stores/StoreCards.vue')),
    inset: true,
    props: list => ({
      shopData: (list as ListItem[]).map(store => ({ ...store, goods: tagGoods(store.goods, badgedKinds.storeTab) })),
      pagetype: 1
    })
  },
  rush: goods('rush'),
  coupon: goods('coupon'),
  fight: goods('fight'),
  groupon: goods('groupon'),
  bargain: goods('bargain'),
  consumption: {
    list: defineAsyncComponent(() => import('@/features/goods/IntegralGoods.vue')),
    props: integralGoodLsit => ({ integralGoodLsit })
  },
  halfcard: {
    list: defineAsyncComponent(() => import('@/features/goods/DiscountCards.vue')),
    props: disCardData_two => ({ disCardData_two, disType: 2 })
  },
  package: {
    list: defineAsyncComponent(() => import('@/features/goods/GiftPackages.vue')),
    props: giftData_two => ({ giftData_two, disType: 2 })
  },
  activity: { list: defineAsyncComponent(() => import('@/features/goods/ActivityCards.vue')), props: tabDataList => ({ tabDataList }) },
  pocket: {
    list: defineAsyncComponent(() => import('@/features/posts/PostList.vue')),
    whole: true,
    props: (citywideList, { address }) => ({ citywideList, addsra: address.text, addsId: address.id })
  },
  recruit: { item: defineAsyncComponent(() => import('@/features/jobs/JobCard.vue')), inset: true, props: job => ({ job }) },
  dating: {
    item: defineAsyncComponent(() => import('@/features/dating/DatingMemberCard.vue')),
    inset: true,
    pairs: true,
    props: (memberInfo, { university }) => ({ memberInfo, isxq: university })
  },
  housekeep: {
    item: defineAsyncComponent(() => import('@/features/homemaking/ProviderCard.vue')),
    inset: true,
    props: items => ({ items })
  },
  housekeep2: {
    item: defineAsyncComponent(() => import('@/features/homemaking/DemandCard.vue')),
    inset: true,
    props: demanItem => ({ demanItem })
  },
  housekeep3: {
    item: defineAsyncComponent(() => import('@/features/homemaking/ServiceCard.vue')),
    inset: true,
    props: serItem => ({ serItem })
  },
  house: houses(1),
  house2: houses(2),
  house3: houses(3),
  citycard: { list: BusinessCards, props: businCard_list => ({ businCard_list, is_collcet: '0', is_have: 1 }) },
  yellowpage: {
    list: BusinessCards,
    inset: true,
    props: businCard_list => ({ businCard_list, is_collcet: '0', is_have: 1, is_pading: false, is_yellow: true })
  },
  vehicle: {
    item: defineAsyncComponent(() => import('@/features/rides/TripCard.vue')),
    inset: true,
    props: hitchItem => ({ hitchItem, boxPadding: false })
  },
  headline: {
    item: defineAsyncComponent(() => import('@/features/articles/ArticleCard.vue')),
    props: article => ({ article, likes: true })
  }
}
