import { usePage } from '@/composables/usePage'
import { showToast } from '@/platform/dialogs'
import { backPage, topPage } from '@/platform/pages'

/** Returns a function that shows why a page can't open, then goes back. */
export function useToastAndBack() {
  const { page, after } = usePage()
  return (reason?: string) => {
    if (reason) showToast(reason)
    after(1500, () => page === topPage() && backPage())
  }
}
