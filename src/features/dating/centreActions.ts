/*
 * Types the requests for the personal centre, for pinning a profile and for the member record
 * lists, and merges them into the app-wide `ServerActions`.
 */
import type { Id } from '@/app/wire'
import type { MemberList } from './actions'
import type { DatingCentre } from './centre'

export interface CentreActions {
  '&p=dating&do=memberCenter': () => DatingCentre
  '&p=dating&do=applyTop': (fields: { day: Id }) => { orderid?: Id } | readonly []
  '&p=dating&do=recordList': (fields: { page: number; type: Id; lng?: Id; lat?: Id }) => MemberList
}

declare module '@/app/actions' {
  interface ServerActions extends CentreActions {}
}
