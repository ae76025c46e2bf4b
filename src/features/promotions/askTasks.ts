import { appConfig } from '@/routes'
import { formBody } from '@/app/formBody'
import { outageListener } from '@/app/outages'
import type { Answer } from '@/app/request'
import { doLogin, memberChanges } from '@/app/session'
import { site } from '@/app/site'
import { showToast } from '@/platform/dialogs'
import { isTransportError, sendHttp } from '@/platform/http'
import { getStored } from '@/platform/storage'
import type { TaskActions } from './promotionTasks'

interface TaskOptions {
  /** Said of a refusal that has no words. */
  failure: string
  refused?: () => void
  /** Makes it a request that writes. Told when no answer came: it may have been done all the same. */
  lost?: () => void
}

/** The promotion tasks' own road to the server, which knows neither area nor client. Like `ask` it never rejects. */
export async function askTasks<A extends keyof TaskActions>(
  action: A,
  fields: Parameters<TaskActions[A]>[0],
  { failure, refused, lost }: TaskOptions
): Promise<Answer<ReturnType<TaskActions[A]>> | undefined> {
  const tellOutage = outageListener()
  const mayArrive = navigator.onLine
  const token = getStored('norvak_user_token')
  const pairs = formBody({ i: 2, p: 'treasure', do: action.split('&do=')[1], ...fields, ...(token && { token }) })
  const url = `${site.siteInfo.siteroot}${site.siteInfo.routers}uniapp.php`
  const timeout = appConfig.networkTimeout.request
  const headers = { 'content-type': 'application/x-www-form-urlencoded' }
  const changes = memberChanges()
  const response = await sendHttp(lost ? url : `${url}?${pairs}`, lost ? { body: pairs, headers, timeout } : { timeout })
  // The member has changed, see `ask`.
  if (changes !== memberChanges()) return undefined
  const answer = isTransportError(response) || response.statusCode !== 200 ? undefined : (response.data as Answer<never> | null)
  if (typeof answer?.errno !== 'number') {
    if (lost && mayArrive) lost()
    else tellOutage(!isTransportError(response))
    return undefined
  }
  if (answer.errno === 0) return answer
  showToast(answer.message || failure)
  // Whoever wants to do something can log in; all can read.
  if (lost && [2, 5].includes(answer.errno)) doLogin()
  refused?.()
  return undefined
}
