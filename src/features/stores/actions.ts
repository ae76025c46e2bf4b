import type { ListFields } from '@/app/actions'
import type { Id, List } from '@/app/wire'
import type { StoreCard } from './storeCard'

export interface StoreActions {
  /** `total` is the number of pages. */
  '&p=store&do=homeList': (fields: ListFields) => { list?: List<StoreCard>; total?: Id }
}

declare module '@/app/actions' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface ServerActions extends StoreActions {}
}
