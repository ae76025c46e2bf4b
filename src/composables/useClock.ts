import { ref } from 'vue'
import { usePage } from './usePage'
import { serverNow } from '@/platform/clock'

/** The server's present, once a second while the page is on screen. Countdowns are worked out from it: see `app/countdown`. */
export function useClock() {
  const { every, onShow } = usePage()
  const now = ref(serverNow())
  const tick = () => (now.value = serverNow())
  every(1000, tick)
  onShow(tick)
  return now
}
