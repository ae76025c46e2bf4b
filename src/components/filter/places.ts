import type { RegionTree } from '@/app/records'
import { isSame, type Id } from '@/app/wire'
import { wayTo } from '../regions'

/** Ids of a province, a city and a district. Levels that are not chosen are empty. */
export interface FilterPlace {
  province: Id
  city: Id
  area: Id
}

export const nowhere: FilterPlace = { province: '', city: '', area: '' }

export function placeOfArea(regions: RegionTree, area: Id | undefined): FilterPlace {
  const [province, city, district] = wayTo(regions, area).map(({ id }) => id)
  return { province: province ?? '', city: city ?? '', area: district ?? '' }
}

/** The cities and districts to choose from, and the name of the chosen place. */
export function placeLevels(regions: RegionTree, { province, city, area }: FilterPlace) {
  const cities = regions.find(({ id }) => isSame(id, province))
  const districts = cities?.area?.find(({ id }) => isSame(id, city))
  const names = [cities?.name, districts?.name, districts?.dist?.find(({ id }) => isSame(id, area))?.name]
  return { cities: cities?.area ?? [], districts: districts?.dist ?? [], name: names.findLast(Boolean) ?? '' }
}

/** The id of the lowest chosen level. */
export const deepest = ({ province, city, area }: FilterPlace): Id => area || city || province
