import { listOf, type Id, type List } from '@/app/wire'
import type { MapMark } from '@/components/mapClusters'
import { houseKinds, houseLink } from './houses'

/** A home on the map, with the words and colours of its bubble. */
export interface HouseMarker {
  latitude: Id
  longitude: Id
  /** Kind of the listing. */
  type?: Id
  /** Id of the listing. */
  num: Id
  callout?: { content?: string; color?: string; bgColor?: string } | readonly [] | null
}

export interface HouseMark extends MapMark {
  kind: string
  link: string
}

const kindNames: Record<string, string> = { 1: '新房', 2: '二手房' }

/** The homes that the map can show; one without a place is left out. */
export const houseMarks = (markers: List<HouseMarker>): HouseMark[] =>
  listOf(markers).flatMap(({ latitude, longitude, type, num, callout }) => {
    const [lat, lng] = [Number(latitude), Number(longitude)]
    if (!lat || !lng) return []
    const kind = kindNames[type ?? ''] ?? '租房'
    const { content, color, bgColor: background } = callout && 'content' in callout ? callout : {}
    const code = [houseKinds.new, houseKinds.secondHand].find(one => String(one) === String(type)) ?? houseKinds.rental
    return { lat, lng, text: content || kind, color, background, kind, link: houseLink(code, num) }
  })
