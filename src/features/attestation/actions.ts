import type { CustomFormRecord } from '@/components/form/customForm'
import type { Amount, Flag, Id, List } from '@/app/wire'

/** The verification status of a member or a store, and its deposit. */
interface AttestationSummary {
  /** 1: this kind of verification is available. */
  switch?: Flag
  is_attestation?: Id
  /** Why the verification was rejected. */
  reason?: string
  /** 1: the deposit is available. */
  money_switch?: Flag
  is_money?: Id
  money?: Amount
}

/** The data submitted earlier, with the operator's additional form and the agreement. */
export interface AttestationRecord extends CustomFormRecord {
  att_id?: Id
  name?: string
  cardnum?: string
  phone?: string
  /** Pictures are stored by position, so the first one may be missing. */
  pic?: List<string>
  agreement?: string
  /** Additional fields of a store. They are sent back as m0, m1 … */
  moreset?: List<{ type?: string; value?: string | List<string> }>
}

/** `type` 1: `sid` is a member's id. `type` 2: `sid` is a store's id. */
type Subject = { type: 1 | 2; sid: Id }
type Answers = { name: string; cardnum: string; phone: string; pic: string[]; att_id?: Id; datas?: string }

export interface AttestationActions {
  '&p=attestation&do=getInfo': (fields: { type: Id; sid: Id }) => AttestationSummary
  '&p=attestation&do=infoSet': (fields: Subject & ({ operation: 'get' } | ({ operation: 'set' } & Answers))) => AttestationRecord
  /** Without `moneyarray` there is only one amount. */
  '&p=attestation&do=attMoney': (fields: { type: Id; sid: Id }) => { moneyarray?: List<Id> }
  '&p=attestation&do=bondOrder': (fields: { type: Id; storeid: Id; money?: Amount }) => { orderid: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends AttestationActions {}
}
