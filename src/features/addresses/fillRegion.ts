import type { Ref } from 'vue'
import { ask } from '@/app/request'
import type { Id } from '@/app/wire'
import { regionOfIds, type PickedRegion } from '@/components/regions'
import { waitStill } from '@/platform/still'

/**
 * Fills in the region of a place from the map. The region is empty until the server has found the new one, in case the phone ends the
 * app meanwhile. If there is none, it stays empty, and the user has to choose the region: `await fillRegion(toRef(form, 'region'), place)`
 */
export async function fillRegion(region: Ref<PickedRegion[]>, { lat, lng }: { lat: Id; lng: Id }) {
  region.value = []
  const answer = await waitStill(ask('&p=member&do=lng2areaid', {}, { query: { lng, lat } }), { text: '正在查询所在地区' })
  if (answer) region.value = regionOfIds(answer.data.provinceid, answer.data.cityid, answer.data.countyid)
}
