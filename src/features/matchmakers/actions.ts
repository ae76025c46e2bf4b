import type { Id } from '@/app/wire'
import type { MatchmakerApplication, MatchmakerCentre, MatchmakerService } from './matchmakers'

export interface MatchmakerActions {
  /** `type` rides in the address: get or post. A post answers the order to pay, if there is one. */
  '&p=dating&do=applyMatchmaker': (fields: {
    type?: 'get' | 'post'
    id?: Id
    /** The whole application as JSON. */ data?: string
  }) => (MatchmakerApplication & { orderid?: Id }) | readonly []
  /** `sideid`: the member whose matchmaker is asked for as well. */
  '&p=dating&do=matchmakerService': (fields: { page: number; sideid?: Id }) => MatchmakerService
  '&p=dating&do=matchmakerChange': (fields: { id: Id }) => unknown
  '&p=dating&do=matchmakerCenter': () => MatchmakerCentre
  /** Unconfirmed: a server that refuses this name recommends nobody, and the page says so. */
  '&p=dating&do=recommendMember': (fields: { matchmaker_id: Id; member_id: Id; recommend_ids: Id[] }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends MatchmakerActions {}
}
