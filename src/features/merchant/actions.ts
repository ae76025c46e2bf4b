import type { Amount, Flag, Id, List } from '@/app/wire'
import type { WithdrawalFields } from '@/features/wallet/actions'
import type { WithdrawalSettings } from '@/features/wallet/withdrawals'
import type { StoreCentre } from './centre'
import type { OwnStore } from './ownStores'
import type { ClerkRights } from './roles'

export interface StoreHome extends ClerkRights {
  todaymoney?: Amount
  todayordernum?: Id
  /** 1: the store takes payments by a code. */
  payonline?: Flag
  showDelivery?: Flag
  /** The platform's word for its deliveries in the city. */
  deliveryName?: string
  newdeliveryimg?: Flag
  chart?: { xaxis?: List<string>; yaxis?: List<Amount> } | []
  minY?: Amount
  maxY?: Amount
  /** The kinds of order, by what `plugin` takes. */
  typelist?: Record<string, string> | [] | ''
}

/** The balance of a store, and what it has earned in the period that was asked for. */
export interface StoreLedger {
  nowmoney?: Amount
  ismian?: Flag
  givebalance?: Flag
  cashmoney?: Amount
  allmoney?: Amount
  incomemoney?: Amount
  ordernum?: Id
  totalpage?: Id
  list?: List<StoreLedgerEntry>
}

export interface StoreLedgerEntry {
  remark?: string
  checkcode?: string
  createtime?: string
  fee?: Amount
  spercentmoney?: Amount
  orderno?: string
}

/** `timetype` is a period of `periods.ts`, `time` the first and the last day as "<start>,<end>" in seconds. */
interface PeriodFields {
  storeid?: Id
  timetype: number
  time: string
}

export interface BackOfficeActions {
  '&p=store&do=userStoreList': () => { list?: List<OwnStore>; set?: { settled?: Flag } | [] }
  /** `type` 1: takings, 2: number of orders. */
  '&p=store&do=storeInfo': (fields: PeriodFields & { type: number; plugin: Id }) => StoreHome
  '&p=store&do=storeMember': (fields: { storeid?: Id }) => StoreCentre
  /** Closes a store for a while, or opens it again; the message tells which. */
  '&p=store&do=temCloseApi': (fields: { sid?: Id }) => unknown
  '&p=store&do=storeCurrent': (fields: PeriodFields & { page: number }) => StoreLedger
  '&p=store&do=createQrcode': (fields: { money: string; storeid?: Id }) => { qrcode?: string }
  // Unconfirmed: a server that refuses these three names does nothing, and the merchant is told so.
  /** Answers a review of the store or its goods. */
  '&p=store&do=replyComment': (fields: { storeid?: Id; id?: Id; text: string }) => unknown
  '&p=store&do=getCashWithdrawalSet': (fields: { storeid?: Id }) => WithdrawalSettings
  '&p=store&do=cashWithdrawalApply': (fields: WithdrawalFields & { storeid?: Id }) => { id?: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends BackOfficeActions {}
}
