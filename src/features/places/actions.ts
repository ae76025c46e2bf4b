import type { Flag, Id, List } from '@/app/wire'
import type { ListedCity } from './cityChoice'
import type { Located, Place } from './placeLookup'

export interface PlaceActions {
  /** What is known of a position or, with `citycode`, of the middle of a city. `area_code` 1 asks for the places around it. */
  '&do=cityLocation': (fields: { lat?: Id; lng?: Id; citycode?: Id; area_code?: 1 }) => Located
  /** `vehicle` 1: the cities in which cars can be booked. */
  '&do=cityList': (fields: { vehicle?: string; keyword?: string }) => {
    /** By initial letter. */
    citylist?: Record<string, List<ListedCity>> | null
    hotcity?: List<ListedCity>
    /** 1: an address in the city is chosen next. */
    location?: Flag
  }
  '&do=citySearch': (fields: { city_name?: string; keyword: string }) => List<Place>
}

declare module '@/app/actions' {
  interface ServerActions extends PlaceActions {}
}
