import { reactive, type ShallowRef } from 'vue'
import { isOn, type Id } from '@/app/wire'
import type PermissionPopup from '@/components/PermissionPopup.vue'
import { satellitePosition } from '@/platform/position'
import { getStored } from '@/platform/storage'

/**
 * Where the user is, in WGS-84 as the dating actions take it; both are empty until that is known. `here` is for their fields and links:
 *   const permission = useTemplateRef('permission')     <PermissionPopup ref="permission" permission-i-d="ACCESS_FINE_LOCATION" />
 *   const { here, locate } = useDatingPosition(permission)     onMounted(locate)
 */
export function useDatingPosition(permission: Readonly<ShallowRef<InstanceType<typeof PermissionPopup> | null>>) {
  const here = reactive<{ lng: Id; lat: Id }>({ lng: '', lat: '' })
  async function locate() {
    if (isOn(getStored('platformInfor')?.closegps)) return
    const locating = satellitePosition()
    void permission.value?.open(locating)
    const found = await locating
    if (found) Object.assign(here, { lng: found.longitude, lat: found.latitude })
  }
  return { here, locate }
}
