import type { Flag, Id } from '@/app/wire'
import type { DiyBlock, DiyPage } from './diyPage'

interface PositionFields {
  lat?: Id
  lng?: Id
}

export interface DesignedActions {
  /**
   * A designed page with all its blocks, by `type` or `page_id`. Without both, the area's home page.
   * `sid` and `redid`: the store and the red packet that the page is about.
   */
  '&do=HomePage': (fields: PositionFields & { aid?: Id; type?: string; page_id?: string; sid?: string; redid?: string }) => DiyPage
  /** One block of the home page. */
  '&do=getItemParams': (fields: PositionFields & { item_key: string }) => DiyBlock
  /** A coupon or red packet that a member gives away. */
  '&p=Order&do=transferInfo': (fields: { id: Id }) => Transfer
  '&p=Order&do=getTransfer': (fields: { id: Id }) => unknown
  /** `id`: the transfer, if known. `objid`: the coupon or red packet. */
  '&p=Order&do=cancelTransfer': (fields: { id?: Id; objid: Id; type: Flag }) => unknown
}

interface Transfer {
  /** 1 coupon, 2 red packet. */
  type: Flag
  avatar: string
  nickname: string
  title: string
  sub_title?: string
  /** 0 open, 2 cancelled by the giver, otherwise claimed. */
  status: Flag
  ownget?: Flag
  ownflag?: Flag
  objid: Id
}

declare module '@/app/actions' {
  interface ServerActions extends DesignedActions {}
}
