import type { RegionTree } from '@/app/records'
import { isSame, type Id } from '@/app/wire'
import { wayTo } from '../regions'

/** Ids of a province, a city in it and a district in that, down to what was chosen. */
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

/** What a place offers to choose from, level by level, and the names down to it. */
export function placeLevels(regions: RegionTree, { province, city, area }: FilterPlace) {
  const cities = regions.find(({ id }) => isSame(id, province))
  const districts = cities?.area?.find(({ id }) => isSame(id, city))
  const names = [cities?.name, districts?.name, districts?.dist?.find(({ id }) => isSame(id, area))?.name]
  return { cities: cities?.area ?? [], districts: districts?.dist ?? [], name: names.findLast(Boolean) ?? '' }
}

/** The smallest chosen area. */
export const deepest = ({ province, city, area }: FilterPlace): Id => area || city || province
