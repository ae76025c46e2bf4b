import type { ErrandForm } from '@/features/errands/errands'
import { refuse } from '../feature'
import { comment } from './comments'
import type { World } from './index'
import { listingsOf, ownListings, type Listing } from './listings'
import { post } from './money'
import { end, finish, isOver, pay, place, type Order } from './orders'
import type { Member } from './people'
import { simulate, later, SECOND } from './time'

/** A kind of errand that riders offer, with its price in cents. */
export interface Project {
  id: string
  title: string
  cents: number
}

/** A rider's registration. `types` are ids of projects. */
export interface RiderForm {
  ridername: string
  gender: string
  mobile: string
  cardnum: string
  thumb: string
  cardfront: string
  cardback: string
  types: string[]
}
export type Rider = Listing<'rider'>

/** A rider's progress with an order: the time of each step. */
export interface Ride {
  rider: Member
  taken: number
  /** The rider is ready and waits for the publisher's start. */
  ready?: number
  /** The rider has picked up the goods or started the errand. */
  fetched?: number
  arrived?: number
  done?: number
}

/** 0 unpaid, 1 waits for a rider, 2 taken, 6 ready, 3 under way, 4 to be confirmed, 5 finished, 9 cancelled. */
export type ErrandState = 0 | 1 | 2 | 3 | 4 | 5 | 6 | 9
export type Errand = Order & { errand: ErrandForm }

/** The rider's share of an errand's price. The platform keeps the rest. */
const RIDER_SHARE = 0.9
/** The rider's pay for an order, in cents. */
export const riderPay = (order: Order) => (isPublished(order) ? Math.round(order.price * RIDER_SHARE) : (order.bill.freight ?? 0))
/** A rider whose app has sent no request for this long is considered offline. */
const AWAY = 15 * SECOND

export const isPublished = (order: Order): order is Errand => !!order.errand

/** Whether riders handle the order: errands, and deliveries that stores have accepted. */
export const isForRiders = (order: Order) => isPublished(order) || (order.use === 'rider' && (!!order.ride || order.status === 4))

export function errandState(order: Order): ErrandState {
  const { ride, status } = order
  if (ride?.done) return 5
  if (isOver(order)) return 9
  if (status === 0) return 0
  if (!isPublished(order) && status !== 4) return 5
  if (!ride) return 1
  if (ride.arrived) return 4
  if (ride.fetched) return 3
  return ride.ready ? 6 : 2
}

/** A member's registration as a rider, in any state. */
export const ownRider = (world: World, member: Member | undefined): Rider | undefined => member && ownListings(world, 'rider', member)[0]

export function activeRider(world: World, member: Member): Rider {
  const own = ownRider(world, member)
  if (own?.state !== 'shown') throw refuse(own ? '审核通过后才能接单' : '您还不是骑手，请先入驻')
  return own
}

const isOnDuty = ({ clock }: World, { onDuty }: Member) => onDuty !== undefined && clock.now - onDuty < AWAY

/** Orders that wait for a rider, newest first. */
export const openErrands = ({ orders }: World, rider: Member) =>
  orders.filter(order => order.buyer !== rider && isForRiders(order) && errandState(order) === 1).toReversed()

export function publishErrand(world: World, by: Member, form: ErrandForm): Errand {
  const project = world.errandProjects.find(({ id }) => id === String(form.projectid))
  if (!project) throw refuse('这个项目已经下架了')
  const { title, cents: price } = project
  // `place` pays free orders before it returns, when `made` isn't set yet.
  const onPaid = () => later(world, 0, () => findRider(world, made))
  const made = place(world, by, { plugin: 'running', title, price, errand: form, onPaid }) as Errand
  return made
}

/** Changes an errand that no rider has taken yet. */
export function changeErrand(order: Order, by: Member, form: ErrandForm) {
  if (order.buyer !== by || !isPublished(order) || errandState(order) > 1) throw refuse('已有骑手接单，不能修改')
  order.errand = form
}

/** Lets a simulated rider take the order, unless a real rider is online. `former`, who gave the order up, doesn't get it again. */
export function findRider(world: World, order: Order, former?: Member) {
  simulate(world, undefined, 20 * SECOND, () => {
    if (errandState(order) !== 1) return
    const others = listingsOf(world, 'rider').flatMap(({ by }) => (by && by !== order.buyer ? [by] : []))
    const rider = others.find(one => !one.played && one !== former)
    if (rider && !others.some(one => isOnDuty(world, one))) take(world, order, rider)
    else findRider(world, order, former)
  })
}

export function take(world: World, order: Order, rider: Member) {
  if (errandState(order) !== 1) throw refuse('来晚了，已被其他骑手接走')
  if (order.buyer === rider) throw refuse('不能接自己发布的需求')
  order.ride = { rider, taken: world.clock.now }
  goOn(world, order)
}

