import type { Amount, Id, List } from '@/app/wire'
import type { ClerkRights } from '@/features/merchant/roles'

/** A membership. Stores get the member's fields, members get the store's fields. */
export interface StoreMember {
  id: Id
  sid: Id
  avatar?: string
  nickname?: string
  logo?: string
  storename?: string
  /** Name of the membership plan. */
  typename?: string
  balance?: Amount
}

export interface StoreMembersPage extends ClerkRights {
  list?: List<StoreMember>
  /** Number of pages. */
  total?: Id
  /** Number of memberships. */
  allnum?: Id
}

export interface BalanceChange {
  remark?: string
  createtime?: string
  changeprice?: Amount
  /** The balance after the change. */
  balance?: Amount
}

export interface StoreMemberActions {
  /** `type` 0: the stores at which the user is a member, 1: the members of a store. */
  '&p=storevip&do=storeVipList': (fields: { page: number; sid: Id; type: 0 | 1 }) => StoreMembersPage
  '&p=storevip&do=storeVipCharging': (fields: { vipid: Id; money: string; remark: string }) => unknown
  '&p=storevip&do=storeVipRecord': (fields: { page: number; vipid: Id }) => { list?: List<BalanceChange>; totalpage?: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends StoreMemberActions {}
}
