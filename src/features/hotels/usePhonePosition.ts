import { onMounted, type ShallowRef } from 'vue'
import { getLocation } from '@/app/area'
import type PermissionPopup from '@/components/PermissionPopup.vue'

type Position = Awaited<ReturnType<typeof getLocation>>

/** Requests the phone's position when the page opens, and explains the request in the popup. Calls `found` if the user allows it. */
export function usePhonePosition(
  permission: Readonly<ShallowRef<InstanceType<typeof PermissionPopup> | null>>,
  found: (position: Position) => unknown
) {
  onMounted(async () => {
    const position = await permission.value!.open(getLocation())
    if (position.latitude) found(position)
  })
}
