import type { ListFields } from '@/app/actions'
import type { Flag, Id, List } from '@/app/wire'
import type { TripSettings } from './tripForm'
import type { KeptTrip, RideTrip, TripDetail, TripOrder, TripPin } from './trips'

interface TripPage {
  list?: List<KeptTrip>
  /** Number of pages. */
  total?: Id
}

export interface TripBoard {
  list?: List<RideTrip>
  /** `total`: number of pages, `count`: number of trips. */
  total?: Id
  count?: Id
  adv?: List<{ thumb: string; link?: string }>
  /** 1: hides paid publishing on iOS. */
  payclose?: Flag
}

export interface RideActions {
  /** `type` 1: trips that need a car, 2: trips offered by drivers, 0: both. */
  '&p=vehicle&do=homeList': (
    fields: ListFields & { type?: Id; transport_type?: Id; start_lat?: Id; start_lng?: Id; end_lat?: Id; end_lng?: Id }
  ) => TripBoard
  '&p=vehicle&do=routeDesc': (fields: { id: Id }) => TripDetail
  /** Saves a trip, or removes a saved trip. */
  '&p=vehicle&do=collection': (fields: { id: Id }) => unknown
  '&p=vehicle&do=report': (fields: { id: Id; describe: string }) => unknown
  /** Returns the form's settings, with an `id` also the trip. `type` "post" saves the JSON in `data` and returns the order for any fee. */
  '&p=vehicle&do=editRoute': (fields: {
    id?: Id
    type?: 'post'
    data?: string
    creditstatus?: 0 | 1
  }) => TripSettings | TripOrder | readonly [] | ''
  '&p=vehicle&do=getHistory': (fields: { page: number }) => TripPage
  '&p=vehicle&do=getCollection': (fields: { page: number }) => TripPage
  '&p=vehicle&do=getMyRelease': (fields: { page: number }) => TripPage
  '&p=vehicle&do=delHistory': (fields: { history_id: Id }) => unknown
  '&p=vehicle&do=delMyRelease': (fields: { id: Id }) => unknown
  '&p=vehicle&do=extension': () => { toplist?: List<TripPin> }
  '&p=vehicle&do=topOder': (fields: { id: Id; day: Id }) => { orderid?: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends RideActions {}
}
