import { openPage } from '@/app/links'
import { canBeCalled, WRONG_PHONE } from '@/app/people'
import { settings } from '@/app/settings'
import { isSame, listOf, recordOf, type Amount, type Id, type List } from '@/app/wire'
import { findFirstError } from '@/components/form/faults'
import { picturesOf } from '@/components/form/pictures'
import { withoutLocated } from '@/composables/addressPoint'

/** A service that riders offer at a fixed price. */
export interface ErrandProject {
  id: Id
  thumb?: string
  title?: string
  /** "1": the rider comes to the user. Otherwise the user comes to the rider. */
  type?: Id
  price?: Amount
  descinfo?: string
  adv?: List<string>
  videourl?: string
  detail?: string
}

/** The fields of an errand that its form sends. */
export interface ErrandForm {
  projectid: Id
  mobile: string
  startaddress: string
  startlat: Id
  startlng: Id
  endaddress: string
  endlat: Id
  endlng: Id
  detail: string
  thumbs: List<string>
}

interface Rider {
  mid?: Id
  mobile?: string
  thumb?: string
  ridername?: string
  /** 1: male. */
  gender?: Id
  gettime?: string
}

/** A published errand, or a delivery of goods by a rider. */
export interface ErrandDemand extends Partial<ErrandForm> {
  id: Id
  orderid?: Id
  orderno?: string
  title?: string
  price?: Amount
  createtime?: string
  status: Id
  /** 1: an errand, 2: a delivery. */
  type?: Id
  /** 1: the rider comes to the user, 2: the user comes to the rider, otherwise a delivery of goods. */
  gettype?: Id
  /** 1: the viewer has published the errand. Otherwise the viewer is its rider, or may accept it. */
  identity?: Id
  mid?: Id
  rider?: Rider | readonly [] | '' | null
  member?: { avatar?: string; nickname?: string } | readonly [] | '' | null
  /** The route from start to destination. See `routePoints`. */
  route?: { routes?: List<{ polyline?: List<Id> }> } | readonly [] | '' | null
}

export const isPublisher = ({ identity }: Pick<ErrandDemand, 'identity'>) => Number(identity) === 1
const isErrand = ({ type }: Pick<ErrandDemand, 'type'>) => Number(type) === 1

/** The platform's word for riders. */
export const riderText = () => settings.text.ridertext ?? ''

export interface Label {
  text: string
  color: string
}

const DONE: [string, string, string] = ['已完成', '已完成', '#d1dade']
/** Text for an errand, text for a delivery, and the colour. */
const statuses: Record<number, [string, string, string]> = {
  0: ['待支付', '待支付', '#FF4444'],
  1: ['待接单', '待接单', '#f8ac59'],
  2: ['已接单', '待取货', '#23c6c8'],
  6: ['{rider}已就位', '已完成', '#7FFFAA'],
  3: ['代办中', '配送中', '#32CD32'],
  4: ['{rider}已完成', '待评价', '#00BFFF'],
  9: ['已取消', '已取消', '#800080']
}

export function statusLabel({ status, type }: Pick<ErrandDemand, 'status' | 'type'>, rider = riderText()): Label {
  const [ofErrand, ofDelivery, color] = statuses[Number(status)] ?? DONE
  const text = isErrand({ type }) ? ofErrand : Number(type) === 2 ? ofDelivery : ''
  return { text: text.replace('{rider}', rider), color }
}

/** A hint for the publisher while no rider has accepted yet. */
export const waitingHint = ({ status, identity }: Pick<ErrandDemand, 'status' | 'identity'>, rider = riderText()) =>
  Number(status) === 1 && isPublisher({ identity }) ? `正在找${rider}，接单后可电话联系` : ''

/** Where the rider and the user meet. */
export function serviceLabel(gettype: Id | undefined, rider = riderText()): Label {
  if (Number(gettype) === 1) return { text: `${rider}上门`, color: '#40E0D0' }
  return Number(gettype) === 2 ? { text: '用户上门', color: '#f8ac59' } : { text: '商品配送', color: '#4169E1' }
}

export const projectLabel = ({ type }: ErrandProject) => serviceLabel(isSame(type, 1) ? '1' : '2')

export type ErrandAction = 'pay' | 'cancel' | 'take' | 'chat' | 'call' | 'drop' | 'step' | 'evaluate'
export interface ActionButton {
  text: string
  action: ErrandAction
  /** The next status, for `step`. */
  to?: 3 | 4 | 6
}

interface ActionRule extends ActionButton {
  at: readonly number[]
  /** Default: both sides. */
  side?: 'publisher' | 'rider'
  /** Default: errands and deliveries. */
  of?: 'errand' | 'delivery'
  /** Default: lists and the details page. */
  on?: 'list' | 'details'
}

