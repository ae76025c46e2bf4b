import { isOn, listOf, recordOf, type Amount, type Id, type List } from '@/app/wire'

type Value = Id | null

/** A shared ride, offered or wanted. */
export interface RideTrip {
  id: Id
  start_address?: string
  end_address?: string
  end_lat?: Value
  end_lng?: Value
  transport_type_text?: string
  start_time_text?: string
  /** Texts of the labels, not ids. */
  label_id?: List<string>
  /** Above 0: pinned. */
  top?: Value
  /** 1: already departed. */
  already_go?: Value
}

export interface TripDetail extends RideTrip {
  transport_type?: Id
  /** 1: once, 2: every day. */
  frequency?: Value
  pass_by?: List<string>
  people?: Value
  /** In kilograms. */
  weight?: Value
  contacts?: string
  contacts_phone?: string
  remarks?: string
  /** Member id of the publisher. */
  mid?: Value
  is_collection?: Value
  desc_disclaimers?: string
}

/** A trip in one of the member's own lists. */
export interface KeptTrip extends RideTrip {
  status?: Id
  /** The order to pay, for unpaid trips. */
  order?: TripOrder | readonly [] | '' | null
  /** In Unix seconds. */
  start_time?: Value
  /** 1: once, 2: every day. */
  frequency?: Value
  /** Id of the entry in the browsing history. */
  history_id?: Id
}

export interface TripOrder {
  orderid: Id
  /** Plugin name for the cashier. */
  type: string
}

/** A plan for pinning a trip to the top of the board. */
export interface TripPin {
  day: Id
  price: Amount
}

export type TripKind = 1 | 2 | 3 | 4

/** Passengers (1) and goods (2) that need a car, drivers with room for passengers (3) or goods (4). */
export const tripKinds = [
  {
    id: 1,
    title: '乘客找寻车辆',
    who: '乘客',
    counts: 'people',
    label: '人数',
    hint: '请输入乘车人数',
    shown: '人数',
    flag: 'is_passenger'
  },
  {
    id: 2,
    title: '货物找寻车辆',
    who: '货物',
    counts: 'weight',
    label: '重量(kg)',
    hint: '请输入货物重量',
    shown: '货重',
    flag: 'is_goods'
  },
  {
    id: 3,
    title: '车辆找寻乘客',
    who: '车主',
    counts: 'people',
    label: '空位',
    hint: '请填写空余位置',
    shown: '空座',
    flag: 'are_passenger'
  },
  {
    id: 4,
    title: '车辆找寻货物',
    who: '车主',
    counts: 'weight',
    label: '载重(kg)',
    hint: '请填写剩余载重',
    shown: '载重',
    flag: 'are_goods'
  }
] as const satisfies { id: TripKind; counts: 'people' | 'weight'; [word: string]: unknown }[]

export const kindOf = (code: Value | number | undefined) => tripKinds.find(({ id }) => id === Number(code)) ?? tripKinds[3]
export const isDriver = (kind: TripKind) => kind > 2

/** The rows on a trip's page. Empty values have no row. */
export function tripFacts(trip: TripDetail): [title: string, value: string | string[]][] {
  const { counts, shown } = kindOf(trip.transport_type)
  const count = String(trip[counts] ?? '')
  const facts: [title: string, value: string | string[] | undefined][] = [
    ['出发时间', trip.start_time_text],
    ['出发地', trip.start_address],
    ['班次', Number(trip.frequency) === 2 ? '每天' : ''],
    ['途径地', listOf(trip.pass_by)],
    [shown, count && counts === 'weight' ? `${count}KG` : count],
    ['手机号', trip.contacts_phone],
    ['联系人', trip.contacts]
  ]
  return facts.filter((fact): fact is [string, string | string[]] => !!fact[1]?.length)
}

const states: Record<string, [text: string, tone: 'waits' | 'refused' | 'runs']> = {
  1: ['待付款', 'waits'],
  2: ['待审核', 'waits'],
  3: ['未通过', 'refused'],
  4: ['进行中', 'runs']
}
/** Unpaid trips whose departure has passed were never published. */
const isMissed = ({ status, already_go }: KeptTrip) => Number(status) === 1 && isOn(already_go)
export const tripState = (trip: KeptTrip) =>
  isMissed(trip) ? (['已错过出发', 'over'] as const) : (states[String(trip.status)] ?? (['已完成', 'over'] as const))

export type TripAction = 'remove' | 'pin' | 'edit' | 'open' | 'pay'
const actionTexts: Record<TripAction, string> = { remove: '删除', pin: '置顶', edit: '编辑', open: '查看', pay: '去支付' }

/** The buttons of a trip in the given list. The last button is emphasised. */
export function tripButtons(trip: KeptTrip, list: TripList, canPin: boolean) {
  const isOwn = list === 'issue'
  const shown: [TripAction, boolean][] = [
    ['remove', list !== 'collect'],
    ['edit', isOwn],
    ['pin', isOwn && canPin && Number(trip.status) === 4 && !isOn(trip.already_go)],
    ['open', !isOwn],
    ['pay', isOwn && Number(trip.status) === 1 && !isOn(trip.already_go) && !!recordOf(trip.order)]
  ]
  return shown
    .filter(([, can]) => can)
    .map(([action], index, { length }) => {
      const look = action === 'pay' ? 'strong' : index === length - 1 ? 'soft' : 'plain'
      return { action, text: actionTexts[action], look } as const
    })
}

/** Leaves out pinning plans that last longer than needed until departure. */
export function pinsUntilDeparture(pins: List<TripPin> | undefined, { start_time, frequency }: Pick<KeptTrip, 'start_time' | 'frequency'>) {
  const leaves = Number(frequency) === 2 ? 0 : Number(start_time)
  const left = leaves ? (leaves - Date.now() / 1000) / 86_400 : Infinity
  const plans = listOf(pins).filter(({ day }) => Number(day))
  return plans.filter(({ day }) => !plans.some(other => Number(other.day) >= left && Number(other.day) < Number(day)))
}

/** "record": viewed trips, "collect": saved trips, "issue": the member's own trips. */
export type TripList = 'record' | 'collect' | 'issue'
export const TRIP_LIST = 'pages/subPages2/hitchRide/hitchList/hitchList'
export const TRIP_FORM = 'pages/subPages2/hitchRide/hitchSchedule/hitchSchedule'
