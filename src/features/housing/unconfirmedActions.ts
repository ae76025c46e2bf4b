import type { Id, List } from '@/app/wire'
import type { HouseAdviser } from './advisers'
import type { CommunityItem } from './communities'
import type { HouseListing } from './houses'
import type { HouseFeedback } from './management'

/** Homes, or as favourites also advisers (`type` 4) and communities (5). */
type KeptList = (fields: { type: Id; page: number }) => { list?: List<HouseListing | HouseAdviser | CommunityItem>; total?: Id }

/** Unconfirmed: a server that refuses these names leaves their pages with another try. */
export interface UnconfirmedHousingActions {
  '&p=house&do=collectionList': KeptList
  '&p=house&do=browsingHistory': KeptList
  '&p=house&do=feedbackList': (fields: { page: number }) => { list?: List<HouseFeedback>; total?: Id }
}

/** Unconfirmed: its fields are those that lists of appointments tell. A server that refuses it takes none. */
export interface UnconfirmedBookingActions {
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
  interface ServerActions extends UnconfirmedHousingActions, UnconfirmedBookingActions {}
}
