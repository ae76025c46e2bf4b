import { refuse } from '../feature'
import type { World } from './index'
import { findListing, listingsOf, ownListings, publish, type Listing } from './listings'
import { isMarked, mark, visit } from './marks'
import { isHere, type Member } from './people'
import { simulate, DAY, SECOND } from './time'

export type Profile = Listing<'dating'>

/** Access to locked profiles: to all until a date, or to a number of them. */
export interface DatingVip {
  until?: number
  uses?: number
}

/** Whether a matchmaker keeps the profile for somebody without an account. */
export const isKept = ({ form }: Profile) => form.mid === '0'

/** The public profiles. */
export const profilesOf = (world: World) => listingsOf(world, 'dating').filter(({ by }) => by && isHere(world)(by))

/** A member's own profile, in whatever state. */
export const ownProfile = (world: World, member: Member | undefined): Profile | undefined =>
  member && ownListings(world, 'dating', member).find(one => !isKept(one))

/** The member's own profile. If there is none, the refusal makes the app open the profile form. */
export function demandProfile(world: World, member: Member): Profile {
  const own = ownProfile(world, member)
  if (!own) throw refuse('请先完善个人资料', { is_perfect: 1 })
  return own
}

export const hasTimedVip = ({ clock }: World, { dating }: Member) => (dating?.until ?? 0) > clock.now
export const isDatingVip = (world: World, member: Member) => hasTimedVip(world, member) || !!member.dating?.uses

/** Adds days to the end of the present VIP time, and adds uses to those left. */
export function extendVip({ clock }: World, member: Member, { days = 0, uses = 0 }: { days?: number; uses?: number }) {
  const { until = 0, uses: left = 0 } = member.dating ?? {}
  member.dating = { until: days ? Math.max(until, clock.now) + days * DAY : until, uses: left + uses }
}

export const isUnlocked = (world: World, viewer: Member | undefined, profile: Profile) => isMarked(world, 'unlock', viewer, profile)

/** Unlocks a profile permanently. Unlocking it again costs nothing. */
export function unlock(world: World, viewer: Member, profile: Profile) {
  if (profile.by === viewer || isUnlocked(world, viewer, profile)) return
  if (!hasTimedVip(world, viewer)) {
    if (!viewer.dating?.uses) throw refuse('开通会员后才能查看完整资料和联系方式')
    viewer.dating.uses--
  }
  mark(world, 'unlock', viewer, profile)
}

/** Records a visit to a profile. A simulated member visits the viewer's profile in return. */
export function lookAtProfile(world: World, viewer: Member | undefined, profile: Profile) {
  if (!viewer || profile.by === viewer) return
  visit(world, viewer, profile)
  const own = ownProfile(world, viewer)
  if (own && profile.by && !isKept(profile)) simulate(world, profile.by, 30 * SECOND, () => visit(world, profile.by, own))
}

/** Saves a member's only profile, even if the request lacks its id. With `keeps`, a matchmaker saves a client's profile. */
export function saveProfile(world: World, by: Member, form: Partial<Profile['form']>, { id, keeps }: { id?: string; keeps: boolean }) {
  const known = id ? findListing(world, 'dating', id) : keeps ? undefined : ownProfile(world, by)
  const mid = known?.form.mid ?? (keeps ? '0' : by.mid)
  return publish(world, 'dating', by, { ...form, mid } as Profile['form'], { id: known?.id })
}
