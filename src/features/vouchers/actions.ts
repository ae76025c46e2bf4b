/*
 * Types the requests for coupons, red packets and their transfer: each key is an action, its
 * parameter the fields to send and its return type the answer's data. Merging them into
 * `ServerActions` makes them known to code that uses that interface.
 */
import type { TransferShareCard } from '@/app/records'
import type { Id, List } from '@/app/wire'
import type { Coupon, CouponDetail, GivenCoupon } from './coupons'
import type { GivenPacket, OfferedPacket, OwnPacket, PacketCounts, UsePlace } from './packets'

/** 1: coupons, 2: red packets. */
export type TransferType = 1 | 2

interface Taken<T> {
  list?: List<T>
  pagetotal?: Id
  totalnum?: Id
}

/**
 * Keys are compared exactly, so the capital in `p=Order` matters. The status codes differ too:
 * unused red packets are "0", as text, but usable coupons are the number 1.
 */
export interface VoucherActions {
  '&p=redpack&do=redPackList': (fields: { page: number }) => { list?: List<OfferedPacket>; total?: Id }
  '&p=redpack&do=redPackInfo': (fields: { id: Id }) => OfferedPacket
  /** `status` 0: unused, 1: used, 2: expired. */
  '&p=redpack&do=userRedPackList': (fields: { page: number; status: string }) => {
    list?: List<OwnPacket>
    /**
     * The page count is the `total` in here, while coupons have `pagetotal` beside the list.
     */
    redpacketData?: PacketCounts
    /** 1: members can give packets away. */
    transfer?: Id
  }
  '&p=redpack&do=getRedPackUserWhere': (fields: { id: Id }) => { id: Id; use_where?: List<UsePlace> }
  /** `status` 1: usable, 2: used, 3: expired. */
  '&p=member&do=memberCoupon': (fields: { page: number; status: number }) => {
    list?: List<Coupon>
    pagetotal?: Id
    allnum?: Id
    transfer?: Id
  }
  '&p=nkcoupon&do=detail': (fields: { id?: Id; order_id?: Id }) => CouponDetail
  /** Returns the member's gifts that were claimed. */
  '&p=Order&do=alreadyTransferList': (fields: { page: number; mobile: string; type: TransferType }) => Taken<GivenPacket & GivenCoupon>
  '&p=Order&do=planTransfer': (fields: { id: Id; type: TransferType }) => TransferShareCard
}

declare module '@/app/actions' {
  interface ServerActions extends VoucherActions {}
}
