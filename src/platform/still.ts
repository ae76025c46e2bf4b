import { reactive, watch } from 'vue'
import { dialogState } from './dialogs'
import type { Page } from './pages'

/**
 * While an action of the user waits for the server, the screen holds still: taps and the back button do nothing, only scrolling works.
 * So the response meets the page as the user left it, and changes to pages need no check whether the user is still there.
 */

/** Something that the user has started with a tap. It may send several requests. */
interface Action {
  page: Page | undefined
  /** The user has seen a message about the outcome and goes on, while the action refreshes the page. */
  isTold: boolean
  /** Runs when the user sees that message. */
  told?: () => unknown
  /** The user no longer waits. The action must not send anything more. */
  isGivenUp: boolean
}

interface Wait {
  /** The text beside the sign of waiting. */
  text?: string
  /** The request changes something, so the user can't stop it at once. */
  isSending?: boolean
  action?: Action
}

/** An impatient second tap comes up to half a second after the first. */
export const SECOND_TAP = 600
/** A new button is safe a moment after it has appeared. */
const AFTER_CHANGE = 300
/** No sign appears on an ordinary mobile line. */
const SLOW = 800
/** After this time, a request that changes something counts as lost if the user stops waiting. */
const STUCK = 5000

const actions = new Set<Action>()
/** The functions end a wait without its result. */
const waits = new Map<Wait, () => void>()
let heldSince = 0
let timers: ReturnType<typeof setTimeout>[] = []
let release: ReturnType<typeof setTimeout> | undefined

/** State for `MessageHost`. `isHeld` includes the moment after a wait. */
export const stillness = reactive({ isHeld: false, isWaiting: false, isSlow: false, isStuck: false, text: '' })

/** Whether taps and the back button do nothing. Questions can always be answered. */
export const isStill = () => stillness.isHeld && !dialogState.modals.length

function goOn() {
  clearTimeout(release)
  timers.forEach(clearTimeout)
  Object.assign(stillness, { isHeld: false, isWaiting: false, isSlow: false, isStuck: false })
}

function begin(wait: Wait, giveUp: () => void) {
  clearTimeout(release)
  if (!stillness.isHeld) {
    heldSince = performance.now()
    timers = [setTimeout(() => (stillness.isSlow = true), SLOW), setTimeout(() => (stillness.isStuck = true), STUCK)]
    stillness.text = '请稍候...'
  }
  waits.set(wait, giveUp)
  Object.assign(stillness, { isHeld: true, isWaiting: true, text: wait.text ?? stillness.text })
}

function end(wait: Wait, shortestHold = SECOND_TAP) {
  if (!waits.delete(wait) || waits.size) return
  stillness.isWaiting = false
  release = setTimeout(goOn, Math.max(AFTER_CHANGE, shortestHold - (performance.now() - heldSince)))
}

/** Ignores taps for a moment. Call this when a tap has put another button under the finger. */
export function holdBriefly(milliseconds = SECOND_TAP) {
  const moment = {}
  begin(moment, () => {})
  end(moment, milliseconds)
}

/** Holds the screen until `result` has come. Resolves with undefined if the user stops waiting. */
export const waitStill = <T>(result: Promise<T>, wait: Wait = {}) =>
  new Promise<T | undefined>((resolve, reject) => {
    begin(wait, () => resolve(undefined))
    result.finally(() => end(wait)).then(resolve, reject)
  })

/** Marks an action as running until the returned function is called. `told` runs once the user has seen a message about the outcome. */
export function startAction(page: Page | undefined, told?: () => unknown): () => void {
  const action: Action = { page, told, isTold: false, isGivenUp: false }
  actions.add(action)
  return () => {
    actions.delete(action)
    // The action didn't need these results, such as those of a list that loads by itself.
    for (const wait of waits.keys()) if (wait.action === action) end(wait)
  }
}

/** The latest action that runs on a page. */
const findAction = (page: Page | undefined) => [...actions].findLast(action => action.page === page)

/** Whether the user has stopped the action that runs on a page. */
export const isStopped = (page: Page | undefined) => !!findAction(page)?.isGivenUp

/** Waits for the response to a request from a page. Holds the screen if an action of the user runs there. */
export async function waitFor<T>(response: Promise<T>, page: Page | undefined, wait: Omit<Wait, 'action'>): Promise<T | undefined> {
  const action = findAction(page)
  if (!action) return response
  if (wait.isSending || !(action.isTold || action.isGivenUp)) return waitStill(response, { ...wait, action })
  const found = await response
  // There may be new buttons now.
  if (page?.shown) holdBriefly(AFTER_CHANGE)
  return found
}

/** Ends the wait at the user's request. What is being sent can only be given up once it seems stuck. */
export function stopWaiting() {
  if (!stillness.isWaiting || (!stillness.isStuck && [...waits.keys()].some(({ isSending }) => isSending))) return
  for (const action of actions) action.isGivenUp = true
  for (const giveUp of waits.values()) giveUp()
  waits.clear()
  goOn()
}

watch(
  dialogState.toast,
  toast => {
    if (!toast || waits.size) return
    for (const action of actions) {
      action.isTold = true
      action.told?.()
    }
  },
  { flush: 'sync' }
)

watch(isStill, still => document.querySelector('#frame')?.classList.toggle('on-hold', still), { flush: 'sync' })

/** Elements inside this selector work while the screen holds still. */
const ENDS_WAIT = '[data-ends-wait]'

/** The style of `on-hold` stops taps. These listeners stop keys, and screen readers that press a button directly. */
function ignore(event: Event) {
  event.preventDefault()
  event.stopImmediatePropagation()
}
for (const name of ['mousedown', 'click'])
  addEventListener(name, event => isStill() && event.isTrusted && !(event.target as Element).closest(ENDS_WAIT) && ignore(event), true)
addEventListener(
  'keydown',
  event => {
    const target = event.target as Element
    if (!isStill() || event.isComposing || target.closest?.(ENDS_WAIT)) return
    // Text that is being typed is never swallowed.
    const isText = target.matches?.('textarea, [contenteditable]') || (event.key === ' ' && target.matches?.('input'))
    if (['Tab', 'Escape'].includes(event.key) || (['Enter', ' '].includes(event.key) && !isText)) ignore(event)
  },
  true
)
