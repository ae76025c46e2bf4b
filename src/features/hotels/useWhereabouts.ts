import { onMounted, type ShallowRef } from 'vue'
import { getLocation } from '@/app/area'
import type PermissionPopup from '@/components/PermissionPopup.vue'

type Position = Awaited<ReturnType<typeof getLocation>>

/** Asks the phone where it is as soon as the page stands there, with the reason in the page's popup; `found` hears of it if it tells. */
export function useWhereabouts(
  permission: Readonly<ShallowRef<InstanceType<typeof PermissionPopup> | null>>,
  found: (position: Position) => unknown
) {
  onMounted(async () => {
    const position = await permission.value!.open(getLocation())
    if (position.latitude) found(position)
  })
}
