import type { Review } from '@/app/records'
import type { Id, List } from '@/app/wire'
import type { StoreGoodsItem } from './goodsTab'
import type { StoreDetail, StoreNews } from './stores'

type Pages<T> = { list?: List<T>; /** Number of pages. */ total?: Id }

export interface StoreDetailActions {
  '&p=store&do=detail': (fields: { sid?: Id; lat?: Id; lng?: Id }) => StoreDetail
  /** Keeps a store, or drops it. */
  '&p=store&do=collection': (fields: { sid?: Id }) => unknown
  '&p=store&do=getStoreDetailGoods': (fields: { sid?: Id; page?: number }) => Pages<StoreGoodsItem>
  '&p=store&do=getStoreComment': (fields: { sid?: Id; page: number }) => Pages<Review>
  /** Not settled with the server yet: the counterpart of `addDynamic`, with which a store publishes its news. */
  '&p=store&do=getStoreDynamic': (fields: { sid?: Id; page: number }) => Pages<StoreNews>
}

declare module '@/app/actions' {
  interface ServerActions extends StoreDetailActions {}
}
