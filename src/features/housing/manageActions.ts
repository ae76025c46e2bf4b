import type { Id, List } from '@/app/wire'
import type { HouseCentreInfo } from './centre'
import type { HouseLead, HouseOrder, Viewing } from './management'

interface Page<T> {
  list?: List<T>
  /** Number of pages. */
  total?: Id
}

/** Requests for managing listings, viewings, leads, fees and reports. */
export interface HouseManageActions {
  /** Publishes a listing (1) or takes it offline (0). */
  '&p=house&do=setStatus': (fields: { id: Id; type: Id; status: 0 | 1 }) => unknown
  '&p=house&do=del': (fields: { id: Id; type: Id }) => unknown
  /** Viewings requested at a store. Without `storeid`, those requested by the member. */
  '&p=house&do=myMakeAppointment': (fields: { storeid: Id; page: number }) => Page<Viewing>
  /** Accepts a viewing (2) or rejects it (3). */
  '&p=house&do=pass': (fields: { id: Id; status: 2 | 3; reason: string }) => unknown
  '&p=house&do=cancelMakeAppointment': (fields: { id: Id }) => unknown
  '&p=house&do=getHistory': (fields: { type: Id; storeid: Id; page: number }) => Page<HouseLead>
  '&p=house&do=my': () => HouseCentreInfo
  '&p=house&do=orderList': (fields: { page: number }) => Page<HouseOrder>
  '&p=house&do=cancelOrder': (fields: { id: Id }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends HouseManageActions {}
}
