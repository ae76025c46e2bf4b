import { hasInjectionContext, inject, watch } from 'vue'
import { pageKey } from '@/platform/pageKey'
import type { Page } from '@/platform/pages'
import { getStored } from '@/platform/storage'

/**
 * Runs `renew` when a page is shown again after a login or a logout, because its data belongs to the former user.
 * Call the returned function whenever the page loads its data, so that data of the current user isn't loaded again.
 */
export function useReloadOnUserChange(renew: (page: Page) => unknown) {
  const page = hasInjectionContext() ? inject(pageKey, undefined) : undefined
  const session = () => getStored('norvak_user_token') ?? ''
  let loadedFor: string | undefined
  // This watcher runs after the page's own `onShow` handlers, which may already have reloaded the data.
  watch(
    () => page?.shown,
    shown => {
      if (shown && loadedFor !== undefined && loadedFor !== session()) renew(page!)
    }
  )
  return () => void (loadedFor = session())
}
