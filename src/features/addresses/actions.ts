import type { Id, List } from '@/app/wire'
import type { DeliveryAddress } from './addresses'

export interface AddressActions {
  '&p=member&do=addressList': (fields: { type: Id }) => List<DeliveryAddress>
  /** Returns one address for editing. */
  '&p=member&do=addAddress': (fields: { id: Id }) => DeliveryAddress
  '&p=member&do=saveAddress': (fields: DeliveryAddress) => { id: Id }
  '&p=member&do=changeAddressStatus': (fields: { id: Id }) => unknown
  '&p=member&do=deleteAddress': (fields: { id: Id }) => unknown
  /** Finds the region of a place. `lng` and `lat` are sent in the URL. */
  '&p=member&do=lng2areaid': () => { provinceid: Id; cityid: Id; countyid: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends AddressActions {}
}
