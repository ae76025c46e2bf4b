import { openPage } from '@/app/links'
import type { PageQuery } from '@/platform/pages'
import { usePage } from './usePage'

/** A place chosen on the map: its name with the typed house number, and where it is. */
export interface MapPick {
  address: string
  lat: number
  lng: number
  /** The house number that was typed there. `address` ends with it. */
  detail?: string
}

/**
 * Lets the user pick a place on the map. `onPick` hears the choice once the page shows again:
 * `const pickPlace = useMapPick(({ address, lat, lng }) => Object.assign(form, { address, lat, lng }))`
 */
export function useMapPick(onPick: (pick: MapPick) => void) {
  const { page, onShow } = usePage<PageQuery>()
  onShow(() => {
    const { userInfo, lblis } = page.data as { userInfo?: MapPick; lblis?: { lat?: number } }
    if (!userInfo || !lblis?.lat) return
    delete page.data.lblis
    onPick({ ...userInfo })
  })
  return (start?: { lat?: string | number; lng?: string | number }) =>
    openPage('pages/subPages2/map/index', start?.lat ? { lat: start.lat, lng: start.lng } : {})
}
