import type { Id, List } from '@/app/wire'
import type { HouseListing } from './houses'
import type { HouseMarker } from './houseMap'

/** Filters of a list of homes. Empty fields are ignored. Each kind of home supports its own fields. */
export interface HouseFilters {
  title?: string
  /** New homes: yuan. Homes for sale: units of 10,000 yuan. Homes for rent: yuan per month. */
  min_price?: Id
  max_price?: Id
  /** 1 default, 2 newest, 3 and 4 by price, 5 by price per square metre, 6 largest. */
  order_type?: Id
  current_province?: Id
  current_city?: Id
  current_area?: Id
  /** Number of rooms; 5 means five or more. */
  model_room?: Id
  architecture_size?: Id
  orientation?: Id
  elevator?: Id
  house_type?: Id
  decoration_ids?: Id
  /** For rentals: the whole home or a shared one. */
  type?: Id
  room?: Id
  rent?: Id
  apartment_id?: Id
}

export interface HouseListFields extends HouseFilters {
  page?: number
  page_index?: number
  /** 1: only listings published by the member or the store. */
  is_mine?: 1
  storeid?: Id
  newtype?: Id
}

type HouseList = (fields: HouseListFields) => {
  list?: List<HouseListing>
  /** Number of pages. */
  total?: Id
}

export interface HousingActions {
  '&p=house&do=newHouseList': HouseList
  '&p=house&do=oldHouseList': HouseList
  '&p=house&do=rentingList': HouseList
  /** Homes within an area of the map. Each pair holds the south-west corner first, then the north-east corner. */
  '&p=house&do=map': (fields: { latitude?: [string, string]; longitude?: [string, string] }) => List<HouseMarker>
}

declare module '@/app/actions' {
  interface ServerActions extends HousingActions {}
}
