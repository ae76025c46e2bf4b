import { ref } from 'vue'
import { usePage } from '@/composables/usePage'

/** The present, once a second while the page is on screen. Countdowns are worked out from it. */
export function useGoodsClock() {
  const { every, onShow } = usePage()
  const now = ref(Date.now())
  const tick = () => (now.value = Date.now())
  every(1000, tick)
  onShow(tick)
  return now
}
