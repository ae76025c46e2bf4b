import type { Id, List } from '@/app/wire'
import type { HouseListing } from './houses'
import type { HouseMarker } from './houseMap'

/** What a list of homes is narrowed to; an empty field narrows nothing. Each kind reads its own. */
export interface HouseFilters {
  title?: string
  /** Yuan of a new home, units of 10,000 of one for sale, yuan a month of one to let. */
  min_price?: Id
  max_price?: Id
  /** 1 as usual, 2 the newest, 3 and 4 by price, 5 by that of a square metre, 6 the largest. */
  order_type?: Id
  current_province?: Id
  current_city?: Id
  current_area?: Id
  /** Number of rooms; 5 stands for all above four. */
  model_room?: Id
  architecture_size?: Id
  orientation?: Id
  elevator?: Id
  house_type?: Id
  decoration_ids?: Id
  /** Whole or shared. */
  type?: Id
  room?: Id
  rent?: Id
  apartment_id?: Id
}

export interface HouseListFields extends HouseFilters {
  page?: number
  page_index?: number
  /** 1: what the reader has published, or the store. */
  is_mine?: 1
  storeid?: Id
  newtype?: Id
}

type HouseList = (fields: HouseListFields) => { list?: List<HouseListing>; /** Number of pages. */ total?: Id }

export interface HousingActions {
  '&p=house&do=newHouseList': HouseList
  '&p=house&do=oldHouseList': HouseList
  '&p=house&do=rentingList': HouseList
  /** Homes in a part of the map: of its south-west corner and of its north-east one. */
  '&p=house&do=map': (fields: { latitude?: [string, string]; longitude?: [string, string] }) => List<HouseMarker>
}

declare module '@/app/actions' {
  interface ServerActions extends HousingActions {}
}
