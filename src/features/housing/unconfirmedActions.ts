import type { Id, List } from '@/app/wire'
import type { HouseAdviser } from './advisers'
import type { CommunityItem } from './communities'
import type { HouseListing } from './houses'
import type { HouseFeedback } from './management'

/** Returns homes. Lists of favourites can also return advisers (`type` 4) and communities (5). */
type KeptList = (fields: { type: Id; page: number }) => { list?: List<HouseListing | HouseAdviser | CommunityItem>; total?: Id }

/** Unconfirmed: if the server rejects these actions, their pages show an error with a retry button. */
export interface UnconfirmedHousingActions {
  '&p=house&do=collectionList': KeptList
  '&p=house&do=browsingHistory': KeptList
  '&p=house&do=feedbackList': (fields: { page: number }) => { list?: List<HouseFeedback>; total?: Id }
}

/** Unconfirmed: the fields are those found in lists of appointments. If the server rejects this action, viewings can't be booked. */
export interface UnconfirmedBookingActions {
  '&p=house&do=makeAppointment': (fields: {
    house_id: Id
    type: Id
    /** Unix seconds. */
    appointment_time: number
    mobile: string
    /** The visitor's remark. */
    remake: string
  }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends UnconfirmedHousingActions, UnconfirmedBookingActions {}
}
