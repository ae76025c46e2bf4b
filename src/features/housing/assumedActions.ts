import type { Id, List } from '@/app/wire'
import type { HouseAdviser } from './advisers'
import type { CommunityItem } from './communities'
import type { HouseListing } from './houses'
import type { HouseFeedback } from './management'

/** Homes, or as favourites also advisers (`type` 4) and communities (5). */
type KeptList = (fields: { type: Id; page: number }) => { list?: List<HouseListing | HouseAdviser | CommunityItem>; total?: Id }

/**
 * ASSUMED: the platform has these pages, but how they ask the server is known of none of them. The names stand here alone, to be
 * set right in one place. A server that doesn't know them refuses, and the pages say that they could not load.
 */
export interface AssumedHousingActions {
  '&p=house&do=collectionList': KeptList
  '&p=house&do=browsingHistory': KeptList
  '&p=house&do=feedbackList': (fields: { page: number }) => { list?: List<HouseFeedback>; total?: Id }
}

/** ASSUMED as well: an appointment is made in the words in which lists of appointments tell it. */
export interface AssumedBookingActions {
  '&p=house&do=makeAppointment': (fields: {
    house_id: Id
    /** Kind of the home. */
    type: Id
    /** In seconds. */
    appointment_time: number
    mobile: string
    /** What the visitor says. */
    remake: string
  }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends AssumedHousingActions, AssumedBookingActions {}
}
