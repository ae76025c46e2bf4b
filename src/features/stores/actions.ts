import type { Review } from '@/app/records'
import type { Id, List } from '@/app/wire'
import type { StoreGoodsItem } from './goodsTab'
import type { StoreDetail, StoreNews } from './stores'

type Pages<T> = {
  list?: List<T>
  /** Number of pages. */
  total?: Id
}

export interface StoreDetailActions {
  '&p=store&do=detail': (fields: { sid?: Id; lat?: Id; lng?: Id }) => StoreDetail
  /** Saves a store, or removes a saved store. */
  '&p=store&do=collection': (fields: { sid?: Id }) => unknown
  '&p=store&do=getStoreDetailGoods': (fields: { sid?: Id; page?: number }) => Pages<StoreGoodsItem>
  '&p=store&do=getStoreComment': (fields: { sid?: Id; page: number }) => Pages<Review>
  /** Unconfirmed action name. Returns the news that stores publish with `addDynamic`. */
  '&p=store&do=getStoreDynamic': (fields: { sid?: Id; page: number }) => Pages<StoreNews>
}

declare module '@/app/actions' {
  interface ServerActions extends StoreDetailActions {}
}
