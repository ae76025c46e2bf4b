import type { Id, List } from '@/app/wire'
import type { DatingMoment, MomentComment, MomentSort } from './moments'

interface Here {
  lng?: Id
  lat?: Id
}

export interface MomentActions {
  '&p=dating&do=dynamicList': (
    fields: Here & {
      page: number
      sort?: MomentSort
      /** 2: only moments of VIP members. Needs VIP. */
      is_vip?: 1 | 2
      /** Only moments of this member. */
      member_id?: Id
    }
  ) => {
    list?: List<DatingMoment>
    /** Number of pages. */
    total?: Id
  }
  '&p=dating&do=dynamicDesc': (fields: Here & { id: Id }) => DatingMoment
  '&p=dating&do=dynamicComment': (fields: { dynamic_id: Id; page: number; page_index: number }) => {
    list?: List<MomentComment>
    total?: Id
  }
  /** `reply_id`: the comment to reply to, or 0. */
  '&p=dating&do=addComment': (fields: { dynamic_id: Id; content: string; reply_id: Id }) => unknown
  /** Adds or removes a like. */
  '&p=dating&do=commentFabulous': (fields: { id: Id }) => unknown
  /** `id` and `type` are sent in the URL. `type`: get or post. */
  '&p=dating&do=dynamicEdit': (fields: {
    id?: Id
    type?: 'get' | 'post'
    /** The whole moment as JSON. */
    data?: string
  }) => DatingMoment
}

declare module '@/app/actions' {
  interface ServerActions extends MomentActions {}
}
