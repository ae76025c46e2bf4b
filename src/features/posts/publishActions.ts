import type { Flag, Id, List } from '@/app/wire'
import type { Invitee, InviterRanking } from './invitations'
import type { EditedPost, PostFormSettings, PostLinkItem, ReleasedPost } from './postForm'
import type { PocketExtension } from './postOffers'
import type { PostCategory } from './publishing'

export interface PublishActions {
  '&p=pocket&do=classList': (fields: {
    is_two: 1
    is_set: 0
    is_rel: 1
    /** 1 on iOS. */
    is_ios: 0 | 1
  }) => {
    list?: List<PostCategory>
  }
  '&p=pocket&do=getDisclaimer': () => {
    disclaimer?: string
    /** 0: shows the invitation for merchants. */
    hidesettle?: Flag
    /** 1: shows that invitation in Korean. */
    korea?: Flag
    /** 1: shows the button to invite friends. */
    invitstatus?: Flag
  }
  /** Returns the form of the chosen category at the lowest level. */
  '&p=pocket&do=preparation': (fields: { id: Id }) => PostFormSettings
  '&p=pocket&do=editPocket': (fields: { id: Id }) => EditedPost
  /** Any `status` except 0: the publishing fee must be paid first. */
  '&p=pocket&do=release': (fields: ReleasedPost) => { id: Id; status: Id }
  '&p=pocket&do=linkInfo': (fields: { name: string; page: number }) => { list?: List<PostLinkItem>; page_number?: Id }
  '&p=pocket&do=extension': () => PocketExtension
  '&p=pocket&do=invitList': (fields: { page: number }) => {
    list?: List<Invitee>
    total?: Id
    /** Number of free posts left. */
    freetimes?: Id
  }
  '&p=pocket&do=getSharePageInfo': (fields: { head_id: string }) => InviterRanking
  '&p=Member&do=getInvitPage': (fields: { intvid: string }) => { avatar?: string; nickname?: string }
  /** Accepts an invitation. The response's message describes the result. */
  '&p=Member&do=getInvitApi': (fields: { intvid: string }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends PublishActions {}
}
