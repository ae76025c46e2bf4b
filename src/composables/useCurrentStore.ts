import { openPage } from '@/app/links'
import type { Id } from '@/app/wire'
import { getStored } from '@/platform/storage'
import { usePage } from './usePage'

declare module '@/platform/storage' {
  interface StoredRecords {
    /** The store that the merchant manages at the moment, and its entry in the merchant's list of stores. */
    checkStoreid: Id
    storeItem: { storeid: Id; storename: string; storelogo: string }
  }
}

/**
 * The store that a merchant's page manages: the store `named` by the page's link, or else the current store.
 * Without either, the list of stores replaces the page.
 */
export function useCurrentStore(named?: Id): Id | undefined {
  const { onShow } = usePage()
  const store = named || getStored('checkStoreid')
  onShow(() => store || openPage('pages/subPages/merchant/merchantChangeShop/merchantChangeShop', {}, 'rediRect'))
  return store
}
