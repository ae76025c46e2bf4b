import type { ListFields } from '@/app/actions'
import type { Amount, Flag, Id, List } from '@/app/wire'
import type { ThreadComment } from '@/components/comments'
import type { StoreCard } from '@/features/stores/storeCard'
import type { GrabRecord, PostDetail } from './postDetail'
import type { ClassifiedPost, PostAdvert } from './posts'

/** Edits (`type` 1) or deletes (`type` 0) a comment or reply. */
type ChangeFields = { id: Id; type: 0 } | { id: Id; type: 1; text: string; anonystatus: '0' | '1' }

/** Everything that can be bought for a post, by `payfor` code. */
export type PostPurchase =
  /** The publishing fee. */
  | { payfor: 1; num: '' }
  /** Pinning the post to the top for `num` days. Some pages also send the red-packet fields. */
  | { payfor: 2; num: Id; money?: Id; redpagestatus?: ''; geredstatus?: '' }
  /**
   * A red packet in `num` parts. `redpagestatus`: split randomly (0) or evenly (1).
   * `geredstatus`: available at once (0) or after sharing (1).
   */
  | { payfor: 3; num: Id; money: Id; redpagestatus: 0 | 1; geredstatus: 0 | 1 }
  /** 4 refreshes the post, 5 unlocks its pictures, 6 promotes it in all channels. */
  | { payfor: 4 | 5 | 6; num: 1 }
  /** The item for sale in the post. */
  | { payfor: 7; addressid?: Id }
  /** A tip for the author (`specid` 0) or the platform (1). */
  | { payfor: 8; money: Id; specid: '0' | '1' }

export interface PostActions {
  /** `examine` loads the post for a moderator. */
  '&p=pocket&do=detail': (fields: { id: Id; lat?: Id; lng?: Id; examine: Id }) => PostDetail
  /** Counts a share. */
  '&p=pocket&do=shareNum': (fields: { id: Id }) => unknown
  /** Adds a post to the favourites, or removes it. */
  '&p=pocket&do=collection': (fields: { id: Id }) => unknown
  /** Reports a post. The response's message thanks the user. */
  '&p=pocket&do=reportPocet': (fields: { id: Id; content: string }) => unknown
  /** `status` 1 approves a post, 2 rejects it. */
  '&p=pocket&do=examinePocket': (fields: { id: Id; status: 1 } | { id: Id; status: 2; reason: string }) => unknown
  /** Stores linked to a post by the platform. */
  '&p=pocket&do=getPocketStore': (fields: { mid: Id; lat?: Id; lng?: Id; pocketid: Id }) => List<StoreCard>
  '&p=store&do=userShopList': (fields: { mid: Id; lat?: Id; lng?: Id }) => List<StoreCard>
  /** Takes a part of the red packet. Never retry this request. */
  '&p=pocket&do=redDetail': (fields: { id: Id; lat?: Id; lng?: Id }) => {
    money: Amount
    /** 2: already credited to the balance. */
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
      /** First-level category. */
      id?: Id
      two_id?: Id
      region_id?: Id
      homeflag?: Flag
      /** 1: only posts with a video, starting with the post `videoid`. */
      onlyvideo?: 1
      videoid?: Id
    }
  ) => {
    list?: List<ClassifiedPost>
    /** Number of pages. */
    total?: Id
    /** Advert to show after each page. An empty list if there is none. */
    adv?: PostAdvert
    /** Subcategories of the requested category. */
    children?: List<{ id: Id; title: string }>
    /** The member's delivery address. */
    address?: { id?: Id; detailed_address?: string }
  }
  /** Likes a post, or removes the like. */
  '&p=pocket&do=fabulous': (fields: { id: Id }) => unknown
  '&p=pocket&do=commentList': (fields: { id: Id; page: number; page_index?: number }) => {
    list?: List<ThreadComment>
    /** `total` is the number of pages, `allnum` the number of comments. */
    total?: Id
    allnum?: Id
  }
  '&p=pocket&do=comment': (fields: { id: Id; text: string; anonystatus: '0' | '1' }) => { cid: Id; amid: Id; anonyname?: string }
  /** Replies to the comment `cid`, or to the reply `reid` below it. `amid` is the member being replied to. */
  '&p=pocket&do=reply': (fields: { id: Id; cid: Id; amid: Id; reid: Id; text: string; anonystatus: '0' | '1' }) => {
    rid: Id
    anonyname?: string
  }
  '&p=pocket&do=changeComment': (fields: ChangeFields) => unknown
  '&p=pocket&do=changeReply': (fields: ChangeFields) => unknown
  /** `sure` 1: the member has agreed to pay with points. */
  '&p=pocket&do=getCallintegral': (fields: { id: Id; sure: 0 | 1 }) => {
    /** 0: costs points, 1: allowed, 2: allowed for free, 3: the member must first publish a post. */
    status: Id
    integral?: Id
    callintegral?: Id
    typename?: string
    typeid?: Id
  }
  /** Free purchases take effect at once and return no order. */
  '&p=pocket&do=createOrder': (fields: { id: Id } & PostPurchase) => { orderid?: Id }
  '&p=pocket&do=getVideoCredit': (fields: { id: Id; minute: number }) => { credit?: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends PostActions {}
}
