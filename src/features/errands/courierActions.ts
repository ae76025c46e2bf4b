/*
 * Types the requests behind a courier order, which build on each other: two address ids and the
 * parcel's measurements give a quote, and the quote's `apidataid` goes into the order with the
 * chosen service and the pickup times. The declaration at the end merges them into
 * `ServerActions`.
 */
import type { Id } from '@/app/wire'
import type { DeliveryAddress } from '@/features/addresses/addresses'
import type { CourierQuote, PickupTimes } from './courier'

export interface CourierActions {
  /** `addressinfo`: the default sender, from the member's address book. */
  '&p=Im&do=expressPage': () => {
    notice?: { id: Id; title: string } | readonly []
    /**
     * An empty array is truthy, so look for a field such as the id before using it as an address.
     */
    addressinfo?: DeliveryAddress | readonly []
    expressdescribe?: string
  }
  '&p=Im&do=expressApi': (fields: {
    sendid: Id
    receiveid: Id
    goods: string
    weight: Id
    vloumLong: Id
    vloumWidth: Id
    vloumHeight: Id
  }) => CourierQuote
  '&p=Im&do=createExpressOrder': (
    fields: { apidataid: Id; price: string; deliveryType: string; deliveryBusiness: Id; remark: string } & PickupTimes
  ) => { orderid?: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends CourierActions {}
}
