import type { Id, List } from '@/app/wire'
import type { ClassifiedPost } from '@/features/posts/posts'
import type { CollectedStore } from './collections'

/** What the member keeps. Business cards come from their own list. */
export interface CollectionActions {
  '&p=member&do=storeCollect': (fields: { page: number; lat?: Id; lng?: Id }) => {
    list?: List<{ store: CollectedStore }>
    pagetotal?: Id
  }
  '&p=pocket&do=getCollectionList': (fields: { page: number; page_index: number }) => { list?: List<ClassifiedPost>; total?: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends CollectionActions {}
}
