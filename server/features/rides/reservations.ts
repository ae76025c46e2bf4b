/*
 * Takes requests for a car with driver, for children's rides and for cars in a city, and lists a
 * member's own. The three submit handlers check the member first and then the form, and pass a
 * record to reserve with type 0, 1 or 2. getmyreser reads the records back as reservation listings
 * and returns their stored forms unchanged.
 */
import type { ReservationActions } from '@/features/rides/reservationActions'
import { cities } from '../../data/cities'
import { carModels, carService, childAdverts, childDetail, cityAdverts, customOptions } from '../../data/carService'
import { answer, paged, refuse, type Feature } from '../../feature'
import { ownListings } from '../../world/listings'
import { distance, placeOf } from '../../world/places'
import { reserve } from '../../world/reservations'
import { MINUTE, SECOND, when } from '../../world/time'

/**
 * Cuts a moment to the minute, such as 2026-05-07 08:30.
 */
const minute = (moment: number) => when(moment).slice(0, 16)
/**
 * Only cities with an aid are served. The city page offers this list and citySubmit checks against
 * it, so the two can't disagree.
 */
const served = cities.filter(({ aid }) => aid).map(({ areaname }) => areaname)
const enquired = (what: string) => answer({}, `${what}需求已提交，我们会尽快与您联系`)

export const reservations: Feature<ReservationActions> = world => ({
  '&p=vehicle&do=getReserva': () => ({ ...carService, carlist: carModels }),
  '&p=vehicle&do=getDisdance': ({ fields }) => {
    const from = placeOf({ lat: fields.fromlat, lng: fields.fromlng })
    const to = placeOf({ lat: fields.tolat, lng: fields.tolng })
    // Roads are about 30% longer than the straight line.
    return { disance: from && to ? (distance(from, to) * 1.3).toFixed(1) : 0 }
  },
  '&p=vehicle&do=reservationSubmit': ({ fields, member }) => {
    const by = member()
    // The form sends seconds and the clock runs in milliseconds. A departure at 08:30 is accepted
    // until just before 08:40. A missing time becomes NaN, which fails the comparison below and is
    // refused as well.
    const leaves = Number(fields.reservationtime) * SECOND
    if (!carModels.some(({ id }) => id === fields.carid)) throw refuse('请选择车型')
    if (!fields.fromaddress) throw refuse('请选择出发地')
    // The form starts with the present minute.
    if (!(leaves + 10 * MINUTE > world.clock.now)) throw refuse('出发时间已过，请重新选择')
    if (Number(fields.isreplace) && !fields.replacemobile) throw refuse('请输入乘车人手机号')
    const { fromaddress, toaddress, usetime } = fields
    reserve(world, by, { type: '0', fromaddress, toaddress, usetime, start_time_text: minute(leaves) })
    return answer({}, '预约成功，司机会提前与您联系')
  },
  '&p=vehicle&do=getCustomized': ({ fields }) => customOptions(fields.carid),
  '&p=vehicle&do=getchildpage': () => ({ ...carService, adv: childAdverts, detail: childDetail }),
  '&p=vehicle&do=childrenSubmit': ({ fields, member }) => {
    const by = member()
    if (!fields.usecity || !fields.replacemobile) throw refuse('请填写用车城市和联系方式')
    // This form has no departure time, so the moment of the request is stored instead.
    reserve(world, by, { type: '1', chscene: fields.chscene, usecity: fields.usecity, start_time_text: minute(world.clock.now) })
    return enquired('接送')
  },
  '&p=vehicle&do=getcitypage': () => ({ ...carService, adv: cityAdverts, citylist: served }),
  '&p=vehicle&do=citySubmit': ({ fields, member }) => {
    const by = member()
    if (!served.includes(fields.usecity ?? '')) throw refuse('这座城市暂时没有车')
    if (!fields.replacemobile) throw refuse('请填写联系方式')
    reserve(world, by, { type: '2', usecity: fields.usecity, start_time_text: minute(world.clock.now) })
    return enquired('用车')
  },
  '&p=vehicle&do=getmyreser': ({ fields, member }) => {
    const { list, total } = paged(ownListings(world, 'reservation', member()), fields)
    return { ...carService, list: list.map(({ form }) => form), total }
  }
})
