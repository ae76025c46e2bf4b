import { openPage } from '@/app/links'
import type { Id } from '@/app/wire'
import { getStored } from '@/platform/storage'
import { usePage } from './usePage'

declare module '@/platform/storage' {
  interface StoredRecords {
    /** The store that its merchant works on, and its entry in the list of his stores. */
    checkStoreid: Id
    storeItem: { storeid: Id; storename: string; storelogo: string }
  }
}

/**
 * The store that a merchant's page is about: the one that its link names, else the current one.
 * Without any there is nothing to ask for: the choice of a store takes the page's place.
 */
export function useCurrentStore(named?: Id): Id | undefined {
  const { onShow } = usePage()
  const store = named || getStored('checkStoreid')
  onShow(() => store || openPage('pages/subPages/merchant/merchantChangeShop/merchantChangeShop', {}, 'rediRect'))
  return store
}
