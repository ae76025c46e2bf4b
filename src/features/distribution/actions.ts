import type { Amount, Flag, Id, List } from '@/app/wire'

type Pages<T> = {
  list?: List<T>
  /** Number of pages. */
  total?: Id
  pagetotal?: Id
}

/** A distributor level or a quota of member cards, with its price. */
export interface DealerLevel {
  id: Id
  name: string
  price?: Amount
}

/** A driver's fares in the app: amounts and numbers. */
export interface Takings {
  today_money?: Amount
  today_num?: Id
  month_money?: Amount
  month_num?: Id
  all_money?: Amount
  all_num?: Id
}

export interface DealerInfo {
  /** 1: the member isn't a distributor. */
  type?: Id
  avatar?: string
  nickname?: string
  mobile?: string
  shareholder?: Flag
  /** "1": the distributor leads a team. */
  groupflag?: Flag
  group_level_name?: string
  /** "1": the page head shows the level. 0: levels aren't shown anywhere. */
  show_lv?: Flag
  level_name?: string
  rankshow?: Flag
  /** The platform's word for the superior distributor. */
  dstext?: string
  nowmoney?: Amount
  /** 1: the distributor sells member cards out of a quota. */
  cardflag?: Flag
  cardnum?: Id
  paystatus?: Id
  levels?: List<DealerLevel>
  uplevels?: List<DealerLevel>
  day_money?: Amount
  month_money?: Amount
  dismoney?: Amount
  taxipay?: Takings | [] | '' | null
  taxicom?: List<{ id: Id; name: string }>
  taxiqr?: Flag
  applytaxi?: Flag
  salemerchant?: Flag
  /** Any value except 0 and "" hides parts of the page. The same goes for `overtimeflag`. */
  hidegoods?: Flag
  overtimeflag?: Flag
  invitation_posters_link?: string
  team_total?: Id
  shop_switch?: Id
  shop_total?: Id
  storerednum?: Id
  order_total?: Id
  group_team_total?: Id
  group_order_total?: Id
  share_order_total?: Id
}

export interface Leader {
  id: Id
  nickname?: string
  avatar?: string
}

export interface ApplyCondition {
  /** 1: the member is already a distributor. */
  is_dis?: Flag
  /** "2": the last application was rejected because of `reason`. */
  status?: string
  reason?: string
  /** The terms, as HTML. */
  appdetail?: string
  adv?: List<string>
  bg_color?: string
  /** Recent withdrawals of other distributors. */
  list?: List<{ nickname?: string; applymoney?: Amount }>
  /** "3": hides the recent withdrawals. */
  rollstatus?: string
  /** 1: the application is under review. */
  is_apply?: Flag
  choselead?: Flag
  leaduser?: Leader | List<Leader>
  /** 5: members become distributors by spending enough. */
  appdis?: Id
  nowmoney?: Amount
  totallmoney?: Amount
  paystatus?: Id
  levels?: List<DealerLevel>
}

/** The result of an application or of buying a level. `state` 1: a distributor now, 2: must be paid, 3: under review. */
interface Applied {
  state?: Id
  url?: string
}

type ApplyFields =
  | { head_id: Id; choseleadid: Id; levelid: Id }
  | {
      levelid: Id
      /** 1: more quota, 2: a higher level. */
      supflag: 1 | 2
    }

interface Contact {
  wechat_number?: string
  wechat_qrcode?: string
}

export interface ContactInformation {
  head_info?: Contact & { hidehead?: Flag; avatar?: string; nickname?: string; mobile?: string }
  user_info?: Contact
  comm_info?: { hidecomm?: Flag; title?: string; qrcode?: string; wechat_qrcode?: string }
  text_set?: { dstext?: string; dsinfotext?: string; grinfotext?: string }
}

/** An order that earns a distributor a commission. */
export interface DealerOrder {
  avatar?: string
  nickname?: string
  status?: Id
  goods_logo?: string
  goods_name?: string | List<string>
  orderprice?: Amount
  commission?: Amount
  orderno?: string
  paytime?: string
  use_time?: List<string>
  /** 1: received, 2: redeemed in the store, otherwise used. */
  consumption_type?: Id
}

/** An order that earns a store's salesman a commission. */
export interface SalesOrder {
  avatar?: string
  nickname?: string
  issettlement?: Flag
  goodsimg?: string
  goodsname?: string
  price?: Amount
  storesalemoney?: Amount
  orderno?: string
  paytime?: string
}

export interface Customer {
  avatar?: string
  nickname?: string
  createtime?: string
}

export interface BoundStore {
  id?: Id
  logo?: string
  enabled?: Flag
  realname?: string
  levelname?: string
  storename?: string
  createtime?: string
}

export interface Commission {
  avatar?: string
  nickname?: string
  reason?: string
  createtime?: string
  /** 1: income, otherwise an expense. */
  type?: Flag
  price?: Amount
}

