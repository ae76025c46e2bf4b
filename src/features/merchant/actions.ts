import type { Amount, Flag, Id, List } from '@/app/wire'
import type { WithdrawalFields } from '@/features/wallet/actions'
import type { WithdrawalSettings } from '@/features/wallet/withdrawals'
import type { StoreCentre } from './centre'
import type { OwnStore } from './ownStores'
import type { ClerkRights } from './roles'

export interface StoreHome extends ClerkRights {
  todaymoney?: Amount
  todayordernum?: Id
  /** 1: the store accepts payments by QR code. */
  payonline?: Flag
  showDelivery?: Flag
  /** The platform's name for same-city deliveries. */
  deliveryName?: string
  newdeliveryimg?: Flag
  chart?: { xaxis?: List<string>; yaxis?: List<Amount> } | []
  minY?: Amount
  maxY?: Amount
  /** Names of the order types, by the value for `plugin`. */
  typelist?: Record<string, string> | [] | ''
}

/** A store's balance, and its takings in the requested period. */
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

/** `timetype` is a value from `periods.ts`. `time` holds the first and last day as "<start>,<end>", in Unix seconds. */
interface PeriodFields {
  storeid?: Id
  timetype: number
  time: string
}

export interface BackOfficeActions {
  '&p=store&do=userStoreList': () => { list?: List<OwnStore>; set?: { settled?: Flag } | [] }
  /** `type` selects the chart: 1 takings, 2 number of orders. */
  '&p=store&do=storeInfo': (fields: PeriodFields & { type: number; plugin: Id }) => StoreHome
  '&p=store&do=storeMember': (fields: { storeid?: Id }) => StoreCentre
  /** Toggles whether a store is temporarily closed. The response's message tells the new state. */
  '&p=store&do=temCloseApi': (fields: { sid?: Id }) => unknown
  '&p=store&do=storeCurrent': (fields: PeriodFields & { page: number }) => StoreLedger
  '&p=store&do=createQrcode': (fields: { money: string; storeid?: Id }) => { qrcode?: string }
  // Unconfirmed: if the server rejects the next three actions, the merchant sees its error message.
  /** Replies to a review of the store or its goods. */
  '&p=store&do=replyComment': (fields: { storeid?: Id; id?: Id; text: string }) => unknown
  '&p=store&do=getCashWithdrawalSet': (fields: { storeid?: Id }) => WithdrawalSettings
  '&p=store&do=cashWithdrawalApply': (fields: WithdrawalFields & { storeid?: Id }) => { id?: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends BackOfficeActions {}
}
