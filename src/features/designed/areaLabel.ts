import { settings } from '@/app/settings'
import { site } from '@/app/site'
import { isGiven, type Id } from '@/app/wire'
import { getStored } from '@/platform/storage'

/** A city chosen from the list, or the place whose city it is. */
export interface RecentCity {
  title?: string
  name?: string
  location?: { lat?: Id | number; lng?: Id | number }
  ad_info?: { adcode?: Id | number; city?: string; city_code?: Id | number }
}

declare module '@/platform/storage' {
  interface StoredRecords {
    /** Cities that the user chose lately, under the site's number. */
    [recent: `locationArray${string}`]: RecentCity[]
  }
}

export const NO_AREAS = '无地区数据'

/** The area as search boxes name it. */
export function areaLabel(): string {
  if (settings.area.areaname) return settings.area.areaname
  const recent = getStored(`locationArray${site.siteInfo.uniacid}`)
  if (recent?.[0]?.title) return recent[0].title
  const area = getStored('agencyData')
  // One that came with a shared link is known by its id alone.
  return (area && !isGiven(area.aid)) || recent ? NO_AREAS : '选择地区'
}
