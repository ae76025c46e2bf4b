import type { MapPick } from '@/composables/usePlacePicker'
import type { Place } from './placeLookup'

declare module '@/composables/useResult' {
  interface PageResults {
    /** A search result for the map. */
    foundPlace: Place
  }
}

/** A place as forms use it, with the house number that the user has typed. */
export function pickOf({ title, address: road = '', location }: Place, detail: string): MapPick {
  // Some titles already contain the road, or the other way round.
  const place = title.includes(road) ? title : road.includes(title) ? road : `${road} ${title}`
  // An address that the user has typed may begin with the name of the place.
  const rest = detail.startsWith(title) ? detail.slice(title.length) : detail
  const more = /^\p{L}/u.test(rest) ? detail : rest.trim()
  const detailFor = (text: string) => (text.endsWith(title) ? more : detail)
  const withDetail = (text: string) => [text, detailFor(text)].filter(Boolean).join(' ')
  // A road without a number is not a precise address.
  const street = withDetail(/\d/.test(road) ? road : place)
  return {
    address: withDetail(place),
    title: title + more,
    street,
    lat: String(location.lat),
    lng: String(location.lng),
    detail: detailFor(place)
  }
}
