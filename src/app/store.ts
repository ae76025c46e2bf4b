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

/** The field that each mutation replaces. */
const mutations = {
  APPINFO: 'appInfo',
  RUZHU: 'ruzhushow',
  KEFU: 'kefushow',
  DEALERINFO: 'dealerInfo',
  RECOMID: 'recomid',
  WXLOGIN: 'wxlogin',
  MPSHAREINFO: 'mpshareInfo',
  ISCARDSHARE: 'isCardshare',
  COUPLEPACKET: 'couplePacket',
  ISWXAUDIT: 'isWxAudit',
  SHOW2: 'show2',
  GETVXPHONESHOW: 'getVXphoneshow',
  IS_INFORMATION: 'is_information',
  AIDCITY: 'aidCity',
  ISTABCONTRO: 'istabcontro',
  USERINFO: 'userInfo',
  PHONE: 'phoneshow',
  ADVERT: 'advertShow',
  ADVERTFLAG: 'advertFlag',
  CODETIME: 'codetime',
  ORDERLIST: 'orderList',
  CMTSHAREAPPMSG: 'cmtShareAppMsg',
  SETTABBAR: 'tabBar',
  HIDDENTABBAR: 'hiddenTabBar',
  SELECTCITY: 'selectCity',
  FESTIVALPACKET: 'festivalPacket',
  STOREPRICES: 'storePrice'
} as const satisfies Record<string, keyof State>

/** What several screens watch at the same time. It starts anew with every run. */
export const state: State = shallowReactive({ ...defaults })

export function commit<M extends keyof typeof mutations>(mutation: M, payload: State[(typeof mutations)[M]]) {
  Object.assign(state, { [mutations[mutation]]: payload })
}
