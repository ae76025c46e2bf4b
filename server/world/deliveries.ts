import type { World } from './index'
import type { Order } from './orders'
import type { Member } from './people'
import { byItself, SECOND } from './time'

/** How a rider brings an order: when it was taken, fetched, handed over and confirmed. */
export interface Ride {
  rider: Member
  taken: number
  fetched?: number
  arrived?: number
  done?: number
}

const riders = ['2', '13']

export function take({ clock }: World, order: Order, rider: Member) {
  order.ride = { rider, taken: clock.now }
}

/** The first rider who is free and is played by nobody takes it, and brings it step by step. */
export function findRider(world: World, order: Order) {
  const rider = world.members.find(one => riders.includes(one.mid) && !one.played && one !== order.buyer)
  if (!rider) return
  const next = (wait: number, run: () => void) => byItself(world, rider, wait * SECOND, () => order.status === 4 && run())
  next(20, () => {
    take(world, order, rider)
    next(20, () => {
      order.ride!.fetched = world.clock.now
      next(40, () => (order.ride!.arrived = world.clock.now))
    })
  })
}
