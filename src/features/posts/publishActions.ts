import type { Flag, Id, List } from '@/app/wire'
import type { Invitee, InviterRanking } from './invitations'
import type { EditedPost, PostFormSettings, PostLinkItem, ReleasedPost } from './postForm'
import type { PocketExtension } from './postOffers'
import type { PostCategory } from './publishing'

export interface PublishActions {
  '&p=pocket&do=classList': (fields: { is_two: 1; is_set: 0; is_rel: 1; /** 1 on Apple's phones. */ is_ios: 0 | 1 }) => {
    list?: List<PostCategory>
  }
  '&p=pocket&do=getDisclaimer': () => {
    disclaimer?: string
    /** 0: merchants are invited here. */
    hidesettle?: Flag
    /** 1: that in Korean. */
    korea?: Flag
    /** 1: so are the member's friends. */
    invitstatus?: Flag
  }
  /** The form of the most exact category. */
  '&p=pocket&do=preparation': (fields: { id: Id }) => PostFormSettings
  '&p=pocket&do=editPocket': (fields: { id: Id }) => EditedPost
  /** Any `status` but 0: its fee is to be paid first. */
  '&p=pocket&do=release': (fields: ReleasedPost) => { id: Id; status: Id }
  '&p=pocket&do=linkInfo': (fields: { name: string; page: number }) => { list?: List<PostLinkItem>; page_number?: Id }
  '&p=pocket&do=extension': () => PocketExtension
  '&p=pocket&do=invitList': (fields: { page: number }) => {
    list?: List<Invitee>
    total?: Id
    /** How many posts cost the member nothing. */ freetimes?: Id
  }
  '&p=pocket&do=getSharePageInfo': (fields: { head_id: string }) => InviterRanking
  '&p=Member&do=getInvitPage': (fields: { intvid: string }) => { avatar?: string; nickname?: string }
  /** Accepts the invitation; the answer's message says how it went. */
  '&p=Member&do=getInvitApi': (fields: { intvid: string }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends PublishActions {}
}
