import type { Id, List } from '@/app/wire'
import type { WriteOffPage } from '@/features/orders/writeOffActions'
import type { ManagedOrder, OrderSwitches, StoreWriteOff } from './merchantOrders'

export interface ManagedOrdersPage extends OrderSwitches {
  orderlist?: List<ManagedOrder>
  pagetotal?: Id
  /** The kinds of order, by what `type` takes. */
  typelist?: Record<string, string> | [] | ''
}

/** What a store does with the orders of its customers. */
export interface StoreOrderActions {
  /** `userid`: of this buyer alone. */
  '&p=store&do=orderList': (fields: {
    userid: Id
    storeid: Id
    type: Id
    status: number
    sort: ''
    time: ''
    page: number
    keyword: string
    getinfoflag: 1
  }) => ManagedOrdersPage
  /** The order rides in the address. `afterid`: the request that is granted, empty where the buyer has made none. */
  '&p=store&do=storeRefund': (fields: { id?: Id; plugin?: string; afterid?: Id }) => unknown
  '&p=store&do=agreeAfter': (fields: { afterid?: Id }) => unknown
  '&p=citydelivery&do=acceptOrderApi': (fields: { orderid: Id; plugin: string }) => unknown
  /** `channel` 1: by the store or its customer, 2: by who does the work. */
  '&p=housekeep&do=finishOrder': (fields: { channel: 1 | 2; id: Id }) => unknown
  /** `ordertype` is the order's table; `edit_flag` 1 changes a parcel that is on its way. */
  '&p=pay&do=sendGoods': (fields: {
    orderid: Id
    ordertype?: Id
    expressname: string
    expresssn: string
    alias: string
    edit_flag: 0 | 1
  }) => unknown
  /** `sureapp` 1: the clerk has said yes to what the server asked. */
  '&p=store&do=checkcodeCash': (fields: { storeid?: Id; verifcode: string; sureapp?: 1 }) => unknown
  /** `time` is the first and the last day as "<start>,<end>" in seconds. */
  '&p=store&do=verifList': (fields: {
    page: number
    getinfoflag: 1
    type: Id
    storeid?: Id
    time: string
    verifmid: Id
    keyword: string
  }) => WriteOffPage<StoreWriteOff> & { adminlist?: List<{ mid: Id; mobile?: string; name: string }> }
}

declare module '@/app/actions' {
  interface ServerActions extends StoreOrderActions {}
}
