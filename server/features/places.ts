/*
 * Answers the app's questions about cities and addresses from the bundled city and place data. A
 * position or city code becomes an address through located, a keyword becomes a city list grouped
 * by initial, and a keyword within a city becomes a list of places.
 */
import type { PlaceActions } from '@/features/places/actions'
import { cities, nearestCity } from '../data/cities'
import { findPlaces, placesNear } from '../data/places'
import type { Feature } from '../feature'
import type { Place } from '../world/places'

const listed = ({ areaid, areaname, lat, lng }: (typeof cities)[0]) => ({ id: areaid, name: areaname, lat, lng })

function byInitial(found: typeof cities) {
  const groups: Record<string, ReturnType<typeof listed>[]> = {}
  // toSorted works on a copy and leaves the caller's array in its order. Sorting first also puts
  // the groups and their cities in pinyin order; "hangzhou" goes under "H".
  for (const city of found.toSorted((one, other) => one.pinyin.localeCompare(other.pinyin)))
    (groups[city.pinyin[0]!.toUpperCase()] ??= []).push(listed(city))
  return groups
}

/** The address of a position, or of a city's centre. */
function located(at: Place | undefined, citycode?: string) {
  // A known city code wins over the position, which in turn wins over the first city of the data.
  const city = cities.find(({ areaid }) => areaid === citycode) ?? (at ? nearestCity(at) : cities[0]!)
  const location = at ?? { lat: Number(city.lat), lng: Number(city.lng) }
  // At least one place must come back, because the recommended address reads the first one.
  const pois = placesNear(city, location)
  return {
    location,
    pois,
    ad_info: { adcode: city.areaid, city: city.areaname, city_code: `156${city.areaid}` },
    address_component: { city: city.areaname },
    formatted_addresses: { recommend: `${pois[0]!.title}附近` }
  }
}

export const places: Feature<PlaceActions> = () => ({
  '&do=cityLocation': ({ fields, at }) => located(at, fields.citycode),
  '&do=cityList': ({ fields }) => {
    // Lower case suits the match against the start of the pinyin. A missing keyword matches every
    // city.
    const keyword = String(fields.keyword ?? '')
      .trim()
      .toLowerCase()
    // The car service is only available in served cities.
    const found = cities.filter(
      ({ aid, areaname, pinyin }) => (aid || !fields.vehicle) && (areaname.includes(keyword) || pinyin.startsWith(keyword))
    )
    return {
      citylist: byInitial(found),
      hotcity: found.filter(({ aid }) => aid).map(listed),
      // 0: a chosen city is shown at once; 1: the user first chooses an address in it.
      location: process.env.CITY_BY_ADDRESS ? 1 : 0
    }
  },
  '&do=citySearch': ({ fields }) => {
    // An unknown city name falls back to the first city.
    const city = cities.find(({ areaname }) => areaname === fields.city_name) ?? cities[0]!
    return findPlaces(city, String(fields.keyword ?? '').trim())
  }
})
