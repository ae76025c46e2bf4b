import type { ListFields } from '@/app/actions'
import type { Category, Choice } from '@/components/form/choices'
import type { Id, List } from '@/app/wire'
import type { HomemakingList } from './actions'
import type { StoredDemand } from './demandForm'
import type { HomemakingDemand, MyDemandData } from './homemaking'
import type { StoredProvider } from './providerForm'
import type { StoredService } from './serviceForm'

/** An order where it costs something. */
type MaybeOrder = { orderid?: Id }
/** 0 takes it off, 1 puts it back, 4 deletes it. */
type Turn = (fields: { id: Id; dostatus: 0 | 1 | 4 }) => unknown
/** Who offers a service: 1 the store `objid`, 2 a person by their entry. */
type Owner = { type: Id; objid: Id }

/** Each record goes back whole, as Base64 of its JSON. */
export interface HomemakingDeskActions {
  '&p=housekeep&do=editArtificerPage': (fields: { id: Id }) => {
    artificer?: StoredProvider | readonly []
    /** The districts that can be served. */
    areas?: List<Choice>
    cate?: List<Category>
    meals?: List<Choice>
    /** The agreement. */
    describe?: string
  }
  '&p=housekeep&do=editArtificerApi': (fields: { artificerinfo: string; id?: Id; mealid?: Id }) => MaybeOrder
  '&p=housekeep&do=editServicePage': (fields: Owner & { id: Id }) => { service?: StoredService | readonly []; cate?: List<Category> }
  '&p=housekeep&do=editServiceApi': (fields: Owner & { id: Id; serviceinfo: string }) => unknown
  '&p=housekeep&do=editDemandPage': (fields: { id: Id }) => { demand?: StoredDemand | readonly []; cate?: List<Category> }
  '&p=housekeep&do=editDemandApi': (fields: { id?: Id; demandinfo: string }) => MaybeOrder
  '&p=housekeep&do=getDemandlist': HomemakingList<HomemakingDemand>
  '&p=housekeep&do=changeDemandStatus': Turn
  '&p=housekeep&do=refreshDemand': (fields: { id: Id }) => MaybeOrder
  '&p=housekeep&do=TopDemand': (fields: { id: Id; day: Id }) => MaybeOrder

  /** Unconfirmed: a server that refuses this name leaves the member's own demands empty. */
  '&p=housekeep&do=getMyDemandList': (
    fields: ListFields
  ) => { list?: List<HomemakingDemand>; /** Number of pages. */ page_number?: Id } & MyDemandData
  /** Unconfirmed: a server that refuses this name changes nothing, and the user is told so. */
  '&p=housekeep&do=changeServiceStatus': Turn
}

declare module '@/app/actions' {
  interface ServerActions extends HomemakingDeskActions {}
}
