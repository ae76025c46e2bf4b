import type { Amount, Flag, Id, List } from '@/app/wire'
import type { OrderDetail } from './orderDetail'
import type { OrderListItem } from './orders'

/** The tracking events of a parcel, newest first. */
export interface ParcelTrace {
  list?: List<{ AcceptStation: string; AcceptTime: string }>
  expressname?: string
  expresssn?: string
}

export interface OrderActions {
  '&p=member&do=orderList': (fields: { page: number; status: Id }) => {
    myorder: List<OrderListItem>
    pagetotal: Id
    /** 1: the status "to be used" is shown as "to be shipped". */
    changeflag?: Flag
  }
  '&p=pay&do=orderDetail': (fields: { orderid?: Id; plugin?: string; lat?: Id; lng?: Id }) => OrderDetail
  /** `afterid` tracks the parcel that returns the goods of this after-sale request. */
  '&p=Pay&do=getLogisticsInfo': (fields: { id?: Id; table?: Id; afterid?: Id }) => ParcelTrace | null
  '&p=pay&do=cancelOrder': (fields: { id: Id; plugin: string }) => unknown
  '&p=pay&do=sureReceive': (fields: { id: Id; plugin: string }) => unknown
  '&p=member&do=remindSend': (fields: { orderid: Id; plugin: string; goodsname: string }) => unknown
  /** The order list sends these fields in the URL, the order's own page in the body. */
  '&p=citydelivery&do=finishOrder': (fields: { id?: Id; type?: Id; fishimg?: string; pluginno?: Id }) => unknown
  /** Creates the order for a salesman's tip. */
  '&p=storesale&do=createOrder': (fields: { mid: Id; money: Amount; payfor: Id }) => { orderid: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends OrderActions {}
}
