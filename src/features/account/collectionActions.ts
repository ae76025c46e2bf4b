/*
 * Declares the fields and answers of the two list requests for saved stores and saved posts, and
 * merges them into the shared `ServerActions` interface.
 */
import type { Id, List } from '@/app/wire'
import type { ClassifiedPost } from '@/features/posts/posts'
import type { CollectedStore } from './collections'

/** The member's saved items. Business cards have their own list request. */
export interface CollectionActions {
  '&p=member&do=storeCollect': (fields: { page: number; lat?: Id; lng?: Id }) => {
    /**
     * Each entry wraps its store in an object, unlike the posts, which are listed directly.
     */
    list?: List<{ store: CollectedStore }>
    pagetotal?: Id
  }
  '&p=pocket&do=getCollectionList': (fields: { page: number; page_index: number }) => { list?: List<ClassifiedPost>; total?: Id }
}

declare module '@/app/actions' {
  interface ServerActions extends CollectionActions {}
}