interface SalesmanRecord {
  member?: { id?: Id; avatar?: string; nickname?: string; mobile?: string; salenowmoney?: Amount; saleallmoney?: Amount }
  /** The help text, as HTML. */
  set?: { saledetail?: string }
  statistical?: { daymoney?: Amount; monthmoney?: Amount; usernum?: Id; storenum?: Id; ordernum?: Id }
}

interface PromotionRecord {
  invitnum?: Id
  /** URL of the member's invitation poster. */
  invitimg?: string
  ruledetail?: string
}

interface InviteIncome {
  allmoney?: Amount
  daymoney?: Amount
  moumoney?: Amount
  invitnum?: Id
  ruledetail?: string
}

export interface DealerCustomer extends Customer {
  ordernum?: Id
  commission?: Amount
}

export interface Invited {
  avatar?: string
  nickname?: string
  invittime?: string
}

export interface InviteReward {
  remark?: string
  createtime?: string
  num?: Amount
}

interface Rank {
  avatar?: string
  nickname?: string
  money?: Amount
}

interface LevelTerms {
  id: Id
  name: string
  /** Commission per order, in percent. */
  percent?: Amount
  /** The condition for reaching the level. */
  condition?: string
  own?: Flag
}

export interface PromotedGoods {
  id: Id
  plugin?: string
  url?: string
  logo?: string
  goods_name?: string
  storename?: string
  price?: Amount
  /** The distributor's commission for a sale. */
  dis_assistant?: Amount
}

interface StoreEarnings extends BoundStore {
  address?: string
  ordernum?: Id
  ordermoney?: Amount
  commission?: Amount
}

/** Actions for members who invite others, and for salesmen of stores. */
export interface SalesActions {
  '&p=member&do=myPromotionPage': () => PromotionRecord
  '&p=member&do=myPromotionList': (fields: { page: number }) => Pages<Invited>
  '&p=member&do=myIncomePage': () => InviteIncome
  '&p=member&do=myIncomeList': (fields: { page: number }) => Pages<InviteReward>

  '&p=storesale&do=StoreSaleInfo': () => SalesmanRecord
  '&p=storesale&do=myTeam': (fields: { page: number }) => Pages<Customer>
  '&p=storesale&do=myStore': (fields: { page: number }) => Pages<BoundStore>
  '&p=storesale&do=myPromOrder': (fields: { page: number }) => Pages<SalesOrder>
  '&p=storesale&do=detailedCommission': (fields: { page: number }) => Pages<Commission>
}

export interface DealerActions {
  '&p=distribution&do=distributorInfo': () => DealerInfo
  '&p=distribution&do=applyCondition': () => ApplyCondition
  /** `keyword` is sent in the URL. */
  '&p=distribution&do=choselead': () => List<Leader>
  '&p=distribution&do=disApply': (fields: ApplyFields) => Applied | null
  '&p=distribution&do=getContactInformation': () => ContactInformation
  '&p=distribution&do=setContactInformation': (fields: { wechat_number?: string; wechat_qrcode?: string }) => unknown
  '&p=taxipay&do=applyDriver': (fields: {
    drivername: string
    mobile: string
    plate1: string
    plate2: string
    plate_number: string
    cid: Id
  }) => unknown
  '&p=taxipay&do=driverQr': () => { wxappqr?: string; h5qr?: string }
  '&p=salesman&do=getSaleQr': () => { imgurl?: string }

  // Unconfirmed from here on: if a server doesn't know these actions, their pages show an error with a retry button.
  /** `type` 1: orders of the team, 2: orders of a shareholder. `status` 1 open, 2 settled, 3 refunded. */
  '&p=distribution&do=promOrderList': (fields: { page: number; type: Id; status: Id; orderno: string }) => Pages<DealerOrder> & {
    refunded_order?: Id
    settled_order?: Id
    unsettled_order?: Id
  }
  /** `member` 1: only customers who are distributors themselves. */
  '&p=distribution&do=clientList': (fields: { page: number; member: Id; keyword: string }) => Pages<DealerCustomer>
  '&p=distribution&do=detailedCommission': (fields: { page: number }) => Pages<Commission>
  '&p=distribution&do=rankList': () => { list?: List<Rank>; own?: Rank & { place?: Id } }
  '&p=distribution&do=levelList': () => { list?: List<LevelTerms> }
  '&p=distribution&do=helpInfo': () => { detail?: string }
  '&p=distribution&do=goodsList': (fields: { page: number; keyword: string }) => Pages<PromotedGoods>
  '&p=distribution&do=storeList': (fields: { page: number }) => Pages<BoundStore>
  '&p=distribution&do=storeInfo': (fields: { sid: Id }) => StoreEarnings
}

declare module '@/app/actions' {
  interface ServerActions extends SalesActions, DealerActions {}
}
