import type { Amount, Flag, Id, List } from './wire'

/** The platform operator's name and switches. */
export interface PlatformInfo {
  name?: string
  logo?: string
  phone?: string
  languageStatus?: Flag
  closegps?: Flag
  verifycode?: Flag
  smsver?: Flag
  agent_iamge?: string
  videoimg?: string
  newpayonline?: Flag
  nocheckmobile?: Flag
  style1670?: Flag
  greyIndex?: Flag
  loadtype?: Flag
  cancomment?: Flag
  /** 1: the platform has posts, or business cards. */
  pocketflag?: Flag
  citycardflag?: Flag
  newpocket?: Flag
  /** Which bottom menu the lists of posts have: 0 or 1. */
  transfer1510?: Flag
  /** Anything but 0: posts on pages of their own speak Korean. */
  newpocketdetail?: Flag
  imgnum?: Id
  anonymous?: Flag
  privatestatus?: Flag
  axbswitch?: Flag
  tousercenter?: Flag
  invitestatus?: Flag
}

export interface BoxSize {
  width: Id | number
  height: Id | number
}

/** The floating service button, and the sizes of designed picture boxes. */
export interface CustomerService {
  suspension?: Flag
  logoloca?: Flag
  logoleft?: Id
  logobottom?: Id
  type?: Flag
  url?: string
  qrcode?: string
  tel?: string
  payclose?: Flag
  imgstyle?: BoxSize
}

/** Words that the operator may rename, and feature switches. */
export interface TextSubstitution {
  /** What the platform calls its riders. */
  ridertext?: string
  flag074?: Flag
  examineing?: Flag
  sysname?: string
  credittext?: string
  /** Above 0: cars can be booked. */
  reservationflag?: Id
  moneytext?: string
  halfcardtext?: string
  /** What the platform calls privileges. */
  privilege?: string
  hljkttext?: string
  hljxftext?: string
  fxstext?: string
  fxtext?: string
  /** Commission, a distributor's customers, and the poster that wins them. */
  yjtext?: string
  xxtext?: string
  myposter?: string
  shviptext?: string
  jiagsmext?: string
  shiylctext?: string
  shangchengtext?: string
  maidantext?: string
  moneytype?: Flag
  textc?: string
  bgc?: string
}

export interface ChatSettings {
  /** 1: chats open in the messenger page. */
  type?: Flag
  /** 1: business cards and resumes can be sent to members. */
  is_card?: Flag
  is_recruit?: Flag
  /** 0: the member has no resume yet. */
  is_resume?: Flag
  resume_id?: Id
}

export interface UserInfo {
  mid?: Id
  nickname?: string
  avatar?: string
  halfcardflag?: Flag
  avatartips?: Flag
  truemobile?: string
  /** The platform's text about itself, as HTML. */
  aboutsys?: string
  address?: string
  lat?: Id
  lng?: Id
}

export interface District {
  id: Id
  name: string
}
export interface City extends District {
  dist?: District[]
}
export interface Province extends District {
  area?: City[]
}
export type RegionTree = Province[]

/** The city-agent area that the app shows. */
export interface AgencyArea {
  aid?: Id
  areaid?: Id
  areaname?: string
  lat?: Id | number
  lng?: Id | number
  status?: Id
  name?: string
  phone?: string
}

/** The last position the device gave, in GCJ-02. */
export interface CurrentLocation {
  latitude: Id | number
  longitude: Id | number
}

/** The card that a shared page shows, and the page link it opens. */
export interface ShareInfo {
  title?: string
  desc?: string
  img?: string
  wxapp_img?: string
  mpurl?: string
  cleanheadid?: Flag
}

/** Whether the member may go on, and the official account to follow first where not. */
export interface FollowInfo {
  status?: Flag
  gzimage?: string
  /** 1: Korean texts */
  korea?: Flag
}

/** A poster as the server drew it, and the backgrounds that it can be drawn on. */
export interface PosterRecord {
  url: string
  bg_list?: List<string>
}

/** The picture code that comes before an SMS code. */
export interface ImageCode {
  image_data: string
  time: Id
}

/** A message that the platform can send to this phone. */
export interface NotificationTemplate {
  temp_id: string
  title?: string
  content?: string
}

