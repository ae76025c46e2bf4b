import { shallowRef, type Ref } from 'vue'
import { today } from '@/app/time'
import { usePage } from '@/composables/usePage'
import { nextNight, stayBetween, type StayDates } from './stay'

/** Replaces a stay that starts in the past with the next night. */
export function renewStay(stay: Ref<StayDates>) {
  if (stay.value.startDate < today()) stay.value = nextNight()
}

/** The nights of a page: from its link, or the next night. Past dates are replaced whenever the page is shown. */
export function useStay(start?: string, end?: string) {
  const { onShow } = usePage()
  const stay = shallowRef(stayBetween(start, end) ?? nextNight())
  const renew = () => renewStay(stay)
  renew()
  onShow(renew)
  return stay
}
