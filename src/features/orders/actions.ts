import type { Amount, Flag, Id, List } from '@/app/wire'
import type { OrderDetail } from './orderDetail'
import type { OrderListItem } from './orders'

/** The way of a parcel, its present state first. */
export interface ParcelTrace {
  list?: List<{ AcceptStation: string; AcceptTime: string }>
  expressname?: string
  expresssn?: string
}

export interface OrderActions {
  '&p=member&do=orderList': (fields: { page: number; status: Id }) => {
    myorder: List<OrderListItem>
    pagetotal: Id
    /** 1: what is to be used is called "to be shipped". */
    changeflag?: Flag
  }
  '&p=pay&do=orderDetail': (fields: { orderid?: Id; plugin?: string; lat?: Id; lng?: Id }) => OrderDetail
  /** `afterid`: the parcel with which goods of this after-sale go back. */
  '&p=Pay&do=getLogisticsInfo': (fields: { id?: Id; table?: Id; afterid?: Id }) => ParcelTrace | null
  '&p=pay&do=cancelOrder': (fields: { id: Id; plugin: string }) => unknown
  '&p=pay&do=sureReceive': (fields: { id: Id; plugin: string }) => unknown
  '&p=member&do=remindSend': (fields: { orderid: Id; plugin: string; goodsname: string }) => unknown
  /** The order list names the order in the address, the order's own page in the fields. */
  '&p=citydelivery&do=finishOrder': (fields: { id?: Id; type?: Id; fishimg?: string; pluginno?: Id }) => unknown
  /** A reward for a salesman, to be paid at the cashier. */
  '&p=storesale&do=createOrder': (fields: { mid: Id; money: Amount; payfor: Id }) => { orderid: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends OrderActions {}
}
