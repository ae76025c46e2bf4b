/*
 * Serves three lists of homes straight from fixed data, cut into pages by the request's fields,
 * whoever asks.
 */
import type { HousingActions } from '@/features/housing/actions'
import { newHouses, oldHouses, rentals } from '../data/houses'
import { paged, type Feature } from '../feature'

export const housing: Feature<HousingActions> = () => ({
  '&p=house&do=newHouseList': ({ fields }) => paged(newHouses, fields),
  '&p=house&do=oldHouseList': ({ fields }) => paged(oldHouses, fields),
  '&p=house&do=rentingList': ({ fields }) => paged(rentals, fields)
})
