import { storeDraft, readDraft } from '@/app/drafts'
import { openPage } from '@/app/links'
import type { PageQuery } from '@/platform/pages'
import { usePage } from './usePage'

/** A place that the user has chosen on the map, with its coordinates. */
export interface MapPick {
  /** Street and name of the place, for people who have to find it. */
  address: string
  /** Name of the place without the street, for the stops of a trip. */
  title: string
  /** Street without the name of the place, for a business that isn't the named place itself. */
  street: string
  lat: string
  lng: string
  /** House number that the user has typed. `address` ends with it. */
  detail?: string
}

/**
 * Lets the user pick a place on the map. `onPick` runs when the user returns to the page:
 * `const pickPlace = usePlacePicker(({ address, lat, lng }) => Object.assign(form, { address, lat, lng }))`
 * In a form with several places, name the place to pick: `pickPlace(form.end, 'end')`. `onPick` gets this name as its second argument,
 * even if the app was reloaded on the map page.
 */
export function usePlacePicker<Name extends string>(onPick: (pick: MapPick, name: Name) => void) {
  const { page, onShow } = usePage<PageQuery>()
  const draftName = `map-${page.key}`
  onShow(() => {
    const { userInfo, lblis } = page.data as { userInfo?: MapPick; lblis?: { lat?: string } }
    if (!userInfo || !lblis?.lat) return
    delete page.data.lblis
    onPick({ ...userInfo }, readDraft(draftName) as Name)
  })
  return (start?: { lat?: string | number; lng?: string | number }, name?: Name) => {
    storeDraft(draftName, name)
    openPage('pages/subPages2/map/index', start?.lat ? { lat: start.lat, lng: start.lng } : {})
  }
}
