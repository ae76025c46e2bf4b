import { setServerTime } from './clock'

export interface HttpResponse {
  statusCode: number
  /** The parsed JSON body, or the text where it is none. */
  data: unknown
  /** When the server answered, by its own clock. */
  date?: string | null
}

/** No answer came: the connection failed or the time ran out. */
export interface TransportError {
  errMsg: string
}

export const isTransportError = (result: HttpResponse | TransportError): result is TransportError => 'errMsg' in result

interface HttpOptions {
  /** Without one it is a plain GET. */
  body?: string | FormData
  headers?: Record<string, string>
  timeout: number
}

declare global {
  interface Window {
    /** What the head of the page has asked while the app was on its way, by address and body. */
    early?: Map<string, Promise<HttpResponse | TransportError>>
  }
}

/** Asks what the app will ask in a moment, and keeps the answer for it. After a failure the app asks for itself. */
export function sendEarly(url: string, options: HttpOptions) {
  const early = (window.early ??= new Map())
  const key = `${url} ${options.body}`
  const asked = exchange(url, options)
  early.set(key, asked)
  void asked.then(result => (isTransportError(result) || result.statusCode !== 200) && early.delete(key))
  return asked
}

/** An early answer serves once. */
function takeEarly(url: string, { body }: HttpOptions) {
  const key = `${url} ${body}`
  const asked = window.early?.get(key)
  window.early?.delete(key)
  return asked
}

export async function sendHttp(url: string, options: HttpOptions): Promise<HttpResponse | TransportError> {
  const result = await (takeEarly(url, options) ?? exchange(url, options))
  if (!isTransportError(result)) setServerTime(result.date)
  return result
}

async function exchange(url: string, { body, headers, timeout }: HttpOptions): Promise<HttpResponse | TransportError> {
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

/** Servers send the same value as a number or as text, and an empty text as `false`. The app sees text only, except in `errno`. */
const asText = (key: string, value: unknown) => {
  if (typeof value === 'boolean') return value ? '1' : ''
  return typeof value === 'number' && key !== 'errno' ? String(value) : value
}

function parseBody(text: string): unknown {
  try {
    return JSON.parse(text, asText)
  } catch {
    return text
  }
}

interface FileOptions {
  body: FormData
  /** How long the connection may stand still. */
  timeout: number
  /** Hears the part that has gone out, from 0 to 1. */
  progress: (part: number) => void
  signal?: AbortSignal
}

/** The same for a body that takes its time. */
export function sendFile(url: string, { body, timeout, progress, signal }: FileOptions): Promise<HttpResponse | TransportError> {
  return new Promise(resolve => {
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
