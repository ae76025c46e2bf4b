import { shallowReactive } from 'vue'
import type { ShareInfo } from './records'

/** What several screens watch at the same time. It starts anew with every run. */
export const state = shallowReactive({
  /** The platform's own share card. */
  mpshareInfo: {} as ShareInfo,
  /** How often a business card was shared. */
  isCardshare: 0,
  /** 1: the newcomer's red packet was offered. */
  couplePacket: 0,
  /** false: the platform is under review, and hides what costs money. */
  isWxAudit: true,
  /** The two ways to bind a phone, and the profile form. */
  show2: false,
  getVXphoneshow: false,
  is_information: false
})

type State = typeof state

/** The field that each mutation replaces. */
const mutations = {
  MPSHAREINFO: 'mpshareInfo',
  ISCARDSHARE: 'isCardshare',
  COUPLEPACKET: 'couplePacket',
  ISWXAUDIT: 'isWxAudit',
  SHOW2: 'show2',
  GETVXPHONESHOW: 'getVXphoneshow',
  IS_INFORMATION: 'is_information'
} as const satisfies Record<string, keyof State>

export function commit<M extends keyof typeof mutations>(mutation: M, payload: State[(typeof mutations)[M]]) {
  Object.assign(state, { [mutations[mutation]]: payload })
}
