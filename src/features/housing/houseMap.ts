import { listOf, type Id, type List } from '@/app/wire'
import type { MapMark } from '@/components/mapClusters'
import { houseLink, kindOf } from './houses'

/** A home on the map, with the text and colours of its marker. */
export interface HouseMarker {
  latitude: Id
  longitude: Id
  type?: Id
  num: Id
  callout?: { content?: string; color?: string; bgColor?: string } | readonly [] | null
}

export interface HouseMark extends MapMark {
  kind: string
  link: string
}

/** Converts homes to map markers. Leaves out homes without coordinates. */
export const houseMarks = (markers: List<HouseMarker>): HouseMark[] =>
  listOf(markers).flatMap(({ latitude, longitude, type, num, callout }) => {
    const [lat, lng] = [Number(latitude), Number(longitude)]
    if (!lat || !lng) return []
    const { text: kind } = kindOf(type)
    const { content, color, bgColor: background } = callout && 'content' in callout ? callout : {}
    return { lat, lng, text: content || kind, color, background, kind, link: houseLink(type, num) }
  })
