import { decoded, pageLink } from '@/app/links'
import { big } from '@/app/money'
import { reformat } from '@/app/time'
import type { Amount, Id } from '@/app/wire'

export interface Place {
  address: string
  lat: Id
  lng: Id
}

/** The route and time of a car booking. */
export interface RideForm {
  /** 0: a single ride, 1: a charter by the hour. */
  type: number
  time: string
  departure?: Place
  destination?: Place
  /** Kilometres of the chosen charter option. Empty if none is chosen. */
  duration: string
}

export const TIME_PLACEHOLDER = '请选择用车时间'

export const charterOptions = [
  { title: '包车4小时（50公里）', value: '50', hours: 4 },
  { title: '包车6小时（80公里）', value: '80', hours: 6 },
  { title: '包车8小时（100公里）', value: '100', hours: 8 },
  { title: '包车10小时（130公里）', value: '130', hours: 10 },
  { title: '包车12小时（150公里）', value: '150', hours: 12 }
]

/** The chosen charter option. Defaults to the shortest. */
export const charterOf = ({ duration }: RideForm) => charterOptions.find(({ value }) => value === duration) ?? charterOptions[0]!

/** Whether the form is complete after choosing a place. A single ride is complete once its destination is chosen. */
export const isComplete = (form: RideForm, chosen: 'departure' | 'destination') =>
  !!form.departure && (form.type === 1 || chosen === 'destination')

/** Link to the booking page with the chosen values. */
export function bookingLink({ type, time, departure, destination, duration }: RideForm): string {
  const to = type === 0 ? destination : undefined
  return pageLink('pagesA/hitchhikingpage/hitchhikingpage', {
    cfaddres: departure?.address,
    cflat: departure?.lat,
    cflng: departure?.lng,
    mdaddres: to?.address,
    mdlat: to?.lat,
    mdlng: to?.lng,
    time: time || TIME_PLACEHOLDER,
    type,
    durationtime: type === 1 ? duration : ''
  })
}

const place = (address = '', lat = '', lng = ''): Place | undefined =>
  decoded(address).trim() ? { address: decoded(address).trim(), lat: decoded(lat), lng: decoded(lng) } : undefined

/** Reads the values of a booking link. Links from other sources may have trailing spaces, or a hint text as time. */
export function bookingOf(query: Record<string, string | undefined>): RideForm {
  const duration = decoded(query.durationtime).trim()
  return {
    type: Number(decoded(query.type)),
    time: reformat(decoded(query.time), 'YYYY-MM-DD HH:mm'),
    departure: place(query.cfaddres, query.cflat, query.cflng),
    destination: place(query.mdaddres, query.mdlat, query.mdlng),
    duration: charterOptions.some(({ value }) => value === duration) ? duration : ''
  }
}

export interface CarModel {
  id: Id
  name?: string
  thumb?: string
  /** Price per kilometre. */
  kilfare?: Amount
  oldkilfare?: Amount
  tip?: string
  sketch?: string
  /** As HTML. */
  detail?: string
}

/** The fare of a ride, or the price per kilometre if the distance is unknown. */
export const fareOf = ({ kilfare }: CarModel, kilometres: number) => big(kilfare).times(kilometres > 0 ? kilometres : 1)

/** The error message for the first missing value. */
export function bookingError({ type, time, departure, destination }: RideForm): string | undefined {
  if (!time) return '请选择时间'
  if (!departure) return '请选择触发目的地'
  return type === 0 && !destination ? '请选择目的地' : undefined
}
