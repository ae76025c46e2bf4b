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
  body?: string | FormData
  headers?: Record<string, string>
  timeout: number
}

export async function sendHttp(url: string, { body, headers, timeout }: HttpOptions): Promise<HttpResponse | TransportError> {
  try {
    const response = await fetch(url, { method: 'POST', body, headers, signal: AbortSignal.timeout(timeout) })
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
