import type { HouseKind } from '@/features/housing/houses'
import type { World } from './index'
import { refuse } from '../feature'
import { decide, feeOrder, listingsOf, topFirst, type Listing } from './listings'
import type { Member } from './people'
import type { Store } from './stores'

/** A home or a project as its publisher's form sent it: numbers may be text. */
export interface HouseForm {
  kind: HouseKind
  title: string
  current_province?: string
  current_city?: string
  current_area?: string
  apartment_id?: string
  /** Whether a home for rent is already let. */
  isLet?: boolean
  [field: string]: unknown
}
export type House = Listing<'house'>

/** The public listings of one kind: pinned ones first, then the newest. */
export const housesOf = (world: World, kind: HouseKind): House[] =>
  listingsOf(world, 'house')
    .filter(({ form }) => form.kind === kind)
    .sort(topFirst(world))

/** All listings of an agency, or of a member without an agency, in any state. */
export const managedHouses = ({ listings }: World, publisher: { store: Store } | { by: Member }) =>
  listings
    .filter((one): one is House => one.kind === 'house')
    .filter(one => ('store' in publisher ? one.store === publisher.store : one.by === publisher.by && !one.store))
    .sort((one, other) => other.at - one.at)

/** The publishing fee in cents. For agencies, homes are included in their plan. */
export const publishingFee = (kind: HouseKind, byAgency: boolean) => (kind === 1 ? 9800 : byAgency ? 0 : kind === 2 ? 2000 : 1000)

export function houseFee(world: World, house: House) {
  if (house.state !== 'unpaid') throw refuse('这条房源不需要付款')
  return feeOrder(world, house, { plugin: 'house', title: '发布房源' })
}

/** Shows or hides a listing that has passed the review. */
export function showHouse(house: House, isShown: boolean) {
  if (house.state !== 'shown' && house.state !== 'off') throw refuse('房源状态已变化')
  decide(house, isShown ? 'shown' : 'off')
}
