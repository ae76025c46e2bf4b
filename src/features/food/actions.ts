import type { Amount, Flag, Id, List } from '@/app/wire'
import type { CartLine, StoreCart } from './cart'
import type { DishDetail, MenuDish } from './dishes'
import type { FoodStorePage, StoreInfo } from './foodStores'

/** Food stores, their menus, and the cart. What an action's comment names rides in the address. */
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
    /** One section for each category, `pid`. */
    goodslist?: List<{ id: Id; pid: Id; catename: string; categoods?: List<MenuDish> }>
    /** "1": one category at a time. */
    loadtype?: Flag
  }
  /** In the address. */
  '&p=citydelivery&do=goodsDetail': (fields: { id?: Id }) => DishDetail
  /** In the address. `addtype` 1: one more, 0: one fewer. */
  '&p=citydelivery&do=addShopCart': (fields: Pick<CartLine, 'specid' | 'specs'> & { goodid?: Id; addtype?: 0 | 1 }) => unknown
  '&p=citydelivery&do=changeShopCart': (fields: { goodid: Id; specid: Id; num: number; specs?: string }) => unknown
  /** In the address. Without a store the whole cart is emptied. */
  '&p=citydelivery&do=deteShopCart': (fields: { sid?: Id }) => unknown
  '&p=citydelivery&do=cartinfo': () => { list?: List<StoreCart> }
  /** In the address, as `selectionText` has it. */
  '&p=citydelivery&do=CalculationPrice': (fields: { goodsinfo?: string }) => {
    /** What comes on top of the dishes, and all together. */
    deliveryallmoney: Amount
    allmoney: Amount
  }
}

declare module '@/app/actions' {
  interface ServerActions extends FoodActions {}
}
