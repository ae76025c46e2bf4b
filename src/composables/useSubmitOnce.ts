import { computed, ref } from 'vue'
import { showSuccess } from '@/app/feedback'
import { backPage } from '@/platform/pages'
import { useBusy } from './useBusy'

/**
 * For a form that is sent once and then closed. `send` resolves with the success message, or with undefined if the user has to try
 * again. The button stays busy until the page closes. `leave` opens the next page; by default, the user goes back.
 */
export function useSubmitOnce(send: () => Promise<string | undefined | void>, leave: () => unknown = () => backPage()) {
  const sent = ref(false)
  const { busy, run } = useBusy(async () => {
    const message = sent.value ? undefined : await send()
    if (!message) return
    sent.value = true
    showSuccess(message, leave)
  })
  return { busy: computed(() => busy.value || sent.value), run }
}
