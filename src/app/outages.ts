import { noConnection } from './feedback'

let besideRetry: (() => void) | undefined

/** What is asked for in here is shown with a retry of its own: that tells of an outage, and the user needs no further word. */
export function withRetry<T>(asking: () => T, onOutage = () => {}): T {
  besideRetry = onOutage
  try {
    return asking()
  } finally {
    besideRetry = undefined
  }
}

/** Who is to hear of an outage of what is being asked for now. */
export const outageListener = (quiet = false) => besideRetry ?? (quiet ? () => {} : noConnection)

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
