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
  /** 1: usable. */
  status?: Id
}

export type GivenCoupon = Omit<Coupon, 'id'>

export interface CouponDetail {
  logo?: string
  storename?: string
  title?: string
  sub_title?: string
  endtime?: string
  /** URL of the QR code's picture. */
  url?: string
  code_list?: List<string>
  /** Barcode, as a Base64 picture. */
  barcode?: string
  /** 1: the customer can redeem the coupon with the store's password. */
  is_pwd?: Flag
  description?: string
}
