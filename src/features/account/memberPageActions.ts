import type { Id, List } from '@/app/wire'
import type { MemberHome, Visitor } from './memberPage'

/** A member's public page. An empty `mid` means the current user. */
export interface MemberPageActions {
  '&p=member&do=mainPageInfo': (fields: { mid: Id }) => MemberHome
  '&p=member&do=visitorList': (fields: { mid: Id; page: number }) => { list?: List<Visitor>; total?: Id }
  /** `img` is the URL of the picture. */
  '&p=member&do=setMainBgImg': (fields: { img: string }) => unknown
}

declare module '@/app/actions' {
  interface ServerActions extends MemberPageActions {}
}
