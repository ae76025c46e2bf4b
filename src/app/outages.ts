import { showToast } from '@/platform/dialogs'
import { NO_ANSWER, NO_CONNECTION, SESSION_ENDED } from './feedback'

let currentOnOutage: (() => void) | undefined
let currentOnRefusal: ((message: string) => void) | undefined

/**
 * Starts requests whose failure the page itself shows, with a retry button. `onOutage` runs instead of the usual error message.
 * `onRefusal` gets the server's message if the server refuses the request.
 */
export function withOwnErrorDisplay<T>(request: () => T, onOutage = () => {}, onRefusal?: (message: string) => void): T {
  currentOnOutage = onOutage
  currentOnRefusal = onRefusal
  try {
    return request()
  } finally {
    currentOnOutage = currentOnRefusal = undefined
  }
}

/** Returns the function that reports a failure of the request that starts now. `answered`: a response came, but it was invalid. */
export function getOutageHandler() {
  const [onOutage, onRefusal] = [currentOnOutage, currentOnRefusal]
  return (answered: boolean, quiet = false) => {
    if (answered && onRefusal) onRefusal(NO_ANSWER)
    else if (onOutage) onOutage()
    else if (!quiet) showToast(answered ? NO_ANSWER : NO_CONNECTION)
  }
}

/** The function that gets the server's message if the request that starts now is refused. */
export const getRefusalHandler = () => currentOnRefusal

/** Whether a retry is useless after this refusal. It is useful if the server asks the user to wait or to do something first. */
export const isFinal = (refusal: string) =>
  !!refusal && refusal !== SESSION_ENDED && !/请先|还没|稍[后候]|再试|重试|繁忙|维护/.test(refusal)

/** The text next to a retry button. Mentions the network only after an outage. */
export const failureText = (isOutage = false, what = '没有加载出来') => (isOutage ? `${what}，请检查网络` : what)

/** Resolves with undefined if `request` fails, such as when fields are missing in a response. */
export async function undefinedOnError<T>(request: () => Promise<T>): Promise<T | undefined> {
  try {
    return await request()
  } catch (error) {
    console.error(error)
    return undefined
  }
}

/**
 * Loads data for a page that shows failures with a retry button. After a failed refresh, the page still shows the old data,
 * so the user gets the usual error message instead.
 */
export async function loadOrReport<T>(request: () => Promise<T>, isRefresh: boolean) {
  let outage = false
  let refusal = ''
  const found = await undefinedOnError(() =>
    isRefresh
      ? request()
      : withOwnErrorDisplay(
          request,
          () => (outage = true),
          message => (refusal = message)
        )
  )
  return { found, outage, refusal: outage ? '' : refusal }
}
