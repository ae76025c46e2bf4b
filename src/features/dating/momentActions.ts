import type { Id, List } from '@/app/wire'
import type { DatingMoment } from './moments'

export interface MomentActions {
  '&p=dating&do=dynamicList': (fields: { page: number; /** One member's alone. */ member_id?: Id }) => {
    list?: List<DatingMoment>
    /** Number of pages. */
    total?: Id
  }
}

declare module '@/app/actions' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface ServerActions extends MomentActions {}
}
