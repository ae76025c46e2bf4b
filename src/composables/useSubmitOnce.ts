import { computed, ref } from 'vue'
import { showSuccess } from '@/app/feedback'
import { backPage, topPage } from '@/platform/pages'
import { useBusy } from './useBusy'
import { usePage } from './usePage'

/**
 * For a form that is sent once and then closed. `send` resolves with the success message, or with undefined if the user has to try
 * again. The button stays busy until the page closes. `leave` opens the next page; by default, the user goes back.
 */
export function useSubmitOnce(send: () => Promise<string | undefined>, leave: () => unknown = () => backPage()) {
  const { page, after } = usePage()
  const sent = ref(false)
  const { busy, run } = useBusy(async () => {
    const message = sent.value ? undefined : await send()
    if (!message) return
    sent.value = true
    showSuccess(message)
    after(1500, () => page === topPage() && leave())
  })
  return { busy: computed(() => busy.value || sent.value), run }
}
