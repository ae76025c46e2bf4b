import type { ActionFields, ActionName, ListFields } from '@/app/actions'
import { listOf, type Flag, type Id, type List } from '@/app/wire'

/** One tab: the server action that returns its items, and the filters. The misspelt names are the server's. */
export interface ListTab {
  /** The action without its leading "&". */
  request_link: string
  type?: string
  goods_type?: string
  nickname?: string
  name?: string
  house_title?: string
  house_type?: Flag
  status?: Id
  orders?: Id
  service_type?: Id
  gneder?: Id
  classs?: Id
  catelist?: { class_list?: List<Category> }
}

interface Category {
  id: Id
  name?: string
  title?: string
}

export interface TabParams {
  goods_type?: string
  class_list?: List<Category>
  largelabel?: Flag
  total?: Id
  categoryloading?: Flag
}

/**
 * The block's id. It decides how a tab tells the kind of its items: "options" and "options5" name the kind, "options2" names the action.
 */
export type ControlType = 'options' | 'options2' | 'options5'

export type ListKind =
  | 'store'
  | 'rush'
  | 'coupon'
  | 'halfcard'
  | 'fight'
  | 'pocket'
  | 'groupon'
  | 'bargain'
  | 'package'
  | 'consumption'
  | 'activity'
  | 'recruit'
  | 'dating'
  | 'housekeep'
  | 'housekeep2'
  | 'housekeep3'
  | 'house'
  | 'house2'
  | 'house3'
  | 'citycard'
  | 'yellowpage'
  | 'vehicle'
  | 'headline'

const kindsByAction: Record<string, ListKind> = {
  'p=housekeep&do=getNewStorelist': 'housekeep',
  'p=housekeep&do=getStorelist': 'housekeep',
  'p=housekeep&do=getArtificerlist': 'housekeep',
  'p=housekeep&do=getDemandlist': 'housekeep2',
  'p=housekeep&do=getServicelist': 'housekeep3',
  'p=pocket&do=infoList': 'pocket',
  'p=house&do=newHouseList': 'house',
  'p=house&do=oldHouseList': 'house2',
  'p=house&do=rentingList': 'house3',
  'p=yellowpage&do=homeList': 'yellowpage'
}
const houseKinds: Record<string, ListKind> = { 1: 'house', 2: 'house2', 3: 'house3' }

/** The kind of items in a tab. Default: the kind that is set for the whole block. */
export function kindOf(control: ControlType, tab: ListTab, params: TabParams = {}): ListKind {
  const kind =
    control === 'options2' ? (kindsByAction[tab.request_link] ?? params.goods_type) : tab.type || tab.goods_type || params.goods_type
  if (kind === 'nkfightgroup') return 'fight'
  if (kind === 'house' && control === 'options5') return houseKinds[String(tab.house_type)] ?? 'house'
  return kind as ListKind
}

export interface TabChoice {
  tab: ListTab
  /** The category that the page was opened with. */
  preset?: Id
  /** The category chosen by the user. "0": all categories. */
  category?: Id
  /** The id of the chosen section of a post list. */
  part?: Id
}

/** Actions that return a paged list. */
type ListAction = { [A in ActionName]: ActionFields<A> extends ListFields ? A : never }[ActionName]

interface TabRequest {
  /** The action that was chosen in the page designer. */
  path: ListAction
  fields: Record<string, Id | number | undefined>
}

const present = (value: Id | number | undefined) => value !== undefined && value !== ''

/** The request of a tab, without page number and position. */
export const tabRequest = (control: ControlType, choice: TabChoice): TabRequest => ({
  path: `&${choice.tab.request_link}` as ListAction,
  fields: { is_total: '1', ...(control === 'options2' ? fieldsByAction(choice) : fieldsByKind(control, choice)) }
})

const goodsKinds = ['rush', 'groupon', 'fight', 'bargain', 'coupon', 'activity']

function fieldsByKind(control: ControlType, { tab, category, part }: TabChoice) {
  const fields: TabRequest['fields'] = {}
  const isKind = (kind: string) => tab.type === kind || tab.goods_type === kind
  if (isKind('pocket')) {
    fields.homeflag = 1
    if (present(part)) fields.id = part
  }
  if (control === 'options5') {
    if (present(tab.orders)) fields.sort = tab.orders
    if (isKind('dating') && present(tab.gneder)) fields.gneder = tab.gneder
    if (present(tab.classs)) fields.cate_id = tab.classs
    if (isKind('vehicle')) Object.assign(fields, rideFields(Number(tab.status)))
    else if (goodsKinds.some(isKind) && present(tab.status)) fields.status = tab.status
    if (isKind('headline') && present(tab.classs)) Object.assign(fields, { one_id: '', two_id: '' })
  }
  if (isKind('housekeep') && present(tab.service_type)) fields.status = tab.service_type
  if (present(category)) fields.cate_id = category
  return fields
}

/** The request fields for rides by means of transport. 99: all kinds. */
function rideFields(transport: number) {
  if (transport === 99) return { type: 0, transport_type: 0 }
  return { type: transport === 1 || transport === 2 ? 1 : 2, transport_type: transport }
}

const approvedOnly = [
  'p=housekeep&do=getNewStorelist',
  'p=housekeep&do=getStorelist',
  'p=housekeep&do=getArtificerlist',
  'p=housekeep&do=getServicelist'
]

function fieldsByAction({ tab, preset, category }: TabChoice) {
  const fields: TabRequest['fields'] = { status: tab.status, sort: tab.orders || '' }
  const action = tab.request_link
  if (action === 'p=dating&do=homeList') fields.gneder = tab.gneder || '0'
  if (action === 'p=rush&do=homeList' || action === 'p=yellowpage&do=homeList') fields.cate_id = '0'
  if (action === 'p=yellowpage&do=homeList') delete fields.status
  if (approvedOnly.includes(action)) fields.status = 1
  // The user's choice comes first, then the tab's own category, then the page's.
  const cate = [category, tab.classs, preset].find(present)
  if (present(cate)) fields.cate_id = cate
  return fields
}

/** Whether the chosen category stays when the user opens this tab. */
export const keepsCategory = (control: ControlType, { tab, preset }: TabChoice) =>
  control === 'options2' && !present(tab.classs) && !present(preset)

/** The categories above the list, without "全部". Empty if the block doesn't show them. */
export function categoriesOf(control: ControlType, tab: ListTab | undefined, params: TabParams = {}): Category[] {
  if (params.categoryloading == null || Number(params.categoryloading) !== 0) return []
  const list = control === 'options2' ? params.class_list : tab?.catelist?.class_list
  return listOf(list).map(category => ({ ...category, name: category.title || category.name }))
}

export const tabLabel = (control: ControlType, tab: ListTab, params: TabParams = {}) =>
  (control === 'options' ? tab.nickname : control === 'options2' && params.goods_type === 'house' ? tab.house_title : tab.name) ?? ''
