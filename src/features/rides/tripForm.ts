import { canBeCalled, WRONG_PHONE } from '@/app/people'
import { formatTime, secondsOf } from '@/app/time'
import { includesId } from '@/components/form/choices'
import { isGiven, isOn, isSame, listOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import { findFirstError } from '@/components/form/faults'
import type { Place } from './booking'
import { isDriver, kindOf, tripKinds, type TripDetail, type TripKind, type TripPin } from './trips'

type LabelFlags = Partial<Record<(typeof tripKinds)[number]['flag'], Id>>

/** A label for trips. A flag is 2 if trips of that kind may have the label. */
interface TripLabel extends LabelFlags {
  id: Id
  name: string
}

/** A trip as loaded for editing. Unlike elsewhere, `label_id` holds ids. */
export type StoredTrip = Omit<TripDetail, 'id' | 'label_id'> & {
  start_time?: Id
  start_lat?: Id
  start_lng?: Id
  label_id?: List<Id>
}

type Side = 'passenger' | 'owner'
type SideTerms = { [Name in `${Side}_att`]?: Flag } & { [Name in `${Side}_${'money' | 'dkcredit' | 'dkmoney'}`]?: Amount }

/** The platform's settings for publishing trips. */
export interface TripSettings extends SideTerms {
  label?: List<TripLabel>
  toplist?: List<TripPin>
  /** 0: the member is not certified. */
  attinfo?: Id
  /** The trip to edit. */
  info?: StoredTrip
}

/** The conditions for publishing a trip of this kind. */
export function publishingTerms(settings: TripSettings, kind: TripKind) {
  const side = isDriver(kind) ? 'owner' : 'passenger'
  return {
    needsCertification: Number(settings.attinfo) === 0 && isOn(settings[`${side}_att`]),
    fee: settings[`${side}_money`],
    points: Number(settings[`${side}_dkcredit`]) || 0,
    /** The discount in yuan for spending `points`. */
    worth: settings[`${side}_dkmoney`]
  }
}

export const labelsFor = (settings: TripSettings, kind: TripKind) =>
  listOf(settings.label).filter(label => Number(label[kindOf(kind).flag]) === 2)

export const tripForm = (trip: Partial<StoredTrip> = {}) => {
  const kind = kindOf(trip.transport_type)
  const place = (address = '', lat?: Id | null, lng?: Id | null): Place => ({ address, lat: lat ?? '', lng: lng ?? '' })
  return {
    kind: kind.id as TripKind,
    frequency: isGiven(trip.frequency) ? trip.frequency : '1',
    count: String(trip[kind.counts] ?? ''),
    time: Number(trip.start_time) ? formatTime(trip.start_time!, 'rule') : '',
    start: place(trip.start_address, trip.start_lat, trip.start_lng),
    end: place(trip.end_address, trip.end_lat, trip.end_lng),
    stops: listOf(trip.pass_by),
    contacts: trip.contacts ?? '',
    phone: trip.contacts_phone ?? '',
    labels: listOf(trip.label_id),
    remarks: trip.remarks ?? '',
    /** Days to pin the trip to the top of the board. */
    day: '0'
  }
}
type TripForm = ReturnType<typeof tripForm>

const isSamePlace = (one: Place, other: Place) => isSame(one.lat, other.lat) && isSame(one.lng, other.lng)

/** The first fault of the form, in the order of the fields. */
export function tripFault({ kind, count, time, start, end, contacts, phone }: TripForm) {
  const { label } = kindOf(kind)
  return findFirstError([
    [!count, `请填写${label}`, 'count'],
    [!(Number(count) >= 1), `${label}至少为 1`, 'count'],
    [!time, '请选择出发时间', 'time'],
    [!start.address || !start.lat, '请选择出发地址', 'start'],
    [!end.address || !end.lat, '请选择终点地址', 'end'],
    [isSamePlace(start, end), '出发地址和终点地址不能相同', 'end'],
    [!contacts, '请填写联系人', 'contacts'],
    [!phone, '请填写联系方式', 'phone'],
    [!canBeCalled(phone), WRONG_PHONE, 'phone']
  ])
}

/** The trip as the server expects it. */
export function sentTrip(form: TripForm, offered: readonly TripLabel[]) {
  const { counts, id } = kindOf(form.kind)
  return {
    transport_type: id as TripKind,
    start_time: secondsOf(form.time),
    start_address: form.start.address,
    start_lng: form.start.lng,
    start_lat: form.start.lat,
    end_address: form.end.address,
    end_lng: form.end.lng,
    end_lat: form.end.lat,
    pass_by: [...form.stops],
    contacts: form.contacts,
    contacts_phone: form.phone,
    [counts as 'people']: form.count,
    ...(isDriver(id) && { frequency: form.frequency }),
    ...(Number(form.day) > 0 && { day: form.day }),
    remarks: form.remarks,
    label_id: offered.map(label => label.id).filter(label => includesId(form.labels, label))
  }
}
export type SentTrip = Omit<ReturnType<typeof sentTrip>, 'people'> & { people?: string; weight?: string }
