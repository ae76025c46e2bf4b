import type { Flag, Id, List } from '@/app/wire'
import type { WriteOffRecord } from './writeOffs'

/** An order whose codes the buyer uses in the store. */
export interface SelfUse {
  goodsLogo?: string
  goodsName: string
  optionName?: string
  /** `status` 1: not used yet. */
  checkcodes?: List<{ id: Id; checkcode: string; status: Id }>
  /** 1: requires the store's password. */
  useStatua?: Flag
}

/** A page of used codes, with the totals of all matches and the available filters. */
export interface WriteOffPage<Record = WriteOffRecord> {
  list?: List<Record>
  totalpage?: Id
  /** Number of used codes, and of pieces. */
  allnum?: Id
  allfen?: Id
  typelist?: List<{ name: string; type: Id }>
}

/** A used code with its buyer and store, for lists across several stores. */
interface MemberWriteOff extends WriteOffRecord {
  avatar?: string
  nickname?: string
  storename?: string
}

export interface WriteOffActions {
  /** `sureapp` 1: the user has confirmed the server's question. */
  '&p=pay&do=selfUse': (fields: { id?: Id; plugin?: string; sureapp?: 1 }) => SelfUse
  '&p=pay&do=useCheckcode': (fields: { ids: Id[]; usestatus?: Flag; verkey: string }) => unknown
  '&p=citydelivery&do=useCheckcode': (fields: { id?: Id; usestatus?: Flag; verkey: string }) => unknown
  '&p=consumption&do=writeCheckcode': (fields: { ids: Id[] }) => unknown
  /** Unconfirmed: if the server rejects this action, the list stays empty. `time` holds the start and end in Unix seconds. */
  '&p=member&do=memberVerifInfo': (fields: { page: number; type: Id; storeid: Id; time: string }) => WriteOffPage<MemberWriteOff> & {
    storelist?: List<{ id: Id; storename: string }>
  }
}

declare module '@/app/actions' {
  interface ServerActions extends WriteOffActions {}
}
