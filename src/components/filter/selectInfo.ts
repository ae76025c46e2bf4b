import type { AgencyArea, District, FilterRecord, RegionTree } from '@/app/records'
import { ask } from '@/app/request'
import { listOf, type Id } from '@/app/wire'

/** A server that refuses it has no filter bars: the list does without, and nobody is told. */
export const loadSelectInfo = async (type: string) => (await ask('&do=SelectInfo', { type }, { quiet: true }))?.data

/** One level of the trades: industries, sub-industries, positions. */
export const loadIndustries = async (level: 1 | 2 | 3, pid?: Id) =>
  listOf((await ask('&p=recruit&do=industryList', null, { query: { type: level, ...(pid !== undefined && { pid }) } }))?.data)

export const shownTabs = ({ top }: FilterRecord) =>
  listOf(top)
    .slice(0, 3)
    .filter(({ status }) => status === 1)

/** The city that the app shows, with its districts. */
export function currentCity(regions: RegionTree, { areaid, areaname }: AgencyArea): (District & { list: District[] }) | undefined {
  const cities = regions.flatMap(({ area = [] }) => area)
  const has = (place: District) => String(place.id) === String(areaid)
  const city = cities.find(has) ?? cities.find(({ dist = [] }) => dist.some(has)) ?? cities.find(({ name }) => name === areaname)
  return city && { id: city.id, name: city.name, list: city.dist ?? [] }
}
