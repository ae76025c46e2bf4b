import type { ListFields } from '@/app/actions'
import type { Flag, Id, List } from '@/app/wire'
import type { ActivityCard } from './activityCard'
import type { BenefitUse, DiscountCard, GiftPackage } from './benefits'
import type { GoodsCard, PointsCard } from './goodsCard'
import type { Buyer, GoodsRecord } from './goodsDetail'
import type { ExtensionInfo } from './materials'
import type { PartnerItem } from './partnerGoods'

export interface GoodsListFields extends ListFields {
  search?: string
  keyword?: string
  page_index?: number
  /** Only discounts that are valid on this day, in Unix seconds. */
  time?: Id
  /** For stores that accept the member card: 1 their discounts, 2 their privileges. */
  type?: Id
  /** 1: only goods with a benefit for members. */
  is_vip?: Id
  /** 1: `cate_id` is a first-level category. 0: a second-level category. */
  catelevel?: Id
  /** Only goods of this store. `distid`: only of stores in this district. */
  sid?: Id
  distid?: Id
  /** 1: for the second home page of the stall market. */
  newindex?: Flag
}
/** `total` is the number of pages. It is only sent with `is_total`. Otherwise the response is a bare list, except for activities. */
type Cards<T> = (fields: GoodsListFields) => { list?: List<T>; total?: Id }

export interface GoodsActions {
  '&p=goods&do=getGoodsDetail': (fields: {
    id: Id
    type: Id
    head_id?: Id
    lat?: Id
    lng?: Id
    /** 1: requested by the stall market. */
    newpage?: Flag
  }) => GoodsRecord
  '&p=goods&do=getGoodsExtensionInfo': (fields: { id?: Id; type: Id }) => ExtensionInfo
  '&do=payBarrageList': (fields: { id?: Id; type: string }) => List<Buyer>
  '&p=rush&do=follow': (fields: { id?: Id }) => unknown
  '&p=bargain&do=launchBargain': (fields: { id?: Id; lat?: Id; lng?: Id }) => { id?: Id } | null
  '&p=rush&do=homeList': Cards<GoodsCard>
  '&p=groupon&do=homeList': Cards<GoodsCard>
  '&p=nkfightgroup&do=homeList': Cards<GoodsCard>
  '&p=bargain&do=homeList': Cards<GoodsCard>
  '&p=coupon&do=homeList': Cards<GoodsCard>
  '&p=nkcoupon&do=homeList': Cards<GoodsCard>
  '&p=consumption&do=homeList': Cards<PointsCard>
  '&p=activity&do=homeList': Cards<ActivityCard>
  '&p=halfcard&do=homeList': Cards<DiscountCard>
  '&p=halfcard&do=packageList': Cards<GiftPackage>
  '&p=halfcard&do=useGiftPackage': (fields: { id: Id }) => BenefitUse
  '&p=wxapp&do=mayiMovie': (fields: { page: number; lat?: Id; lng?: Id; showType: string; apikey?: string }) => { list?: List<PartnerItem> }
  '&p=wxapp&do=mayiPeriphery': (fields: { page: number; lat?: Id; lng?: Id; cat_id: Id; productSortType: number }) => {
    list?: List<PartnerItem>
  }
}

declare module '@/app/actions' {
  interface ServerActions extends GoodsActions {}
}
