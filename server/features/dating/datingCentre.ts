/*
 * Builds the member's own matchmaking page, with its counters, VIP state and pinning offers, and
 * sells the pinning. The counters and the record lists both come from recorded, so a number on the
 * page agrees with the list behind it. Pinning is charged first and carried out in the callback of
 * the order.
 */
import type { DatingCentre } from '@/features/dating/centre'
import type { CentreActions } from '@/features/dating/centreActions'
import { paged, type Feature, type Served } from '../../feature'
import type { World } from '../../world'
import { demandProfile, hasTimedVip, isDatingVip, ownProfile, profilesOf, type Profile } from '../../world/dating'
import { isTop, putOnTop } from '../../world/listings'
import { isMarked, marksOf } from '../../world/marks'
import { ownApplication, payMatchmaker } from '../../world/matchmakers'
import { unread } from '../../world/messages'
import { cents } from '../../world/money'
import { charge } from '../../world/orders'
import type { Member } from '../../world/people'
import { when } from '../../world/time'
import { datingCards } from './shownProfiles'
import { matchmakerStates } from '../matchmakers'

/**
 * Both the offer on the page and the charge read this table, so the price shown is the price
 * asked.
 */
const topRules = [
  { day: 1, price: '3.00' },
  { day: 7, price: '10.00' },
  { day: 30, price: '29.90' }
]

/** Type 1: the member's favourites; 2: who has the member as a favourite; 3: profiles the member visited; 4: visitors. */
function recorded(world: World, member: Member, type: number): Profile[] {
  // Types 1 and 2 read 'collect', 3 and 4 read 'visit'. Odd types are marks the member made, even
  // ones are marks on the member's own profile: type 4 gives the visits to it.
  const kind = type < 3 ? 'collect' : 'visit'
  const others = profilesOf(world).filter(({ by }) => by !== member)
  if (type % 2) return others.filter(one => isMarked(world, kind, member, one))
  const own = ownProfile(world, member)
  const people = own ? marksOf(world, kind, own).map(({ by }) => by) : []
  // Profiles with mid '0' are kept for somebody else. Their `by` is the keeper, who would
  // otherwise appear here under the wrong profile.
  return others.filter(one => one.form.mid !== '0' && people.includes(one.by!))
}

function vipOf(world: World, member: Member): Served<DatingCentre>['vip'] {
  const { until = 0, uses = 0 } = member.dating ?? {}
  // Running time is reported before remaining uses. With no running time, 3 uses left give type 2;
  // with none left, an earlier end time gives type 3, and a member who never had one gets an empty
  // list.
  if (hasTimedVip(world, member)) return { type: 1, end_time_text: when(until).slice(0, 10) }
  if (uses) return { type: 2, surplus_number: uses }
  return until ? { type: 3 } : []
}

export const datingCentre: Feature<CentreActions> = world => ({
  '&p=dating&do=memberCenter': ({ member }) => {
    const by = member()
    const own = ownProfile(world, by)
    const application = ownApplication(world, by)
    const count = (type: number) => recorded(world, by, type).length
    const isOnTop = !!own && isTop(world, own)
    return {
      avatar: by.avatar,
      nickname: by.nickname,
      is_vip: Number(isDatingVip(world, by)),
      im: unread(world, by),
      my_collection: count(1),
      collection_my: count(2),
      my_browse: count(3),
      browse_my: count(4),
      university: 0,
      vip: vipOf(world, by),
      is_top: isOnTop ? 2 : 1,
      top_end_time: isOnTop ? when(own.topUntil) : '',
      top_rule: topRules,
      examine: own?.state === 'refused' ? '2' : '1',
      reason: own?.reason,
      member_id: own?.id ?? 0,
      redstatus: application ? matchmakerStates[application.state] : 0
    }
  },
  '&p=dating&do=applyTop': ({ fields, member }) => {
    const by = member()
    // Pinning needs a profile, so this comes before any order is made.
    const own = demandProfile(world, by)
    // An unknown day falls back to the first rule, one day for 3.00.
    const rule = topRules.find(({ day }) => String(day) === fields.day) ?? topRules[0]!
    const price = cents(rule.price)
    // The order holds the profile as its listing, which ties the payment to a profile that still
    // exists.
    const order = charge(world, by, { plugin: 'dating', title: `相亲置顶${rule.day}天`, price, listing: own }, () => {
      putOnTop(world, own, rule.day)
      payMatchmaker(world, by, price)
    })
    return order ? { orderid: order.id } : []
  },
  '&p=dating&do=recordList': ({ fields, member, at }) => ({
    ...paged(datingCards(world, at, member(), recorded(world, member(), Number(fields.type))), fields),
    university: 0
  })
})
