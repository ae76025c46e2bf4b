import { hasInjectionContext, inject, watch } from 'vue'
import { pageKey } from '@/platform/pageKey'
import type { Page } from '@/platform/pages'
import { getStored } from '@/platform/storage'

/**
 * What a page has loaded is that of whoever was logged in then. Runs `renew` when the page shows again to somebody else, after a login
 * or a logout, unless it was loaded meanwhile. Call what this returns at each loading.
 */
export function useReader(renew: (page: Page) => unknown) {
  const page = hasInjectionContext() ? inject(pageKey, undefined) : undefined
  const session = () => getStored('norvak_user_token') ?? ''
  let reader: string | undefined
  // A watcher runs after the page's own `onShow`, which may load anew anyway.
  watch(
    () => page?.shown,
    shown => {
      if (shown && reader !== undefined && reader !== session()) renew(page!)
    }
  )
  return () => void (reader = session())
}
