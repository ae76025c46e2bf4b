import type { Id } from '@/app/wire'
import { nowhere, type FilterPlace } from '@/components/filter/places'
import type { HouseFilters } from './actions'
import { houseKinds, orientations, type HouseKind } from './houses'

/** The filters applied to a list. Unused filters are empty strings. */
export interface HouseFilter {
  place: FilterPlace
  /** True until the user chooses a place: `place` is then the app's current area. */
  isCurrentArea: boolean
  keyword: string
  min: Id
  max: Id
  /** Id of the chosen option, such as the layout. */
  option: Id
  /** Chosen option ids, by group. */
  more: Record<string, Id>
  order: Id
}

export interface FilterChoice {
  id: Id
  name: string
}
export interface FilterRange {
  name: string
  min?: Id | number
  max?: Id | number
}
interface FilterGroup {
  key: string
  title: string
  options: FilterChoice[]
}

export type FilterPanel =
  | { panel: 'area'; title: string }
  /** `unit` applies to the input fields and presets. `factor` converts it to the server's unit. */
  | { panel: 'range'; title: string; heading: string; unit?: string; factor?: number; presets: FilterRange[] }
  | { panel: 'options'; title: string; heading: string; options: FilterChoice[] }
  | { panel: 'more'; title: string; groups: FilterGroup[] }

export const noFilter: HouseFilter = {
  place: nowhere,
  isCurrentArea: true,
  keyword: '',
  min: '',
  max: '',
  option: '',
  more: {},
  order: '1'
}

/** The tab label for a custom range. */
export function rangeName(min: Id, max: Id, unit = ''): string {
  if (min && max) return `${min}-${max}${unit}`
  return min ? `${min}${unit}以上` : max ? `${max}${unit}以下` : ''
}

const scaled = (value: Id | number, factor = 1): Id => (Number(value) ? String(Number((Number(value) * factor).toFixed(2))) : '')
/** Converts a range to the server's unit. A bound of 0 means no limit. */
export const rangeFields = ({ min = '', max = '' }: Omit<FilterRange, 'name'>, factor?: number) => ({
  min: scaled(min, factor),
  max: scaled(max, factor)
})

const named = (...names: string[]) => names.map((name, index) => ({ id: String(index + 1), name }))
const totals: FilterRange[] = [
  { name: '40万以下', max: 40 },
  { name: '40-60万', min: 40, max: 60 },
  { name: '60-80万', min: 60, max: 80 },
  { name: '80-100万', min: 80, max: 100 },
  { name: '100-150万', min: 100, max: 150 },
  { name: '150-200万', min: 150, max: 200 }
]
const rents: FilterRange[] = [
  { name: '≤1000元', max: 1000 },
  { name: '1000-1500元', min: 1000, max: 1500 },
  { name: '1500-2000元', min: 1500, max: 2000 },
  { name: '2000-2500元', min: 2000, max: 2500 },
  { name: '2500-3000元', min: 2500, max: 3000 },
  { name: '3000-5000元', min: 3000, max: 5000 }
]
const area: FilterPanel = { panel: 'area', title: '区域' }
const price = { panel: 'range', title: '价格', heading: '价格区间(万)', unit: '万', presets: totals } as const
const elevator: FilterGroup = { key: 'elevator', title: '电梯', options: named('有', '无') }
const facing: FilterGroup = { key: 'orientation', title: '朝向', options: named(...orientations.slice(1)) }

/** The filter tabs for each kind of home. */
export const housePanels: Record<HouseKind, FilterPanel[]> = {
  1: [
    area,
    { ...price, factor: 10_000 },
    { panel: 'options', title: '房型', heading: '房型选择', options: named('一室', '二室', '三室', '四室', '四室以上') },
    {
      panel: 'more',
      title: '更多',
      groups: [
        {
          key: 'architecture_size',
          title: '建筑面积',
          options: [
            { id: '20', name: '20m²' },
            { id: '50', name: '50-70m²' },
            { id: '70', name: '70-90m²' },
            { id: '90', name: '90-100m²' }
          ]
        },
        elevator
      ]
    }
  ],
  2: [area, price, { panel: 'more', title: '更多', groups: [facing, elevator] }],
  3: [
    area,
    { panel: 'range', title: '租金', heading: '租金', unit: '元', presets: rents },
    { panel: 'more', title: '更多', groups: [facing, elevator, { key: 'type', title: '租房方式', options: named('整租', '合租') }] }
  ]
}

export const houseOrders = named('默认排序', '最新发布', '总价从低到高', '总价从高到低', '单价从低到高', '面积从大到小')

const unused: Record<HouseKind, HouseFilters> = {
  1: { architecture_size: '', orientation: '', elevator: '', house_type: '', decoration_ids: '' },
  2: { architecture_size: '' },
  3: { type: '', house_type: '', room: '', rent: '' }
}

/** Converts the filter to the request fields of each kind's list. */
export const filterFields = (kind: HouseKind, { place, keyword, min, max, option, more, order }: HouseFilter): HouseFilters => ({
  ...unused[kind],
  title: keyword,
  min_price: min,
  max_price: max,
  order_type: order,
  current_province: place.province,
  current_city: place.city,
  current_area: place.area,
  ...(kind === houseKinds.new && { model_room: option }),
  ...more
})
