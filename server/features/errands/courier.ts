/*
 * Quotes courier prices and turns an accepted quote into a paid-for parcel order. The first
 * handler supplies the page, the second stores a quote in memory and returns its id, and the third
 * accepts an order only if it matches that stored quote. The price passed on to sendParcel comes
 * from the stored offer, and the client's price serves just to find it.
 */
import type { CourierActions } from '@/features/errands/courierActions'
import { announcements } from '../../data/backOffice'
import { courierAgreement, couriers } from '../../data/couriers'
import { refuse, type Feature } from '../../feature'
import { courierPrice, sendParcel, type Courier } from '../../world/courier'
import { yuan } from '../../world/money'
import type { Member } from '../../world/people'
import type { Address } from '../../world/places'
import { HOUR } from '../../world/time'
import { addressEntry } from '../addresses'

/**
 * What a member was offered at one moment. Prices are in cents, and at is the clock time from
 * which the hour of validity runs.
 */
interface Quote {
  by: Member
  from: Address
  to: Address
  goods: string
  offers: { courier: Courier; price: number }[]
  at: number
}

/** Reads an optional measure. Refuses text that is not a number. */
function measure(text: string | undefined, missing: number) {
  const value = text ? Number(text) : missing
  // The condition is negated so that NaN, which fails both comparisons, is refused along with
  // negative values and values from 10000 up.
  if (!(value >= 0 && value < 1e4)) throw refuse('请填写正确的重量和尺寸')
  return value
}

/** Reads "2026-3-1 08:00:00". Returns undefined for "0", which means as soon as possible. */
function pickupMoment(text: unknown) {
  // Splitting at non-digits gives 2026, 3, 1, 8, 0, 0. For "0" there is no third part, so day is
  // undefined. Months count from 0 in Date, hence the subtraction.
  const [year, month, day, hour, minute] = String(text).split(/\D/).map(Number)
  return day ? new Date(year!, month! - 1, day, hour, minute).getTime() : undefined
}

export const courier: Feature<CourierActions> = world => {
  const quotes = new Map<string, Quote>()

  return {
    '&p=Im&do=expressPage': ({ visitor }) => {
      const reader = visitor()
      const own = world.addresses.filter(({ owner, type }) => owner === reader && type === '1')
      const first = own.find(({ status }) => status === '1')
      const { id, title } = announcements.find(one => one.id === '4')!
      return { notice: { id, title }, addressinfo: first ? addressEntry(first) : [], expressdescribe: courierAgreement }
    },
    '&p=Im&do=expressApi': ({ fields, member }) => {
      const by = member()
      // The search includes the owner, so another member's address id gets the same refusal as a
      // deleted one.
      const [from, to] = [fields.sendid, fields.receiveid].map(id => world.addresses.find(one => one.owner === by && one.id === id))
      if (!from || !to) throw refuse('地址已删除，请重新选择')
      const kilos = measure(fields.weight, 1)
      if (!kilos) throw refuse('请填写正确的重量和尺寸')
      // A missing side counts as 0 and makes the whole volume 0; 100 by 60 by 60 gives 360000.
      const volume = measure(fields.vloumLong, 0) * measure(fields.vloumWidth, 0) * measure(fields.vloumHeight, 0)
      const id = world.nextId()
      // A courier without a price for this parcel is left out, but its group stays, possibly
      // empty, so the groups keep their positions in the reply.
      const groups = couriers.map(group =>
        group.flatMap(one => {
          const price = courierPrice(one, from, to, { kilos, volume })
          return price ? [{ courier: one, price }] : []
        })
      )
      // The addresses are copied so that a later edit can't change a route that has already been
      // priced.
      quotes.set(id, { by, from: { ...from }, to: { ...to }, goods: fields.goods ?? '', offers: groups.flat(), at: world.clock.now })
      // list is a percentage of the price: 1200 cents with a list of 150 gives an originalFee of
      // 1800 cents.
      const data = groups.map(group =>
        group.map(({ courier: { deliveryType, deliveryBusiness, channelName, list }, price }) => ({
          deliveryType,
          deliveryBusiness,
          channelName,
          preOrderFee: price / 100,
          originalFee: list ? yuan(Math.round((price * list) / 100)) : 0
        }))
      )
      return { apidataid: id, getorderinfo: { data } }
    },
    '&p=Im&do=createExpressOrder': ({ fields, member }) => {
      const by = member()
      const quote = quotes.get(fields.apidataid ?? '')
      const offer = quote?.offers.find(
        ({ courier: { deliveryType, deliveryBusiness }, price }) =>
          deliveryType === fields.deliveryType && deliveryBusiness === fields.deliveryBusiness && yuan(price) === fields.price
      )
      // An unknown id leaves quote undefined, which also fails the comparison with by. A quote
      // exactly one hour old is still accepted.
      if (quote?.by !== by || !offer || world.clock.now > quote.at + HOUR) throw refuse('价格已更新，请重新选择快递')
      const { from, to, goods } = quote
      const pickup = pickupMoment(fields.reservastarttime)
      // Checks the end of the period, so one that has already begun passes. A missing end makes
      // the comparison false and is refused too.
      if (pickup && !(pickupMoment(fields.reservaendtime)! >= world.clock.now)) throw refuse('上门时间已过，请重新选择')
      return { orderid: sendParcel(world, by, { from, to, goods, courier: offer.courier, pickup }, offer.price, fields.remark).id }
    }
  }
}
