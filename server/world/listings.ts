import { refuse } from '../feature'
import type { Stocked } from './goods'
import type { World } from './index'
import type { Member } from './people'

/** What each kind keeps beside the common: its form, as the publisher sent it. */
export interface ListingForms {
  post: {
    /** Id of the most exact category. */
    category: string
    content: string
    img: string[]
    keyword: string[]
    look: number
    share: number
    /** Yuan, of what is for sale in it. */
    transfermoney?: string
    [more: string]: unknown
  }
  job: { title: string; salary: string; region: string; release: object; welfare_list: string[] }
  demand: { typename: string; visitingtime: string; address: string; detail: string; thumbs: string[]; hideprivate: number }
}
export type ListingKind = keyof ListingForms

/** What people publish. Of a single thing for sale, one is in stock. */
export interface Listing<Kind extends ListingKind = ListingKind> extends Stocked {
  id: string
  kind: Kind
  /** The platform itself has nobody here. */
  by?: Member
  isOff?: boolean
  at: number
  topUntil: number
  form: ListingForms[Kind]
}

export const listingsOf = <Kind extends ListingKind>({ listings }: World, kind: Kind) =>
  listings.filter((one): one is Listing<Kind> => one.kind === kind && !one.isOff)

export function findListing<Kind extends ListingKind>(world: World, kind: Kind, id: unknown) {
  const found = world.listings.find((one): one is Listing<Kind> => one.kind === kind && one.id === String(id))
  if (!found) throw refuse('这条信息已经删除了')
  return found
}

/** The same for whoever wants to change it. */
export function ownListing<Kind extends ListingKind>(world: World, kind: Kind, id: unknown, member: Member) {
  const found = findListing(world, kind, id)
  if (found.by !== member) throw refuse('只能修改自己发布的信息')
  return found
}

export const isTop = ({ clock }: World, { topUntil }: Listing) => topUntil > clock.now
