import { keepDraft, keptDraft } from '@/app/drafts'
import { openPage } from '@/app/links'
import type { PageQuery } from '@/platform/pages'
import { usePage } from './usePage'

/** A place chosen on the map, with the house number that was typed there, and where it is. */
export interface MapPick {
  /** The street, then the place's name: whoever has to find it reads both. */
  address: string
  /** The place's name without its street: for places that are passed or stopped at. */
  title: string
  /** The street alone: for a business that stands there but isn't the place that the map names. */
  street: string
  lat: string
  lng: string
  /** The house number. `address` ends with it. */
  detail?: string
}

/**
 * Lets the user pick a place on the map. `onPick` hears the choice once the page shows again:
 * `const pickPlace = useMapPick(({ address, lat, lng }) => Object.assign(form, { address, lat, lng }))`
 * A form with several places names the one that the map is opened for: `pickPlace(form.end, 'end')`. `onPick` hears that name,
 * also where the app was reloaded on the map.
 */
export function useMapPick<Name extends string>(onPick: (pick: MapPick, name: Name) => void) {
  const { page, onShow } = usePage<PageQuery>()
  const asked = `map-${page.key}`
  onShow(() => {
    const { userInfo, lblis } = page.data as { userInfo?: MapPick; lblis?: { lat?: string } }
    if (!userInfo || !lblis?.lat) return
    delete page.data.lblis
    onPick({ ...userInfo }, keptDraft(asked) as Name)
  })
  return (start?: { lat?: string | number; lng?: string | number }, name?: Name) => {
    keepDraft(asked, name)
    openPage('pages/subPages2/map/index', start?.lat ? { lat: start.lat, lng: start.lng } : {})
  }
}
