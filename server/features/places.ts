import { cities, nearestCity } from '../data/cities'
import { findPlaces, placesNear } from '../data/places'
import type { Feature, Fields } from '../feature'

const hotCities = ['330100', '330200', '320500', '310100', '320100', '330400', '330600', '320200']

const listed = ({ areaid, areaname, lat, lng }: (typeof cities)[0]) => ({ id: areaid, name: areaname, lat, lng })

function byInitial(found: typeof cities) {
  const groups: Record<string, ReturnType<typeof listed>[]> = {}
  for (const city of found.toSorted((one, other) => one.pinyin.localeCompare(other.pinyin)))
    (groups[city.pinyin[0]!.toUpperCase()] ??= []).push(listed(city))
  return groups
}

/** What a map service tells about a position, or about the middle of a city. */
function located({ lat, lng, citycode }: Fields) {
  const city = cities.find(({ areaid }) => areaid === citycode) ?? (lat && lng ? nearestCity(Number(lat), Number(lng)) : cities[0]!)
  const location = lat && lng ? { lat: Number(lat), lng: Number(lng) } : { lat: Number(city.lat), lng: Number(city.lng) }
  const pois = placesNear(city, location.lat, location.lng)
  return {
    location,
    pois,
    ad_info: { adcode: city.areaid, city: city.areaname, city_code: `156${city.areaid}` },
    address_component: { city: city.areaname },
    formatted_addresses: { recommend: `${pois[0]!.title}附近` }
  }
}

export const places: Feature = () => ({
  '&do=cityLocation': ({ fields }) => located(fields),
  '&do=cityList': ({ fields }) => {
    const keyword = String(fields.keyword ?? '')
      .trim()
      .toLowerCase()
    // Cars drive in the served cities only.
    const found = cities.filter(
      ({ aid, areaname, pinyin }) => (aid || !fields.vehicle) && (areaname.includes(keyword) || pinyin.startsWith(keyword))
    )
    return {
      citylist: byInitial(found),
      hotcity: hotCities.flatMap(id => found.filter(({ areaid }) => areaid === id)).map(listed),
      // 0: a chosen city is shown at once; 1: the user first chooses an address in it.
      location: process.env.CITY_BY_ADDRESS ? 1 : 0
    }
  },
  '&do=citySearch': ({ fields }) => {
    const city = cities.find(({ areaname }) => areaname === fields.city_name) ?? cities[0]!
    return findPlaces(city, String(fields.keyword ?? '').trim())
  }
})
