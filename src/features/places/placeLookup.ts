import { ask } from '@/app/request'
import { settings } from '@/app/settings'
import { isSame, listOf, type Id, type List } from '@/app/wire'
import { mapService } from '@/platform/mapService'

export interface Point {
  lat: number
  lng: number
}
/** Coordinates as returned by a server. */
interface Position {
  lat: Id | number
  lng: Id | number
}
export const pointOf = ({ lat, lng }: Position): Point => ({ lat: Number(lat), lng: Number(lng) })

export interface Place {
  title: string
  address?: string
  location: Position
  ad_info?: { adcode?: Id; city?: string; city_code?: Id }
}

/** Result of looking up a position. */
export interface Located {
  ad_info?: Place['ad_info']
  address_component?: { city?: string }
  location?: Position
  formatted_addresses?: { recommend?: string }
  pois?: List<Place>
}

/** Finds up to twenty places near a point. Undefined if the request failed. */
export async function placesAround({ lat, lng }: Point): Promise<Place[] | undefined> {
  if (!mapService.nearby) {
    const found = await ask('&do=cityLocation', { lat, lng, area_code: 1 }, { quiet: true, needsData: true })
    return found && listOf(found.data.pois)
  }
  const answer = (await mapService.nearby({ location: `${lat},${lng}`, get_poi: 1, poi_options: 'page_size=20;page_index=1' })) as
    { result?: Located } | undefined
  return answer?.result && listOf(answer.result.pois)
}

export const suggestPlaces = (keyword: string) =>
  mapService.suggest
    ? (mapService.suggest({ keyword }) as Promise<{ data: Place[] } | undefined>)
    : ask('&do=citySearch', { city_name: settings.area.areaname, keyword }, { quiet: true })

export const samePlace = (one: Place | undefined, other: Place | undefined) =>
  !!one &&
  !!other &&
  one.title === other.title &&
  isSame(one.location.lat, other.location.lat) &&
  isSame(one.location.lng, other.location.lng)

/** Adds the chosen place to the front of the list if it is missing. */
export const withChosen = (places: Place[], chosen: Place | undefined) =>
  !chosen || places.some(place => samePlace(place, chosen)) ? places : [chosen, ...places]
