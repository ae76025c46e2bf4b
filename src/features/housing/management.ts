import { formatTime } from '@/app/time'
import type { Amount, Id, List } from '@/app/wire'
import { houseCard, kindOf, type HouseListing } from './houses'

/** A listing, as returned to its publisher. */
export interface ManagedHouse extends HouseListing {
  /** The unpaid order for the publishing fee. */
  orderid?: Id | null
  /** Reason for the rejection. */
  reason?: string | null
}

export type HouseAction = '编辑' | '上架' | '下架' | '去付款' | '删除'

const publicationStates: Record<string, { text: string; action?: HouseAction }> = {
  1: { text: '未上架', action: '上架' },
  2: { text: '已上架', action: '下架' },
  4: { text: '审核中' },
  5: { text: '未通过' },
  6: { text: '未支付', action: '去付款' }
}

export const isUnpaid = ({ status }: ManagedHouse) => String(status) === '6'

/** The status of a listing, and the actions its publisher can take. */
export function listingStatus({ status }: ManagedHouse): { text: string; actions: HouseAction[] } {
  const { text = '', action } = publicationStates[status ?? ''] ?? {}
  return { text, actions: ['编辑', ...(action ? [action] : []), '删除'] }
}

/** A request to view a home. */
export interface Viewing {
  id: Id
  user_id?: Id
  avatar?: string
  username?: string
  status?: Id
  type?: Id
  house_id?: Id
  house?: Pick<HouseListing, 'cover_image' | 'title' | 'average_price' | 'rent'> | readonly [] | null
  /** In seconds. */
  appointment_time?: Id
  mobile?: string
  remake?: string
  /** Reason for the rejection. */
  reason?: string | null
}

const viewingStates: Record<string, string> = { 1: '预约中', 2: '已确认', 3: '被驳回', 4: '已过期' }
export const viewingState = ({ status }: Viewing) => viewingStates[status ?? ''] ?? ''

export type ViewingAction = '联系客户' | '驳回' | '同意' | '取消预约'

/** Agencies can answer requests from other members. Visitors can cancel their own requests. */
export function viewingActions({ status, user_id }: Viewing, reader: Id | undefined, isAgency: boolean): ViewingAction[] {
  const isOwn = String(user_id) === String(reader)
  const isOpen = String(status) === '1'
  if (!isAgency) return isOwn && isOpen ? ['取消预约'] : []
  if (isOwn || String(status) === '4') return []
  return isOpen ? ['联系客户', '驳回', '同意'] : ['联系客户']
}

export const viewingTime = ({ appointment_time }: Viewing) => (Number(appointment_time) ? formatTime(appointment_time!, 'rule') : '')

/** The price shown in an appointment. Empty if the appointment has no home. */
export function viewingPrice({ type, house, house_id = '' }: Viewing): string {
  const kind = kindOf(type).value
  if (!house || !('title' in house)) return ''
  const { amount, unit } = houseCard(kind, { ...house, id: house_id })
  return amount + unit
}

/** A person who has viewed a listing. */
export interface HouseLead {
  mid: Id
  avatar?: string
  nickname?: string
  uptime?: string
  min?: Id | null
  sec?: Id | null
  mobile?: string | null
  cid?: Id
  type?: Id
  houseimg?: string
  housename?: string
}

/** The length of a visit, as numbers with their units. */
export const visitLength = ({ min, sec }: HouseLead): [number, string][] => {
  if (!Number(min) && !Number(sec)) return []
  return [...(Number(min) ? [[Number(min), '分钟'] as [number, string]] : []), [Number(sec), '秒']]
}

/** A fee for publishing a home. */
export interface HouseOrder {
  id: Id
  /** The order id that the cashier page expects. */
  orderid?: Id
  orderno?: string
  /** 0 unpaid, 5 cancelled, else paid. */
  status?: Id
  title?: string
  image?: string
  price?: Amount
  createtime?: string
  /** The kind and the id of the home. */
  fightstatus?: Id
  fkid?: Id
}

const orderStates: Record<string, string> = { 0: '待付款', 5: '已取消' }
export const orderState = ({ status }: HouseOrder) => orderStates[status ?? ''] ?? '已付款'

/** A report about a home or a community. */
export interface HouseFeedback {
  id: Id
  avatar?: string
  nickname?: string
  createtime?: string
  status?: Id
  title?: string
  describe?: string
  images?: List<string>
  house_id?: Id
  /** 1 to 3: kind of home, 4: community. */
  house_type?: Id
  house_image?: string
  house_title?: string
  /** The platform's reply. */
  result?: string | null
}

const feedbackStates: Record<string, string> = { 1: '待处理', 2: '反馈中', 3: '已处理' }
export const feedbackState = ({ status }: HouseFeedback) => feedbackStates[status ?? ''] ?? ''
