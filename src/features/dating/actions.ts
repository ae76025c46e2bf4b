import type { ListFields } from '@/app/actions'
import type { Amount, Flag, Id, List } from '@/app/wire'
import type { DatingDetail } from './detail'
import type { DatingMember } from './members'
import type { ProfileOptions } from './profile'

/** The response of all member lists. */
export interface MemberList {
  list?: List<DatingMember>
  /** Number of pages. */
  total?: Id
  /** Which texts the cards use: 0 matchmaking, 1 campus. */
  university?: Id
}

interface VipPlan {
  id: Id
  name?: string
  days?: Id
  price?: Amount
  old_price?: Amount
  note?: string
  is_hot?: Flag
}

export interface DatingActions {
  '&p=dating&do=homeList': (
    fields: ListFields & {
      /** 1 male, 2 female, 0 both. */
      gneder?: Id
      nickname?: string
      area_id?: Id
      /** 1: only members with a video. */
      get_type?: Id
      education?: Id
      /** Only the members of this matchmaker. The response is then a bare list. */
      matchmaker_id?: Id
      /** 2: members recommended to `member_id` (default: to the user). 1: all others. */
      is_recommend?: Id
      member_id?: Id
    }
  ) => MemberList | readonly DatingMember[]
  /** `type` is sent in the URL: get, post or delete. */
  '&p=dating&do=editMember': (fields: {
    type?: 'get' | 'post' | 'delete'
    id?: Id
    /** "1": a matchmaker adds a new profile. */
    dotype?: string
    /** The whole profile as JSON. */
    data?: string
    head_id?: Id
  }) => ProfileOptions
  '&p=dating&do=getMemberInfo': (fields: { id: Id }) => DatingDetail
  '&p=dating&do=seeMemberInfo': (fields: { member_id: Id }) => {
    /** 1: the profile is unlocked now. */
    status?: Flag
  }
  '&p=dating&do=collectionOperation': (fields: { id: Id }) => unknown
  '&p=dating&do=vipList': () => { list?: List<VipPlan> }
  /** Returns no order id if there is nothing to pay. */
  '&p=dating&do=vipOpen': (fields: { id: Id }) => { orderid?: Id } | readonly []
}

declare module '@/app/actions' {
  interface ServerActions extends DatingActions {}
}
