import { openPage } from '@/app/links'
import { isGiven } from '@/app/wire'
import { useResult } from './useResult'

declare module './useResult' {
  interface PageResults {
    /** A place from the map, with the name that `usePlacePicker` has given to it. */
    place: MapPick & { name?: string }
  }
}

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

interface Start {
  lat?: string | number
  lng?: string | number
  /** What the user has typed as the address. Without a point, the map page takes this text as the details of the place. */
  typed?: string
}

/**
 * Opens the map, with the point `start` in its middle. The page needs `usePlacePicker`. With `address`, the user chooses only a new point
 * for this address.
 */
export const openPlacePicker = <Name extends string>(start?: Start, name?: Name, address?: string) =>
  openPage('pages/subPages2/map/index', {
    ...(start?.lat && { lat: start.lat, lng: start.lng }),
    ...(start?.typed && !isGiven(start.lat) && { detail: start.typed }),
    ...(name && { name }),
    ...(address && { address })
  })

/**
 * Lets the user pick a place on the map. `onPick` runs when the user returns to the page:
 * `const pickPlace = usePlacePicker(({ address, lat, lng }) => Object.assign(form, { address, lat, lng }))`
 * In a form with several places, name the place to pick: `pickPlace(form.end, 'end')`. `onPick` gets this name as its second argument.
 */
export function usePlacePicker<Name extends string>(onPick: (pick: MapPick, name: Name) => void) {
  useResult('place', ({ name, ...pick }) => onPick(pick, name as Name))
  return (start?: Start, name?: Name) => openPlacePicker(start, name)
}
