import type { Flag } from '@/app/wire'
import { HOME } from '@/app/links'
import { LOGIN } from '@/app/session'
import type { StoredRecords } from '@/platform/storage'

/** How members may log in and register, and what they agree to. */
export interface RegisterSettings {
  img_switch?: Flag
  sms_login?: Flag
  sms_switch?: Flag
  /** The user agreement and the privacy agreement; empty: there is none. */
  describe?: string
  privacy?: string
}

/** The page that asked for the login, with its query as it stood; nothing for the home page. */
export function returnLink(page: StoredRecords['currentPage'] | undefined): string | undefined {
  if (!page?.route || page.route === HOME || page.route.includes(LOGIN)) return undefined
  const query = Object.entries(page.options ?? {})
    .filter(([name]) => name !== 'i')
    .map(([name, value]) => `${name}=${value}`)
  return query.length ? `${page.route}?${query.join('&')}` : page.route
}