interface Step {
  from: ErrandState
  to: ErrandState
  by: 'rider' | 'buyer'
  /** Limits the step to errands or to deliveries. */
  of?: 'errand' | 'delivery'
  sets: 'ready' | 'fetched' | 'arrived'
  /** Seconds until a simulated member takes the step. */
  wait: number
}
const steps: Step[] = [
  { from: 2, to: 6, by: 'rider', of: 'errand', sets: 'ready', wait: 15 },
  { from: 2, to: 3, by: 'rider', of: 'delivery', sets: 'fetched', wait: 20 },
  { from: 6, to: 3, by: 'buyer', sets: 'fetched', wait: 10 },
  { from: 3, to: 4, by: 'rider', sets: 'arrived', wait: 40 }
]
const nextStep = (order: Order) =>
  steps.find(({ from, of }) => from === errandState(order) && (!of || (of === 'errand') === isPublished(order)))
const actorOf = (order: Order, { by }: Step) => (by === 'rider' ? order.ride!.rider : order.buyer)

export function advance(world: World, order: Order, by: Member, to: number) {
  const step = nextStep(order)
  if (step?.to !== to || actorOf(order, step) !== by) throw refuse('订单状态已变化')
  order.ride![step.sets] = world.clock.now
  goOn(world, order)
}

const thanks = ['准时又细心，谢谢！', '沟通很顺畅，东西完好。', '比预计的还快，下次还找你。']

/** Schedules the next step if a simulated member has to take it. */
export function goOn(world: World, order: Order) {
  const { ride } = order
  const state = errandState(order)
  const step = nextStep(order)
  const isStill = () => order.ride === ride && errandState(order) === state
  if (step) {
    // `actorOf` is called again inside the callback: the account may have been merged by then.
    simulate(world, actorOf(order, step), step.wait * SECOND, () => isStill() && advance(world, order, actorOf(order, step), step.to))
  } else {
    const words = thanks[Number(order.id) % thanks.length]!
    simulate(world, order.buyer, 15 * SECOND, () => isStill() && evaluate(world, order, order.buyer, words, 5))
  }
}

/** The buyer or the rider cancels the ride before it starts. The order then waits for another rider. */
export function drop(world: World, order: Order, by: Member) {
  if (errandState(order) !== 2 || ![order.buyer, order.ride!.rider].includes(by)) throw refuse('订单状态已变化，不能取消')
  replaceRider(world, order)
}

/** Removes the rider from an order and looks for another. */
export function replaceRider(world: World, order: Order) {
  const { rider } = order.ride!
  order.ride = undefined
  findRider(world, order, rider)
}

/** Resets an errand whose rider has stopped responding. Both sides can then drop it or continue. */
export function restartRide(world: World, order: Order) {
  const { rider } = order.ride!
  order.ride = undefined
  take(world, order, rider)
}

export function cancelErrand(world: World, order: Order, by: Member) {
  if (order.buyer !== by || !isPublished(order) || errandState(order) !== 1) throw refuse('已有骑手接单，不能取消')
  end(world, order, 7)
}

/** Completes the order and pays the rider. */
export function confirm(world: World, order: Order) {
  if (!isPublished(order)) return finish(world, order)
  const ride = order.ride!
  ride.done = world.clock.now
  post(world, ride.rider, 'rider', riderPay(order), `跑腿 ${order.title}`)
}

/** Saves the buyer's review of the rider, which also confirms the order. */
export function evaluate(world: World, order: Order, by: Member, content: unknown, stars: number, pictures: string[] = []) {
  if (order.buyer !== by || errandState(order) !== 4) throw refuse('这个订单现在不能评价')
  const { rider } = order.ride!
  comment(world, ownRider(world, rider) ?? rider, by, content, { stars, pictures })
  confirm(world, order)
}

/** Publishes and pays an errand for a simulated member, so that the rider finds work. */
export function neighbourErrand(world: World, rider: Member) {
  const neighbours = world.members.filter(one => one !== rider && !one.played && one.mobile)
  const turn = world.orders.length
  const by = neighbours[turn % neighbours.length]!
  const shop = world.stores[turn % world.stores.length]!
  const project = world.errandProjects.filter(({ cents }) => cents > 0)[turn % 5]!
  const order = publishErrand(world, by, {
    projectid: project.id,
    mobile: by.mobile,
    startaddress: `${shop.storename} ${shop.address}`,
    startlat: String(shop.at.lat),
    startlng: String(shop.at.lng),
    endaddress: `${by.nickname}家，到楼下打电话`,
    endlat: String(by.at.lat),
    endlng: String(by.at.lng),
    detail: '东西已经准备好，路上慢一点，注意安全。',
    thumbs: []
  })
  pay(world, order.tid, '微信支付')
}
