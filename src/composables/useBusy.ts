import { ref } from 'vue'
import { topPage } from '@/platform/pages'
import { startAction } from '@/platform/still'

/**
 * Ignores calls of `run` while the action is still running. Bind `busy` to the button.
 * The screen holds still while the action waits for the server. So after the message about the outcome, start a refresh with
 * `void list.renew()` and end. Wait for the refresh only if another tap on the old button would do harm.
 * An action that waits for something else before it sends, such as a timer, must check whether its page is still on top.
 */
export const useBusy = <A extends unknown[]>(action: (...args: A) => Promise<unknown>) => runOneByOne(action, () => startAction(topPage()))

/**
 * Like `useBusy`, but the user can go on meanwhile. For likes, for uploads that show their own progress, and for actions that can also
 * start without a tap. Don't use this for what a page only loads: an action makes the next quick tap at the same place an impatient one.
 */
export const useBusyInBackground = <A extends unknown[]>(action: (...args: A) => Promise<unknown>) =>
  runOneByOne(action, () => startAction())

function runOneByOne<A extends unknown[]>(action: (...args: A) => Promise<unknown>, start: () => () => void) {
  const busy = ref(false)
  async function run(...args: A) {
    if (busy.value) return
    busy.value = true
    const finish = start()
    try {
      await action(...args)
    } finally {
      finish()
      busy.value = false
    }
  }
  return { busy, run }
}
