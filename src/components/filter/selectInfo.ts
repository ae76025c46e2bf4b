import type { AgencyArea, District, RegionTree } from '@/app/records'
import { ask } from '@/app/request'

type Id = string | number

export interface FilterCategory {
  id?: Id
  cate_one?: Id
  cate_two?: Id
  name: string
  title?: string
  list?: FilterCategory[] | null
}

export interface FilterOption {
  val: Id
  title: string
  checked?: boolean
}
export interface FilterTabEntry {
  title: string
  subscript: string
  status: unknown
}

/** The tabs of a filter bar and what their panels offer. Hosts read the lists of the tabs after the third by their `subscript`. */
export interface SelectInfo {
  top: FilterTabEntry[]
  class?: FilterCategory[] | null
  orders?: FilterOption[] | null
  sort?: FilterOption[] | null
  gneder?: FilterOption[] | null
  [subscript: string]: unknown
}

export interface IndustryNode {
  id: Id
  title: string
}

/** The one place that knows where a filter bar's record comes from. */
export const loadSelectInfo = async (requestType: string) => (await ask<SelectInfo>('&do=SelectInfo', { type: requestType }))?.data

/** One level of the trades: industries, sub-industries, positions. */
export const loadIndustries = async (level: 1 | 2 | 3, pid?: Id) =>
  (await ask<IndustryNode[]>(`&p=recruit&do=industryList&type=${level}${pid === undefined ? '' : `&pid=${pid}`}`))?.data ?? []

export const shownTabs = ({ top }: SelectInfo) => top.slice(0, 3).filter(({ status }) => status === 1)

export const isCategory = ({ id, cate_one, cate_two }: FilterCategory, wanted: Id | undefined) =>
  wanted !== undefined && wanted !== '' && [id, cate_one, cate_two].some(one => one !== undefined && String(one) === String(wanted))

/** The city that the app shows, with its districts. */
export function currentCity(regions: RegionTree, { areaid, areaname }: AgencyArea): (District & { list: District[] }) | undefined {
  const cities = regions.flatMap(({ area = [] }) => area)
  const has = (place: District) => String(place.id) === String(areaid)
  const city = cities.find(has) ?? cities.find(({ dist = [] }) => dist.some(has)) ?? cities.find(({ name }) => name === areaname)
  return city && { id: city.id, name: city.name, list: city.dist ?? [] }
}
