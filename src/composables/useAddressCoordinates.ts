import { watch } from 'vue'
import type { Id } from '@/app/wire'

type Placed<Prefix extends string> = Record<`${Prefix}address`, string> & Partial<Record<`${Prefix}lat` | `${Prefix}lng`, Id>>

/**
 * Deletes the coordinates of an address when the user replaces the address. Adding details to the address keeps them.
 * Code that fills the form must set the address before the coordinates:
 *   useAddressCoordinates(() => form)
 *   useAddressCoordinates(() => form, 'work_')   // work_address, work_lat, work_lng
 */
export function useAddressCoordinates<Prefix extends string = ''>(form: () => Placed<Prefix>, prefix = '' as Prefix) {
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
      // A restored form may set the coordinates before the address.
      if (!placed && fields()[`${prefix}lat`]) placed = now
      if (!now.includes(placed)) Object.assign(fields(), { [`${prefix}lat`]: '', [`${prefix}lng`]: '' })
    },
    { flush: 'sync' }
  )
}
