import type { Id, List } from '@/app/wire'
import type { MemberHome, Visitor } from './memberPage'

/** A member's page for others. An empty `mid` is the reader's own. */
export interface MemberPageActions {
  '&p=member&do=mainPageInfo': (fields: { mid: Id }) => MemberHome
  '&p=member&do=visitorList': (fields: { mid: Id; page: number }) => { list?: List<Visitor>; total?: Id }
  /** `img`: the address that shows the picture. */
  '&p=member&do=setMainBgImg': (fields: { img: string }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends MemberPageActions {}
}
