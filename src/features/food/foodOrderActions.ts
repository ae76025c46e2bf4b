import type { Id } from '@/app/wire'
import type { FoodOrderPreview, orderFields } from './foodOrder'

export interface FoodOrderActions {
  /** All it has to know goes in the address: `goodsinfo` or `sid`, `addressid`, `type`, `tableid`, `eatstatus`, `eatnum`. */
  '&p=citydelivery&do=deliveryOrderSubmit': () => FoodOrderPreview
  /** `nopaytid`: the payment's number where nothing is left to pay; else `info` names the order to the cashier. */
  '&p=citydelivery&do=createDeliveryOrder': (fields: ReturnType<typeof orderFields>) => { nopaytid?: Id; nopaystatus?: Id; info?: string }
}

declare module '@/app/actions' {
  interface ServerActions extends FoodOrderActions {}
}
