import type { Id, List } from '@/app/wire'
import type { HuntRecord } from './hunt'
import type { CollectedGoods, SeenThing } from './seen'

/** What members have, keep and find on the stall market. */
export interface StallMemberActions {
  /** The code of an order; a coupon goes by its order too. */
  '&p=im&do=getQrcode': (fields: { id?: Id; plugin: string }) => { qrcode: string }
  '&p=Member&do=collectionList': (fields: { page: number; type: 2 }) => { list?: List<CollectedGoods>; pagetotal?: Id }
  /** Without a `type`: all that was looked at. */
  '&p=member&do=browseList': (fields: { page: number; type?: Id }) => { list?: List<SeenThing>; pagetotal?: Id }
  '&p=treasure&do=signPlace': (fields: { tid: Id; pid: Id; lat: Id; lng: Id }) => unknown
}

/** The local server tells hunts where it tells the promotion tasks, by whose names they go. */
interface HuntActions {
  '&p=treasure&do=treasurePage': (fields: { tid: Id }) => { info?: HuntRecord }
  '&p=treasure&do=getPrize': (fields: { tid: Id }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends StallMemberActions, HuntActions {}
}
