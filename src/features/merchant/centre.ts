/*
 * Turns a store's switches into the links on its merchant's page. One fixed menu is filtered
 * twice: `closedTools` gives the names of entries whose switch is off, and `toolsOf` takes such
 * names as a set, leaves them out, applies the opt-in switches and puts the store's id into the
 * links. The two meet only through the entry names, so these must stay unique in the menu.
 * `directoryTool` works apart from the menu and depends on a single flag.
 */
import type { PageQuery } from '@/platform/pages'
import { isGiven, type Amount, type Flag, type Id } from '@/app/wire'
import type { Route } from '@/routes'
import type { ClerkRights } from './roles'

/** A store, as shown on its merchant's main page. */
export interface StoreCentre extends ClerkRights {
  storelogo?: string
  storename?: string
  endtime?: string
  /** 1: temporarily closed. */
  temclose?: Flag
  nowmoney?: Amount
  /** 1: its balance may be withdrawn. */
  ismian?: Flag
  storevip?: Flag
  recruit_switch?: Flag
  housekeepstatus?: Flag
  diyformstatus?: Flag
  hotelstatus?: Flag
  housestatus?: Flag
  tableflag?: Flag
  switch?: Flag
  /**
   * Either an object with the state or an empty array, so `toolsOf` tests for an array before it
   * reads the state.
   */
  attestation?: { attestation?: Id } | []
  oofflag?: Flag
}

export interface Tool {
  name: string
  icon: string
  route: Route
  query?: Partial<PageQuery>
  /** Status text, such as "未认证". */
  state?: string
}

/**
 * These must be keys of `StoreCentre`, since `closedTools` reads the store by these names.
 */
type Switch = 'clerkstatus' | 'storevip' | 'recruit_switch' | 'housekeepstatus' | 'diyformstatus' | 'hotelstatus' | 'housestatus'
interface MenuEntry extends Omit<Tool, 'state'> {
  /** Query key for the store's id. */
  key?: 'sid' | 'sids' | 'ids' | 'id'
  /** Hidden if this switch is off. A missing switch counts as on. */
  unlessOff?: Switch
  /** Shown only if this switch is on. */
  ifOn?: 'housestatus' | 'tableflag'
}

/**
 * The tools are returned in this order. `housestatus` is used both ways: if it is missing, 看房预约 is
 * shown, but 房源列表 and 获客列表 are not.
 */
const menu: MenuEntry[] = [
  { name: '店员管理', icon: 'manager', route: 'pages/subPages/merchant/merchantClerkList/merchantClerkList', unlessOff: 'clerkstatus' },
  {
    name: '商户VIP',
    icon: 'storevip',
    route: 'pagesA/merchantcustomization/MemberMerchantList/MemberMerchantList',
    key: 'sid',
    query: { type: '1' },
    unlessOff: 'storevip'
  },
  { name: '我的客户', icon: 'myuser', route: 'pages/subPages/merchant/merchantChat/merchantChat' },
  {
    name: '我的招聘',
    icon: 'wdzp',
    route: 'pages/subPages2/hirePlatform/recruitmentEnter/recruitmentEnter',
    key: 'sid',
    unlessOff: 'recruit_switch'
  },
  { name: '预约列表', icon: 'yuyue', route: 'pages/subPages2/booked/reservationList/reservationList', key: 'sid' },
  { name: '店铺主页', icon: 'shopmain', route: 'pagesA/merchantcustomization/merchantcustomization', key: 'sid' },
  {
    name: '家政服务',
    icon: 'msguser',
    route: 'pages/subPages2/homemaking/myServiceList/myServiceList',
    key: 'sid',
    query: { type: '1' },
    unlessOff: 'housekeepstatus'
  },
  { name: '二维码', icon: 'qrcode2', route: 'pages/subPages/merchant/qrcodel/qrcodel', key: 'sid' },
  { name: '表单列表', icon: 'biaodan', route: 'pagesA/merchantformlist/merchantformlist', key: 'sid', unlessOff: 'diyformstatus' },
  { name: '房间列表', icon: 'roomlist', route: 'pagesA/hotelhomepage/roomlist/roomlist', key: 'sids', unlessOff: 'hotelstatus' },
  { name: '看房预约', icon: 'fcyy', route: 'pages/subPages2/houseproperty/mymake/mymake', key: 'id', unlessOff: 'housestatus' },
  {
    name: '房源列表',
    icon: 'house',
    route: 'pages/subPages2/houseproperty/secondeman/secondeman',
    key: 'ids',
    query: { reltype: '2', newtype: '1', typecu: '1' },
    ifOn: 'housestatus'
  },
  {
    name: '获客列表',
    icon: 'hkjl',
    route: 'pages/subPages2/houseproperty/browsetime/browsetime',
    key: 'sids',
    query: { type: '2' },
    ifOn: 'housestatus'
  },
  { name: '餐位管理', icon: 'canweiguanli', route: 'pagesA/TableManagement/TableManagement', key: 'sid', ifOn: 'tableflag' }
]

/**
 * The position is the value of `attestation`, so the order must not change.
 */
const papersStates = ['未认证', '待审核', '已审核']

/**
 * A missing switch becomes NaN, which isn't 0, so its entry stays open. Entries with `ifOn` are
 * not judged here.
 */
export const closedTools = (store: StoreCentre) =>
  menu.filter(({ unlessOff }) => unlessOff && Number(store[unlessOff]) === 0).map(({ name }) => name)

/** The store's tools, with its id in their links. */
export function toolsOf(store: StoreCentre, storeid: Id | undefined, closed: ReadonlySet<string>): Tool[] {
  // `unlessOff` is not read here, so a switched-off entry is hidden only if `closed` has its name.
  // The id is added to the fixed query: 房源列表 for store 5 gets `reltype`, `newtype`, `typecu` and
  // `ids: '5'`. An entry without `key` gets no id, and an undefined id is sent as an empty string.
  const tools: Tool[] = menu
    .filter(({ name, ifOn }) => !closed.has(name) && (!ifOn || Number(store[ifOn]) === 1))
    .map(({ name, icon, route, key, query }) => ({
      name,
      icon: `centerMerchant/${icon}.png`,
      route,
      query: { ...query, ...(key && { [key]: String(storeid ?? '') }) }
    }))
  // The certification entry comes last and needs `switch` to be 1. A missing switch gives NaN and
  // ends here.
  if (Number(store.switch) !== 1) return tools
  // A missing or array value counts as 0, which reads 未认证.
  const { attestation = 0 } = store.attestation && !Array.isArray(store.attestation) ? store.attestation : {}
  // 2 gives 已审核; 3 is past the end of the list and gives 被驳回.
  const state = papersStates[Number(attestation)] ?? '被驳回'
  return [
    ...tools,
    { name: '企业认证', icon: 'merchant/qyrk.png', route: 'pages/subPages/attestationCenter/index', query: { rzType: '2' }, state }
  ]
}

/** The tool that opens or creates the store's entry in the yellow pages. */
export function directoryTool({ oofflag }: StoreCentre, storeid: Id | undefined): Tool | undefined {
  if (!isGiven(oofflag)) return undefined
  // A given flag other than 1 or 2 gets the general name and, like 1, leads to the form.
  const name = { 1: '入驻黄页', 2: '查看黄页' }[Number(oofflag)] ?? '前往黄页'
  const route = Number(oofflag) === 2 ? 'pages/subPages2/phoneBook/logistics/logistics' : 'pages/subPages2/phoneBook/enterForm/enterForm'
  return { name, icon: 'centerMerchant/shopmain.png', route, query: { sid: String(storeid ?? '') } }
}
