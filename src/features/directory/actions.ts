import type { ListFields } from '@/app/actions'
import type { Id, List } from '@/app/wire'
import type { CardFormInfo, SentCard } from './cardForm'
import type { CardItem, CardPackage, CityCard } from './cards'

export interface CardActions {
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
  '&p=citycard&do=myCard': (fields: { page: number; page_index: number }) => { list?: List<CityCard> }
  '&p=citycard&do=cardInfo': (fields: { id: Id }) => CityCard
  /** Likes a card, or no longer. */
  '&p=citycard&do=cardFabulous': (fields: { id: Id }) => unknown
  /** Puts a card into the member's collection, or takes it out. */
  '&p=citycard&do=cardCollect': (fields: { id: Id }) => unknown
  /** Counts that a card was shared. */
  '&p=citycard&do=cardShare': (fields: { id: Id }) => unknown
  /** What the form offers, and with an id the card that is to be changed. */
  '&p=citycard&do=createCityCardPage': (fields: { id?: Id }) => CardFormInfo
  /** With `paystatus` 1 the order is to be paid first. */
  '&p=citycard&do=createCityCardApi': (fields: SentCard) => { paystatus?: Id; orderid?: Id }
  /** Packages to renew a card, and to put it on top. */
  '&p=citycard&do=cardRelevantInfo': () => { meals?: List<CardPackage>; tops?: List<CardPackage> }
  /** `type` "1" renews, "2" puts on top. */
  '&p=citycard&do=renewCityCard': (fields: { cardid: Id; objid: Id; type: '1' | '2' }) => { paystatus?: Id; orderid?: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends CardActions {}
}
