import type { Flag } from './wire'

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
  newpocket?: Flag
  imgnum?: string | number
  anonymous?: Flag
  privatestatus?: Flag
  axbswitch?: Flag
  tousercenter?: Flag
  invitestatus?: Flag
}

export interface BoxSize {
  width: number
  height: number
}

/** The floating service button, and the sizes of designed picture boxes. */
export interface CustomerService {
  suspension?: Flag
  logoloca?: Flag
  logoleft?: string | number
  logobottom?: string | number
  type?: Flag
  url?: string
  qrcode?: string
  tel?: string
  payclose?: Flag
  imgstyle?: BoxSize
  listimgstyle?: BoxSize
}

/** Words that the operator may rename, and feature switches. */
export interface TextSubstitution {
  telget?: Flag
  flag074?: Flag
  examineing?: Flag
  sysname?: string
  credittext?: string
  moneytext?: string
  halfcardtext?: string
  hljkttext?: string
  hljxftext?: string
  fxstext?: string
  fxtext?: string
  shviptext?: string
  jiagsmext?: string
  shiylctext?: string
  moneytype?: Flag
  textc?: string
  bgc?: string
}

export interface ChatSettings {
  /** 1: chats open in the messenger page. */
  type?: Flag
}

export interface UserInfo {
  mid?: string | number
  nickname?: string
  avatar?: string
  halfcardflag?: Flag
  avatartips?: Flag
  truemobile?: string
  /** The platform's text about itself, as HTML. */
  aboutsys?: string
  user_set?: { kefuflag?: Flag; link?: string }[]
  address?: string
  lat?: string | number
  lng?: string | number
}

export interface District {
  id: string | number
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
  aid?: string | number
  areaid?: string | number
  areaname?: string
  lat?: string | number
  lng?: string | number
  status?: number
  name?: string
  phone?: string
}

/** The last position the device gave, in GCJ-02. */
export interface CurrentLocation {
  latitude: number | string
  longitude: number | string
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

declare module '@/platform/storage' {
  interface StoredRecords {
    norvak_user_token: string
    currentPage: { route: string; options: Record<string, string> }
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
    listimgstyle: BoxSize
    imgPrefix: string
    getSetInfo: ChatSettings
    pagelinkList: unknown
    userinfo: UserInfo
    cityList: RegionTree
    TextSubstitution: TextSubstitution
    agencyData: AgencyArea
    curLoction: CurrentLocation
    memberCityAreaid: string | number
    locationGetTime: number
    shareDataInfo: ShareInfo
    AppShareData: ShareInfo
    drawGameShareData: ShareInfo
    Dparameterid: string | number
    /** A pending gift of a coupon or red packet: the next share carries it. */
    redItem: { title?: string; shareimg?: string; desc?: string; recordid: string | number }
    shareWaterfallflow: ShareInfo & { is_shaer?: Flag }
    shareLinkurl: string
    /** The address chosen for post lists. */
    addsti: { detailed_address?: string; id?: string | number }
  }
}
