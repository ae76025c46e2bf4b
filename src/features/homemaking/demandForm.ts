/*
 * Turns a stored request into editable form state, finds the first error in that state, and
 * encodes it for saving. `demandForm` fills the gaps in the record, and its return type defines
 * what `demandFault` and `sentDemand` accept. Appointments are Unix seconds on the wire and text
 * in the form, so they are converted in both directions.
 */
import { canBeCalled, WRONG_PHONE } from '@/app/people'
import { subcategoriesOf, type Category } from '@/components/form/choices'
import { findFirstError } from '@/components/form/faults'
import { picturesOf } from '@/components/form/pictures'
import { base64Json } from '@/app/text'
import { formatTime, secondsOf } from '@/app/time'
import { isGiven, type Id, type List } from '@/app/wire'
import { shownAddresses } from './providerForm'

/** A stored request for a service. For a new request, it only has the member's phone number. */
export interface StoredDemand {
  /** Id of a second-level category. */
  type?: Id
  /** Appointment in Unix seconds. */
  visitingtime?: Id
  address?: string
  lat?: Id
  lng?: Id
  detail?: string
  thumbs?: List<string>
  mobile?: string
}

/**
 * A missing or zero `type` falls back to the first subcategory in the whole tree, skipping
 * categories without any. With no subcategory at all, `type` is an empty list, which `demandFault`
 * reports. A `mobile` of '0' counts as not given and becomes empty.
 */
export function demandForm(stored: StoredDemand = {}, tree: readonly Category[] = []) {
  const type = Number(stored.type) ? stored.type : tree.flatMap(subcategoriesOf)[0]?.id
  return {
    type: type === undefined ? [] : [type],
    time: Number(stored.visitingtime) ? formatTime(stored.visitingtime!, 'rule') : '',
    address: stored.address ?? '',
    lat: stored.lat ?? '',
    lng: stored.lng ?? '',
    mobile: isGiven(stored.mobile) ? stored.mobile : '',
    detail: stored.detail ?? '',
    photos: picturesOf(stored.thumbs)
  }
}
type DemandForm = ReturnType<typeof demandForm>

/**
 * The order of the entries decides which error is shown when several apply. An empty phone number
 * is accepted; one that is filled in must be callable.
 */
export const demandFault = ({ time, address, type, mobile }: DemandForm) =>
  findFirstError([
    [!time, '上门时间不能为空', 'time'],
    [!address, '具体地址不能为空', 'address'],
    [!type.length, '请选择需求类型', 'type'],
    [mobile && !canBeCalled(mobile), WRONG_PHONE, 'mobile']
  ])

/**
 * Builds the record from the form alone, so unlike `sentProvider` it doesn't carry over unknown
 * stored fields.
 */
export const sentDemand = ({ time, photos, detail, lng, lat, type, address, mobile }: DemandForm) =>
  base64Json({
    visitingtime: secondsOf(time),
    thumbs: shownAddresses(photos),
    detail,
    lng,
    lat,
    type: type[0] ?? '',
    address,
    mobile
  })
