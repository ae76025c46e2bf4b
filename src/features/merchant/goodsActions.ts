import type { Amount, Flag, Id, List } from '@/app/wire'
import type { GoodsFields, GoodsSettings } from './goodsForm'
import type { GoodsOption } from './goodsSpecs'

/** Goods, as shown in the merchant's list. */
export interface MerchantGoods {
  id: Id
  /** Sale type: 1 flash sale, 2 group buy, 3 team buy, 5 coupon, 7 bargain, 9 activity. */
  type: Id
  /** The sale type, as the goods editor names it. */
  creategoodstype?: string
  goods_name: string
  logo?: string
  stk?: Id
  buy_num?: Id
  price?: Amount
  minprice?: Amount
  maxprice?: Amount
  status: Id
  /** 0: the merchant can manage these goods. */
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
  /** `operation`: 1 put on sale, 2 take off sale, 3 move to the bin, 4 delete permanently. */
  '&p=store&do=changeGoodsStatus': (fields: { storeid: Id; goodsid: Id; operation: number; type: Id }) => unknown
  '&p=Store&do=createGoods': (fields: { type: string; storeid: Id; id: Id }) => GoodsSettings
  /** Takes both lists as Base64-encoded JSON, or an empty list if there are no options. */
  '&p=Store&do=specToOption': (fields: { spec: string; options: string | readonly [] }) => List<GoodsOption>
  '&p=Store&do=saveGoods': (fields: GoodsFields) => unknown
}
declare module '@/app/actions' {
  interface ServerActions extends MerchantGoodsActions {}
}
