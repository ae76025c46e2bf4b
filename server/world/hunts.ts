import { refuse } from '../feature'
import type { World } from './index'
import { isMarked, visit } from './marks'
import { post } from './money'
import type { Member } from './people'
import { distance, distanceText, type Place } from './places'
import type { Store } from './stores'

interface HuntPlace {
  store: Store
}

/** A treasure hunt: members who check in at enough places get points. */
export interface Hunt {
  id: string
  title: string
  places: HuntPlace[]
  need: number
  points: number
  detail: string
  colour: string
  adverts: string[]
}

export const huntOf = ({ hunts }: World, id: unknown) => hunts.find(one => one.id === id)

/** Maximum distance for a check-in, in kilometres. */
const NEAR = 6
/** From this distance on, in kilometres, the user is trying the app from another city. */
const FAR = 100

export const hasBeen = (world: World, member: Member | undefined, place: HuntPlace) => isMarked(world, 'visit', member, place)

/** Checks a member in at a place. Without a position, or with one in another city, the distance isn't checked. */
export function checkIn(world: World, { places }: Hunt, sid: unknown, by: Member, at?: Place) {
  const place = places.find(({ store }) => store.sid === sid)
  if (!place) throw refuse('这个地方不在寻宝地图上')
  if (hasBeen(world, by, place)) throw refuse('您已经在这里打过卡了')
  const away = at ? distance(at, place.store.at) : 0
  if (away > NEAR && away < FAR) throw refuse(`您离这里还有${distanceText(at, place.store.at)}，走近一点再打卡吧`)
  visit(world, by, place)
}

const reason = ({ title }: Hunt) => `打卡寻宝 ${title}`
export const hasTreasure = ({ entries }: World, hunt: Hunt, member: Member | undefined) =>
  entries.some(({ owner, why }) => owner === member && why === reason(hunt))

export function takeTreasure(world: World, hunt: Hunt, by: Member) {
  if (hasTreasure(world, hunt, by)) throw refuse('您已经领取过奖励了')
  const left = hunt.need - hunt.places.filter(place => hasBeen(world, by, place)).length
  if (left > 0) throw refuse(`再打卡${left}个地方就可以领取奖励了`)
  post(world, by, 'points', hunt.points, reason(hunt))
  return hunt.points
}
