/*
 * Answers the home list of rides from a fixed array of trips, with two optional filters and
 * paging.
 */
import type { RideActions } from '@/features/rides/actions'
import { trips } from '../data/rides'
import { paged, type Feature } from '../feature'

export const rides: Feature<RideActions> = () => ({
  '&p=vehicle&do=homeList': ({ fields }) => {
    // A missing type becomes NaN, which is falsy like 0 and switches the filter off.
    const type = Number(fields.type)
    const kind = Number(fields.transport_type)
    // 1 those who look for a car, 2 those who drive one.
    const found = trips.filter(
      ({ transport_type }) => (!type || (transport_type > 2 ? 2 : 1) === type) && (!kind || transport_type === kind)
    )
    return { ...paged(found, fields), count: found.length, adv: [], payclose: 0 }
  }
})
