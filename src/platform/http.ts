import { setServerTime } from './clock'

export interface HttpResponse {
  statusCode: number
  /** The parsed JSON body, or the text where it is none. */
  data: unknown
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

export async function sendHttp(url: string, { body, headers, timeout }: HttpOptions): Promise<HttpResponse | TransportError> {
  try {
    const response = await fetch(url, { method: body === undefined ? 'GET' : 'POST', body, headers, signal: AbortSignal.timeout(timeout) })
    setServerTime(response.headers.get('date'))
    const text = await response.text()
    return { statusCode: response.status, data: parseBody(text) }
  } catch (error) {
    return {
      errMsg:
        error instanceof DOMException && error.name === 'TimeoutError' ? 'request:fail timeout' : `request:fail ${(error as Error).message}`
    }
  }
}

function parseBody(text: string): unknown {
  try {
    return JSON.parse(text)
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
