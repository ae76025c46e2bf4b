/*
 * Publishes a car request as a listing, then has one of two fixed members answer it by message.
 */
import type { CarReservation } from '@/features/rides/reservations'
import type { World } from './index'
import { publish } from './listings'
import { write } from './messages'
import { memberOf, type Member } from './people'
import { simulate, MINUTE } from './time'

export type ReservationForm = CarReservation & { start_time_text: string }

/** Sends a request to the car service. A member of its staff replies after a minute. */
export function reserve(world: World, by: Member, form: ReservationForm) {
  publish(world, 'reservation', by, form)
  const [driver, housekeeper] = [memberOf(world, '19')!, memberOf(world, '26')!]
  // Type 1 goes to member 26, every other value to member 19.
  const host = Number(form.type) === 1 ? housekeeper : driver
  // A host who books a car gets no message from themselves.
  if (host === by) return
  simulate(world, host, MINUTE, () => {
    // Type 0, or a type that isn't a number, gets the second text. Other numbers get the first.
    const words = Number(form.type)
      ? `您好，我是车队的${host.nickname}，您在${form.usecity}的用车需求收到了，我会在您方便的时间打电话，把报价和安排说清楚。`
      : `您好，我是您预约的司机${host.nickname}。${form.start_time_text}我会提前十分钟到${form.fromaddress}，到了和您联系。`
    write(world, host, by, words)
  })
}
