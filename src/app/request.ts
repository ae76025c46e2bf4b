import { appConfig } from '@/routes'
import { showToast } from '@/platform/dialogs'
import { isTransportError, sendHttp, type HttpResponse, type TransportError } from '@/platform/http'
import { getPages } from '@/platform/pages'
import { getStored, removeStored } from '@/platform/storage'
import type { ActionName, ActionRecord, AskArguments } from './actions'
import { showError } from './feedback'
import { isOn, type Flag } from './wire'
import { formBody, type Fields } from './formBody'
import { urlEncode } from './links'
import { refusalRules, type RefusalData } from './refusals'
import { doLogin } from './session'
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

type Callback<T> = ((value: T) => void) | false | null
/* eslint-disable @typescript-eslint/no-explicit-any -- the payload is told by the action */
type Fail = Callback<Response<any>>
type Complete = Callback<HttpResponse | TransportError>

export const transformUrl = (path: string) => site.api_root + path

/** The one way pages call the server. `complete` always runs, after the answer has been routed. */
export function _post_form<T = any>(path: string, fields?: Fields | null, success?: Callback<Answer<T>>, fail?: Fail, complete?: Complete) {
  void send(path, fields).then(({ response, ...sent }) => {
    try {
      if (!isTransportError(response)) route(path, response, sent, success, fail)
    } finally {
      if (complete) complete(response)
    }
  })
}

/* eslint-enable */

async function send(path: string, fields?: Fields | null) {
  const beforeFirstPage = !getPages().length
  const token = getStored('norvak_user_token')
  const body = formBody({
    ...fields,
    wxapp_id: site.siteInfo.uniacid,
    aid: site.aid || getStored('agencyData')?.aid,
    token,
    // The phone app reports no kind of client; every feature takes its path for that.
    source: ''
  })
  let url = transformUrl(path)
  if (path.includes('&p=dating')) url += `&dating_head_id=${getStored('dating_head_id') ?? ''}`
  const headers = { 'content-type': 'application/x-www-form-urlencoded' }
  return { response: await sendHttp(url, { body, headers, timeout: appConfig.networkTimeout.request }), token, beforeFirstPage }
}

interface Sent {
  token: string | undefined
  beforeFirstPage: boolean
}

function route<T>(path: string, response: HttpResponse, { token, beforeFirstPage }: Sent, success?: Callback<Answer<T>>, fail?: Fail) {
  const callFail = () => void (fail && fail(response as Response))
  const answer = response.data as Answer<T>
  if (response.statusCode !== 200 || !answer || typeof answer !== 'object') {
    // A block of the home page that cannot be loaded leaves a gap, and no modal.
    if (path !== '&do=getItemParams') showError(`网络请求出错:${path}`, callFail)
    return
  }
  if (answer.errno === 2 || isOn(answer.relogin)) {
    // The member may have a new session by now, which the end of an older one leaves alone.
    const hasEnded = token && token === getStored('norvak_user_token')
    if (hasEnded) removeStored('norvak_user_token')
    if (beforeFirstPage) doLogin()
    else if (hasEnded) showToast('登录已失效，请重试')
  } else if (answer.errno === 0) {
    if (success) success(answer)
  } else if (answer.errno === 1) {
    const refusal = {
      action: path.split('&do=')[1] ?? '',
      path,
      message: answer.message ?? '',
      data: (answer.data ?? {}) as RefusalData,
      answer,
      fail: callFail,
      failWithAnswer: () => void (fail && fail(answer as unknown as Response))
    }
    refusalRules.find(rule => rule.when(refusal))!.then(refusal)
  } else if (answer.errno === 5 && !site.loginstate) {
    doLogin()
    site.loginstate = true
    setTimeout(() => (site.loginstate = false), 1000)
  }
}

export interface AskOptions {
  /** Further pairs that the action takes in its address. */
  query?: Parameters<typeof urlEncode>[0]
  /** Hears a refusal after the user was told. */
  fail?: Exclude<Fail, false | null>
  /** No word to the user when the connection fails: the page shows it itself. */
  quiet?: boolean
  /** Told in place of the user when no answer came. What was asked may have been done all the same. */
  lost?: () => void
}

/**
 * `_post_form` for everyday code: resolves once the request is complete, with the answer on success
 * and with nothing otherwise, and never rejects.
 */
export function ask<A extends ActionName>(action: A, ...rest: AskArguments<A, AskOptions>): Promise<Answer<ActionRecord<A>> | undefined>
export function ask<T = unknown>(path: string, fields?: Fields | null, options?: AskOptions): Promise<Answer<T> | undefined>
export function ask(action: string, fields?: Fields | null, { fail, quiet, lost, query }: AskOptions = {}): Promise<Answer | undefined> {
  return new Promise(resolve => {
    let answer: Answer | undefined
    const path = query ? `${action}&${urlEncode(query)}` : action
    _post_form(
      path,
      fields,
      good => (answer = good),
      fail,
      response => {
        if (isTransportError(response)) {
          if (lost) lost()
          else if (!quiet) showToast('网络不给力，请检查后重试')
        }
        resolve(answer)
      }
    )
  })
}
