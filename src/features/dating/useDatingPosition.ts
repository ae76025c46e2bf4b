import { onMounted, reactive, type ShallowRef } from 'vue'
import { isOn, type Id } from '@/app/wire'
import type PermissionPopup from '@/components/PermissionPopup.vue'
import { satellitePosition } from '@/platform/position'
import { getStored } from '@/platform/storage'

/**
 * Where the user is, in WGS-84 as the dating actions take it, for their fields and links. Both are empty until that is known:
 * `onFound` is for lists that were asked for without it.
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
    // The page may be gone by now.
    if (!found || !permission.value) return
    Object.assign(here, { lng: found.longitude, lat: found.latitude })
    onFound()
  })
  return here
}
