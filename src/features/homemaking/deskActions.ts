import type { ListFields } from '@/app/actions'
import type { Category, Choice } from '@/components/form/choices'
import type { Id, List } from '@/app/wire'
import type { HomemakingList } from './actions'
import type { StoredDemand } from './demandForm'
import type { HomemakingDemand, MyDemandData } from './homemaking'
import type { StoredProvider } from './providerForm'
import type { StoredService } from './serviceForm'

/** Has an order id if there is something to pay. */
type MaybeOrder = { orderid?: Id }
/** `dostatus` 0: take offline, 1: put online again, 4: delete. */
type ChangeStatus = (fields: { id: Id; dostatus: 0 | 1 | 4 }) => unknown
/** The provider of a service. `type` 1: `objid` is a store, 2: `objid` is a person's registration. */
type Owner = { type: Id; objid: Id }

/** Actions that save a record expect it complete, as Base64-encoded JSON. */
export interface HomemakingDeskActions {
  '&p=housekeep&do=editArtificerPage': (fields: { id: Id }) => {
    artificer?: StoredProvider | readonly []
    /** The districts on offer. */
    areas?: List<Choice>
    cate?: List<Category>
    meals?: List<Choice>
    /** The terms. */
    describe?: string
  }
  '&p=housekeep&do=editArtificerApi': (fields: { artificerinfo: string; id?: Id; mealid?: Id }) => MaybeOrder
  '&p=housekeep&do=editServicePage': (fields: Owner & { id: Id }) => { service?: StoredService | readonly []; cate?: List<Category> }
  '&p=housekeep&do=editServiceApi': (fields: Owner & { id: Id; serviceinfo: string }) => unknown
  '&p=housekeep&do=editDemandPage': (fields: { id: Id }) => { demand?: StoredDemand | readonly []; cate?: List<Category> }
  '&p=housekeep&do=editDemandApi': (fields: { id?: Id; demandinfo: string }) => MaybeOrder
  '&p=housekeep&do=getDemandlist': HomemakingList<HomemakingDemand>
  '&p=housekeep&do=changeDemandStatus': ChangeStatus
  '&p=housekeep&do=refreshDemand': (fields: { id: Id }) => MaybeOrder
  '&p=housekeep&do=TopDemand': (fields: { id: Id; day: Id }) => MaybeOrder

  /** Unconfirmed: if a server doesn't know this action, the member's own requests stay empty. */
  '&p=housekeep&do=getMyDemandList': (fields: ListFields) => {
    list?: List<HomemakingDemand>
    /** Number of pages. */
    page_number?: Id
  } & MyDemandData
  /** Unconfirmed: if a server doesn't know this action, nothing changes and the user sees an error. */
  '&p=housekeep&do=changeServiceStatus': ChangeStatus
}

declare module '@/app/actions' {
  interface ServerActions extends HomemakingDeskActions {}
}
