import type { CustomFormRecord } from '@/components/form/customForm'
import type { Amount, Flag, Id, List } from '@/app/wire'

/** How the attestation of a member or a store stands, and the deposit beside it. */
export interface AttestationSummary {
  /** 1: this kind of attestation is offered. */
  switch?: Flag
  is_attestation?: Id
  /** Why it was rejected. */
  reason?: string
  /** 1: the deposit is offered. */
  money_switch?: Flag
  is_money?: Id
  money?: Amount
}

/** What was handed in before, with the platform's own form and agreement. */
export interface AttestationRecord extends CustomFormRecord {
  att_id?: Id
  name?: string
  cardnum?: string
  phone?: string
  /** A picture may be missing before one that is there. */
  pic?: List<string>
  agreement?: string
  /** Further fields of a store, which travel back as m0, m1 … */
  moreset?: List<{ type?: string; value?: string | List<string> }>
}

/** `type` 1 is a member by its id, 2 a store. */
type Subject = { type: 1 | 2; sid: Id }
type Answers = { name: string; cardnum: string; phone: string; pic: string[]; att_id?: Id; datas?: string }

export interface AttestationActions {
  '&p=attestation&do=getInfo': (fields: { type: Id; sid: Id }) => AttestationSummary
  '&p=attestation&do=infoSet': (fields: Subject & ({ operation: 'get' } | ({ operation: 'set' } & Answers))) => AttestationRecord
  /** Without `moneyarray` there is no choice. */
  '&p=attestation&do=attMoney': (fields: { type: Id; sid: Id }) => { moneyarray?: List<Id> }
  '&p=attestation&do=bondOrder': (fields: { type: Id; storeid: Id; money?: Amount }) => { orderid: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends AttestationActions {}
}
