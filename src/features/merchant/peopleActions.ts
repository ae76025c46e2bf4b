import type { Fields } from '@/app/formBody'
import type { Amount, Flag, Id, List } from '@/app/wire'
import type { ConversationRecord } from '@/features/messages/messages'
import type { CouponSettings } from './coupon'

/** A clerk, as edited by the store's owner. */
export interface StoreAdmin {
  id?: Id
  /** 1 owner, 2 verifier, 3 manager, 4 salesman of the platform, 5 salesman of the store. */
  ismain?: Id
  enabled?: Flag
  name?: string
  mobile?: string
  avatar?: string
  sale_level?: Id
}

/** A clerk to edit, or the code that binds a new clerk. */
interface AdminInfo {
  src?: string
  qrcode?: string
  admin?: StoreAdmin
  storesale?: { storesale?: Flag; level?: List<{ id: Id; levelname: string }> } | readonly []
}

export interface StoreCustomer {
  mid: Id
  avatar?: string
  nickname?: string
  allordermoney?: Amount
  allordernum?: Id
  /** When they became a customer. */
  createtime?: string
  /** Balance at the store. */
  balance?: Amount
}

export interface CustomerPage {
  list?: List<StoreCustomer>
  pagetotal?: Id
  /** Number of new customers today, and of all customers. */
  newfansnum?: Id
  allfansnum?: Id
  /** 1: the store can change its customers' balances. */
  paybak?: Flag
}

/** An announcement or notice from the platform. */
export interface Notice {
  id: Id
  title?: string
  summary?: string
  createtime?: string
  /** The page to open. Without a link, the notice has its own text. */
  link?: string
}

export interface PacketAnswers {
  avatar?: string
  nickname?: string
  mobile?: string
  moinfo?: List<{ id: string; title?: string; data?: string | List<string> }>
}

export interface StorePeopleActions {
  '&p=store&do=adminList': (fields: { storeid: Id }) => List<StoreAdmin>
  '&p=store&do=changeAdminEnabled': (fields: { userid: Id }) => unknown
  /** With only `storeid`, returns the code that binds a new clerk. */
  '&p=store&do=adminInfo': (fields: { storeid: Id; adminid?: Id; newadminid?: Id }) => AdminInfo
  /** Returns the member who has scanned the code, if any. */
  '&p=store&do=adminAjax': (fields: { qrcode: string }) => { id?: Id }
  '&p=store&do=createAdmin': (fields: StoreAdmin & { adminid: Id; mid: Id; storeid: Id }) => unknown

  '&p=store&do=storeNewList': (fields: { storeid: Id; page: number }) => {
    list?: List<ConversationRecord>
    total?: Id
    newusernum?: Id
    newnoticenum?: Id
  }
  '&p=store&do=agentNoticeList': (fields: { page: number }) => { list?: List<Notice>; pagetotal?: Id }

  '&p=store&do=createCoupon': (fields: { id: Id; storeid: Id }) => CouponSettings
  '&p=store&do=saveCoupon': (fields: Fields) => unknown

  /** `status` 1: the store can't publish news. */
  '&p=store&do=addDynamicPage': (fields: { storeid: Id }) => { status?: Flag }
  '&p=store&do=addDynamic': (fields: { storeid: Id; content: string; pic: string[] }) => unknown
  '&p=Im&do=storeRedFormList': (fields: { storeid: Id; page: number }) => { list?: List<PacketAnswers>; total?: Id }

  // Unconfirmed: if the server rejects any of the actions below, the user sees its error message.
  '&p=store&do=bindAdminPage': (fields: { qrcode: string }) => {
    storename?: string
    logo?: string
    adv?: List<string>
    name?: string
    mobile?: string
  }
  '&p=store&do=bindAdmin': (fields: { qrcode: string; name: string; mobile: string }) => unknown
  '&p=store&do=storeCustomerList': (fields: { storeid: Id; page: number; keyword: string }) => CustomerPage
  /** `type` 1 adds to a customer's balance, 0 deducts from it. */
  '&p=store&do=changeCustomerBalance': (fields: { storeid: Id; mid: Id; type: '0' | '1'; money: string; remark: string }) => unknown
  '&p=store&do=storeNoticeList': (fields: { storeid: Id; page: number }) => { list?: List<Notice>; pagetotal?: Id }
  '&p=store&do=agentNoticeDetail': (fields: { id: Id }) => { title?: string; createtime?: string; content?: string }
  '&p=store&do=deleteDynamic': (fields: { storeid: Id; id: Id }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends StorePeopleActions {}
}
