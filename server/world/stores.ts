import type { ChatGroup } from '@/app/records'
import { refuse, type Fields } from '../feature'
import { picture } from '../pictures'
import type { Papers } from './attestations'
import type { World } from './index'
import type { Member } from './people'
import type { Place } from './places'
import type { StoreMember } from './storeMembers'
import { simulate, SECOND } from './time'

/** 1 owner, 2 verifier, 3 manager, 4 salesman of the platform, 5 salesman of the store. */
export type ClerkRole = 1 | 2 | 3 | 4 | 5

export interface Clerk {
  member: Member
  role: ClerkRole
  enabled: boolean
  /** The clerk's name and phone number at this store, if they differ from the member's own. */
  name?: string
  mobile?: string
  /** The salesman's level. Other clerks have none. */
  level?: string
}

export interface Store {
  sid: string
  storename: string
  logo: string
  thumb: string
  /** Names of the icons in the store's generated pictures. */
  icons: string
  category: string
  address: string
  mobile: string
  at: Place
  score: string
  hours: string
  /** The pictures at the top of the store's page. */
  pictures: string[]
  album: string[]
  video?: string
  /** URL of a panorama page. */
  panorama?: string
  introduction: string
  tags: string[]
  closed?: boolean
  hotel?: boolean
  /** Belongs to the stall market, which has its own pages. */
  stall?: boolean
  /** Takes orders for food. */
  food?: boolean
  alliance?: boolean
  certified: boolean
  deposit: boolean
  papers?: Papers
  /** The merchant has designed the storefront. */
  laidOut?: boolean
  /** The red packet that the store gives out. `cut` and `full` are in cents. */
  packet?: { id: string; cut: number; full: number; left: number }
  group?: ChatGroup
  clerks: Clerk[]
  /** Members who have paid in advance, newest first. */
  members?: StoreMember[]
  /** Second-level categories that the merchant has chosen. */
  kinds?: string[]
  /** Other fields from the merchant's form, as sent. */
  profile?: Fields
  /** State of the store's application. Open stores have none. */
  application?: 'unpaid' | 'review' | 'refused' | 'uncertified'
  /** When the merchant's plan ends. */
  until?: number
  /** A user has opened the store's back office, so the simulation no longer acts for the store. */
  played?: boolean
}

export const storeOf = ({ stores }: World, sid: unknown) => stores.find(one => one.sid === String(sid))

/** Roles with access to the back office. Only `managers` decide about goods, clerks and money. */
export const staff: ClerkRole[] = [1, 2, 3]
export const managers: ClerkRole[] = [1, 3]
export const isManager = ({ clerks }: Store, who: Member) =>
  clerks.some(({ member, role, enabled }) => member === who && enabled && managers.includes(role))

/** The store, if the member is an enabled clerk there with one of `roles`. Refuses everybody else. */
export function storeOfClerk(world: World, member: Member, sid: unknown, roles?: ClerkRole[]): Store {
  const store = storeOf(world, sid) ?? world.applicants.find(one => one.sid === String(sid))
  const clerk = store?.clerks.find(one => one.member === member && one.enabled)
  if (!store || !clerk) throw refuse('您不是该店铺的店员')
  if (roles && !roles.includes(clerk.role)) throw refuse('您没有权限进行此操作')
  store.played = true
  return store
}

/** A new store whose owner has just applied. */
export const blankStore = (sid: string, owner: Member): Store => ({
  sid,
  storename: '',
  logo: '',
  thumb: picture('convenience-store', 750, 420),
  icons: 'convenience-store',
  category: '',
  address: '',
  mobile: '',
  at: owner.at,
  score: '',
  hours: '全天',
  pictures: [],
  album: [],
  introduction: '',
  tags: [],
  certified: false,
  deposit: false,
  clerks: [{ member: owner, role: 1, enabled: true }],
  application: 'unpaid'
})

/** Submits an application. The platform opens the store after a short review. */
export function reviewStore(world: World, store: Store) {
  store.application = 'review'
  simulate(world, undefined, 20 * SECOND, () => {
    if (store.application === 'review') openStore(world, store)
  })
}

export function openStore(world: World, store: Store) {
  delete store.application
  world.applicants.splice(world.applicants.indexOf(store), 1)
  world.stores.push(store)
}
