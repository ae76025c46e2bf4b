import { pageLink } from '@/app/links'
import type { Id } from '@/app/wire'

export interface Place {
  address: string
  lat: Id
  lng: Id
}

/** What the ride booking block has gathered. */
export interface RideForm {
  /** 0 reserves a car for one ride, 1 charters it by the hour. */
  type: 0 | 1
  time: string
  departure?: Place
  destination?: Place
  /** The charter option's value. */
  duration: string
}

export const NO_TIME = '请选择用车时间'

export const charterOptions = [
  { title: '包车4小时（50公里）', value: '50' },
  { title: '包车6小时（80公里）', value: '80' },
  { title: '包车8小时（100公里）', value: '100' },
  { title: '包车10小时（130公里）', value: '130' },
  { title: '包车12小时（150公里）', value: '150' }
]

/** Whether the place just chosen completes the form. A reserved ride goes on with its destination, chosen last. */
export const isComplete = (form: RideForm, chosen: 'departure' | 'destination') =>
  !!form.departure && (form.type === 1 || chosen === 'destination')

/** The booking page with everything chosen. */
export function bookingLink({ type, time, departure, destination, duration }: RideForm): string {
  const to = type === 0 ? destination : undefined
  return pageLink('pagesA/hitchhikingpage/hitchhikingpage', {
    cfaddres: departure?.address,
    cflat: departure?.lat,
    cflng: departure?.lng,
    mdaddres: to?.address,
    mdlat: to?.lat,
    mdlng: to?.lng,
    time: time || NO_TIME,
    type,
    durationtime: type === 1 ? duration : ''
  })
}
