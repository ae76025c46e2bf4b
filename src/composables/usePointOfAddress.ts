import { watch } from 'vue'
import type { Id } from '@/app/wire'

type Placed<Prefix extends string> = Record<`${Prefix}address`, string> & Partial<Record<`${Prefix}lat` | `${Prefix}lng`, Id>>

/**
 * A point on the map belongs to the address that it was picked for: details may be typed behind that, but another address has no
 * point until one is picked for it. Whoever fills such a form sets the address first:
 *   usePointOfAddress(() => form)
 *   usePointOfAddress(() => form, 'work_')   // work_address, work_lat, work_lng
 */
export function usePointOfAddress<Prefix extends string = ''>(form: () => Placed<Prefix>, prefix = '' as Prefix) {
  const fields = () => form() as Record<string, Id | undefined>
  const address = () => String(fields()[`${prefix}address`] ?? '')
  let placed = ''
  watch(
    () => fields()[`${prefix}lat`],
    lat => lat && (placed = address()),
    { immediate: true, flush: 'sync' }
  )
  watch(
    address,
    now => {
      // A stored form may bring the point before its address.
      if (!placed && fields()[`${prefix}lat`]) placed = now
      if (!now.includes(placed)) Object.assign(fields(), { [`${prefix}lat`]: '', [`${prefix}lng`]: '' })
    },
    { flush: 'sync' }
  )
}
