import { pageLink } from '@/app/links'
import { listOf, type Flag, type Id, type List } from '@/app/wire'
import type { Route } from '@/routes'

/** A field of a home; nothing is known where it is empty, null or missing. */
export type Value = Id | null

/** A new-house project, a home for sale or a home to let, as the lists of the platform give it. */
export interface HouseListing {
  id: Id
  title?: string
  cover_image?: string
  /** Texts in lists, records in the answer about one listing. */
  label_list?: List<string | { title: string }>
  status?: Value
  address?: string
  /** Kind of building. */
  house_type?: Value
  architecture_size?: Value
  average_price?: Value
  room?: Value
  office?: Value
  wei?: Value
  elevator?: Value
  /** 1 by a person, 2 by an agency. */
  releasetype?: Value
  /** In units of 10,000, for a home for sale. */
  price?: Value
  /** 1 the whole home to let, else shared. */
  type?: Value
  deposit?: Value
  pay?: Value
  rent?: Value
}

/** Kinds of listings, as the requests and pages about one name them. */
export const houseKinds = { new: 1, secondHand: 2, rental: 3 } as const
export type HouseKind = (typeof houseKinds)[keyof typeof houseKinds]

interface ListedKind {
  value: HouseKind
  text: string
  list: '&p=house&do=newHouseList' | '&p=house&do=oldHouseList' | '&p=house&do=rentingList'
  /** Where all of them are, where one is shown, and where one is offered. */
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

/** The kind that a code of the server names. What is neither new nor for sale is to let. */
export const kindOf = (code: Value | number | undefined) =>
  listedKinds.find(({ value }) => String(value) === String(code)) ?? listedKinds[2]!

export function houseLink(code: Value | number | undefined, id: Id) {
  const { value, details } = kindOf(code)
  return pageLink(details, { house_id: id, type: value })
}

const buildingTypes: Record<string, string> = { 1: '住宅', 2: '商铺', 3: '写字楼', 4: '公寓' }
export const saleStates: Record<string, string> = { 1: '在售', 2: '未开盘' }
const publishers: Record<string, string> = { 1: '个人', 2: '中介' }

/** Where a home faces, by its code. */
export const orientations = ['未知', '朝南', '东南', '朝东', '西南', '朝北', '朝西', '东北', '西北']

/** Amounts are then worded in euros, and prices of lists rounded. */
export const inEuros = (moneytype: Flag | undefined) => Number(moneytype) >= 1

export const houseLabels = (house: HouseListing) => listOf(house.label_list).map(label => (typeof label === 'string' ? label : label.title))

const roomUnits = { room: '室', office: '厅', kitchen: '厨', wei: '卫' } as const
type RoomCount = keyof typeof roomUnits

/** "3室1厅", of what is known. Homes without any room have none told. */
export function roomsText(home: Partial<Record<RoomCount, Value>>, names: readonly RoomCount[] = ['room', 'office', 'kitchen', 'wei']) {
  const known = names.filter(name => given(home[name]))
  return known.some(name => Number(home[name])) ? known.map(name => `${home[name]}${roomUnits[name]}`).join('') : ''
}

interface HouseCard {
  facts: string
  /** The digits of the price, or words in their place. */
  amount: string
  unit: string
  /** Stands after the price. */
  size: string
  badge: string
}

export const given = (value: Value | undefined) => value !== undefined && value !== null && value !== ''

/** What the card of a listing says about it. */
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
          // Stays on one line.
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
