import { ref } from 'vue'
import { topPage } from '@/platform/pages'
import { startAction } from '@/platform/still'

/**
 * Ignores calls of `run` while the action is still running. Bind `busy` to the button.
 * The screen holds still while the action waits for the server. An action that waits for something else before it sends, such as a timer,
 * must check whether its page is still on top.
 */
export const useBusy = <A extends unknown[]>(action: (...args: A) => Promise<unknown>) =>
  runOneByOne(action, told => startAction(topPage(), told))

/**
 * Like `useBusy`, but the user can go on meanwhile. For likes, for uploads that show their own progress, and for whatever starts without
 * a tap.
 */
export const useBusyInBackground = <A extends unknown[]>(action: (...args: A) => Promise<unknown>) => runOneByOne(action)

function runOneByOne<A extends unknown[]>(action: (...args: A) => Promise<unknown>, start?: (told: () => unknown) => () => void) {
  const busy = ref(false)
  /** What each running call is about, such as an order and its new state. */
  const running = new Set<unknown[]>()
  let latest: unknown[]
  async function run(...args: A) {
    const subject = args.filter(one => typeof one !== 'function' && !(one instanceof Event))
    if (busy.value || [...running].some(other => other.every((one, at) => one === subject[at]))) return
    const release = () => {
      if (subject === latest) busy.value = false
    }
    busy.value = true
    running.add((latest = subject))
    // Once the user has seen the outcome, they can go on with the next order, while the list of orders is refreshed.
    const finish = start?.(() => subject.length && release())
    try {
      await action(...args)
    } finally {
      running.delete(subject)
      release()
      finish?.()
    }
  }
  return { busy, run }
}
