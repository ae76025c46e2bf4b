import { pageLink } from '@/app/links'
import { isGiven, type Amount, type Flag, type Id, type List } from '@/app/wire'
import type { ListFilter } from '@/components/filter/listFilter'
import { storeLink, personLink } from '@/links'

type Value = Id | null

export interface HomemakingService {
  id: Id
  logo?: string
  name?: string
  price?: Amount
  salenum?: Value
  /** For its owner: 1 shown, 2 in review, 3 refused, 4 taken off. */
  status?: Value
  /** Why it was refused. */
  reason?: string
}

/** A store or a person that comes to the house. */
export interface HomemakingProvider {
  /** The store's id, or the id of a person's entry. */
  id: Id
  /** The member, for a person. */
  mid?: Id
  logo?: string
  long_logo?: string
  name?: string
  /** Addresses of small pictures beside the name. */
  badges?: List<string>
  address?: string
  distance?: string
  label?: List<string>
  service?: List<HomemakingService>
}

/** A provider's word in a customer's review, or another customer's. */
export interface ReviewReply {
  id?: Id
  nickname?: string
  text?: string
}

/** What a customer says of a service. */
export interface HomemakingComment {
  id: Id
  avatar?: string
  nickname?: string
  /** Unix seconds, or a text. */
  createtime: Id
  star?: Id
  text?: string
  pic?: List<string>
  replylist?: List<ReviewReply>
  /** How many further replies the server has, beside the first. */
  replytotal?: Id
}

/** What a customer looks for. */
export interface HomemakingDemand {
  id: Id
  typename?: string
  name?: string
  status?: Value
  topflag?: Flag
  hideprivate?: Value
  visitingtime?: Value
  address?: string
  lat?: Value
  lng?: Value
  detail?: string
  thumbs?: List<string>
  mobile?: Value
  mid?: Id
  nickname?: string
  avatar?: string
  payorderid?: Value
  /** Why it was refused. */
  reason?: string
}

/** What the owner of a demand may do with it and what that costs. */
export interface MyDemandData {
  set?: { payrefstatus?: Value }
  refmoney?: Amount
  toparray?: List<{ day: Id; topprice: Amount }>
}

/** A designed page. */
export const HOMEMAKING_HOME = pageLink('pages/mainPages/index/diypage', { type: 18 })

/** How the lists of this feature are told what to hold. */
export const homemakingFields = ({ area = '', category = '', subcategory, order = '1' }: ListFilter) => ({
  sort: order,
  typeid: subcategory || category,
  city_id: area
})

export const isPerson = ({ mid }: Pick<HomemakingProvider, 'mid'>) => isGiven(mid)
export const hasPhone = ({ mobile }: Pick<HomemakingDemand, 'mobile'>) => isGiven(mobile)
/** Whether a demand tells who posted it. */
export const namesCustomer = ({ mid, nickname }: HomemakingDemand) => isGiven(mid) && !!nickname
export const providerLink = (provider: HomemakingProvider) =>
  isPerson(provider) ? personLink(provider.mid!, provider.id) : storeLink(provider)

type OwnerAction = '上架' | '下架' | '删除' | '管理' | '去支付'
interface DemandStatus {
  text: string
  color: string
  actions: OwnerAction[]
}
const statuses: Record<string, DemandStatus> = {
  1: { text: '发布中', color: 'var(--success)', actions: ['下架', '删除', '管理'] },
  0: { text: '已关闭', color: 'var(--text-2)', actions: ['上架', '管理'] },
  3: { text: '待支付', color: '#2b68c2', actions: ['去支付'] },
  missed: { text: '已过上门时间', color: 'var(--text-2)', actions: ['删除', '管理'] },
  5: { text: '待审核', color: '#cc3340', actions: ['管理'] },
  6: { text: '被驳回', color: '#cc3340', actions: ['管理'] }
}

/** The state that a demand shows, with its owner's buttons. */
export function demandStatus(status: Value | undefined): DemandStatus | undefined {
  if (status === undefined || status === null || status === '') return undefined
  return statuses[status] ?? { text: '待支付', color: '#2b68c2', actions: [] }
}

/** Paid refreshing and pinning, where the platform offers them for a demand in this state. */
export const canPromote = (status: Value | undefined, data: MyDemandData) =>
  String(data.set?.payrefstatus) === '1' && !['6', '0', '5', '3'].includes(String(status))

/** Kinds of entries on designed pages: 1 a store, 2 a person, 3 what a customer looks for, 4 a service. */
export type HomemakingEntry = HomemakingProvider & HomemakingDemand & HomemakingService & { service_type: Id }
const badges: Record<string, string> = { 1: '商户服务商', 2: '个人服务商', 3: '客户需求', 4: '服务项目' }

/** The badge of an entry, as far as the block shows any. */
export function entryBadge(
  { service_type }: Pick<HomemakingEntry, 'service_type'>,
  { jbstatus, hidepersontag }: { jbstatus?: unknown; hidepersontag?: unknown }
): string {
  if (String(jbstatus) === '2' || (String(service_type) === '2' && String(hidepersontag) === '1')) return ''
  return badges[service_type] ?? ''
}

/** Entries by kind, each kind in its own order. */
export const byKind = (entries: HomemakingEntry[]) =>
  ['1', '2', '3', '4'].flatMap(kind => entries.filter(({ service_type }) => String(service_type) === kind))
