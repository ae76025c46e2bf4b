import { onMounted, reactive, type ShallowRef } from 'vue'
import { isOn, type Id } from '@/app/wire'
import type PermissionPopup from '@/components/PermissionPopup.vue'
import { satellitePosition } from '@/platform/position'
import { getStored } from '@/platform/storage'

/**
 * The user's position in WGS-84, as the dating actions expect it. Both fields are empty until the position is known.
 * `onFound` can reload lists that were requested without a position.
 *   const permission = useTemplateRef('permission')     <PermissionPopup ref="permission" of="geolocation" />
 *   const here = useDatingPosition(permission, () => members.renew())
 */
export function useDatingPosition(
  permission: Readonly<ShallowRef<InstanceType<typeof PermissionPopup> | null>>,
  onFound: () => unknown = () => {}
) {
  const here = reactive<{ lng: Id; lat: Id }>({ lng: '', lat: '' })
  onMounted(async () => {
    if (isOn(getStored('platformInfor')?.closegps)) return
    const found = await permission.value!.open(satellitePosition())
    // The page may have been closed while the position was requested.
    if (!found || !permission.value) return
    Object.assign(here, { lng: found.longitude, lat: found.latitude })
    onFound()
  })
  return here
}
