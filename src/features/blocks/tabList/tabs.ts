import type { ActionFields, ActionName, ListFields } from '@/app/actions'
import { listOf, type Flag, type Id, type List } from '@/app/wire'

/** One tab of a tabbed list: the server action that lists its items, and its filters. Odd spellings are the server's. */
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

export interface Category {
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

/** How the block lays out its tabs, by its id: "options" and "options5" name each tab's kind, "options2" its action. */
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

/** What a tab lists; one that its own fields don't tell lists what the block is for. */
export function kindOf(control: ControlType, tab: ListTab, params: TabParams = {}): ListKind {
  const kind =
    control === 'options2' ? (kindsByAction[tab.request_link] ?? params.goods_type) : tab.type || tab.goods_type || params.goods_type
  if (kind === 'nkfightgroup') return 'fight'
  if (kind === 'house' && control === 'options5') return houseKinds[String(tab.house_type)] ?? 'house'
  return kind as ListKind
}

export interface TabChoice {
  tab: ListTab
  /** Category that the page was opened with. */
  preset?: Id
  /** Category chosen in the row; "0" is all of them. */
  category?: Id
  /** Id of the part of a post list that is chosen. */
  part?: Id
}

/** Actions that hand out a list by pages. */
type ListAction = { [A in ActionName]: ActionFields<A> extends ListFields ? A : never }[ActionName]

interface TabRequest {
  /** As the platform's designer chose it. */
  path: ListAction
  fields: Record<string, Id | number | undefined>
}

const present = (value: Id | number | undefined) => value !== undefined && value !== ''

/** The first-page request of a tab, without its page and position. */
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

/** Rides by their means of transport; 99 is every kind. */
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
  // A category tapped just now is what the user wants; before that the tab's own one rules.
  const cate = [category, tab.classs, preset].find(present)
  if (present(cate)) fields.cate_id = cate
  return fields
}

/** Whether a category chosen in the row still holds when this tab is opened. */
export const keepsCategory = (control: ControlType, { tab, preset }: TabChoice) =>
  control === 'options2' && !present(tab.classs) && !present(preset)

/** The row of categories, without "全部"; the block decides whether it has one. */
export function categoriesOf(control: ControlType, tab: ListTab | undefined, params: TabParams = {}): Category[] {
  if (params.categoryloading == null || Number(params.categoryloading) !== 0) return []
  const list = control === 'options2' ? params.class_list : tab?.catelist?.class_list
  return listOf(list).map(category => ({ ...category, name: category.title || category.name }))
}

export const tabLabel = (control: ControlType, tab: ListTab, params: TabParams = {}) =>
  (control === 'options' ? tab.nickname : control === 'options2' && params.goods_type === 'house' ? tab.house_title : tab.name) ?? ''
