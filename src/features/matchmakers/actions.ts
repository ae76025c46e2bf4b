import type { Id } from '@/app/wire'
import type { MatchmakerApplication, MatchmakerCentre, MatchmakerService } from './matchmakers'

export interface MatchmakerActions {
  /** Takes `type` in the URL: "get" or "post". A post returns the order to pay, if any. */
  '&p=dating&do=applyMatchmaker': (fields: {
    type?: 'get' | 'post'
    id?: Id
    /** The whole application as JSON. */
    data?: string
  }) => (MatchmakerApplication & { orderid?: Id }) | readonly []
  /** `sideid`: also returns the matchmaker of this member. */
  '&p=dating&do=matchmakerService': (fields: { page: number; sideid?: Id }) => MatchmakerService
  '&p=dating&do=matchmakerChange': (fields: { id: Id }) => unknown
  '&p=dating&do=matchmakerCenter': () => MatchmakerCentre
  /** Unconfirmed: if the server rejects this action, the page shows the error. */
  '&p=dating&do=recommendMember': (fields: { matchmaker_id: Id; member_id: Id; recommend_ids: Id[] }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends MatchmakerActions {}
}
