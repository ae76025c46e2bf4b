import type { ChatGroup } from '@/app/records'
import { refuse, type Fields } from '../feature'
import { picture } from '../pictures'
import type { Papers } from './attestations'
import type { World } from './index'
import type { Member } from './people'
import type { Place } from './places'
import type { StoreMember } from './storeMembers'
import { byItself, SECOND } from './time'

/** 1 owner, 2 verifier, 3 manager, 4 salesman of the platform, 5 salesman of the store. */
export type ClerkRole = 1 | 2 | 3 | 4 | 5

export interface Clerk {
  member: Member
  role: ClerkRole
  enabled: boolean
  /** What the store calls them, and where it reaches them, if not as the city does. */
  name?: string
  mobile?: string
  /** Of a salesman. */
  level?: string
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
  /** The pictures at the head of its page. */
  pictures: string[]
  album: string[]
  video?: string
  /** A web page to look around in. */
  panorama?: string
  introduction: string
  tags: string[]
  closed?: boolean
  hotel?: boolean
  /** It stands on the stall market, which has pages of its own. */
  stall?: boolean
  /** Takes orders for food. */
  food?: boolean
  alliance?: boolean
  certified: boolean
  deposit: boolean
  papers?: Papers
  /** Its merchant designed the storefront. */
  laidOut?: boolean
  /** The red packet that it gives out, in cents. */
  packet?: { id: string; cut: number; full: number; left: number }
  group?: ChatGroup
  clerks: Clerk[]
  /** Who has paid in advance, the latest first. */
  members?: StoreMember[]
  /** Its categories of the second level, where its merchant chose them. */
  kinds?: string[]
  /** What else its merchant has told the platform, as the form sends it. */
  profile?: Fields
  /** How its application stands. Open stores have none. */
  application?: 'unpaid' | 'review' | 'refused' | 'uncertified'
  /** When its plan ends. */
  until?: number
  /** Somebody works at its back-office. */
  played?: boolean
}

export const storeOf = ({ stores }: World, sid: unknown) => stores.find(one => one.sid === String(sid))

/** Who works in the back-office, and who of them decides about goods, clerks and money. */
export const staff: ClerkRole[] = [1, 2, 3]
export const managers: ClerkRole[] = [1, 3]
export const isManager = ({ clerks }: Store, who: Member) =>
  clerks.some(({ member, role, enabled }) => member === who && enabled && managers.includes(role))

/** The store at whose back-office the member works, and may do what the role allows. */
export function storeOfClerk(world: World, member: Member, sid: unknown, roles?: ClerkRole[]): Store {
  const store = storeOf(world, sid) ?? world.applicants.find(one => one.sid === String(sid))
  const clerk = store?.clerks.find(one => one.member === member && one.enabled)
  if (!store || !clerk) throw refuse('您不是该店铺的店员')
  if (roles && !roles.includes(clerk.role)) throw refuse('您没有权限进行此操作')
  store.played = true
  return store
}

/** A store that somebody has just applied for. */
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

/** The platform looks at an application, which takes a moment, and opens the store. */
export function reviewStore(world: World, store: Store) {
  store.application = 'review'
  byItself(world, undefined, 20 * SECOND, () => {
    if (store.application === 'review') openStore(world, store)
  })
}

export function openStore(world: World, store: Store) {
  delete store.application
  world.applicants.splice(world.applicants.indexOf(store), 1)
  world.stores.push(store)
}
