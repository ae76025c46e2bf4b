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
  /** Only set for the owner. 1 online, 2 under review, 3 rejected, 4 offline. */
  status?: Value
  /** Why the service was rejected. */
  reason?: string
}

/** A store or person that offers services at the customer's home. */
export interface HomemakingProvider {
  /** The store's id, or the id of a person's registration. */
  id: Id
  /** Member id. Only set for persons. */
  mid?: Id
  logo?: string
  long_logo?: string
  name?: string
  /** URLs of small icons beside the name. */
  badges?: List<string>
  address?: string
  distance?: string
  label?: List<string>
  service?: List<HomemakingService>
}

/** A reply to a review, by the provider or another customer. */
export interface ReviewReply {
  id?: Id
  nickname?: string
  text?: string
}

/** A review of a service. */
export interface HomemakingComment {
  id: Id
  avatar?: string
  nickname?: string
  /** Unix seconds, or formatted text. */
  createtime: Id
  star?: Id
  text?: string
  pic?: List<string>
  replylist?: List<ReviewReply>
  /** Number of replies beyond the first. */
  replytotal?: Id
}

/** A customer's request for a service. */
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
  /** Why the request was rejected. */
  reason?: string
}

/** What the owner of a request can buy for it, with the prices. */
export interface MyDemandData {
  set?: { payrefstatus?: Value }
  refmoney?: Amount
  toparray?: List<{ day: Id; topprice: Amount }>
}

/** The home page for home services, as laid out in the page designer. */
export const HOMEMAKING_HOME = pageLink('pages/mainPages/index/diypage', { type: 18 })

/** Converts a filter to the fields of the list requests. */
export const homemakingFields = ({ area = '', category = '', subcategory, order = '1' }: ListFilter) => ({
  sort: order,
  typeid: subcategory || category,
  city_id: area
})

export const isPerson = ({ mid }: Pick<HomemakingProvider, 'mid'>) => isGiven(mid)
export const hasPhone = ({ mobile }: Pick<HomemakingDemand, 'mobile'>) => isGiven(mobile)
/** Whether a request shows who posted it. */
export const showsCustomer = ({ mid, nickname }: HomemakingDemand) => isGiven(mid) && !!nickname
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

/** The state of a request, with the owner's buttons. */
export function demandStatus(status: Value | undefined): DemandStatus | undefined {
  if (status === undefined || status === null || status === '') return undefined
  return statuses[status] ?? { text: '待支付', color: '#2b68c2', actions: [] }
}

/** Whether the owner can pay to refresh or pin a request. */
export const canPromote = (status: Value | undefined, data: MyDemandData) =>
  String(data.set?.payrefstatus) === '1' && !['6', '0', '5', '3'].includes(String(status))

/** An entry on a designed page. `service_type`: 1 store, 2 person, 3 request of a customer, 4 service. */
export type HomemakingEntry = HomemakingProvider & HomemakingDemand & HomemakingService & { service_type: Id }
const badges: Record<string, string> = { 1: '商户服务商', 2: '个人服务商', 3: '客户需求', 4: '服务项目' }

/** The badge of an entry, unless the block hides it. */
export function entryBadge(
  { service_type }: Pick<HomemakingEntry, 'service_type'>,
  { jbstatus, hidepersontag }: { jbstatus?: unknown; hidepersontag?: unknown }
): string {
  if (String(jbstatus) === '2' || (String(service_type) === '2' && String(hidepersontag) === '1')) return ''
  return badges[service_type] ?? ''
}

/** Groups the entries by kind. Each group keeps its order. */
export const byKind = (entries: HomemakingEntry[]) =>
  ['1', '2', '3', '4'].flatMap(kind => entries.filter(({ service_type }) => String(service_type) === kind))
