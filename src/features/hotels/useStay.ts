import { shallowRef, type Ref } from 'vue'
import { today } from '@/app/time'
import { usePage } from '@/composables/usePage'
import { nextNight, stayBetween, type StayDates } from './stay'

/** What has begun to lie in the past is chosen anew. */
export function renewStay(stay: Ref<StayDates>) {
  if (stay.value.startDate < today()) stay.value = nextNight()
}

/** The nights that a page is about: those of its link, else the next one. They are renewed whenever it is shown. */
export function useStay(start?: string, end?: string) {
  const { onShow } = usePage()
  const stay = shallowRef(stayBetween(start, end) ?? nextNight())
  const renew = () => renewStay(stay)
  renew()
  onShow(renew)
  return stay
}
