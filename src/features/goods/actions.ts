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
  /** Unix seconds of a day on which it is to count. */
  time?: Id
  /** Of stores with the member card: 1 their discounts, 2 their privileges. */
  type?: Id
  /** 1: what members of the card get. */
  is_vip?: Id
  /** 1: `cate_id` is of the first level; 0: of the second. */
  catelevel?: Id
  /** Of this store alone, or of the stores in a district. */
  sid?: Id
  distid?: Id
  /** 1: for the second home page of the stall market. */
  newindex?: Flag
}
/** `total` is the number of pages. It comes only with `is_total`; without that the bare list does, but of activities. */
type Cards<T> = (fields: GoodsListFields) => { list?: List<T>; total?: Id }

export interface GoodsActions {
  '&p=goods&do=getGoodsDetail': (fields: {
    id: Id
    type: Id
    head_id?: Id
    lat?: Id
    lng?: Id
    /** 1: the stall market asks. */ newpage?: Flag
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
