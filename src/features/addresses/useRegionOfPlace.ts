import { ref } from 'vue'
import { ask } from '@/app/request'
import type { Id } from '@/app/wire'

/** Asks in which province, city and district a place lies. The answer for a place that another one has replaced is dropped. */
export function useRegionOfPlace() {
  const looking = ref(false)
  let latest = 0
  async function find({ lat, lng }: { lat: Id; lng: Id }) {
    const mine = ++latest
    looking.value = true
    const answer = await ask('&p=member&do=lng2areaid', {}, { query: { lng, lat } })
    if (mine !== latest) return undefined
    looking.value = false
    return answer?.data
  }
  return { looking, find }
}
