import type { Goods, Spec } from './goods'
import type { World } from './index'
import { isOver } from './orders'
import type { Member } from './people'

/** An event or a course that people enrol in. */
export interface ActivityPlan {
  starts: number
  ends: number
  category: string
  /** It takes place there and not at the store. */
  isElsewhere: boolean
  address: string
  lat: string
  lng: string
  advs: string[]
  thumbs: string[]
  detail: string
  rules: string
  /** The form that whoever enrols fills in. */
  form?: string
  /** Nobody may enrol twice. */
  once?: boolean
  hasMusic?: boolean
  /** For how many people it is without specs, at least and in all. */
  least?: number
  places?: number
}

/** Whether the member has enrolled, or is about to pay for it. */
export const hasEnrolled = ({ orders }: World, member: Member | undefined, item: Goods) =>
  orders.some(order => order.buyer === member && !isOver(order) && order.lines.some(({ of }) => of === item))

/** Why nobody can enrol now. */
export function enrolmentFault(world: World, member: Member, item: Goods): string | undefined {
  if (item.off) return '活动已下架'
  if (item.until <= world.clock.now) return '报名已经结束'
  return item.activity?.once && hasEnrolled(world, member, item) ? '你已报名' : undefined
}

/** Gives an offer another number of places. Who has enrolled keeps theirs. */
export function offerPlaces(of: Pick<Spec, 'stock' | 'places'>, places: number) {
  const taken = (of.places ?? 0) - of.stock
  of.stock = Math.max(0, places - taken)
  of.places = places
}
