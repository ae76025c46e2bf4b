import { ref } from 'vue'
import { ask } from '@/app/request'
import type { Id } from '@/app/wire'

/** Finds the province, city and district of a place. Ignores the response if another place was requested since. */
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
