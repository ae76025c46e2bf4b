import { isOn, type Flag, type Id, type List } from '@/app/wire'
import type { HouseAdviser } from './advisers'
import { given, houseKinds, inEuros, orientations, roomsText, saleStates, type HouseKind, type HouseListing, type Value } from './houses'

/** Summary of a community, shown with its homes. */
export interface CommunityBrief {
  id: Id
  name?: string
  cover_image?: string
  volume_rate?: Value
  property_fee?: Value
  green_rate?: Value
}

/** A layout offered in a new project, such as a flat with two rooms. */
export interface RoomType {
  room?: Value
  office?: Value
  wei?: Value
  kitchen?: Value
  architecture_size?: Value
  architecture_max_size?: Value
  orientation?: Value
  average_price?: Value
  cover_image?: string
  status?: Value
}

/** A listing with all its details. */
export interface HouseRecord extends HouseListing {
  create_time?: string
  images?: List<string>
  cover_video?: string | null
  panorama?: string | null
  describe?: string | null
  lat?: Value
  lng?: Value
  house_type_text?: string | null
  use_year?: Value
  mobile?: string | null
  kitchen?: Value
  current_floor?: Value
  total_floor?: Value
  orientation_text?: string | null
  decoration?: string | null
  facilities_ids?: string | null
  architecture_year?: Value
  room_number?: Value
  architecture_max_size?: Value
  start_time?: string | null
  delivery_time?: string | null
  developers?: string | null
  investor?: string | null
  brand_dealer?: string | null
  agent_company?: string | null
  /** Floor plans, grouped by number of rooms. */
  house_model?: Record<string, List<RoomType>> | readonly [] | '' | null
}

export interface HouseDetail {
  house: HouseRecord
  apartment?: CommunityBrief | readonly [] | '' | null
  adviser?: List<HouseAdviser>
  is_collection?: Flag
  set?: { imgstyle?: { width?: Id; height?: Id } | null; moneytype?: Flag } | null
}

export type Fact = [label: string, value: string]

/** Leaves out facts without a value. */
export const knownFacts = (facts: [label: string, value: Value | undefined][]): Fact[] =>
  facts.flatMap(([label, value]) => (given(value) ? [[label, String(value)] as Fact] : []))

const size = (value: Value | undefined) => (given(value) ? `${value}m²` : '暂无')

/** The two or three key figures at the top of a listing. */
export function houseFigures(kind: HouseKind, house: HouseRecord, moneytype?: Flag): Fact[] {
  const currency = inEuros(moneytype) ? '欧元' : '元'
  if (kind === houseKinds.new) {
    const { average_price, architecture_size: least, architecture_max_size: most } = house
    return [
      ['在线均价', Number(average_price) > 0 ? `${average_price}${currency}/m²` : '价格待定'],
      ['户型面积', given(least) && given(most) ? `${least}m² ~ ${most}m²` : size(least ?? most)]
    ]
  }
  const { price, rent } = house
  return [
    kind === houseKinds.secondHand
      ? ['售价', Number(price) > 0 ? `${price}万` : '面议']
      : ['租房价', Number(rent) > 0 ? `${rent}${currency}/月` : '面议'],
    ['户型', roomsText(house) || '暂无'],
    ['户型面积', size(house.architecture_size)]
  ]
}

/** The remaining facts, in the order defined for each kind. */
export function houseFacts(kind: HouseKind, house: HouseRecord): Fact[] {
  const { current_floor, total_floor, use_year, architecture_year, elevator, deposit, pay } = house
  const hasFloor = given(current_floor) || given(total_floor)
  const floor = hasFloor ? `${current_floor ?? ''}/总${total_floor ?? ''}层` : ''
  const lift = isOn(elevator) ? '有' : '无'
  const facts: Record<HouseKind, [string, Value | undefined][]> = {
    1: [
      ['类型：', house.house_type_text],
      ['产权：', given(use_year) ? `${use_year}年` : ''],
      ['开盘：', house.start_time],
      ['交付：', house.delivery_time],
      ['开发商：', house.developers],
      ['投资商：', house.investor],
      ['品牌商：', house.brand_dealer],
      ['代理商：', house.agent_company]
    ],
    2: [
      ['楼层：', floor],
      ['电梯：', lift],
      ['装修：', house.decoration],
      ['用途：', house.house_type_text],
      ['产权：', Number(use_year) ? `${use_year}年产权` : ''],
      ['朝向：', house.orientation_text],
      ['建造年代：', given(architecture_year) ? `${architecture_year}年` : '']
    ],
    3: [
      ['方式：', isOn(house.type) ? '整租' : '合租'],
      ['朝向：', house.orientation_text],
      ['楼层：', floor],
      ['电梯：', lift],
      ['装修：', house.decoration],
      ['用途：', house.house_type_text],
      ['押金：', given(deposit) && given(pay) ? `押${deposit}付${pay}` : ''],
      ['单间类型：', house.room_number]
    ]
  }
  return knownFacts(facts[kind])
}

/**
 * Which contact buttons to show. Agencies without a number get no call button.
 * Private sellers always get one, disabled if they have no number.
 */
export function houseContacts(kind: HouseKind, { mobile, releasetype }: HouseRecord) {
  const byAgency = String(releasetype) === '2'
  return { call: !!mobile || !byAgency, book: kind === houseKinds.new || byAgency }
}

export interface Facility {
  id: Id
  title?: string
  image?: string
}

/** Sorts the facilities that a home has before those it lacks. */
export function sortFacilities(all: Facility[], ids: string | null | undefined) {
  const owned = new Set(String(ids ?? '').split(','))
  const facilities = all.map(one => ({ ...one, has: owned.has(String(one.id)) }))
  return [...facilities.filter(({ has }) => has), ...facilities.filter(({ has }) => !has)]
}

/** Returns the link of a panorama if it is a web address, otherwise an empty text. */
export const panoramaLink = (link: string | null | undefined) => (/^https?:\/\//i.test(link ?? '') ? link! : '')

const rentStates: Record<string, string> = { 2: '待出租', 3: '已出租' }

/** The sale or rental status, in words. */
export const houseState = (kind: HouseKind, { status }: HouseRecord) =>
  ({ 1: saleStates, 2: undefined, 3: rentStates })[kind]?.[status ?? ''] ?? ''

/** The aspect ratio of pictures, as configured by the platform. */
export function mediaRatio(set: HouseDetail['set']) {
  const { width, height } = set?.imgstyle ?? {}
  return Number(width) && Number(height) ? `${width} / ${height}` : '4 / 3'
}

export const roomTypeTexts = (type: RoomType, moneytype?: Flag) => ({
  rooms: roomsText(type, ['room', 'office', 'wei', 'kitchen']) || '户型',
  state: saleStates[type.status ?? ''] ?? '',
  size: `建面 ${size(type.architecture_size)} ${orientations[Number(type.orientation) || -1] ?? ''}`,
  price: Number(type.average_price) > 0 ? `均价约 ${type.average_price}${inEuros(moneytype) ? '欧元' : '元'}/m²` : '价格待定'
})
