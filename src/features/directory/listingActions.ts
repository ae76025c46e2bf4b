import type { ListFields } from '@/app/actions'
import type { Id, List } from '@/app/wire'
import type { CardItem } from './cards'
import type { EntryInfo, SentListing } from './listingForm'
import type { CategoryTree, ListingDetail, ListingPackage, OwnListing } from './listings'

/** Rides in the address. */
type ById = (fields: { id?: Id }) => unknown

export interface ListingActions {
  '&p=yellowpage&do=homeInfo': () => {
    adv?: List<{ thumb: string; link?: string }>
    /** The platform's group chat; an empty list where there is none. */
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
      /** 1: the member's collection. Unconfirmed: a server that doesn't know this field lists all. */
      is_collect?: 0 | 1
    }
  ) => { list?: List<CardItem>; /** Number of pages. */ total?: Id }
  '&p=yellowpage&do=pageDetail': (fields: { /** Both ride in the address. */ id?: Id; sid?: Id }) => {
    info: ListingDetail
    remark?: string
  }
  /** Pays for the sight of a phone number. */
  '&p=yellowpage&do=pageQuery': (fields: { id?: Id }) => { status?: Id; orderid?: Id }
  /** Puts a business into the member's collection, or takes it out; the message says which. */
  '&p=yellowpage&do=pageCollect': ById
  '&p=yellowpage&do=pageCorrection': (fields: {
    id: Id
    desc: string
    name: string
    mobile: string
    /** 1 to be mended, 2 reported. */
    type: 1 | 2
  }) => unknown
  '&p=yellowpage&do=pageClaim': (fields: { id: Id; desc: string; name: string; mobile: string }) => { status?: Id; orderid?: Id }
  '&p=yellowpage&do=addShare': ById
  '&p=yellowpage&do=getPageInfo': (fields: { /** Both ride in the address. */ id?: Id; sid?: Id }) => EntryInfo
  '&p=yellowpage&do=area2cate': (fields: { provinceid: Id; areaid: Id; distid: Id }) => CategoryTree
  /** `status` 0: there is nothing to pay. */
  '&p=yellowpage&do=pageSettlement': (fields: SentListing) => { status?: Id; orderid?: Id }
  '&p=yellowpage&do=myPageList': (fields: { /** Rides in the address. */ page?: number }) => {
    list?: List<OwnListing>
    total?: Id
    meallist?: List<ListingPackage>
  }
  '&p=yellowpage&do=renewPage': (fields: { pageid: Id; mealid: Id }) => { status?: Id; orderid?: Id }
  /** Takes a business out of the phone book, or puts it back. */
  '&p=yellowpage&do=changeStatus': ById
}

declare module '@/app/actions' {
  interface ServerActions extends ListingActions {}
}
