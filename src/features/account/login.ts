import { events } from '@/app/events'
import { HOME, urlEncode } from '@/app/links'
import { ask } from '@/app/request'
import { LOGIN, openSession } from '@/app/session'
import type { Flag } from '@/app/wire'
import { showToast } from '@/platform/dialogs'
import type { StoredRecords } from '@/platform/storage'

/** The platform's settings for login and registration. */
export interface RegisterSettings {
  img_switch?: Flag
  sms_login?: Flag
  sms_switch?: Flag
  /** The user agreement and the privacy policy. Empty if there is none. */
  describe?: string
  privacy?: string
}

const PLATFORM_LOGIN = 'pages/mainPages/login/minLogin'

/** The link of the page that required the login. Undefined for the home page, unless its link had a query. */
export function returnLink(page: StoredRecords['currentPage'] | undefined): string | undefined {
  if (!page?.route || [LOGIN, PLATFORM_LOGIN].includes(page.route)) return undefined
  const query = urlEncode(Object.fromEntries(Object.entries(page.options ?? {}).filter(([name]) => name !== 'i')))
  if (!query) return page.route === HOME ? undefined : page.route
  return `${page.route}?${query}`
}

/**
 * Starts the session after a login. Loads the member first, because pages need the member's data.
 * Resolves with whether the login succeeded.
 */
export async function startSession({ token }: { token?: string }): Promise<boolean> {
  if (!token) {
    showToast('登录没有成功，请重试')
    return false
  }
  const member = await ask('&p=member&do=memberInfo', {}, { token, quiet: true, needsData: true })
  openSession(token, member?.data)
  events.emit('loggedIn')
  return true
}
