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
  /** 1: the platform has posts. */
  pocketflag?: Flag
  /** 1: the platform has business cards. */
  citycardflag?: Flag
  newpocket?: Flag
  /** Selects the bottom menu of post lists: 0 or 1. */
  transfer1510?: Flag
  /** Not 0: the alternative post page shows Korean texts. */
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

/** The floating service button, and the size of large pictures on designed pages. */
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

/** Terms that the platform operator can rename, and feature switches. */
export interface TextSubstitution {
  /** The platform's word for riders. */
  ridertext?: string
  flag074?: Flag
  examineing?: Flag
  sysname?: string
  credittext?: string
  /** Above 0: cars can be booked. */
  reservationflag?: Id
  moneytext?: string
  halfcardtext?: string
  /** The platform's word for privileges. */
  privilege?: string
  hljkttext?: string
  hljxftext?: string
  fxstext?: string
  fxtext?: string
  /** The platform's words for commission, for a distributor's customers, and for the poster that recruits them. */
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
  /** 1: chats open on the messenger page. */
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
  /** The platform's "about us" text, as HTML. */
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

/** The area that the app shows, such as a city. */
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

/** The device's last known position, in GCJ-02 coordinates. */
export interface CurrentLocation {
  latitude: Id | number
  longitude: Id | number
}

/** The preview card of a shared page, and the link that it opens. */
export interface ShareInfo {
  title?: string
  desc?: string
  img?: string
  wxapp_img?: string
  mpurl?: string
  cleanheadid?: Flag
}

/** Whether the member may continue. If not, the official account to follow first. */
export interface FollowInfo {
  status?: Flag
  gzimage?: string
  /** 1: show Korean texts. */
  korea?: Flag
}

/** A poster that the server has drawn, and the available backgrounds. */
export interface PosterRecord {
  url: string
  bg_list?: List<string>
}

/** The captcha that the user may have to solve before the server sends an SMS code. */
export interface ImageCode {
  image_data: string
  time: Id
}

/** A kind of notification that the platform can send. */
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

interface FilterTabEntry {
  title: string
  subscript: string
  status: Flag
}

/** The tabs of a filter bar, and the options in their panels. From the fourth tab on, `subscript` names the field with the options. */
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

/** A buyer's review of an item or a store, and the seller's reply. */
export interface Review {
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

/** A group chat that the user can join. */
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
    /** The page that opened the login page. `demanded`: it shows nothing to guests. */
    currentPage: { route: string; options: Record<string, string>; demanded?: boolean }
    head_id: string
    dating_head_id: string
    platformInfor: PlatformInfo
    phone: string
    CustomerService: CustomerService
    /** When the user accepted the privacy policy and the agreement. */
    privacyConsent: number
    /** The app doesn't ask for the profile again before this time. */
    informationtitme: number
    /** The position to which the user dragged the floating service button. */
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
    /** The address chosen for post lists. */
    addsti: { detailed_address?: string; id?: Id }
  }
}

/** A level of the member card, sold by itself or together with an order. */
export interface MemberCardLevel {
  id: Id
  /** Orders use this id to look up the discount of the level. */
  levelid: Id
  name: string
  price: Amount
  old_price?: Amount
  days: Id
  detail?: string
  is_hot?: Flag
  /** How many points can be spent on the card, and how much they reduce its price. */
  dkcredit?: Id
  dkmoney?: Amount
}

/** A red packet that a member can take or use. */
export interface RedPacketItem {
  id: Id
  title: string
  label?: string
  cut_money: Amount
  full_money?: Amount
  /** 5: a discount. `isSum` tells which types are shown as an amount of money. */
  redpack_type?: Id
  /** For a discount: what remains to pay, in tenths of the price. `cut_money` then contains the discount as text. */
  cut_discount?: Amount
  use_where?: string
  /** The period of validity: `time` where the packet is used, `usetime_text` where it is given out. */
  time?: string
  usetime_text?: string
}

/** The preview card of a coupon or red packet that a member gives away by link. */
export interface TransferShareCard {
  title?: string
  desc?: string
  shareimg?: string
  /** The id of the transfer, as in the link. */
  recordid: Id
}
