/*
 * Types the search request and merges it into the app's `ServerActions`, so `ask` callers get
 * their fields and answer checked. One action serves both the tabs and the paged hits, and hits of
 * all four kinds arrive in the same `list`.
 */
import type { Id, List } from '@/app/wire'
import type { ArticleItem } from '@/features/articles/articles'
import type { GoodsCard } from '@/features/goods/goodsCard'
import type { ClassifiedPost } from '@/features/posts/posts'
import type { StoreCard } from '@/features/stores/storeCard'

export interface GoodsHit {
  goods_type: string
  info: GoodsCard
}

/**
 * Only goods keep their record one level down, in `info`, beside `goods_type`. Stores, articles
 * and posts are the hit itself.
 */
export type Hit = GoodsHit | (StoreCard & { url?: string }) | (ArticleItem & { url?: string }) | ClassifiedPost

interface SearchActions {
  /** `type` 1: goods, 2: stores, 3: articles, 4: posts. An empty `type` returns the kinds with results as `tabinfo`. */
  '&do=Search': (fields: { page: number; type: string; search: string; lat?: Id; lng?: Id }) => {
    tabinfo?: List<{ type: Id; name: string }>
    list?: List<Hit>
    total?: Id
  }
}

declare module '@/app/actions' {
  interface ServerActions extends SearchActions {}
}
