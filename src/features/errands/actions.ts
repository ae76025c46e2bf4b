/*
 * Types the server actions for errands, riders and their comments. Each key is an action string;
 * its function type gives the fields a request sends and the `data` of the answer. The declaration
 * at the end merges the map into the app's `ServerActions`, so these actions are typed together
 * with those of other features. There are only types here, so nothing runs.
 */
import type { Id, List } from '@/app/wire'
import type { ErrandDemand, ErrandForm, ErrandProject } from './errands'
import type { riderFields, RiderInfo, RiderRegistration } from './riders'

export interface RiderComment {
  avatar?: string
  nickname?: string
  score: Id
  content?: string
  pic?: List<string>
}

/**
 * Two actions share this signature: both return one page of errands for a status.
 */
type OrderList = (fields: { status: Id; page: number }) => {
  list: List<ErrandDemand>
  /** Number of pages. */
  total: Id
}

export interface ErrandActions {
  '&p=running&do=projectInfo': () => { adv?: List<{ thumb: string; link?: string }>; cate?: List<{ id: Id; name: string }> }
  '&p=running&do=projectList': (fields: { search: string; cateid: Id }) => List<{ id: Id; name: string; project?: List<ErrandProject> }>
  '&p=running&do=demandInfo': (fields: { id: Id; projectid: Id }) => {
    project?: ErrandProject
    /**
     * The empty array is truthy, so a plain truth test doesn't prove that there is an errand.
     * `sentErrand` takes only a real `ErrandForm` or undefined.
     */
    demand?: ErrandForm | readonly [] | '' | null
  }
  /** Returns an order id if the errand must be paid. */
  '&p=running&do=demandApi': (fields: ErrandForm & { id?: Id }) => { orderid?: Id }
  '&p=running&do=demandOrder': (fields: { id: Id }) => ErrandDemand
  '&p=running&do=snatchDemand': (fields: { id: Id }) => unknown
  '&p=running&do=changeDemandStatus': (fields: { id: Id; status: Id }) => unknown
  '&p=running&do=cancelDemand': (fields: { id: Id }) => unknown
  /** Either side can cancel an errand that a rider has accepted. */
  '&p=running&do=cancelGetOrder': (fields: { id: Id; identity?: Id }) => unknown
  '&p=running&do=userOrderList': OrderList
  '&p=running&do=orderList': OrderList
  '&p=running&do=getRiderInfo': () => RiderRegistration
  '&p=running&do=postRiderInfo': (fields: ReturnType<typeof riderFields>) => unknown
  /** Refused with `tosettle` if the member isn't registered as a rider. */
  '&p=running&do=riderInfo': () => RiderInfo
  '&p=running&do=getNewDemand': (fields: { lat?: Id; lng?: Id }) => { demandlist?: List<ErrandDemand>; online: Id }
  '&p=running&do=riderOnline': (fields: { status: 0 | 1 }) => unknown
  '&p=running&do=getCommentPage': (fields: { id: Id }) => { rider?: { thumb?: string; ridername?: string; gender?: Id } | readonly [] }
  '&p=running&do=postCommentApi': (fields: { id: Id; pic: string[]; content: string; score: number }) => unknown
  /** `status` 0 all, 1 good, 2 medium, 3 bad. */
  '&p=running&do=riderCommentList': (fields: { status: Id; page: number }) => { list: List<RiderComment>; total: Id }
}

declare module '@/app/actions' {
  // The body stays empty because the merged interface inherits every key. A key that another
  // feature declares with a different type is a compile error.
  interface ServerActions extends ErrandActions {}
}
