import { areaRequestFields, positionFields } from '@/app/area'
import type { Fields } from '@/app/formBody'
import { HOME } from '@/app/links'
import type { AgencyArea } from '@/app/records'
import { question, type Answer } from '@/app/request'
import { setAppRoot, setSiteInfo } from '@/app/session'
import { settings } from '@/app/settings'
import { isGiven, isOn, isSame, listOf, type List } from '@/app/wire'
import { PARALLEL_BLOCKS, homeBlockRequest, homePageRequest } from '@/features/home/questions'
import { isTransportError, sendEarly } from '@/platform/http'
import { getStored } from '@/platform/storage'

/*
 * This inline script requests the first blocks of the home page while the app is still loading. When the app sends the same requests,
 * it gets these responses. A request that differs in any way is sent normally.
 */

async function request<T>(path: string, fields: Fields) {
  const result = await sendEarly(...question(path, fields))
  const answer = isTransportError(result) ? undefined : (result.data as Answer<T> | null)
  return answer?.errno === 0 ? answer.data : undefined
}

async function requestHomePage() {
  const here = positionFields()
  const knownArea = settings.area.aid
  const askPage = (aid: string) => request<{ item?: List<string> }>(...homePageRequest(aid, here))
  const early = knownArea ? askPage(knownArea) : undefined
  const area = await request<AgencyArea>('&do=GetAid', areaRequestFields(getStored('agencyData')))
  if (!isGiven(area?.aid)) return
  setAppRoot(area.aid)
  const page = await (isSame(knownArea, area.aid) ? early : askPage(area.aid))
  if (isOn(settings.platform.loadtype)) return
  for (const key of listOf(page?.item).slice(0, PARALLEL_BLOCKS)) void request(...homeBlockRequest(key, here))
}

if (getStored('privacyConsent') && ['', `#/${HOME}`].includes(location.hash)) {
  setSiteInfo()
  setAppRoot(settings.area.aid)
  void requestHomePage()
  // Responses that the app hasn't used by then belong to another area.
  setTimeout(() => window.early?.clear(), 30_000)
}
