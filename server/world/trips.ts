import type { SentTrip } from '@/features/rides/tripForm'
import type { World } from './index'
import { feeOrder, isTop, listingsOf, putOnTop, review, type Listing } from './listings'
import { write } from './messages'
import type { Order } from './orders'
import { distance, type Place } from './places'
import { simulate, MINUTE, SECOND } from './time'

export type TripForm = SentTrip
export type Trip = Listing<'trip'>

/**
 * When the trip counts as departed: a quarter of an hour after its time, because that time may be "now". Daily trips stay open, so they
 * count as never departing.
 */
export const leavesAt = ({ form }: Pick<Trip, 'form'>) =>
  Number(form.frequency) === 2 ? Infinity : Number(form.start_time) * SECOND + 15 * MINUTE
export const isGone = ({ clock }: World, trip: Trip) => leavesAt(trip) <= clock.now

/** The public trips: promoted trips first, then the newest, and departed trips last. */
export function tripsOf(world: World): Trip[] {
  const rank = (trip: Trip) => (isGone(world, trip) ? 2 : isTop(world, trip) ? 0 : 1)
  return listingsOf(world, 'trip').sort((one, other) => rank(one) - rank(other))
}

export const startOf = ({ form }: Trip): Place => ({ lat: Number(form.start_lat), lng: Number(form.start_lng) })
export const endOf = ({ form }: Trip): Place => ({ lat: Number(form.end_lat), lng: Number(form.end_lng) })

/** Whether a place is within 8 km of the wanted place. Without a wanted place, every place matches. */
export const isNear = (place: Place, wanted: Place | undefined) => !wanted || distance(place, wanted) < 8

/** The unpaid order for a trip's publishing fee. Points can pay part of the fee. The order expires when the trip leaves. */
export const tripFee = (world: World, trip: Trip, points = 0): Order =>
  feeOrder(world, trip, {
    plugin: 'vehicle',
    title: '行程发布费',
    points,
    until: leavesAt(trip),
    onPaid() {
      putOnTop(world, trip, Number(trip.form.day) || 0)
      review(world, trip)
      findCompany(world, trip)
    }
  })

/** After a minute, a simulated member with a matching trip writes to the publisher. */
export function findCompany(world: World, trip: Trip) {
  simulate(world, undefined, 60 * SECOND, () => {
    const wanted = ((trip.form.transport_type + 1) % 4) + 1
    const company = tripsOf(world).find(
      other =>
        other.form.transport_type === wanted &&
        other.by !== trip.by &&
        !other.by?.played &&
        !isGone(world, other) &&
        isNear(endOf(other), endOf(trip))
    )
    if (trip.state !== 'shown' || !company) return
    const { start_address, end_address } = trip.form
    write(world, company.by!, trip.by!, `您好，看到您从${start_address}到${end_address}的行程，我正好顺路。方便的话聊聊时间和上车地点？`)
  })
}
