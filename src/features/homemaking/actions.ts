import type { ListFields } from '@/app/actions'
import type { Id, List } from '@/app/wire'
import type { HomemakingDemand, HomemakingProvider, HomemakingService } from './homemaking'

type HomemakingList<T> = (fields: ListFields) => { list?: List<T>; /** Number of pages. */ page_number?: Id }
/** An order where it costs something. */
type MaybeOrder = { orderid?: Id }

export interface HomemakingActions {
  '&p=housekeep&do=getNewStorelist': HomemakingList<HomemakingProvider>
  '&p=housekeep&do=getStorelist': HomemakingList<HomemakingProvider>
  '&p=housekeep&do=getArtificerlist': HomemakingList<HomemakingProvider>
  '&p=housekeep&do=getServicelist': HomemakingList<HomemakingService>
  '&p=housekeep&do=getDemandlist': HomemakingList<HomemakingDemand>
  /** 0 closes a demand, 1 opens it again, 4 deletes it. */
  '&p=housekeep&do=changeDemandStatus': (fields: { id: Id; dostatus: 0 | 1 | 4 }) => unknown
  '&p=housekeep&do=refreshDemand': (fields: { id: Id }) => MaybeOrder
  '&p=housekeep&do=TopDemand': (fields: { id: Id; day: Id }) => MaybeOrder
}

declare module '@/app/actions' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface ServerActions extends HomemakingActions {}
}
