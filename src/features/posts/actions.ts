import type { ListFields } from '@/app/actions'
import type { Amount, Flag, Id, List } from '@/app/wire'
import type { ThreadComment } from '@/components/comments'
import type { StoreCard } from '@/features/stores/storeCard'
import type { GrabRecord, PostDetail } from './postDetail'
import type { ClassifiedPost, PostAdvert } from './posts'

/** Changes or deletes what a member wrote. `type`: 1 changes it, 0 deletes it. */
type ChangeFields = { id: Id; type: 0 } | { id: Id; type: 1; text: string; anonystatus: '0' | '1' }

/** What is bought for a post, or of it, by its `payfor` code. */
export type PostPurchase =
  /** The fee for publishing it. */
  | { payfor: 1; num: '' }
  /** Days on top. The red-packet fields go with it where its page has them. */
  | { payfor: 2; num: Id; money?: Id; redpagestatus?: ''; geredstatus?: '' }
  /** A red packet for its readers, in `num` parts: split at random (0) or evenly (1), to be had at once (0) or after sharing (1). */
  | { payfor: 3; num: Id; money: Id; redpagestatus: 0 | 1; geredstatus: 0 | 1 }
  /** Its refresh, the sight of its locked pictures, its promotion in all channels. */
  | { payfor: 4 | 5 | 6; num: 1 }
  /** What is for sale in it. */
  | { payfor: 7; addressid?: Id }
  /** A tip to its author (0) or the platform (1). */
  | { payfor: 8; money: Id; specid: '0' | '1' }

export interface PostActions {
  /** `examine`: for somebody who is to approve it. */
  '&p=pocket&do=detail': (fields: { id: Id; lat?: Id; lng?: Id; examine: Id }) => PostDetail
  /** A share went out. */
  '&p=pocket&do=shareNum': (fields: { id: Id }) => unknown
  /** Keeps a post, or lets go of it. */
  '&p=pocket&do=collection': (fields: { id: Id }) => unknown
  /** The answer's message thanks for it. */
  '&p=pocket&do=reportPocet': (fields: { id: Id; content: string }) => unknown
  /** 1 approves a post, 2 rejects it. */
  '&p=pocket&do=examinePocket': (fields: { id: Id; status: 1 } | { id: Id; status: 2; reason: string }) => unknown
  /** Stores that belong to a post of the platform. */
  '&p=pocket&do=getPocketStore': (fields: { mid: Id; lat?: Id; lng?: Id; pocketid: Id }) => List<StoreCard>
  /** Stores of a member. */
  '&p=store&do=userShopList': (fields: { mid: Id; lat?: Id; lng?: Id }) => List<StoreCard>
  /** Takes a part of the red packet: never ask twice. */
  '&p=pocket&do=redDetail': (fields: { id: Id; lat?: Id; lng?: Id }) => {
    money: Amount
    /** 2: it is in the balance already. */
    tocash?: Id
  }
  '&p=pocket&do=receivingRecords': (fields: { id: Id; page: number; page_index: number }) => {
    info?: { package?: Id; surplus?: Id } | []
    list?: List<GrabRecord>
    total?: Id
  }
  '&p=pocket&do=infoList': (
    fields: ListFields & {
      page_index?: number
      keyword?: string
      /** Category. */
      id?: Id
      two_id?: Id
      region_id?: Id
      homeflag?: Flag
      /** 1: posts with a video alone, and first the one of `videoid`. */
      onlyvideo?: 1
      videoid?: Id
    }
  ) => {
    list?: List<ClassifiedPost>
    /** Number of pages. */
    total?: Id
    /** Stands after each page; an empty list where there is none. */
    adv?: PostAdvert
    /** Categories below the one asked for. */
    children?: List<{ id: Id; title: string }>
    /** Where the member has things sent to. */
    address?: { id?: Id; detailed_address?: string }
  }
  /** Sets a like, or takes it back. */
  '&p=pocket&do=fabulous': (fields: { id: Id }) => unknown
  '&p=pocket&do=commentList': (fields: { id: Id; page: number; page_index?: number }) => {
    list?: List<ThreadComment>
    /** Number of pages, and of comments. */
    total?: Id
    allnum?: Id
  }
  '&p=pocket&do=comment': (fields: { id: Id; text: string; anonystatus: '0' | '1' }) => { cid: Id; amid: Id; anonyname?: string }
  /** Answers a comment (`cid`), or with `reid` an answer below it. `amid` is who is answered. */
  '&p=pocket&do=reply': (fields: { id: Id; cid: Id; amid: Id; reid: Id; text: string; anonystatus: '0' | '1' }) => {
    rid: Id
    anonyname?: string
  }
  '&p=pocket&do=changeComment': (fields: ChangeFields) => unknown
  '&p=pocket&do=changeReply': (fields: ChangeFields) => unknown
  /** `sure`: the member agrees to pay with points. */
  '&p=pocket&do=getCallintegral': (fields: { id: Id; sure: 0 | 1 }) => {
    /** 0: asks for points; 1: may call; 2: may call for nothing; 3: has to publish a post of its own first. */
    status: Id
    integral?: Id
    callintegral?: Id
    typename?: string
    typeid?: Id
  }
  /** What costs nothing is done at once, and leaves no order. */
  '&p=pocket&do=createOrder': (fields: { id: Id } & PostPurchase) => { orderid?: Id }
  '&p=pocket&do=getVideoCredit': (fields: { id: Id; minute: number }) => { credit?: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends PostActions {}
}
