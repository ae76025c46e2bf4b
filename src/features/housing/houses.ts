import { pageLink } from '@/app/links'
import { listOf, type Flag, type Id, type List } from '@/app/wire'
import type { Route } from '@/routes'

/** A field of a home. Empty, null and missing values all mean unknown. */
export type Value = Id | null

/** A new project, a home for sale or a home for rent, as returned by the lists. */
export interface HouseListing {
  id: Id
  title?: string
  cover_image?: string
  /** Strings in lists, records in the details of a listing. */
  label_list?: List<string | { title: string }>
  status?: Value
  address?: string
  /** Type of building. */
  house_type?: Value
  architecture_size?: Value
  average_price?: Value
  room?: Value
  office?: Value
  wei?: Value
  elevator?: Value
  /** Published by 1 a private person, 2 an agency. */
  releasetype?: Value
  /** For homes for sale, in units of 10,000 yuan. */
  price?: Value
  /** For homes for rent: 1 the whole home, otherwise shared. */
  type?: Value
  deposit?: Value
  pay?: Value
  rent?: Value
}

/** Kinds of listings, by the codes used in requests and links. */
export const houseKinds = { new: 1, secondHand: 2, rental: 3 } as const
export type HouseKind = (typeof houseKinds)[keyof typeof houseKinds]

interface ListedKind {
  value: HouseKind
  text: string
  list: '&p=house&do=newHouseList' | '&p=house&do=oldHouseList' | '&p=house&do=rentingList'
  /** The pages with the list, the details and the publishing form. */
  page: Route
  details: Route
  publish: Route
}

export const listedKinds: ListedKind[] = [
  {
    value: houseKinds.new,
    text: '新房',
    list: '&p=house&do=newHouseList',
    page: 'pages/subPages2/houseproperty/anewhouse/anewhouse',
    details: 'pages/subPages2/houseproperty/realestatedetails/realestatedetails',
    publish: 'pages/subPages2/houseproperty/newhouserele/newhouserele'
  },
  {
    value: houseKinds.secondHand,
    text: '二手房',
    list: '&p=house&do=oldHouseList',
    page: 'pages/subPages2/houseproperty/secondhandhouse/secondhandhouse',
    details: 'pages/subPages2/houseproperty/secondhanddetails/secondhanddetails',
    publish: 'pages/subPages2/houseproperty/secondaryrelease/secondaryrelease'
  },
  {
    value: houseKinds.rental,
    text: '租房',
    list: '&p=house&do=rentingList',
    page: 'pages/subPages2/houseproperty/rentahouse/rentahouse',
    details: 'pages/subPages2/houseproperty/rentaldetailspage/rentaldetailspage',
    publish: 'pages/subPages2/houseproperty/releaserental/releaserental'
  }
]

/** Looks up a kind by the server's code. Unknown codes count as rentals. */
export const kindOf = (code: Value | number | undefined) =>
  listedKinds.find(({ value }) => String(value) === String(code)) ?? listedKinds[2]!

export function houseLink(code: Value | number | undefined, id: Id) {
  const { value, details } = kindOf(code)
  return pageLink(details, { house_id: id, type: value })
}

const buildingTypes: Record<string, string> = { 1: '住宅', 2: '商铺', 3: '写字楼', 4: '公寓' }
export const saleStates: Record<string, string> = { 1: '在售', 2: '未开盘' }
const publishers: Record<string, string> = { 1: '个人', 2: '中介' }

/** Orientations, by the server's code. */
export const orientations = ['未知', '朝南', '东南', '朝东', '西南', '朝北', '朝西', '东北', '西北']

/** Whether to show prices in euros. Lists then round them. */
export const inEuros = (moneytype: Flag | undefined) => Number(moneytype) >= 1

export const houseLabels = (house: HouseListing) => listOf(house.label_list).map(label => (typeof label === 'string' ? label : label.title))

const roomUnits = { room: '室', office: '厅', kitchen: '厨', wei: '卫' } as const
type RoomCount = keyof typeof roomUnits

/** Room counts such as "3室1厅". Leaves out unknown counts. Empty if the home has no rooms at all. */
export function roomsText(home: Partial<Record<RoomCount, Value>>, names: readonly RoomCount[] = ['room', 'office', 'kitchen', 'wei']) {
  const known = names.filter(name => given(home[name]))
  return known.some(name => Number(home[name])) ? known.map(name => `${home[name]}${roomUnits[name]}`).join('') : ''
}

interface HouseCard {
  facts: string
  /** The price as digits, or a text such as "面议". */
  amount: string
  unit: string
  /** The floor area, shown after the price. */
  size: string
  badge: string
}

export const given = (value: Value | undefined) => value !== undefined && value !== null && value !== ''

/** The texts on the card of a listing. */
export function houseCard(kind: HouseKind, house: HouseListing, euros = false): HouseCard {
  const shown = (amount: Value | undefined) => String(euros ? Math.round(Number(amount)) : amount)
  const currency = euros ? '欧元' : '元'
  if (kind === houseKinds.new) {
    const priced = given(house.average_price)
    return {
      facts: [buildingTypes[house.house_type ?? ''], house.address].filter(Boolean).join(' '),
      amount: priced ? shown(house.average_price) : '价格待定',
      unit: priced ? `${currency}/平` : '',
      size: given(house.architecture_size) ? `建面 ${house.architecture_size}m²` : '',
      badge: saleStates[house.status ?? ''] ?? ''
    }
  }
  const rental = kind === houseKinds.rental
  const price = rental ? house.rent : house.price
  const priced = Number(price) > 0
  return {
    facts: rental
      ? [
          String(house.type) === '1' ? '整租' : '合租',
          roomsText(house, ['room', 'office']),
          given(house.deposit) && given(house.pay) ? `押${house.deposit}付${house.pay}` : ''
        ]
          .filter(Boolean)
          .join('/')
      : [
          roomsText(house, ['room', 'office', 'wei']),
          given(house.architecture_size) ? `${house.architecture_size}m²` : '',
          // Prevents a line break within this text.
          `电\u2060梯\u00a0${String(house.elevator) === '1' ? '有' : '无'}`
        ]
          .filter(Boolean)
          .join(' / '),
    amount: !priced ? '面议' : rental ? shown(price) : String(price),
    unit: !priced ? '' : rental ? `${currency}/月` : '万',
    size: '',
    badge: publishers[house.releasetype ?? ''] ?? ''
  }
}
