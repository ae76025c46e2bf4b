import type { FieldValue } from '@/app/formBody'
import type { Flag, Id, List } from '@/app/wire'
import type { DiyBlock } from '@/features/designed/diyPage'
import type { PayInfo } from './payment'
import type { PayOverResult } from './payResult'
import type { FreightQuote, OrderPreview } from './records'

/** The fields of a new order. A free coupon needs only the first five. */
interface OrderFields {
  id?: Id
  num: Id
  plugin: string
  usestatus: Id
  specid?: Id
  buystatus?: string
  groupid?: string
  addressid?: Id
  thname?: string
  thmobile?: string
  remark?: string
  /** The day for which a ticket is valid. */
  time?: string
  creditstatus?: Flag
  storeredstatus?: Flag
  vip_card_id?: Id
  redpackid?: Id
  drawid?: string
  callid?: string
  luckydrawid?: string
  diyformid?: Id
  /** Answers in the designed form, as JSON. */
  datas?: string
  template?: string
  makeorderno?: string
  nkorderno?: string
  deliverymoney?: FieldValue
  pftid?: Id
  pftdatas?: string
}

/** The data for the chosen payment service, or the result of the payment. */
export interface PayAnswer {
  /** 1: paid. 2: partly paid, because the balance was too low. */
  status?: Id
  tieziid?: Id
  timeStamp?: string
  nonceStr?: string
  package?: string
  paySign?: string
}

export interface CheckoutActions {
  '&p=pay&do=orderSubmit': (fields: {
    id?: Id
    num: Id
    plugin?: string
    specid: Id
    buystatus: string
    drawid?: string
    callid?: string
    luckydrawid?: string
    creditstatus: Id
    addressid: Id
    thname: string
    thmobile: string
    remark: string
    time: string
  }) => OrderPreview
  '&p=pay&do=getFreight': (fields: { addressid?: Id; deliverystatus: Id; sid: Id; goodsmoney: FieldValue; plugin: string }) => FreightQuote
  /** The response is sent unchanged with the order. */
  '&p=pftapimod&do=pftOrderPreCheck': (fields: {
    pftid?: Id
    pftuid?: string
    playtime: string
    num: Id
    tel: string
    namelist: string
    cardidlist: string
    contactTEL: string
  }) => unknown
  /** `status` 1: the order must be paid. 0: nothing is left to pay. `recordid` is the id of a free coupon. */
  '&p=pay&do=createOrder': (fields: OrderFields) => { status: Id; orderid: Id; tid: string; plugin: string; recordid?: Id }
  '&p=pay&do=getOrderInfo': (fields: { orderid?: Id; plugin: string; deliverystring?: string }) => PayInfo
  /** For the second wallet, the response is a signed string. A refusal may contain the order's new payment number, `neworder`. */
  '&p=pay&do=requestPay': (fields: { order_no: string; name: string; pay_type: number; blendflag?: 1 }) => PayAnswer | string
  '&p=pay&do=payOver': (fields: { tid?: string }) => PayOverResult
  '&p=pay&do=getCoupon': (fields: { id?: Id }) => unknown
  '&p=taxipay&do=pay_adv': (fields: { masid?: Id }) => { adv?: List<{ thumb: string; link?: string }> }
  '&p=taxipay&do=tabInfo': (fields: { masid?: Id }) => { tabtitle?: string; tabinfo?: DiyBlock }
}

declare module '@/app/actions' {
  interface ServerActions extends CheckoutActions {}
}
