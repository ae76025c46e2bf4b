import type { ListFields } from '@/app/actions'
import type { Id, List } from '@/app/wire'
import type { CardItem, OwnCard } from './cards'

export interface DirectoryActions {
  '&p=citycard&do=homeList': (
    fields: ListFields & {
      cate_one?: Id
      cate_two?: Id
      city_id?: Id
      search?: string
      /** 1: the member's collection. */ is_collect?: 0 | 1
    }
  ) => {
    list?: List<CardItem>
    /** Number of pages. */
    total?: Id
    /** 0: the member has no card yet. */
    is_have?: Id
  }
  '&p=citycard&do=myCard': (fields: { page: number; page_index: number }) => { list?: List<OwnCard> }
  '&p=citycard&do=cardInfo': (fields: { id: Id }) => OwnCard
  /** Puts a card into the member's collection, or takes it out. */
  '&p=citycard&do=cardCollect': (fields: { id: Id }) => unknown
  '&p=yellowpage&do=homeList': (fields: ListFields) => { list?: List<CardItem>; /** Number of pages. */ total?: Id }
  /** Puts a business into the member's collection, or takes it out. */
  '&p=yellowpage&do=pageCollect': (fields: { /** Rides in the address. */ id?: Id }) => unknown
}

declare module '@/app/actions' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface ServerActions extends DirectoryActions {}
}
