import type { ChatGroup } from '@/app/records'
import { blankGoods, type Goods } from './goods'
import type { World } from './index'
import { isOver } from './orders'
import type { Member } from './people'
import type { Store } from './stores'

/** An event or a course that people enrol in. */
export interface ActivityPlan {
  starts: number
  ends: number
  category: string
  /** Whether the activity takes place at `address` instead of at the store. */
  isElsewhere: boolean
  address: string
  lat: string
  lng: string
  advs: string[]
  thumbs: string[]
  detail: string
  rules: string
  /** The id of the form that participants fill in. */
  form?: string
  /** Whether each member may enrol only once. */
  once?: boolean
  hasMusic?: boolean
  group?: ChatGroup
  /** Minimum and maximum number of participants, if the activity has no specs. */
  least?: number
  places?: number
}

/** The member's paid or unpaid enrolment. */
export const enrolmentOf = ({ orders }: World, member: Member | undefined, item: Goods) =>
  orders.find(order => order.buyer === member && !isOver(order) && order.lines.some(({ of }) => of === item))

/** Why this member can't enrol now. */
export function enrolmentFault(world: World, member: Member, item: Goods): string | undefined {
  if (item.off) return '活动已下架'
  if (item.until <= world.clock.now) return '报名已经结束'
  const enrolment = item.activity?.once && enrolmentOf(world, member, item)
  if (!enrolment) return undefined
  return enrolment.paidAt ? '你已报名' : '你的报名还没有付款，请到订单列表付款或取消'
}

/** An empty activity for the merchant's form. */
export const blankActivity = (world: World, store: Store): Goods => ({
  ...blankGoods(world, store, '9'),
  icons: 'spiral-calendar+sparkles',
  from: 0
})

interface SpecDraft {
  id?: unknown
  title: string
  price: number
  least: number
  places: number
}

/** Sets the places and prices of an activity. Existing enrolments keep their places. */
export function offerPlaces(world: World, item: Goods, { price, places, specs }: { price: number; places: number; specs: SpecDraft[] }) {
  item.specs = specs.map(({ id, ...draft }, index) => {
    const before = item.specs.find(one => one.id === String(id))
    const taken = before ? before.places! - before.stock : 0
    return Object.assign(before ?? { id: world.nextId(), specs: String(index + 1) }, draft, { stock: Math.max(0, draft.places - taken) })
  })
  const unpaid = world.orders
    .filter(({ status, lines }) => !status && lines[0]?.of === item)
    .reduce((sum, { lines }) => sum + lines[0]!.num, 0)
  item.stock = specs.length ? item.specs.reduce((sum, { stock }) => sum + stock, 0) : Math.max(0, places - item.sold - unpaid)
  item.price = item.old = specs.length ? Math.min(...specs.map(one => one.price)) : price
}
