import type { Flag, Id } from '@/app/wire'

/** The data of the personal centre for home services. */
export interface ProviderCentre {
  avatar?: string
  nickname?: string
  mobile?: string
  /** Id of the member's registration as a provider. */
  arid?: Id
  status?: Id | null
  /** Why the registration was rejected. */
  reason?: string
  ordernum?: Id
  demandnum?: Id
  commentnum?: Id
  servicenum?: Id
  attSwitch?: Flag
  moneySwitch?: Flag
  attestation?: { attestation?: Flag; bondmoney?: Id | null } | readonly []
}

interface EntryStatus {
  /** What the member's badge says. */
  tag?: string
  /** The state of the registration. */
  entry?: string
  /** The button that opens or closes the business, if the member can do that. */
  turn?: { text: string; status: 0 | 1; done: string }
}
const statuses: Record<string, EntryStatus> = {
  0: { tag: '歇业中', turn: { text: '点击开业', status: 1, done: '营业成功' } },
  1: { tag: '营业中', entry: '入驻中', turn: { text: '点击歇业', status: 0, done: '歇业成功' } },
  2: { tag: '未支付', entry: '未支付' },
  5: { tag: '待审核', entry: '待审核' },
  6: { tag: '被驳回', entry: '被驳回' }
}

export const entryStatus = ({ status }: Pick<ProviderCentre, 'status'>): EntryStatus => statuses[status ?? ''] ?? {}
export const isUnpaid = ({ status }: Pick<ProviderCentre, 'status'>) => String(status) === '2'
export const isOpen = ({ status }: Pick<ProviderCentre, 'status'>) => String(status) === '1'
