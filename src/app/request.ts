import { appConfig } from '@/routes'
import { showToast } from '@/platform/dialogs'
import { isTransportError, sendHttp, type HttpResponse, type TransportError } from '@/platform/http'
import { topPage, type Page } from '@/platform/pages'
import { isStopped, waitFor } from '@/platform/still'
import { getStored, removeStored } from '@/platform/storage'
import type { ActionName, ActionRecord, AskArguments } from './actions'
import { isOn, type Flag } from './wire'
import { startDeed, type Deed } from './doubts'
import { events } from './events'
import { mayBeDone, REFUSED, SESSION_ENDED, showError } from './feedback'
import { formBody, type Fields } from './formBody'
import { urlEncode } from './links'
import { getOutageHandler, getRefusalHandler } from './outages'
import { refusalRules, type RefusalData } from './refusals'
import { demandLogin, doLogin, memberChanges } from './session'
import { site } from './site'

export interface Answer<T = unknown> {
  errno: number
  message: string
  data: T
  relogin?: Flag
  tocard?: Flag
  toopen?: Flag
  toperson?: Flag
  mergeflag?: unknown
  url?: string
}

/** The argument of `fail`. The refusal's text is in `data.message`. */
export interface Response<T = unknown> extends HttpResponse {
  data: Answer<T>
}

export const actionUrl = (path: string) => site.api_root + path

/** Builds the arguments of `sendHttp`, with the fields that every request has. */
export function question(path: string, fields?: Fields | null, token = getStored('norvak_user_token')): Parameters<typeof sendHttp> {
  const body = formBody({
    ...fields,
    wxapp_id: site.siteInfo.uniacid,
    aid: site.aid || getStored('agencyData')?.aid,
    token,
    // The type of client. It is empty for the phone app.
    source: ''
  })
  let url = actionUrl(path)
  if (path.includes('&p=dating')) url += `&dating_head_id=${getStored('dating_head_id') ?? ''}`
  const headers = { 'content-type': 'application/x-www-form-urlencoded' }
  return [url, { body, headers, timeout: appConfig.networkTimeout.request }]
}

interface SentRequest {
  token: string | undefined
  /** The page on screen when the request was sent. */
  page: Page | undefined
  /** The page itself shows that the session has expired. */
  isShownOnPage?: boolean
}

/** Whether the server has rejected the session. */
const isLoggedOut = ({ errno, relogin }: Answer) => errno === 2 || isOn(relogin)

/** Returns a successful response. Otherwise handles the expired session, the refusal or the missing login. */
function handleResponse(path: string, response: Response, { token, page, isShownOnPage }: SentRequest, { fail, quiet }: AskOptions) {
  const answer = response.data
  /** The request ran in the background, and the user has left its page. It must not turn the page on screen. */
  const isAway = page && page !== topPage()
  if (isLoggedOut(answer)) {
    // The user may have logged in again since the request was sent. The new session must stay.
    const hasEnded = token && token === getStored('norvak_user_token')
    if (hasEnded) removeStored('norvak_user_token')
    if (!page) doLogin()
    else if (hasEnded && !isShownOnPage) showToast('登录已失效，请重试')
  } else if (answer.errno === 0) {
    return answer
  } else if (answer.errno === 1) {
    answer.message ||= REFUSED
    if (isAway) return void (quiet ? fail?.(response) : showError(answer.message, () => fail?.(response)))
    const refusal = {
      action: path.split('&do=')[1] ?? '',
      path,
      message: answer.message,
      data: (answer.data ?? {}) as RefusalData,
      answer,
      quiet,
      fail: () => fail?.(response),
      failWithAnswer: () => fail?.(answer as unknown as Response)
    }
    refusalRules.find(rule => rule.when(refusal))!.then(refusal)
  } else if (!isAway && !site.loginstate) {
    demandLogin(page)
    site.loginstate = true
    setTimeout(() => (site.loginstate = false), 1000)
  }
  return undefined
}

