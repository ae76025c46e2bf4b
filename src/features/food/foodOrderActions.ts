import type { Id } from '@/app/wire'
import type { FoodOrderPreview, orderFields } from './foodOrder'

export interface FoodOrderActions {
  /** All fields are sent in the URL: `goodsinfo` or `sid`, `addressid`, `type`, `tableid`, `eatstatus`, `eatnum`. */
  '&p=citydelivery&do=deliveryOrderSubmit': () => FoodOrderPreview
  /** `nopaytid`: the payment number if nothing is left to pay. Otherwise `info` identifies the order on the payment page. */
  '&p=citydelivery&do=createDeliveryOrder': (fields: ReturnType<typeof orderFields>) => { nopaytid?: Id; nopaystatus?: Id; info?: string }
}

declare module '@/app/actions' {
  interface ServerActions extends FoodOrderActions {}
}
