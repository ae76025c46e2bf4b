import { setServerTime } from './clock'

export interface HttpResponse {
  statusCode: number
  /** The parsed JSON body, or the text if it isn't JSON. */
  data: unknown
  /** The `Date` header of the response. */
  date?: string | null
}

/** No response came, because of a failed connection or a timeout. */
export interface TransportError {
  errMsg: string
}

export const isTransportError = (result: HttpResponse | TransportError): result is TransportError => 'errMsg' in result

interface HttpOptions {
  /** Without a body, the request is a GET request. */
  body?: string | FormData
  headers?: Record<string, string>
  timeout: number
}

declare global {
  interface Window {
    /** Requests that the inline script `early.ts` has sent while the app was loading, by URL and body. */
    early?: Map<string, Promise<HttpResponse | TransportError>>
  }
}

/** Sends a request before the app needs its response, and keeps the response for the app. Failures aren't kept. */
export function sendEarly(url: string, options: HttpOptions) {
  const early = (window.early ??= new Map())
  const key = `${url} ${options.body}`
  const pending = sendRequest(url, options)
  early.set(key, pending)
  void pending.then(result => (isTransportError(result) || result.statusCode !== 200) && early.delete(key))
  return pending
}

/** Each early response is used once. */
function takeEarly(url: string, { body }: HttpOptions) {
  const key = `${url} ${body}`
  const pending = window.early?.get(key)
  window.early?.delete(key)
  return pending
}

export async function sendHttp(url: string, options: HttpOptions): Promise<HttpResponse | TransportError> {
  const result = await (takeEarly(url, options) ?? sendRequest(url, options))
  if (!isTransportError(result)) setServerTime(result.date)
  return result
}

async function sendRequest(url: string, { body, headers, timeout }: HttpOptions): Promise<HttpResponse | TransportError> {
  try {
    const response = await fetch(url, { method: body === undefined ? 'GET' : 'POST', body, headers, signal: AbortSignal.timeout(timeout) })
    const date = response.headers.get('date')
    return { statusCode: response.status, data: parseBody(await response.text()), date }
  } catch (error) {
    return {
      errMsg:
        error instanceof DOMException && error.name === 'TimeoutError' ? 'request:fail timeout' : `request:fail ${(error as Error).message}`
    }
  }
}

/** Servers send the same value as a number or text, and empty text as `false`. This converts all of them to text, except `errno`. */
const asText = (key: string, value: unknown) => {
  if (typeof value === 'boolean') return value ? '1' : ''
  return typeof value === 'number' && key !== 'errno' ? String(value) : value
}

/** Puts whole numbers of 16 and more digits in quotes, such as card numbers, because `JSON.parse` would round them. */
function quoteLongNumbers(json: string) {
  // Few responses have one.
  if (!/[:[,\s]-?\d{16}/.test(json)) return json
  const textOrNumber = /"[^"\\]*(?:\\.[^"\\]*)*"|[-\d][\d.eE+-]*/g
  return json.replace(textOrNumber, part => (/^-?\d{16,}$/.test(part) ? `"${part}"` : part))
}

function parseBody(text: string): unknown {
  try {
    return JSON.parse(quoteLongNumbers(text), asText)
  } catch {
    return text
  }
}

interface FileOptions {
  body: FormData
  /** How long the upload may make no progress, in milliseconds. */
  timeout: number
  /** Gets the uploaded part, from 0 to 1. */
  progress: (part: number) => void
  signal?: AbortSignal
}

/** Like `sendHttp`, for large bodies: reports the progress and can be cancelled. */
export function sendFile(url: string, { body, timeout, progress, signal }: FileOptions): Promise<HttpResponse | TransportError> {
  return new Promise(resolve => {
    if (signal?.aborted) return resolve({ errMsg: 'request:fail upload cancelled' })
    const request = new XMLHttpRequest()
    let timer: ReturnType<typeof setTimeout> | undefined
    const wait = () => {
      clearTimeout(timer)
      timer = setTimeout(() => request.abort(), timeout)
    }
    const abort = () => request.abort()
    request.upload.onprogress = ({ loaded, total }) => {
      wait()
      if (total) progress(loaded / total)
    }
    request.onloadend = () => {
      clearTimeout(timer)
      signal?.removeEventListener('abort', abort)
      resolve(
        request.status ? { statusCode: request.status, data: parseBody(request.responseText) } : { errMsg: 'request:fail upload ended' }
      )
    }
    signal?.addEventListener('abort', abort)
    request.open('POST', url)
    wait()
    request.send(body)
  })
}
