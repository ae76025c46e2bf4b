import { refuse } from '../feature'
import type { World } from './index'
import type { Member } from './people'
import type { Place } from './places'

/** 1 owner, 2 verifier, 3 manager, 4 salesman of the platform, 5 salesman of the store. */
export type ClerkRole = 1 | 2 | 3 | 4 | 5

export interface Clerk {
  member: Member
  role: ClerkRole
  enabled: boolean
}

/** A store of the city. */
export interface Store {
  sid: string
  storename: string
  logo: string
  thumb: string
  /** Names of the icon set that its pictures are drawn from. */
  icons: string
  category: string
  address: string
  mobile: string
  at: Place
  score: string
  hours: string
  clerks: Clerk[]
  /** Somebody works at its back-office. */
  played?: boolean
}

export const storeOf = ({ stores }: World, sid: unknown) => stores.find(one => one.sid === String(sid))

/** The store at whose back-office the member works, and may do what the role allows. */
export function storeOfClerk(world: World, member: Member, sid: unknown, roles?: ClerkRole[]): Store {
  const store = storeOf(world, sid)
  const clerk = store?.clerks.find(one => one.member === member && one.enabled)
  if (!store || !clerk) throw refuse('您不是该店铺的店员')
  if (roles && !roles.includes(clerk.role)) throw refuse('您没有权限进行此操作')
  store.played = true
  return store
}
