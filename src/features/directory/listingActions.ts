import type { ListFields } from '@/app/actions'
import type { Id, List } from '@/app/wire'
import type { CardItem } from './cards'
import type { EntryInfo, SentListing } from './listingForm'
import type { CategoryTree, ListingDetail, ListingPackage, OwnListing } from './listings'

/** `id` is sent in the URL. */
type ById = (fields: { id?: Id }) => unknown

export interface ListingActions {
  '&p=yellowpage&do=homeInfo': () => {
    adv?: List<{ thumb: string; link?: string }>
    /** The platform's group chat, or an empty list. */
    community?: { communimg?: string; commundesc?: string; communname?: string; communqrcode?: string; systel?: string } | readonly []
    /** The newest entries. */
    notice?: List<{ id: Id; createtime: string; name: string }>
  }
  '&p=yellowpage&do=homeList': (
    fields: ListFields & {
      keyword?: string
      cate_one?: Id
      cate_two?: Id
      city_id?: Id
      /** 1: only the member's favourites. Unconfirmed: a server that doesn't know this field returns all businesses. */
      is_collect?: 0 | 1
    }
  ) => {
    list?: List<CardItem>
    /** Number of pages. */
    total?: Id
  }
  '&p=yellowpage&do=pageDetail': (fields: {
    /** `id` and `sid` are sent in the URL. */
    id?: Id
    sid?: Id
  }) => {
    info: ListingDetail
    remark?: string
  }
  /** Pays to see a phone number. */
  '&p=yellowpage&do=pageQuery': (fields: { id?: Id }) => { status?: Id; orderid?: Id }
  /** Adds a business to the favourites or removes it. The message tells which. */
  '&p=yellowpage&do=pageCollect': ById
  '&p=yellowpage&do=pageCorrection': (fields: {
    id: Id
    desc: string
    name: string
    mobile: string
    /** 1: correct the entry, 2: report it. */
    type: 1 | 2
  }) => unknown
  '&p=yellowpage&do=pageClaim': (fields: { id: Id; desc: string; name: string; mobile: string }) => { status?: Id; orderid?: Id }
  '&p=yellowpage&do=addShare': ById
  '&p=yellowpage&do=getPageInfo': (fields: {
    /** `id` and `sid` are sent in the URL. */
    id?: Id
    sid?: Id
  }) => EntryInfo
  '&p=yellowpage&do=area2cate': (fields: { provinceid: Id; areaid: Id; distid: Id }) => CategoryTree
  /** `status` 0: nothing to pay. */
  '&p=yellowpage&do=pageSettlement': (fields: SentListing) => { status?: Id; orderid?: Id }
  '&p=yellowpage&do=myPageList': (fields: {
    /** Sent in the URL. */
    page?: number
  }) => {
    list?: List<OwnListing>
    total?: Id
    meallist?: List<ListingPackage>
  }
  '&p=yellowpage&do=renewPage': (fields: { pageid: Id; mealid: Id }) => { status?: Id; orderid?: Id }
  /** Takes a business offline, or puts it online again. */
  '&p=yellowpage&do=changeStatus': ById
}

declare module '@/app/actions' {
  interface ServerActions extends ListingActions {}
}
