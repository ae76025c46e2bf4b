import type { Amount, Flag, Id, List } from '@/app/wire'
import type { GiftPeople } from './gifts'

export interface Coupon extends GiftPeople {
  id: Id
  orderid?: Id
  sid?: Id
  storelogo?: string
  storename?: string
  title?: string
  price?: Amount
  starttime?: string
  endtime?: string
  /** 1: it can be used. */
  status?: Id
}

export type GivenCoupon = Omit<Coupon, 'id'>

export interface CouponDetail {
  logo?: string
  storename?: string
  title?: string
  sub_title?: string
  endtime?: string
  /** Picture of its QR code. */
  url?: string
  code_list?: List<string>
  /** Bars, as a Base64 picture. */
  barcode?: string
  /** 1: its holder can write it off with the store's password; 0: not. */
  is_pwd?: Flag
  description?: string
}
