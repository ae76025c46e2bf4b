import type { ListFields } from '@/app/actions'
import type { Id, List } from '@/app/wire'
import type { ProviderCentre } from './centre'
import type { HomemakingComment, HomemakingProvider, HomemakingService, ReviewReply } from './homemaking'
import type { HomemakingOrder } from './homemakingOrders'
import type { ProviderHome } from './providerHome'
import type { ServiceDetail } from './serviceDetail'

/** `typeid` is a category of either level, `city_id` a city or a district. */
type Filter = ListFields & { search?: string; typeid?: Id; city_id?: Id; sort?: Id }
export type HomemakingList<T, Fields = Filter> = (fields: Fields) => { list?: List<T>; /** Number of pages. */ page_number?: Id }

export interface HomemakingActions {
  '&p=housekeep&do=getNewStorelist': HomemakingList<HomemakingProvider>
  '&p=housekeep&do=getStorelist': HomemakingList<HomemakingProvider>
  '&p=housekeep&do=getArtificerlist': HomemakingList<HomemakingProvider>
  /**
   * All that can be ordered; by `mid`, of one person. `type` 1 asks for all services of the store `storeid`, for its staff, and 2 for the
   * member's own: `status` is then their state, 0 all, 1 shown, 2 in review, 3 refused, 4 taken off.
   */
  '&p=housekeep&do=getServicelist': HomemakingList<HomemakingService, Filter & { mid?: Id; type?: Id; storeid?: Id }>
  '&p=housekeep&do=serviceDetail': (fields: { id: Id }) => ServiceDetail
  /** `id` is a service, or the entry of a person. */
  '&p=housekeep&do=showMoreComment': (fields: { id: Id; page: number }) => List<HomemakingComment>
  /** The further replies to a review. */
  '&p=housekeep&do=showAllMessage': (fields: { cid: Id }) => List<ReviewReply>
  '&p=housekeep&do=creatOrderApi': (fields: {
    id: Id
    num: number
    expressid: Id
    /** A choice, or a list of extras. */
    specid: Id | Id[]
    creditstatus: 0 | 1
  }) => { status?: Id; orderid?: Id }
  '&p=housekeep&do=personalHomepage': (fields: { id: Id }) => ProviderHome
  '&p=housekeep&do=personalCenter': () => ProviderCentre
  '&p=housekeep&do=changePersonStatus': (fields: { arid: Id; status: 0 | 1 }) => unknown
  /** Unconfirmed: a server that refuses this name leaves the list empty. `type` 1: what the member has ordered, 2: what others have ordered of them. */
  '&p=housekeep&do=orderList': (fields: { type: 1 | 2; status: Id; page: number }) => {
    list?: List<HomemakingOrder>
    page_number?: Id
  }
}

declare module '@/app/actions' {
  interface ServerActions extends HomemakingActions {}
}
