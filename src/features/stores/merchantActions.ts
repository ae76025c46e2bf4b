import type { Fields } from '@/app/formBody'
import type { Amount, Flag, Id, List } from '@/app/wire'
import type { ApplicationSettings, ProfileSettings } from './storeForm'

/** Notes for the user, as HTML. */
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

interface MembershipPlan {
  id: Id
  name: string
  price: Amount
  /** 1: recommended by the store. */
  is_hot?: Flag
  detail?: string
}

interface MembershipOffer {
  store: { logo?: string; storename: string; address?: string; distance?: string }
  list?: List<MembershipPlan>
}

export interface MerchantActions {
  /** Returns the settings of the store form and the terms for merchants. With an `id` also the store. */
  '&p=store&do=storeSettled': (fields: { id?: Id }) => Notes & ApplicationSettings & Partial<ProfileSettings>
  /** Creates a store, or changes the store with this `storeid`. */
  '&p=store&do=createStore': (fields: Fields & { storeid?: Id }) => { storeid: Id }
  /** Returns the paid plans for stores, with notes. */
  '&p=store&do=chargeList': (fields: { storeid?: Id }) => Notes & { typelist?: List<StorePlan> }
  /** `status` 0: nothing to pay. */
  '&p=store&do=createChargeOrder': (fields: { storeid: Id; typeid: Id }) => { status: Flag; orderid?: Id }
  '&p=storevip&do=storeVipPage': (fields: { sid?: Id; lat?: Id; lng?: Id }) => MembershipOffer
  '&p=storevip&do=storeVipOrder': (fields: { typeid: Id }) => { orderid: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends MerchantActions {}
}
