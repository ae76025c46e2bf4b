import type { Amount, Flag, Id, List } from '@/app/wire'
import type { CartLine, StoreCart } from './cart'
import type { DishDetail, MenuDish } from './dishes'
import type { FoodStorePage, StoreInfo } from './foodStores'

/** Food stores, their menus and the cart. Some actions send their fields in the URL, as noted there. */
export interface FoodActions {
  '&p=citydelivery&do=storeList': (fields: {
    name: string
    page: number
    lng: Id
    lat: Id
    is_init: 0 | 1
    order: Id
    cate_one: Id
    cate_two: Id
    region_id: Id
  }) => FoodStorePage
  '&p=citydelivery&do=cateList': (fields: { storeid: Id }) => {
    storeinfo?: StoreInfo | readonly [] | null
    imgstyle?: { width?: Id; height?: Id }
  }
  '&p=citydelivery&do=goodsInfo': (fields: { storeid: Id; search: string }) => {
    catelist?: List<{ id: Id; name: string }>
    /** One section per category. `pid` is the category's id. */
    goodslist?: List<{ id: Id; pid: Id; catename: string; categoods?: List<MenuDish> }>
    /** "1": the menu shows one category at a time. */
    loadtype?: Flag
  }
  /** Fields are sent in the URL. */
  '&p=citydelivery&do=goodsDetail': (fields: { id?: Id }) => DishDetail
  /** Fields are sent in the URL. `addtype` 1 adds one, 0 removes one. */
  '&p=citydelivery&do=addShopCart': (fields: Pick<CartLine, 'specid' | 'specs'> & { goodid?: Id; addtype?: 0 | 1 }) => unknown
  '&p=citydelivery&do=changeShopCart': (fields: { goodid: Id; specid: Id; num: number; specs?: string }) => unknown
  /** Fields are sent in the URL. Without `sid`, empties the carts of all stores. */
  '&p=citydelivery&do=deteShopCart': (fields: { sid?: Id }) => unknown
  '&p=citydelivery&do=cartinfo': () => { list?: List<StoreCart> }
  /** `goodsinfo` is sent in the URL, encoded by `selectionText`. */
  '&p=citydelivery&do=CalculationPrice': (fields: { goodsinfo?: string }) => {
    /** All fees on top of the dishes. `allmoney` is the total. */
    deliveryallmoney: Amount
    allmoney: Amount
  }
}

declare module '@/app/actions' {
  interface ServerActions extends FoodActions {}
}
