import { settings } from '@/app/settings'
import { site } from '@/app/site'
import { isGiven, type Id } from '@/app/wire'
import { getStored } from '@/platform/storage'

/** A city from the list, or a place whose city was chosen. */
export interface RecentCity {
  title?: string
  name?: string
  location?: { lat?: Id | number; lng?: Id | number }
  ad_info?: { adcode?: Id | number; city?: string; city_code?: Id | number }
}

declare module '@/platform/storage' {
  interface StoredRecords {
    /** The cities chosen most recently, stored per site. */
    [recent: `locationArray${string}`]: RecentCity[]
  }
}

export const NO_AREAS = '无地区数据'

/** The name of the area, as search boxes show it. */
export function areaLabel(): string {
  if (settings.area.areaname) return settings.area.areaname
  const recent = getStored(`locationArray${site.siteInfo.uniacid}`)
  if (recent?.[0]?.title) return recent[0].title
  const area = getStored('agencyData')
  // An area from a shared link has only an id and no name yet.
  return (area && !isGiven(area.aid)) || recent ? NO_AREAS : '选择地区'
}
