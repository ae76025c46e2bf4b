import type { Fields } from '@/app/formBody'
import type { Amount, Flag, Id, List } from '@/app/wire'
import type { ApplicationSettings, ProfileSettings } from './storeForm'

/** The text to read beside a form, as HTML. */
interface Notes {
  describe?: string
  privacy?: string
}

interface StorePlan {
  id: Id
  name: string
  days: Id
  price: Amount
}

/** A membership that a store sells. */
interface MembershipPlan {
  id: Id
  name: string
  price: Amount
  /** 1: the store recommends it. */
  is_hot?: Flag
  detail?: string
}

interface MembershipOffer {
  store: { logo?: string; storename: string; address?: string; distance?: string }
  list?: List<MembershipPlan>
}

export interface MerchantActions {
  /** With an `id` also the store itself. The terms of joining stand in the same record. */
  '&p=store&do=storeSettled': (fields: { id?: Id }) => Notes & ApplicationSettings & Partial<ProfileSettings>
  /** Opens a store, or changes the one of `storeid`. */
  '&p=store&do=createStore': (fields: Fields & { storeid?: Id }) => { storeid: Id }
  /** What a store costs, and the notes on that. */
  '&p=store&do=chargeList': (fields: { storeid?: Id }) => Notes & { typelist?: List<StorePlan> }
  /** `status` 0: there is nothing to pay. */
  '&p=store&do=createChargeOrder': (fields: { storeid: Id; typeid: Id }) => { status: Flag; orderid?: Id }
  '&p=storevip&do=storeVipPage': (fields: { sid?: Id; lat?: Id; lng?: Id }) => MembershipOffer
  '&p=storevip&do=storeVipOrder': (fields: { typeid: Id }) => { orderid: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends MerchantActions {}
}