export interface BottomMenuItem {
  linkurl: string
  page_path?: string
  text?: string
  iconclass?: string
  imgurl?: string
  default_img?: string
  select_img?: string
}

export interface BottomMenuData {
  params?: { navstyle?: Id }
  style?: {
    bgcolor?: string
    iconcolor?: string
    iconcoloron?: string
    textcolor?: string
    textcoloron?: string
    fontSiz?: Id
  }
  data?: List<BottomMenuItem>
}

export interface FilterCategory {
  id?: Id
  cate_one?: Id
  cate_two?: Id
  name: string
  title?: string
  list?: FilterCategory[] | null
}

export interface FilterOption {
  val: Id
  title: string
  checked?: Flag
}

export interface FilterTabEntry {
  title: string
  subscript: string
  status: Flag
}

/** The tabs of a filter bar and what their panels offer. Hosts read the lists of the tabs after the third by their `subscript`. */
export interface FilterRecord {
  top: FilterTabEntry[]
  class?: FilterCategory[] | null
  orders?: FilterOption[] | null
  sort?: FilterOption[] | null
  gneder?: FilterOption[] | null
  [subscript: string]: unknown
}

export interface IndustryNode {
  id: Id
  title: string
}

/** What a buyer says of goods or of a store, and the seller's answer. */
export interface Review {
  /** Its merchant answers it by this. */
  id?: Id
  headimg?: string
  nickname?: string
  createtime?: Id
  star?: Id
  text?: string
  pic?: List<string>
  replytextone?: string
  replypicone?: List<string>
}

/** A group chat that one may join. */
export interface ChatGroup {
  imgUrl?: string
  name?: string
  introduce?: string
  qrcodeUrl?: string
  phone?: string
}

declare module '@/platform/storage' {
  interface StoredRecords {
    norvak_user_token: string
    /** What asked for the login; `demanded`: it shows nothing to guests. */
    currentPage: { route: string; options: Record<string, string>; demanded?: boolean }
    head_id: string
    dating_head_id: string
    platformInfor: PlatformInfo
    phone: string
    CustomerService: CustomerService
    /** When the user accepted the privacy policy and the agreement. */
    privacyConsent: number
    /** The time before which the profile is not asked for again. */
    informationtitme: number
    /** Where the member left the floating service button. */
    btnleftAndbottom: { left: number; bottom: number }
    imgstyle: BoxSize
    imgPrefix: string
    getSetInfo: ChatSettings
    userinfo: UserInfo
    cityList: RegionTree
    TextSubstitution: TextSubstitution
    agencyData: AgencyArea
    curLoction: CurrentLocation
    memberCityAreaid: Id
    locationGetTime: number
    drawGameShareData: ShareInfo
    Dparameterid: Id
    /** A pending gift of a coupon or red packet: the next share carries it. */
    redItem: TransferShareCard
    /** The address chosen for post lists. */
    addsti: { detailed_address?: string; id?: Id }
  }
}

/** A level of the member card as it is sold, here and together with an order. */
export interface MemberCardLevel {
  id: Id
  /** What orders save by the level goes by this id. */
  levelid: Id
  name: string
  price: Amount
  old_price?: Amount
  days: Id
  detail?: string
  is_hot?: Flag
  /** So many points may be spent on it, and take so much off. */
  dkcredit?: Id
  dkmoney?: Amount
}

/** A member's red packet, wherever it is offered or used. */
export interface RedPacketItem {
  id: Id
  title: string
  label?: string
  cut_money: Amount
  full_money?: Amount
  /** 4 and 5 are no sums of money; 5 is a discount. */
  redpack_type?: Id
  /** What a discount packet leaves, in tenths of the price; its `cut_money` says it in words. */
  cut_discount?: Amount
  use_where?: string
  /** When it counts: `time` where it is used, `usetime_text` where it is given. */
  time?: string
  usetime_text?: string
}

/** The card with which a coupon or red packet goes to whoever opens its link. */
export interface TransferShareCard {
  title?: string
  desc?: string
  shareimg?: string
  /** The transfer, which the link names. */
  recordid: Id
}
