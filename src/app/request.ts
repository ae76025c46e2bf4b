import { appConfig } from '@/routes'
import { showToast } from '@/platform/dialogs'
import { isTransportError, sendHttp, type HttpResponse, type TransportError } from '@/platform/http'
import { topPage, type Page } from '@/platform/pages'
import { getStored, removeStored } from '@/platform/storage'
import type { ActionName, ActionRecord, AskArguments } from './actions'
import { isOn, type Flag } from './wire'
import { events } from './events'
import { REFUSED, SESSION_ENDED } from './feedback'
import { formBody, type Fields } from './formBody'
import { urlEncode } from './links'
import { outageListener, refusalListener } from './outages'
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

/** What `fail` gets: the response, with the refusal text in `data.message`. */
export interface Response<T = unknown> extends HttpResponse {
  data: Answer<T>
}

export const actionAddress = (path: string) => site.api_root + path

/** A question as it is sent, with what every question tells. */
export function question(path: string, fields?: Fields | null, token = getStored('norvak_user_token')): Parameters<typeof sendHttp> {
  const body = formBody({
    ...fields,
    wxapp_id: site.siteInfo.uniacid,
    aid: site.aid || getStored('agencyData')?.aid,
    token,
    // The phone app reports no kind of client; every feature takes its path for that.
    source: ''
  })
  let url = actionAddress(path)
  if (path.includes('&p=dating')) url += `&dating_head_id=${getStored('dating_head_id') ?? ''}`
  const headers = { 'content-type': 'application/x-www-form-urlencoded' }
  return [url, { body, headers, timeout: appConfig.networkTimeout.request }]
}

interface Sent {
  token: string | undefined
  /** The page on screen when it was sent. */
  page: Page | undefined
  /** The page itself says that the session has ended. */
  isToldInPlace?: boolean
}

/** The server doesn't know the session that was sent. */
const isLoggedOut = ({ errno, relogin }: Answer) => errno === 2 || isOn(relogin)

/** Does what the answer demands, and hands it over where it is a success. */
function route(path: string, response: Response, { token, page, isToldInPlace }: Sent, { fail, quiet }: AskOptions) {
  const answer = response.data
  if (isLoggedOut(answer)) {
    // The member may have a new session by now, which the end of an older one leaves alone.
    const hasEnded = token && token === getStored('norvak_user_token')
    if (hasEnded) removeStored('norvak_user_token')
    if (!page) doLogin()
    else if (hasEnded && !isToldInPlace) showToast('登录已失效，请重试')
  } else if (answer.errno === 0) {
    return answer
  } else if (answer.errno === 1) {
    answer.message ||= REFUSED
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
  } else if (!site.loginstate) {
    demandLogin(page)
    site.loginstate = true
    setTimeout(() => (site.loginstate = false), 1000)
  }
  return undefined
}

export interface AskOptions<R = unknown> {
  /** Further pairs that the action takes in its address. */
  query?: Parameters<typeof urlEncode>[0]
  /** Hears a refusal after the user was told. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- the payload is told by the action
  fail?: (refused: Response<any>) => void
  /** No word to the user when no answer comes or the server refuses without naming a way on: for what loads in the background. */
  quiet?: boolean
  /** Told in place of the user when no answer came that can be understood. What was asked may have been done all the same. */
  lost?: () => void
  /** A success without `data` is no answer; nor is one in which this reading finds nothing. */
  needsData?: boolean | ((data: R) => unknown)
  /** Sends this session instead of the stored one. */
  token?: string
  /** Guests are answered too, so it is asked again without a session that turns out to have ended. */
  forGuests?: boolean
}

const isAbsent = (data: unknown) => data === undefined || data === null || data === ''

const hasNeeded = (data: unknown, needed: NonNullable<AskOptions['needsData']>) =>
  !isAbsent(data) && (typeof needed !== 'function' || !isAbsent(needed(data)))

/** Whether the server has said what became of the request. */
const isUnderstood = (response: HttpResponse | TransportError): response is Response =>
  !isTransportError(response) && response.statusCode === 200 && [0, 1, 2, 5].includes((response.data as Answer | null)?.errno as number)

/** The one way to the server: resolves once the request is complete, with the answer on success and with nothing otherwise, and never rejects. */
export function ask<A extends ActionName>(
  action: A,
  ...rest: AskArguments<A, AskOptions<ActionRecord<A>>>
): Promise<Answer<ActionRecord<A>> | undefined>
export async function ask(action: string, fields?: Fields | null, options: AskOptions = {}): Promise<Answer | undefined> {
  const { quiet, lost, query, needsData, forGuests } = options
  const path = query ? `${action}&${urlEncode(query)}` : action
  // What is sent without a connection never arrives, so nothing can have been done.
  const mayArrive = navigator.onLine
  const tellOutage = outageListener(quiet)
  const tellRefusal = refusalListener()
  const sent: Sent = { token: options.token ?? getStored('norvak_user_token'), page: topPage() }
  const changes = memberChanges()
  let response = await sendHttp(...question(path, fields, sent.token))
  // The member has changed. The new one must not see this answer, and the caller must not continue with the new session.
  if (changes !== memberChanges()) return undefined
  try {
    if (forGuests && sent.token && isUnderstood(response) && isLoggedOut(response.data)) {
      route(path, response, sent, options)
      sent.token = getStored('norvak_user_token')
      response = await sendHttp(...question(path, fields))
    }
    if (isUnderstood(response)) {
      if (lost && response.data.errno !== 0) events.emit('writeRefused')
      if (sent.token && isLoggedOut(response.data)) {
        tellRefusal?.(SESSION_ENDED)
        sent.isToldInPlace = !!tellRefusal
      } else if (response.data.errno === 1) tellRefusal?.(response.data.message ?? '')
      const answer = route(path, response, sent, options)
      if (!answer || !needsData || hasNeeded(answer.data, needsData)) return answer
    }
    if (lost && mayArrive) lost()
    else tellOutage(!isTransportError(response))
  } catch (error) {
    console.error(error)
  }
  return undefined
}
