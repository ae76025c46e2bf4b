import { shallowReactive } from 'vue'
import type { PlatformInfo, ShareInfo } from './records'

const defaults = {
  appInfo: {} as PlatformInfo,
  ruzhushow: false,
  kefushow: false,
  dealerInfo: {} as Record<string, unknown>,
  recomid: null as string | null,
  wxlogin: 0,
  mpshareInfo: {} as ShareInfo,
  isCardshare: 0,
  couplePacket: 0,
  isWxAudit: true,
  show2: false,
  getVXphoneshow: false,
  is_information: false,
  aidCity: { aid: '0', cityname: '' },
  istabcontro: 0,
  userInfo: '' as unknown,
  phoneshow: false,
  advertShow: false,
  advertFlag: false,
  codetime: '' as string | number,
  orderList: '' as unknown,
  cmtShareAppMsg: '' as unknown,
  tabBar: null as unknown,
  hiddenTabBar: false,
  selectCity: 0,
  festivalPacket: 0,
  storePrice: {} as Record<string, unknown>
}

type State = typeof defaults
type Field = keyof State

/** Most mutations bear the name of their field in capitals; these do not. */
const irregular = { PHONE: 'phoneshow', SETTABBAR: 'tabBar', RUZHU: 'ruzhushow', KEFU: 'kefushow', ADVERT: 'advertShow', STOREPRICES: 'storePrice' } as const
type Irregular = typeof irregular
type Regular = { [F in Exclude<Field, Irregular[keyof Irregular]> as Uppercase<F>]: F }
type Mutations = Omit<Regular, keyof Irregular> & Irregular

const fields: Record<string, Field> = Object.fromEntries((Object.keys(defaults) as Field[]).map(field => [field.toUpperCase(), field]))
Object.assign(fields, irregular)

/** What several screens watch at the same time. It starts anew with every run. */
export const state: State = shallowReactive({ ...defaults })

export function commit<M extends keyof Mutations>(mutation: M, payload: State[Mutations[M] & Field]) {
  Object.assign(state, { [fields[mutation]!]: payload })
}