/** Which buttons each side gets at which status, in the order on the screen. */
const rules: readonly ActionRule[] = [
  { at: [0], on: 'list', text: '去支付', action: 'pay' },
  { at: [1], side: 'publisher', of: 'errand', text: '取消需求', action: 'cancel' },
  { at: [1], side: 'rider', on: 'details', text: '接单', action: 'take' },
  { at: [2, 3, 4, 6], on: 'details', text: '在线聊', action: 'chat' },
  { at: [2, 3, 4, 6], on: 'details', text: '联系', action: 'call' },
  { at: [2], text: '取消接单', action: 'drop' },
  { at: [2], side: 'rider', of: 'errand', text: '开始代办', action: 'step', to: 6 },
  { at: [2], side: 'rider', of: 'delivery', text: '确认取货', action: 'step', to: 3 },
  { at: [6], side: 'publisher', text: '确认开始', action: 'step', to: 3 },
  { at: [3], side: 'rider', of: 'errand', text: ' 确认完成', action: 'step', to: 4 },
  { at: [3], side: 'rider', of: 'delivery', text: '确认送达', action: 'step', to: 4 },
  { at: [4], side: 'publisher', of: 'errand', text: ' 确认完成', action: 'evaluate' },
  { at: [4], side: 'publisher', of: 'delivery', text: '评价', action: 'evaluate' }
]

export function actionsFor(
  demand: Pick<ErrandDemand, 'status' | 'type'>,
  side: 'publisher' | 'rider',
  page: 'list' | 'details'
): ActionButton[] {
  const kind = isErrand(demand) ? 'errand' : 'delivery'
  return rules
    .filter(
      rule =>
        rule.at.includes(Number(demand.status)) && (rule.side ?? side) === side && (rule.of ?? kind) === kind && (rule.on ?? page) === page
    )
    .map(({ text, action, to }) => ({ text, action, ...(to && { to }) }))
}

/** The action that moves the errand on. The others are secondary buttons. */
export const isPrimary = ({ action }: ActionButton) => ['pay', 'take', 'step', 'evaluate'].includes(action)

interface Point {
  lat: number
  lng: number
}

/**
 * Decodes a route. The polyline alternates latitude and longitude.
 * The first pair is in degrees, each later pair is the difference to the former pair in millionths of a degree.
 */
export function routePoints(route: ErrandDemand['route']): Point[] {
  const polyline = listOf(listOf(recordOf(route)?.routes)[0]?.polyline).map(Number)
  const points: Point[] = []
  let [lat, lng] = [0, 0]
  for (let at = 0; at + 1 < polyline.length; at += 2) {
    lat += polyline[at]! / (at ? 1e6 : 1)
    lng += polyline[at + 1]! / (at ? 1e6 : 1)
    points.push({ lat, lng })
  }
  return points.every(point => Number.isFinite(point.lat + point.lng)) ? points : []
}

export const openErrand = (id: Id, type?: 2) => openPage('pagesA/Sendexpress/OrdersDetails/OrdersDetails', { id, ...(type && { type }) })
export const openRiderOrders = (State: number) => openPage('pagesA/Sendexpress/RiderOrderlist/RiderOrderlist', { State, type: 2 })

/** Creates the form for a new errand, or for a published one. Fields that the form doesn't know are kept. */
export const errandForm = ({ startaddress = '', endaddress = '', ...stored }: Partial<ErrandForm> = {}) => ({
  mobile: '',
  startlat: '' as Id,
  startlng: '' as Id,
  endlat: '' as Id,
  endlng: '' as Id,
  detail: '',
  ...stored,
  startaddress,
  startlocated: startaddress,
  endaddress,
  endlocated: endaddress,
  pictures: picturesOf(stored.thumbs)
})
type ErrandDraft = ReturnType<typeof errandForm>

export const errandFault = ({ mobile, startaddress, startlat, endaddress, endlat }: ErrandDraft) =>
  findFirstError([
    [!mobile, '请填写联系电话', 'mobile'],
    [!canBeCalled(mobile), WRONG_PHONE, 'mobile'],
    [!startaddress, '请选择起点地址', 'start'],
    [!startlat, '请点“定位”，在地图上选择起点', 'start'],
    [!endaddress, '请选择终点地址', 'end'],
    [!endlat, '请点“定位”，在地图上选择终点', 'end']
  ])

/** Start and destination are the same. That suits walking a dog, but not delivering a parcel. */
export const hasSameStartAndEnd = ({ startlat, startlng, endlat, endlng }: ErrandDraft) =>
  isSame(startlat, endlat) && isSame(startlng, endlng)

interface Published {
  id: Id
  projectid: Id
  /** The errand as it was loaded. Fields that the form doesn't know are sent back unchanged. */
  demand?: ErrandForm
}

export const sentErrand = ({ pictures, ...form }: ErrandDraft, { id, projectid, demand }: Published): ErrandForm & { id?: Id } => ({
  ...demand,
  ...withoutLocated(form),
  projectid: projectid || (demand?.projectid ?? ''),
  thumbs: pictures.map(({ image }) => image),
  ...(id && { id })
})
