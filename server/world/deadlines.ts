import { agree, dropRequest, takeBack } from './afterSales'
import { advance, confirm, errandState, isForRiders, isPublished, replaceRider, restartRide, type ErrandState } from './errands'
import type { Goods } from './goods'
import { holdsDeposit, returnDeposit } from './hotels'
import type { World } from './index'
import { end, finish, isOver, writeOffRest, type Order } from './orders'
import { isFull } from './teams'
import { DAY, later } from './time'

/** How long an order may stay in one state, and what happens to it then. */
export interface Deadline {
  state: (order: Order) => boolean
  /** `since` is when the order entered the state. */
  until: (order: Order, since: number) => number
  then: (world: World, order: Order) => unknown
}

const within = (time: number) => (_: Order, since: number) => since + time
const refund = (world: World, order: Order) => end(world, order, 7)
const rideIs = (order: Order, state: ErrandState) => isForRiders(order) && errandState(order) === state
const activityOf = ({ lines: [line] }: Order) => (line?.of as Goods | undefined)?.activity

/** No order waits for ever for somebody who does nothing. The first line whose state fits counts. */
const deadlines: Deadline[] = [
  { state: ({ status }) => status === 0, until: ({ lapses }) => lapses, then: (world, order) => end(world, order, 5) },

  // A request that the store doesn't answer counts as granted, at the latest when the codes expire.
  {
    state: ({ after }) => after?.state === 1,
    until: ({ after, until = Infinity }) => Math.min(after!.at + 3 * DAY, until),
    then: agree
  },
  { state: ({ after }) => !!after?.parcel, until: within(10 * DAY), then: takeBack },
  { state: ({ after }) => !!after, until: within(10 * DAY), then: (_, order) => dropRequest(order) },

  { state: ({ status, team }) => status === 1 && !!team && !isFull(team), until: ({ team }) => team!.until, then: refund },
  // Who enrolled in an activity or booked a room was expected: the store is paid.
  { state: ({ status, stay }) => status === 1 && !!stay, until: ({ stay }) => stay!.until, then: writeOffRest },
  {
    state: order => order.status === 1 && order.use === 'shop' && !!activityOf(order),
    until: order => activityOf(order)!.ends,
    then: writeOffRest
  },
  {
    state: ({ status, use }) => status === 1 && use === 'shop',
    until: ({ until }) => until!,
    then: (world, order) => end(world, order, 9)
  },
  // Tickets may be for a day some weeks ahead.
  { state: ({ status, use }) => status === 1 && use === 'ticket', until: within(60 * DAY), then: finish },
  { state: ({ status }) => status === 1, until: within(10 * DAY), then: finish },

  { state: ({ status }) => status === 8, until: within(10 * DAY), then: refund },

  // Nobody has taken it, its rider hasn't begun, its publisher doesn't let the rider begin, or nobody confirms that it is done.
  { state: order => rideIs(order, 1), until: within(DAY), then: refund },
  { state: order => rideIs(order, 2), until: within(DAY), then: replaceRider },
  { state: order => rideIs(order, 6), until: within(DAY), then: (world, order) => advance(world, order, order.buyer, 3) },
  { state: order => rideIs(order, 4), until: within(DAY), then: confirm },
  { state: order => isPublished(order) && rideIs(order, 3), until: within(DAY), then: restartRide },
  { state: ({ status }) => status === 4, until: within(10 * DAY), then: finish },

  { state: holdsDeposit, until: ({ stay }) => stay!.until, then: returnDeposit }
]

/** When the present state of an order ends by itself. */
export const deadlineOf = (order: Order) => order.deadline && order.deadline.rule.until(order, order.deadline.since)

/** Starts the deadline of every order that has entered another state, whichever way led there. */
function startDeadlines(world: World) {
  for (const order of world.orders) {
    const rule = isOver(order) ? undefined : deadlines.find(({ state }) => state(order))
    if (rule === order.deadline?.rule) continue
    order.deadline = rule && { rule, since: world.clock.now }
    if (rule) keepDeadline(world, order)
  }
}

function keepDeadline(world: World, order: Order) {
  const { deadline } = order
  later(world, Math.max(0, deadlineOf(order)! - world.clock.now), () => {
    if (order.deadline !== deadline) return
    // An activity may have been put off.
    if (deadlineOf(order)! > world.clock.now) keepDeadline(world, order)
    else deadline!.rule.then(world, order)
  })
}

/** Lets everything happen that is due until then, in order and each at its own moment. */
export function passTime(world: World, until = Date.now()) {
  const { clock } = world
  startDeadlines(world)
  while (clock.jobs[0] && clock.jobs[0].at <= until) {
    const job = clock.jobs.shift()!
    clock.now = job.at
    job.run()
    startDeadlines(world)
  }
  clock.now = until
}
