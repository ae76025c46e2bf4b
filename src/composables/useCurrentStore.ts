import { openPage } from '@/app/links'
import type { Id } from '@/app/wire'
import { getStored, setStored } from '@/platform/storage'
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
  onShow(() => {
    if (!store) openPage('pages/subPages/merchant/merchantChangeShop/merchantChangeShop', {}, 'rediRect')
    // The end of a session deletes the choice. This page is still open, so the same member has logged in again.
    else if (!named && getStored('norvak_user_token') && !getStored('checkStoreid')) setStored('checkStoreid', store)
  })
  return store
}
