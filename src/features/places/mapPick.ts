import type { MapPick } from '@/composables/usePlacePicker'
import { getPages } from '@/platform/pages'
import type { Place } from './placeLookup'

export const MAP_PICKER = 'pages/subPages2/map/index'

const pageBelow = () => getPages()[getPages().length - 2]

/** Writes the chosen place into the data of the page that opened the map. */
export function returnPlace({ title, address: road = '', location }: Place, detail: string) {
  const caller = pageBelow()
  if (!caller) return
  const [lat, lng] = [String(location.lat), String(location.lng)]
  // Some titles already contain the road, or the other way round.
  const place = title.includes(road) ? title : road.includes(title) ? road : `${road} ${title}`
  const withDetail = (text: string) => [text, detail].filter(Boolean).join(' ')
  // A road without a number is not a precise address.
  const street = withDetail(/\d/.test(road) ? road : place)
  const pick: MapPick = { address: withDetail(place), title: title + detail, street, lat, lng, detail }
  caller.data.userInfo = { ...(caller.data.userInfo as object), ...pick }
  caller.data.lblis = { ...(caller.data.lblis as object), lat, lng }
}

/** Passes a search result to the map picker below. */
export function showOnMap(place: Place) {
  const map = pageBelow()
  if (map?.route === MAP_PICKER) map.data.found = place
}

/** Reads and removes the search result. */
export function takeSearchResult(data: Record<string, unknown>): Place | undefined {
  const found = data.found as Place | undefined
  delete data.found
  return found
}
