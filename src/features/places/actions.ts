import type { Flag, Id, List } from '@/app/wire'
import type { ListedCity } from './cityChoice'
import type { Located, Place } from './placeLookup'

export interface PlaceActions {
  /** Looks up a position or, with `citycode`, a city's centre. `area_code` 1 also returns nearby places. */
  '&do=cityLocation': (fields: { lat?: Id; lng?: Id; citycode?: Id; area_code?: 1 }) => Located
  /** `vehicle` 1 returns only cities with car bookings. */
  '&do=cityList': (fields: { vehicle?: string; keyword?: string }) => {
    /** By initial letter. */
    citylist?: Record<string, List<ListedCity>> | null
    hotcity?: List<ListedCity>
    /** 1: the user chooses an address in the city next. */
    location?: Flag
  }
  '&do=citySearch': (fields: { city_name?: string; keyword: string }) => List<Place>
}

declare module '@/app/actions' {
  interface ServerActions extends PlaceActions {}
}
