import type { Id, List } from '@/app/wire'
import type { HuntRecord } from './hunt'
import type { CollectedGoods, HistoryEntry } from './seen'

/** Actions for a member's codes, saved goods, history and treasure hunts. */
export interface StallMemberActions {
  /** Returns the QR code of an order. For a coupon, `id` is the id of the coupon's order. */
  '&p=im&do=getQrcode': (fields: { id?: Id; plugin: string }) => { qrcode: string }
  '&p=Member&do=collectionList': (fields: { page: number; type: 2 }) => { list?: List<CollectedGoods>; pagetotal?: Id }
  /** Without a `type`: the whole browsing history. */
  '&p=member&do=browseList': (fields: { page: number; type?: Id }) => { list?: List<HistoryEntry>; pagetotal?: Id }
  '&p=treasure&do=signPlace': (fields: { tid: Id; pid: Id; lat: Id; lng: Id }) => unknown
}

/** Treasure hunts share these action names with the promotion tasks. */
interface HuntActions {
  '&p=treasure&do=treasurePage': (fields: { tid: Id }) => { info?: HuntRecord }
  '&p=treasure&do=getPrize': (fields: { tid: Id }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends StallMemberActions, HuntActions {}
}
