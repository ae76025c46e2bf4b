import { HOME, navigationTo } from '@/app/links'
import { isGiven, listOf, type Id, type List } from '@/app/wire'
import { site } from '@/app/site'
import type { RecentCity } from '@/features/designed/areaLabel'
import { getPages } from '@/platform/pages'
import { getStored, setStored } from '@/platform/storage'

declare module '@/composables/useResult' {
  interface PageResults {
    /** The city that the user chose for a car booking. */
    city: ListedCity
  }
}

/** A city from the server's list, a recent city or the current city. The last two contain `location` and `ad_info`. */
export interface ListedCity extends RecentCity {
  id?: Id
  adcode?: Id
  city?: string
  lat?: Id | number
  lng?: Id | number
}

export interface CityGroup {
  initial: string
  list: ListedCity[]
}

export const toGroups = (record: Record<string, List<ListedCity>> | null | undefined): CityGroup[] =>
  Object.entries(record ?? {}).map(([initial, list]) => ({ initial, list: listOf(list) }))

export const areaCode = (city: ListedCity) => [city.id, city.adcode, city.ad_info?.adcode].find(isGiven)

export const cityName = (city: ListedCity) => (city.location ? city.city || city.ad_info?.city || city.name : city.name) ?? ''

/** Converts a recent or current city to the format of the server's list. */
export const chosenCity = (city: ListedCity): ListedCity =>
  city.location ? { ...city, lat: city.location.lat, lng: city.location.lng, name: cityName(city) } : city

export const recentEntry = (city: ListedCity): RecentCity => ({
  ad_info: { adcode: areaCode(city), city: city.name },
  location: { lat: city.lat, lng: city.lng },
  title: city.name
})

/** Adds a city to the front, unless it is already in the list. */
export function withRecent(recent: RecentCity[], entry: RecentCity): RecentCity[] {
  const nameOf = (one: RecentCity) => (one.ad_info ? one.ad_info.city : one.name)
  return recent.some(one => nameOf(one) === nameOf(entry)) ? recent : [entry, ...recent]
}

const recentKey = () => `locationArray${site.siteInfo.uniacid}` as const
export const recentCities = () => getStored(recentKey()) ?? []
export const rememberCity = (entry: RecentCity) => setStored(recentKey(), withRecent(recentCities(), entry))

const pagesByType: Record<string, string> = {
  zdy: 'pages/mainPages/index/diypage?type=20',
  xf: 'pages/subPages2/houseproperty/anewhouse/anewhouse',
  esf: 'pages/subPages2/houseproperty/secondhandhouse/secondhandhouse',
  zf: 'pages/subPages2/houseproperty/rentahouse/rentahouse',
  hotelsit: 'pagesA/hotelhomepage/hotellist/hotellist'
}

/** The page to open after the choice, by the feature that opened the list. */
export const pageAfterChoice = (type = '') => (Object.hasOwn(pagesByType, type) ? pagesByType[type]! : HOME)

/** Opens a page without history, so the user can't return to pages of the previous area. */
export const openWithoutHistory = (url: string) => navigationTo({ url, navType: getPages().length > 1 ? 'reLaunch' : 'rediRect' })
