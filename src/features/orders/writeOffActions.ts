import type { Flag, Id, List } from '@/app/wire'
import type { WriteOffRecord } from './writeOffs'

/** An order whose codes its buyer writes off in the store. */
export interface SelfUse {
  goodsLogo?: string
  goodsName: string
  optionName?: string
  /** `status` 1: still to be used. */
  checkcodes?: List<{ id: Id; checkcode: string; status: Id }>
  /** 1: the store's password is needed. */
  useStatua?: Flag
}

/** One page of write-offs, the sums of all that match, and what they can be filtered by. */
export interface WriteOffPage<Record = WriteOffRecord> {
  list?: List<Record>
  totalpage?: Id
  /** How many write-offs, and how many pieces. */
  allnum?: Id
  allfen?: Id
  typelist?: List<{ name: string; type: Id }>
}

/** A write-off as those see it who go by several stores. */
interface MemberWriteOff extends WriteOffRecord {
  avatar?: string
  nickname?: string
  storename?: string
}

export interface WriteOffActions {
  /** `sureapp` 1: the user has said yes to what the server asked. */
  '&p=pay&do=selfUse': (fields: { id?: Id; plugin?: string; sureapp?: 1 }) => SelfUse
  '&p=pay&do=useCheckcode': (fields: { ids: Id[]; usestatus?: Flag; verkey: string }) => unknown
  '&p=citydelivery&do=useCheckcode': (fields: { id?: Id; usestatus?: Flag; verkey: string }) => unknown
  '&p=consumption&do=writeCheckcode': (fields: { ids: Id[] }) => unknown
  /** Unconfirmed: a server that refuses this name leaves the list empty. `time` is a start and an end in Unix seconds. */
  '&p=member&do=memberVerifInfo': (fields: { page: number; type: Id; storeid: Id; time: string }) => WriteOffPage<MemberWriteOff> & {
    storelist?: List<{ id: Id; storename: string }>
  }
}

declare module '@/app/actions' {
  interface ServerActions extends WriteOffActions {}
}
