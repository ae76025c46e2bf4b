import { appConfig } from '@/routes'
import { formBody } from '@/app/formBody'
import { getOutageHandler } from '@/app/outages'
import type { Answer } from '@/app/request'
import { doLogin, memberChanges } from '@/app/session'
import { site } from '@/app/site'
import { showToast } from '@/platform/dialogs'
import { isTransportError, sendHttp } from '@/platform/http'
import { topPage } from '@/platform/pages'
import { waitFor } from '@/platform/still'
import { getStored } from '@/platform/storage'
import type { TaskActions } from './promotionTasks'

interface TaskOptions {
  /** Shown if the server refuses without a message. */
  failure: string
  refused?: () => void
  /** Runs if no answer came, since the server may have executed the request. With this option, the request is a POST request. */
  lost?: () => void
}

/** Sends a request to the API of the promotion tasks, which takes neither area nor client fields. Like `ask`, never rejects. */
export async function askTasks<A extends keyof TaskActions>(
  action: A,
  fields: Parameters<TaskActions[A]>[0],
  { failure, refused, lost }: TaskOptions
): Promise<Answer<ReturnType<TaskActions[A]>> | undefined> {
  const tellOutage = getOutageHandler()
  const mayArrive = navigator.onLine
  const token = getStored('norvak_user_token')
  const pairs = formBody({ i: 2, p: 'treasure', do: action.split('&do=')[1], ...fields, ...(token && { token }) })
  const url = `${site.siteInfo.siteroot}${site.siteInfo.routers}uniapp.php`
  const timeout = appConfig.networkTimeout.request
  const headers = { 'content-type': 'application/x-www-form-urlencoded' }
  const changes = memberChanges()
  const responding = sendHttp(lost ? url : `${url}?${pairs}`, lost ? { body: pairs, headers, timeout } : { timeout })
  const response = await waitFor(responding, topPage(), { isSending: !!lost })
  // Another member has logged in, see `ask`.
  if (changes !== memberChanges()) return undefined
  if (!response) return void lost?.()
  const answer = isTransportError(response) || response.statusCode !== 200 ? undefined : (response.data as Answer<never> | null)
  if (typeof answer?.errno !== 'number') {
    if (lost && mayArrive) lost()
    else tellOutage(!isTransportError(response))
    return undefined
  }
  if (answer.errno === 0) return answer
  showToast(answer.message || failure)
  // Reading needs no login, so only refused POST requests ask for one.
  if (lost && [2, 5].includes(answer.errno)) doLogin()
  refused?.()
  return undefined
}
