import { onScopeDispose } from 'vue'
import { events } from '@/app/events'
import { backPage, topPage } from '@/platform/pages'
import { usePage } from './usePage'

/**
 * For pages that the server refuses until the member has a picture and a name. Calls `reload` once the profile is complete, and
 * closes the page if the member declines. `isMissing` returns whether the page has no data yet.
 */
export function useRequiredProfile(reload: () => unknown, isMissing: () => boolean) {
  const { page } = usePage()
  const waits = () => page === topPage() && isMissing()
  const saved = () => waits() && void reload()
  const declined = () => waits() && backPage()
  events.on('profileCompleted', saved)
  events.on('profilePutOff', declined)
  onScopeDispose(() => {
    events.off('profileCompleted', saved)
    events.off('profilePutOff', declined)
  })
}
