import type { ListFields } from '@/app/actions'
import type { Flag, Id, List } from '@/app/wire'
import type { ClassifiedPost, PostComment } from './posts'

/** Changes or deletes what a member wrote. `type`: 1 changes it, 0 deletes it. */
type ChangeFields = { id: Id; type: 0 } | { id: Id; type: 1; text: string; anonystatus: 0 | 1 }

export interface PostActions {
  '&p=pocket&do=infoList': (fields: ListFields & { keyword?: string; /** Category. */ id?: Id; two_id?: Id; homeflag?: Flag }) => {
    list?: List<ClassifiedPost>
    /** Number of pages. */
    total?: Id
    /** Stands after each page; an empty list where there is none. */
    adv?: { thumb?: string; link?: string } | [] | null
    /** Categories below the one asked for. */
    children?: List<{ id: Id; title: string }>
    /** Where the member has things sent to. */
    address?: { id?: Id; detailed_address?: string }
  }
  /** Sets a like, or takes it back. */
  '&p=pocket&do=fabulous': (fields: { id: Id }) => unknown
  '&p=pocket&do=commentList': (fields: { id: Id; page: number; page_index?: number }) => { list?: List<PostComment> }
  '&p=pocket&do=comment': (fields: { id: Id; text: string; anonystatus: 0 | 1 }) => { cid: Id; amid: Id; anonyname?: string }
  /** Answers a comment (`cid`), or with `reid` an answer below it. `amid` is who is answered. */
  '&p=pocket&do=reply': (fields: { id: Id; cid: Id; amid: Id; reid: Id; text: string; anonystatus: 0 | 1 }) => {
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
  /** `payfor` 7 buys what is for sale in the post. */
  '&p=pocket&do=createOrder': (fields: { id: Id; payfor: 7; addressid?: Id }) => { orderid: Id }
  '&p=pocket&do=getVideoCredit': (fields: { id: Id; minute: number }) => { credit?: Id }
}

declare module '@/app/actions' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface ServerActions extends PostActions {}
}
