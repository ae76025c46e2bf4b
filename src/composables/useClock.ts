import { ref } from 'vue'
import { usePage } from './usePage'
import { serverNow } from '@/platform/clock'

/** The server's current time, updated every second while the page is on screen. `app/countdown` calculates countdowns from it. */
export function useClock() {
  const { every, onShow } = usePage()
  const now = ref(serverNow())
  const tick = () => (now.value = serverNow())
  every(1000, tick)
  onShow(tick)
  return now
}
