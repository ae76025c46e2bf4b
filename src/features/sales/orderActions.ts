import type { Id, List } from '@/app/wire'
import type { WriteOffPage } from '@/features/orders/writeOffActions'
import type { ManagedOrder, OrderSwitches, StoreWriteOff } from './merchantOrders'

export interface ManagedOrdersPage extends OrderSwitches {
  orderlist?: List<ManagedOrder>
  pagetotal?: Id
  /** Names of the order types by their `type` value. */
  typelist?: Record<string, string> | [] | ''
}

/** Actions for a store's orders. */
export interface StoreOrderActions {
  /** `userid`: only the orders of this buyer. */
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
  /** Send the fields in the query string. `afterid`: the buyer's refund request, empty if there is none. */
  '&p=store&do=storeRefund': (fields: { id?: Id; plugin?: string; afterid?: Id }) => unknown
  '&p=store&do=agreeAfter': (fields: { afterid?: Id }) => unknown
  '&p=citydelivery&do=acceptOrderApi': (fields: { orderid: Id; plugin: string }) => unknown
  /** `channel` 1: finished by the store or the customer, 2: finished by the worker. */
  '&p=housekeep&do=finishOrder': (fields: { channel: 1 | 2; id: Id }) => unknown
  /** `ordertype`: id of the order's table, `edit_flag` 1: corrects a parcel already sent. */
  '&p=pay&do=sendGoods': (fields: {
    orderid: Id
    ordertype?: Id
    expressname: string
    expresssn: string
    alias: string
    edit_flag: 0 | 1
  }) => unknown
  /** `sureapp` 1: the clerk has confirmed the server's question. */
  '&p=store&do=checkcodeCash': (fields: { storeid?: Id; verifcode: string; sureapp?: 1 }) => unknown
  /** `time`: the first and the last day as "<start>,<end>" in Unix seconds. */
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
