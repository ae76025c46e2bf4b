import type { AgencyArea, District, FilterCategory, FilterRecord, RegionTree } from '@/app/records'
import { ask } from '@/app/request'
import { isOn, listOf, type Id, type List } from '@/app/wire'

const withListArray = (entry: FilterCategory): FilterCategory => (entry.list ? { ...entry, list: listOf(entry.list) } : entry)

/** If the server refuses, the list is shown without a filter bar and without an error message. */
export async function loadSelectInfo(type: string): Promise<FilterRecord | undefined> {
  const record = (await ask('&do=SelectInfo', { type }, { quiet: true }))?.data
  // The server may send lists as objects with numeric keys.
  return (
    record &&
    (Object.fromEntries(
      Object.entries(record).map(([name, list]) => [name, listOf(list as List<FilterCategory>).map(withListArray)])
    ) as never)
  )
}

/** One of three levels: industries, sub-industries and positions. */
export const loadIndustries = async (level: 1 | 2 | 3, pid?: Id) =>
  listOf((await ask('&p=recruit&do=industryList', null, { query: { type: level, ...(pid !== undefined && { pid }) } }))?.data)

export const shownTabs = ({ top }: FilterRecord) => top.slice(0, 3).filter(({ status }) => isOn(status))

/** The app's current city with its districts. */
export function currentCity(regions: RegionTree, { areaid, areaname }: AgencyArea): (District & { list: District[] }) | undefined {
  const cities = regions.flatMap(({ area = [] }) => area)
  const has = (place: District) => String(place.id) === String(areaid)
  const city = cities.find(has) ?? cities.find(({ dist = [] }) => dist.some(has)) ?? cities.find(({ name }) => name === areaname)
  return city && { id: city.id, name: city.name, list: city.dist ?? [] }
}
