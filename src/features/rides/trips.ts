type Value = string | number | null

/** A trip that someone offers or looks for. */
export interface RideTrip {
  id: string | number
  start_address?: string
  end_address?: string
  end_lat?: Value
  end_lng?: Value
  transport_type?: Value
  transport_type_text?: string
  start_time_text?: string
  /** The labels' texts. */
  label_id?: string[] | null
  /** Above 0: pinned. */
  top?: Value
  /** 1: departed. */
  already_go?: Value
}

export const tripLink = (id: string | number) => `pages/subPages2/hitchRide/hitchRideDetails/hitchRideDetails?id=${id}`
