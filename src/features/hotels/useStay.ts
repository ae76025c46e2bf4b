import { shallowRef } from 'vue'
import { usePage } from '@/composables/usePage'
import { dateText, nextNight, stayBetween } from './stay'

/** The nights that a page is about: those of its link, else the next one. What has begun to lie in the past is chosen anew. */
export function useStay(start?: string, end?: string) {
  const { onShow } = usePage()
  const stay = shallowRef(stayBetween(start, end) ?? nextNight())
  const renew = () => {
    if (stay.value.startDate < dateText(new Date())) stay.value = nextNight()
  }
  renew()
  onShow(renew)
  return stay
}
