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
      /** 1: only the member's favourites. */
      is_collect?: 0 | 1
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
  /** Adds or removes a like. */
  '&p=citycard&do=cardFabulous': (fields: { id: Id }) => unknown
  /** Adds a card to the favourites, or removes it. */
  '&p=citycard&do=cardCollect': (fields: { id: Id }) => unknown
  /** Counts that a card was shared. */
  '&p=citycard&do=cardShare': (fields: { id: Id }) => unknown
  /** The data of the card form, and the stored card if `id` is given. */
  '&p=citycard&do=createCityCardPage': (fields: { id?: Id }) => CardFormInfo
  /** `paystatus` 1: the order must be paid before the card is saved. */
  '&p=citycard&do=createCityCardApi': (fields: SentCard) => { paystatus?: Id; orderid?: Id }
  /** Packages for renewing a card (`meals`) and pinning it to the top (`tops`). */
  '&p=citycard&do=cardRelevantInfo': () => { meals?: List<CardPackage>; tops?: List<CardPackage> }
  /** `type` "1" renews the card, "2" pins it to the top. */
  '&p=citycard&do=renewCityCard': (fields: { cardid: Id; objid: Id; type: '1' | '2' }) => { paystatus?: Id; orderid?: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends CardActions {}
}
