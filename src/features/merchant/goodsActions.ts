import type { Amount, Flag, Id, List } from '@/app/wire'
import type { GoodsFields, GoodsOption, GoodsSettings } from './goodsForm'

/** Goods as their merchant's list shows them. */
export interface MerchantGoods {
  id: Id
  /** How they are sold: 1 flash sale, 2 group buy, 3 team buy, 5 coupon, 7 bargain, 9 activity. */
  type: Id
  /** The same as the goods editor names it. */
  creategoodstype?: string
  goods_name: string
  logo?: string
  stk?: Id
  buy_num?: Id
  price?: Amount
  minprice?: Amount
  maxprice?: Amount
  status: Id
  /** 0: the merchant may do something with them. */
  hidegoods?: Flag
}

export interface MerchantGoodsPage {
  list?: List<MerchantGoods>
  /** Number of pages. */
  total?: Id
  /** 0: the store may add goods. */
  hidegoods?: Flag
  pluginlist?: List<{ name: string; plugin: string | null }>
  /** 1: the store may add activities and coupons. */
  activityflag?: Flag
}

export interface MerchantGoodsActions {
  '&p=store&do=getStoreGoods': (fields: {
    sid: Id
    page: number
    page_index: number
    storeflag: 1
    keyword: string
    status: number
    plugin: string
  }) => MerchantGoodsPage
  /** `operation`: 1 on sale, 2 off, 3 to the bin, 4 away for good. */
  '&p=store&do=changeGoodsStatus': (fields: { storeid: Id; goodsid: Id; operation: number; type: Id }) => unknown
  '&p=Store&do=createGoods': (fields: { type: string; storeid: Id; id: Id }) => GoodsSettings
  /** Both lists as Base64 of their JSON; without rows an empty list. */
  '&p=Store&do=specToOption': (fields: { spec: string; options: string | readonly [] }) => List<GoodsOption>
  '&p=Store&do=saveGoods': (fields: GoodsFields) => unknown
}
declare module '@/app/actions' {
  interface ServerActions extends MerchantGoodsActions {}
}
