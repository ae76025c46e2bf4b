import type { SentApplication } from '@/features/matchmakers/matchmakers'
import { refuse } from '../feature'
import { isKept, ownProfile, profilesOf, type Profile } from './dating'
import type { World } from './index'
import { feeOrder, findListing, listingsOf, ownListings, publish, type Listing } from './listings'
import { post } from './money'
import { isHere, memberOf, type Member } from './people'

export type Matchmaker = Listing<'matchmaker'>

/** Cents that applying costs. */
export const APPLICATION_FEE = 1990
/** Percent of what their members pay. */
const SHARE = 20

export const matchmakersOf = (world: World) => listingsOf(world, 'matchmaker').filter(({ by }) => by && isHere(world)(by))

/** A member's own application, in whatever state. */
export const ownApplication = (world: World, member: Member): Matchmaker | undefined => ownListings(world, 'matchmaker', member)[0]

export function apply(world: World, by: Member, form: SentApplication) {
  const application = publish(world, 'matchmaker', by, form, { id: ownApplication(world, by)?.id, fee: APPLICATION_FEE })
  return application.state === 'unpaid' ? applicationFee(world, application) : undefined
}

/** The order that an application waits for. */
export const applicationFee = (world: World, application: Matchmaker) =>
  feeOrder(world, application, { plugin: 'dating', title: '红娘申请' })

/** Whoever keeps a profile looks after it; members choose for themselves. */
export function matchmakerOf(world: World, profile: Profile | undefined) {
  if (!profile?.by) return undefined
  const helper = isKept(profile) ? ownApplication(world, profile.by) : profile.by.matchmaker
  return helper?.state === 'shown' ? helper : undefined
}

/** Its member, and the matchmaker who looks after it, read and change all of a profile. */
export const caresFor = (world: World, by: Member, profile: Profile) => profile.by === by || matchmakerOf(world, profile)?.by === by

/** A profile for whoever may change it. */
export function profileInCare(world: World, by: Member, id: unknown): Profile {
  const profile = findListing(world, 'dating', id)
  if (!caresFor(world, by, profile)) throw refuse('只能修改自己和自己会员的资料')
  return profile
}

/** The newest first, with those kept profiles that are still looked at. */
export function clientsOf(world: World, matchmakerId: string): Profile[] {
  const helper = findListing(world, 'matchmaker', matchmakerId)
  const kept = ownListings(world, 'dating', helper.by!).filter(isKept)
  const others = profilesOf(world).filter(one => !isKept(one) && matchmakerOf(world, one) === helper)
  return [...kept, ...others]
}

export function chooseMatchmaker(world: World, member: Member, id: unknown) {
  const helper = findListing(world, 'matchmaker', id)
  if (helper.by === member) throw refuse('不能选择自己做红娘')
  member.matchmaker = helper
}

/** Whoever comes through a matchmaker's invitation is looked after by them. */
export function followInvitation(world: World, guest: Member, inviter: unknown) {
  const host = memberOf(world, inviter)
  const helper = host && host !== guest ? ownApplication(world, host) : undefined
  if (helper?.state === 'shown') guest.matchmaker ??= helper
}

/** Matchmakers earn with what their members buy. */
export function payMatchmaker(world: World, member: Member, price: number) {
  const helper = matchmakerOf(world, ownProfile(world, member)) ?? member.matchmaker
  if (helper?.by) post(world, helper.by, 'matchmaker', Math.round((price * SHARE) / 100), `会员服务 · ${member.nickname}`)
}

export const isRecommended = ({ marks }: World, client: Profile | undefined, profile: Profile) =>
  marks.some(({ kind, on, to }) => kind === 'recommend' && on === profile && to === client)

export function recommend(world: World, by: Member, client: Profile, profile: Profile) {
  if (!isRecommended(world, client, profile)) world.marks.push({ kind: 'recommend', by, on: profile, to: client, at: world.clock.now })
}
