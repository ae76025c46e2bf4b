/*
 * Describes the server actions for membership cards, physical cards, usage records and category
 * lists, as types only. Each key is the action's query text, its parameter type the fields to send
 * and its return type the data of the answer. The declaration at the end merges them into the
 * app-wide ServerActions.
 */
import type { Flag, Id, List } from '@/app/wire'
import type { BenefitUse } from '@/features/goods/benefits'
import type { CardUse, CardUseDetail } from './cardUses'
import type { CardOffer } from './levels'
import type { Category, MemberCentre } from './memberCentre'

interface PhysicalCard {
  /** The page to open instead, for example if the card is already bound. */
  url?: string
  cardsn?: string
  level?: string
  limittime?: string
  remark?: string
}

/**
 * Shared by the category actions of six plugins, so a change here affects them all. The type is
 * either left out or 0.
 */
type Categories = (fields: { type?: 0 }) => List<Category>

export interface MembershipActions {
  '&p=halfcard&do=memberCardHome': () => MemberCentre
  '&p=halfcard&do=useDiscountCard': (fields: { id: Id }) => BenefitUse
  '&p=halfcard&do=cardList': () => CardOffer
  /** `status` 0: the card was issued without a payment. */
  '&p=halfcard&do=halfcardOrder': (fields: {
    typeid: Id
    username: string
    mobile: string
    banknum: string
    creditstatus: 0 | 1
    /** Answers to the platform's custom form, as JSON. */
    datas?: string
    diyformid?: Id
  }) => { status: Flag; orderid?: Id }
  '&p=halfcard&do=activationHalfcard': (fields: { cardpa: string; username: string; mobile: string; banknum: string }) => unknown
  '&p=halfcard&do=getRealCardInfo': (fields: { cardsn?: string; salt?: string }) => PhysicalCard
  '&p=halfcard&do=realCardBinding': (fields: { cardsn?: string; salt?: string; name: string; mobile: string }) => unknown
  '&p=halfcard&do=usageRecord': (fields: { page: number }) => { list?: List<CardUse>; total?: Id }
  '&p=halfcard&do=getRecordDetails': (fields: { id?: Id }) => CardUseDetail
  '&p=store&do=cateList': Categories
  '&p=rush&do=cateList': Categories
  '&p=groupon&do=cateList': Categories
  '&p=nkfightgroup&do=cateList': Categories
  '&p=bargain&do=cateList': Categories
  '&p=consumption&do=cateList': Categories
}

/**
 * The imports above make this a module, so the block extends the existing actions module instead
 * of declaring a new one. ServerActions has to be an interface, since type aliases cannot be
 * merged.
 */
declare module '@/app/actions' {
  interface ServerActions extends MembershipActions {}
}
