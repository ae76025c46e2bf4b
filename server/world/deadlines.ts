import { agree, dropRequest, receiveReturn } from './afterSales'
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

/** Ends every state in which an order could wait forever. The first entry whose `state` matches applies. */
const deadlines: Deadline[] = [
  { state: ({ status }) => status === 0, until: ({ lapses }) => lapses, then: (world, order) => end(world, order, 5) },

  // An unanswered request is granted after three days, or earlier if the codes expire.
  {
    state: ({ after }) => after?.state === 1,
    until: ({ after, until = Infinity }) => Math.min(after!.at + 3 * DAY, until),
    then: agree
  },
  { state: ({ after }) => !!after?.parcel, until: within(10 * DAY), then: receiveReturn },
  { state: ({ after }) => !!after, until: within(10 * DAY), then: (_, order) => dropRequest(order) },

  { state: ({ status, team }) => status === 1 && !!team && !isFull(team), until: ({ team }) => team!.until, then: refund },
  // The store kept the room or the place free, so it is paid even if the buyer didn't come.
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
  // Tickets can be booked weeks ahead.
  { state: ({ status, use }) => status === 1 && use === 'ticket', until: within(60 * DAY), then: finish },
  { state: ({ status }) => status === 1, until: within(10 * DAY), then: finish },

  { state: ({ status }) => status === 8, until: within(10 * DAY), then: refund },

  // A ride may wait one day at each step: for a rider, for the rider or the publisher to act, or for confirmation.
  { state: order => rideIs(order, 1), until: within(DAY), then: refund },
  { state: order => rideIs(order, 2), until: within(DAY), then: replaceRider },
  { state: order => rideIs(order, 6), until: within(DAY), then: (world, order) => advance(world, order, order.buyer, 3) },
  { state: order => rideIs(order, 4), until: within(DAY), then: confirm },
  { state: order => isPublished(order) && rideIs(order, 3), until: within(DAY), then: restartRide },
  { state: ({ status }) => status === 4, until: within(10 * DAY), then: finish },

  { state: holdsDeposit, until: ({ stay }) => stay!.until, then: returnDeposit }
]

/** When the order's present state ends automatically. */
export const deadlineOf = (order: Order) => order.deadline && order.deadline.rule.until(order, order.deadline.since)

/** Starts a new deadline for every order whose state has changed. */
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
    // The deadline may have moved, for example because an activity was postponed.
    if (deadlineOf(order)! > world.clock.now) keepDeadline(world, order)
    else deadline!.rule.then(world, order)
  })
}

/** Runs all jobs that are due by `until`, in order, with the clock set to each job's time. */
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
