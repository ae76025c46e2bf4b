import { usePage } from '@/composables/usePage'
import { showToast } from '@/platform/dialogs'
import { backPage, topPage } from '@/platform/pages'

/** Goes back from a page that has nothing to show, once the user has read why. */
export function useLeaving() {
  const { page, after } = usePage()
  return (reason?: string) => {
    if (reason) showToast(reason)
    after(1500, () => page === topPage() && backPage())
  }
}
