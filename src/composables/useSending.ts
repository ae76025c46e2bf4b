import { computed, ref } from 'vue'
import { showSuccess } from '@/app/feedback'
import { backPage, topPage } from '@/platform/pages'
import { useBusy } from './useBusy'
import { usePage } from './usePage'

/**
 * For a form that is sent once and then left. `send` resolves with what to tell once the server has taken the form, and with nothing
 * where it has to be tried again. The button stays busy until the page is gone; `leave` says where to, else it is back.
 */
export function useSending(send: () => Promise<string | undefined>, leave: () => unknown = () => backPage()) {
  const { page, after } = usePage()
  const sent = ref(false)
  const { busy, run } = useBusy(async () => {
    const told = sent.value ? undefined : await send()
    if (!told) return
    sent.value = true
    showSuccess(told)
    after(1500, () => page === topPage() && leave())
  })
  return { busy: computed(() => busy.value || sent.value), run }
}
