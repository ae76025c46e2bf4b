import { pageLink } from '@/app/links'
import type { Id, List } from '@/app/wire'

type Value = Id | null

/** A trip that someone offers or looks for. */
export interface RideTrip {
  id: Id
  start_address?: string
  end_address?: string
  end_lat?: Value
  end_lng?: Value
  transport_type_text?: string
  start_time_text?: string
  /** The labels' texts. */
  label_id?: List<string>
  /** Above 0: pinned. */
  top?: Value
  /** 1: departed. */
  already_go?: Value
}

export const tripLink = (id: Id) => pageLink('pages/subPages2/hitchRide/hitchRideDetails/hitchRideDetails', { id })