export interface AskOptions<R = unknown> {
  /** Additional query parameters of the URL. */
  query?: Parameters<typeof urlEncode>[0]
  /** Runs after a refusal, once the user has seen the message. Some refusals only open another page instead: see `refusalRules`. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- the payload depends on the action
  fail?: (refused: Response<any>) => void
  /** For background requests: shows no message after an outage, or after a refusal that offers no next step. */
  quiet?: boolean
  /** Only for write requests: runs instead of the usual error message if no valid response came. The write may have succeeded. */
  lost?: () => void
  /**
   * For write requests that create or move something, such as a listing or money: the user is asked before the same deed is sent again
   * after a lost response. For new records, don't include the content, so that a corrected text is still the same deed.
   */
  once?: Deed
  /** The text beside the sign of waiting. It appears only if the response takes long. */
  waiting?: string
  /** Treats a success without `data` as an invalid response. With a function, also a success in which the function finds nothing. */
  needsData?: boolean | ((data: R) => unknown)
  /** The session to send instead of the stored one. */
  token?: string
  /** The action also serves guests. If the session has expired, the request is repeated without it. */
  forGuests?: boolean
}

const isAbsent = (data: unknown) => data === undefined || data === null || data === ''

const hasNeededData = (data: unknown, needed: NonNullable<AskOptions['needsData']>) =>
  !isAbsent(data) && (typeof needed !== 'function' || !isAbsent(needed(data)))

/** Whether the response is valid and tells the outcome of the request. */
const isValidResponse = (response: HttpResponse | TransportError): response is Response =>
  !isTransportError(response) && response.statusCode === 200 && [0, 1, 2, 5].includes((response.data as Answer | null)?.errno as number)

/** Sends a request to the server. Resolves with the response on success and with undefined otherwise. Never rejects. */
export function ask<A extends ActionName>(
  action: A,
  ...rest: AskArguments<A, AskOptions<ActionRecord<A>>>
): Promise<Answer<ActionRecord<A>> | undefined>
export async function ask(action: string, fields?: Fields | null, options: AskOptions = {}): Promise<Answer | undefined> {
  const { quiet, query, needsData, forGuests, once, waiting, lost = once && mayBeDone(once[0]) } = options
  const path = query ? `${action}&${urlEncode(query)}` : action
  const reportOutage = getOutageHandler()
  const reportRefusal = getRefusalHandler()
  const sent: SentRequest = { token: options.token ?? getStored('norvak_user_token'), page: topPage() }
  if (lost && isStopped(sent.page)) return undefined
  const endDeed = once && (await startDeed(once))
  if (once && !endDeed) return undefined
  // A request sent while offline never arrives, so the write can't have succeeded.
  const mayArrive = navigator.onLine
  const changesBefore = memberChanges()
  const send = (token?: string) => waitFor(sendHttp(...question(path, fields, token)), sent.page, { text: waiting, isSending: !!lost })
  let response = await send(sent.token)
  // Another member is logged in by now, who must not see this response. Nor may the caller continue with the new session.
  if (changesBefore !== memberChanges()) return undefined
  try {
    if (forGuests && sent.token && response && isValidResponse(response) && isLoggedOut(response.data)) {
      handleResponse(path, response, sent, options)
      sent.token = getStored('norvak_user_token')
      response = await send()
    }
    // The user has stopped waiting.
    if (!response) return void (lost ? lost() : reportOutage(false, true))
    // A page that was left while it was loading must not affect the page on screen.
    const isLeft = !lost && sent.page !== topPage()
    if (isValidResponse(response)) {
      const { errno, message } = response.data
      // A callback of the refusal may send the same deed again at once, so the doubt ends first.
      if (errno !== 0 || isLoggedOut(response.data)) {
        endDeed?.(false)
        if (lost) events.emit('writeRefused')
      }
      if (sent.token && isLoggedOut(response.data)) {
        reportRefusal?.(SESSION_ENDED)
        sent.isShownOnPage = !!reportRefusal || isLeft
      } else if (errno === 1) reportRefusal?.(message ?? '')
      const answer = isLeft && [1, 5].includes(errno) ? undefined : handleResponse(path, response, sent, options)
      if (!answer) return undefined
      if (!needsData || hasNeededData(answer.data, needsData)) {
        endDeed?.(true)
        return answer
      }
    }
    if (!mayArrive) endDeed?.(false)
    if (lost && mayArrive) lost()
    else reportOutage(!isTransportError(response), quiet || isLeft)
  } catch (error) {
    console.error(error)
  }
  return undefined
}
