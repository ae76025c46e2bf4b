import type { SentApplication } from '@/features/matchmakers/matchmakers'
import { refuse } from '../feature'
import { isKept, ownProfile, profilesOf, type Profile } from './dating'
import type { World } from './index'
import { feeOrder, findListing, listingsOf, ownListings, publish, type Listing } from './listings'
import { post } from './money'
import { isHere, memberOf, type Member } from './people'

export type Matchmaker = Listing<'matchmaker'>

/** In cents. */
export const APPLICATION_FEE = 1990
/** Commission on what a matchmaker's clients buy, in percent. */
const SHARE = 20

export const matchmakersOf = (world: World) => listingsOf(world, 'matchmaker').filter(({ by }) => by && isHere(world)(by))

/** The member's own application, in any state. */
export const ownApplication = (world: World, member: Member): Matchmaker | undefined => ownListings(world, 'matchmaker', member)[0]

export function apply(world: World, by: Member, form: SentApplication) {
  const application = publish(world, 'matchmaker', by, form, { id: ownApplication(world, by)?.id, fee: APPLICATION_FEE })
  return application.state === 'unpaid' ? applicationFee(world, application) : undefined
}

export const applicationFee = (world: World, application: Matchmaker) =>
  feeOrder(world, application, { plugin: 'dating', title: '红娘申请' })

/** A profile without an account is managed by the matchmaker who published it. Other members choose their matchmaker. */
export function matchmakerOf(world: World, profile: Profile | undefined) {
  if (!profile?.by) return undefined
  const helper = isKept(profile) ? ownApplication(world, profile.by) : profile.by.matchmaker
  return helper?.state === 'shown' ? helper : undefined
}

/** Members and their matchmaker may read and change the whole profile. */
export const caresFor = (world: World, by: Member, profile: Profile) => profile.by === by || matchmakerOf(world, profile)?.by === by

/** Finds a profile. Throws unless the member may change it. */
export function profileInCare(world: World, by: Member, id: unknown): Profile {
  const profile = findListing(world, 'dating', id)
  if (!caresFor(world, by, profile)) throw refuse('只能修改自己和自己会员的资料')
  return profile
}

/** The profiles that the matchmaker manages, in any state, followed by the members who chose this matchmaker. */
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

/** The inviter becomes the guest's matchmaker, unless the guest already has one. */
export function followInvitation(world: World, guest: Member, inviter: unknown) {
  const host = memberOf(world, inviter)
  const helper = host && host !== guest ? ownApplication(world, host) : undefined
  if (helper?.state === 'shown') guest.matchmaker ??= helper
}

/** Pays the member's matchmaker a commission on a purchase. */
export function payMatchmaker(world: World, member: Member, price: number) {
  const helper = matchmakerOf(world, ownProfile(world, member)) ?? member.matchmaker
  if (helper?.by) post(world, helper.by, 'matchmaker', Math.round((price * SHARE) / 100), `会员服务 · ${member.nickname}`)
}

export const isRecommended = ({ marks }: World, client: Profile | undefined, profile: Profile) =>
  marks.some(({ kind, on, to }) => kind === 'recommend' && on === profile && to === client)

export function recommend(world: World, by: Member, client: Profile, profile: Profile) {
  if (!isRecommended(world, client, profile)) world.marks.push({ kind: 'recommend', by, on: profile, to: client, at: world.clock.now })
}
