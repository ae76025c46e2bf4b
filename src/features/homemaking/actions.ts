import type { ListFields } from '@/app/actions'
import type { Id, List } from '@/app/wire'
import type { ProviderCentre } from './centre'
import type { HomemakingComment, HomemakingProvider, HomemakingService, ReviewReply } from './homemaking'
import type { HomemakingOrder } from './homemakingOrders'
import type { ProviderHome } from './providerHome'
import type { ServiceDetail } from './serviceDetail'

/** `typeid`: a category of either level. `city_id`: a city or a district. */
type Filter = ListFields & { search?: string; typeid?: Id; city_id?: Id; sort?: Id }
export type HomemakingList<T, Fields = Filter> = (fields: Fields) => {
  list?: List<T>
  /** Number of pages. */
  page_number?: Id
}

export interface HomemakingActions {
  '&p=housekeep&do=getNewStorelist': HomemakingList<HomemakingProvider>
  '&p=housekeep&do=getStorelist': HomemakingList<HomemakingProvider>
  '&p=housekeep&do=getArtificerlist': HomemakingList<HomemakingProvider>
  /**
   * All services on offer, or those of the person `mid`.
   * `type` 1: all services of the store `storeid`, for its staff. `type` 2: the member's own services.
   * With `type`, `status` filters by state: 0 all, 1 online, 2 under review, 3 rejected, 4 offline.
   */
  '&p=housekeep&do=getServicelist': HomemakingList<HomemakingService, Filter & { mid?: Id; type?: Id; storeid?: Id }>
  '&p=housekeep&do=serviceDetail': (fields: { id: Id }) => ServiceDetail
  /** `id`: a service, or a person's registration. */
  '&p=housekeep&do=showMoreComment': (fields: { id: Id; page: number }) => List<HomemakingComment>
  /** The other replies to a review, after the first one. */
  '&p=housekeep&do=showAllMessage': (fields: { cid: Id }) => List<ReviewReply>
  '&p=housekeep&do=creatOrderApi': (fields: {
    id: Id
    num: number
    expressid: Id
    /** Id of a variant, or a list of ids of extras. */
    specid: Id | Id[]
    creditstatus: 0 | 1
  }) => { status?: Id; orderid?: Id }
  '&p=housekeep&do=personalHomepage': (fields: { id: Id }) => ProviderHome
  '&p=housekeep&do=personalCenter': () => ProviderCentre
  '&p=housekeep&do=changePersonStatus': (fields: { arid: Id; status: 0 | 1 }) => unknown
  /** Unconfirmed: if a server doesn't know this action, the list stays empty. `type` 1: orders placed by the member, 2: orders received. */
  '&p=housekeep&do=orderList': (fields: { type: 1 | 2; status: Id; page: number }) => {
    list?: List<HomemakingOrder>
    page_number?: Id
  }
}

declare module '@/app/actions' {
  interface ServerActions extends HomemakingActions {}
}
