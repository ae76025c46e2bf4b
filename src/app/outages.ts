import { showToast } from '@/platform/dialogs'
import { NO_ANSWER, NO_CONNECTION, SESSION_ENDED } from './feedback'

let besideRetry: (() => void) | undefined
let besideRefusal: ((message: string) => void) | undefined

/**
 * What is asked for in here is shown with a retry of its own: that tells of an outage, and the user needs no further word.
 * What the server refuses can be kept on the page with its sentence.
 */
export function withRetry<T>(asking: () => T, onOutage = () => {}, onRefusal?: (message: string) => void): T {
  besideRetry = onOutage
  besideRefusal = onRefusal
  try {
    return asking()
  } finally {
    besideRetry = besideRefusal = undefined
  }
}

/** Who is to hear of an outage of what is being asked for now. `answered`: something came, but can't be read. */
export function outageListener(quiet = false) {
  const [onOutage, onRefusal] = [besideRetry, besideRefusal]
  return (answered: boolean) => {
    if (answered && onRefusal) onRefusal(NO_ANSWER)
    else if (onOutage) onOutage()
    else if (!quiet) showToast(answered ? NO_ANSWER : NO_CONNECTION)
  }
}

/** Who is to hear what the server says where it refuses what is being asked for now. */
export const refusalListener = () => besideRefusal

/** What is gone, forbidden or used up stays so; some refusals only ask for patience, or for something to be done first. */
export const isFinal = (refusal: string) =>
  !!refusal && refusal !== SESSION_ENDED && !/请先|还没|稍[后候]|再试|重试|繁忙|维护/.test(refusal)

/** What is said beside a retry. After a refusal the network is not to blame. */
export const failureText = (isOutage = false, what = '没有加载出来') => (isOutage ? `${what}，请检查网络` : what)

/** An answer that cannot be read, as its fields are missing, is as good as none. */
export async function readable<T>(asking: () => Promise<T>): Promise<T | undefined> {
  try {
    return await asking()
  } catch (error) {
    console.error(error)
    return undefined
  }
}

/** Asks for what a page shows with a retry of its own. A refresh that fails leaves what is there: only then is there a need for words. */
export async function attempt<T>(asking: () => Promise<T>, isRefresh: boolean) {
  let outage = false
  let refusal = ''
  const found = await readable(() =>
    isRefresh
      ? asking()
      : withRetry(
          asking,
          () => (outage = true),
          message => (refusal = message)
        )
  )
  return { found, outage, refusal: outage ? '' : refusal }
}
