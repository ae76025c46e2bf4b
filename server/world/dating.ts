import { refuse } from '../feature'
import type { World } from './index'
import { findListing, listingsOf, ownListings, publish, type Listing } from './listings'
import { isMarked, mark, visit } from './marks'
import { isHere, type Member } from './people'
import { byItself, DAY, SECOND } from './time'

export type Profile = Listing<'dating'>

/** What lets a member see locked profiles: all of them for some time, or so many. */
export interface DatingVip {
  until?: number
  uses?: number
}

/** Nobody stands behind it but the matchmaker who keeps it. */
export const isKept = ({ form }: Profile) => form.mid === '0'

/** The profiles that members see. */
export const profilesOf = (world: World) => listingsOf(world, 'dating').filter(({ by }) => by && isHere(world)(by))

/** A member's own profile, in whatever state. */
export const ownProfile = (world: World, member: Member | undefined): Profile | undefined =>
  member && ownListings(world, 'dating', member).find(one => !isKept(one))

/** The profile with which a member takes part; without one the app leads to its form. */
export function demandProfile(world: World, member: Member): Profile {
  const own = ownProfile(world, member)
  if (!own) throw refuse('请先完善个人资料', { is_perfect: 1 })
  return own
}

export const hasTimedVip = ({ clock }: World, { dating }: Member) => (dating?.until ?? 0) > clock.now
export const isDatingVip = (world: World, member: Member) => hasTimedVip(world, member) || !!member.dating?.uses

/** Time goes on from its end, and uses add up. */
export function extendVip({ clock }: World, member: Member, { days = 0, uses = 0 }: { days?: number; uses?: number }) {
  const { until = 0, uses: left = 0 } = member.dating ?? {}
  member.dating = { until: days ? Math.max(until, clock.now) + days * DAY : until, uses: left + uses }
}

export const isUnlocked = (world: World, viewer: Member | undefined, profile: Profile) => isMarked(world, 'unlock', viewer, profile)

/** Opens a profile to a member for good. What is open already costs nothing. */
export function unlock(world: World, viewer: Member, profile: Profile) {
  if (profile.by === viewer || isUnlocked(world, viewer, profile)) return
  if (!hasTimedVip(world, viewer)) {
    if (!viewer.dating?.uses) throw refuse('开通会员后才能查看完整资料和联系方式')
    viewer.dating.uses--
  }
  mark(world, 'unlock', viewer, profile)
}

/** Somebody opens a profile. Who is looked at gets curious in turn. */
export function lookAtProfile(world: World, viewer: Member | undefined, profile: Profile) {
  if (!viewer || profile.by === viewer) return
  visit(world, viewer, profile)
  const own = ownProfile(world, viewer)
  if (own && profile.by && !isKept(profile)) byItself(world, profile.by, 30 * SECOND, () => visit(world, profile.by, own))
}

/** A member has one profile, whether it is sent with its id or not; matchmakers keep others beside it. */
export function saveProfile(world: World, by: Member, form: Partial<Profile['form']>, { id, keeps }: { id?: string; keeps: boolean }) {
  const known = id ? findListing(world, 'dating', id) : keeps ? undefined : ownProfile(world, by)
  const mid = known?.form.mid ?? (keeps ? '0' : by.mid)
  return publish(world, 'dating', by, { ...form, mid } as Profile['form'], { id: known?.id })
}
