import type { Amount, Id, List } from '@/app/wire'
import type { AfterSaleInfo, AfterSaleType, Carrier } from './afterSale'
import type { Appointments } from './appointments'
import type { TakeoutOrder } from './takeout'

/** The subject of a review. The field names differ by kind of order. */
export interface ReviewedRecord {
  thumb?: string
  logo?: string
  goodsname?: string
  goods_name?: string
  price?: Amount
  oldprice?: Amount
}

/** Requests for the delivery, appointments, refunds and reviews of orders. */
export interface AfterOrderActions {
  /** `idstatus` defines the type of `id`. Links contain both. */
  '&p=citydelivery&do=orderDetail': (fields: { id?: Id; idstatus?: Id }) => TakeoutOrder

  '&p=order&do=appointDetail': (fields: { orderid?: Id; goodsid?: Id; pluginno?: Id }) => Appointments
  '&p=order&do=cancelAppoint': (fields: { appointid: Id; channel: Id }) => unknown
  /** Unconfirmed: if the server rejects this action, appointments can only be made by phone. */
  '&p=order&do=createAppoint': (fields: {
    orderid?: Id
    goodsid?: Id
    pluginno?: Id
    /** `date` as YYYY-MM-DD, `starttime` as HH:mm. */
    date: string
    starttime: string
    num: Id
    remark: string
  }) => unknown

  '&p=pay&do=afterSale': (fields: { id?: Id; plugin?: string; afterid: Id }) => AfterSaleInfo
  '&p=pay&do=getComparisonTable': () => List<Carrier>
  '&p=pay&do=afterSaleApply': (fields: {
    id?: Id
    plugin?: string
    afterid: Id
    type: AfterSaleType | ''
    checkcodes: string[]
    reason: string
    detail: string
    thumbs: string[]
    usestatus?: Id
    num: Id
  }) => unknown
  '&p=pay&do=afterReceipt': (fields: { afterid: Id; alias: string; expresssn: string }) => unknown

  '&p=order&do=commentPage': (fields: { order_id?: Id; plugin?: string }) => ReviewedRecord
  '&p=Goods&do=getPayOnlieOrder': (fields: { orderid?: Id }) => ReviewedRecord
  '&p=pay&do=orderComment': (fields: { id?: Id; table?: Id; star: number; text: string; pic: string[] }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends AfterOrderActions {}
}
