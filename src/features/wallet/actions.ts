import type { Amount, Flag, Id, List } from '@/app/wire'
import type { Payout, WithdrawalSettings } from './withdrawals'

/** The content and settings of the balance page. */
interface BalanceRecord {
  credit?: Amount
  activity?: List<RechargeOption>
  norecharge?: Flag
  diymoney?: Flag
  nowithdrawals?: Flag
  transfer?: Flag
  transferstatus?: Flag
  storered?: Flag
}

interface RechargeOption {
  kilometre: Amount
  /** The bonus. */
  kilmoney?: Amount
}

/** A change of the balance or points. The field names differ for money at a store. */
export interface Change {
  num?: Amount
  changenum?: Amount
  remark?: string
  createtime?: string
}

/** The current points and settings. Every page of the list contains these fields. */
export interface PointsHead {
  mycredit?: Amount
  set?: { nksign?: Flag; consumption?: Flag } | readonly []
  transferstatus?: Flag
  /** The monthly fee of the member card. */
  monfee?: Amount
  allmoufee?: Amount
  ruledetail?: string
}

/** Points that the member received together. */
export interface PointsBatch {
  getremark?: string
  endtime?: string
  creditnumber?: Amount
  supcreditnum?: Amount
}

export interface FoundMember {
  id: Id
  avatar?: string
  nickname?: string
}

interface GiftRecord {
  mycredit?: Amount
  record?: Flag
  /** In percent. */
  integralsxf?: Amount
  hidepwd?: Flag
}

interface GiftFields {
  credit: string
  getmid: Id
  pwd?: string
}

export interface CreditGift {
  id: Id
  creditnum?: Amount
  avatar?: string
  nickname?: string
  sendtime?: string
  /** 0: not claimed yet. */
  status?: Flag
}

/** A store's balance available for transfers. */
interface StoreBalance {
  nowmoney?: Amount
  givecommission?: Amount
  givemax?: Amount
  givemin?: Amount
}

export interface StoreTransfer {
  avatar?: string
  nickname?: string
  doname?: string
  createtime?: string
  givebalance?: Amount
  givecommission?: Amount
}

/** The withdrawal settings for the member's balance. See `balanceSettings` for the common format. */
export interface BalanceCash extends Payout {
  nowmoney?: Amount
  lowsetmoney?: Amount
  /** 99999999: no limit. */
  maxsetmoney?: Amount
  syssalepercent?: Amount
  wechatstatus?: Flag
  alipaystatus?: Flag
  bankcardstatus?: Flag
}

export interface WithdrawalRecord {
  id: Id
  title?: string
  money?: Amount
  realmoney?: Amount
  payment_type?: Id
  /** 1: in review, 2: paid, 3: refused. */
  status?: Id
  reason?: string
  createtime?: string
}

export interface WithdrawalFields extends Payout {
  payment_type: Id
  sapplymoney: Amount
  riderid?: Id
}

interface Applied {
  id?: Id
}

export interface WalletActions {
  '&p=member&do=rechargePage': () => BalanceRecord
  '&p=member&do=rechargeOrder': (fields: { money: Amount }) => { orderid: Id; plugin?: string }
  /** `type` 1: points, 2: balance. */
  '&p=member&do=creditRecord': (fields: { page: number; type: 1 | 2 }) => PointsHead & { list?: List<Change>; pagetotal?: Id }
  '&p=halfcard&do=getStoreRedRecord': (fields: { page: number; id: Id }) => { list?: List<Change>; pagetotal?: Id }
  /** `status` 0: usable, 1: used, 2: expired, 3: about to expire. */
  '&p=Member&do=rdCreditRecord': (fields: { page: number; status: number }) => { list?: List<PointsBatch>; pagetotal?: Id }

  '&p=Im&do=getMemberList': (fields: { search: string }) => List<FoundMember>
  '&p=Member&do=integralPage': () => GiftRecord
  '&p=member&do=balancePage': () => GiftRecord
  '&p=Member&do=integralApi': (fields: GiftFields) => unknown
  '&p=member&do=balanceApi': (fields: GiftFields) => unknown
  /** `type` 0: received, 1: sent. */
  '&p=Member&do=creditGiftRocord': (fields: { page: number; type: number }) => { list?: List<CreditGift>; pagetotal?: Id }
  '&p=Member&do=getCreditGift': (fields: { id: Id }) => unknown

  '&p=Im&do=storeBalancePage': (fields: { storeid: Id }) => StoreBalance
  '&p=Im&do=storeBalanceApi': (fields: { storeid: Id; mid: Id; balance: Amount }) => unknown
  '&p=Im&do=storeBalanceList': (fields: { storeid: Id; page: number }) => { list?: List<StoreTransfer>; totalpage?: Id }

  '&p=pay&do=calculationCash': (fields: { money: Amount; percent: Amount }) => { realmoney?: Amount }
  '&p=storesale&do=getCashWithdrawalSet': () => WithdrawalSettings
  '&p=storesale&do=cashWithdrawalApply': (fields: WithdrawalFields) => Applied
  '&p=running&do=getCashWithdrawalSet': (fields: { riderid?: Id }) => WithdrawalSettings
  '&p=running&do=cashWithdrawalApply': (fields: WithdrawalFields) => Applied
  '&p=distribution&do=cashWithdrawalApply': (fields: WithdrawalFields) => Applied
  // These six action names are unconfirmed. If the server refuses them, the user sees an error and no money is paid out.
  '&p=dating&do=getCashWithdrawalSet': () => WithdrawalSettings
  '&p=dating&do=cashWithdrawalApply': (fields: WithdrawalFields) => Applied
  '&p=distribution&do=getCashWithdrawalSet': () => WithdrawalSettings
  '&p=member&do=getCashWithdrawalSet': () => BalanceCash
  '&p=member&do=cashWithdrawalApply': (fields: WithdrawalFields) => Applied
  '&p=member&do=cashWithdrawalList': (fields: { page: number }) => { list?: List<WithdrawalRecord>; total?: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends WalletActions {}
}
