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
  group?: ChatGroup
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

/** An activity that its merchant is about to describe. */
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

/** Sets how many can come and what it costs. Who has enrolled keeps their place. */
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
