import { reactive, watch } from 'vue'
import { dialogState } from './dialogs'
import type { Page } from './pages'

/**
 * Every tap counts, unless an action is waiting for the server, the lines of the list have just moved, or the tap is an impatient second
 * one: within 0.6 s at the same place, where the first tap has started an action or another button lies by now.
 *
 * While an action waits, the back button does nothing either. So the response meets the page as the user left it, and changes to pages
 * need no check whether the user is still there.
 */

/** Something that the user has started. It may send several requests. */
interface Action {
  /** The page that holds still. Undefined if the user can go on meanwhile. */
  page: Page | undefined
  /** The user no longer waits. The action must not send anything more. */
  isGivenUp: boolean
}

interface Wait {
  /** The text beside the sign of waiting. */
  text?: string
  /** The user can't stop this at once, because the request changes something. */
  isSending?: boolean
  action?: Action
}

/** No sign appears on an ordinary mobile line. */
const SLOW = 800
/** After this time, a request that changes something counts as lost if the user stops waiting. */
const STUCK = 5000
/** Nobody reacts to a change on the screen in less time. */
const REACTION = 300

const actions = new Set<Action>()
/** The functions end a wait without its result. */
const waits = new Map<Wait, () => void>()
let timers: ReturnType<typeof setTimeout>[] = []
let release: ReturnType<typeof setTimeout> | undefined

/** State for `MessageHost`. */
export const stillness = reactive({ isHeld: false, isSlow: false, isStuck: false, text: '' })

/** Whether taps and the back button do nothing. Questions can always be answered. */
export const isStill = () => stillness.isHeld && !dialogState.modals.length

function goOn() {
  clearTimeout(release)
  timers.forEach(clearTimeout)
  Object.assign(stillness, { isHeld: false, isSlow: false, isStuck: false })
}

function begin(wait: Wait, giveUp: () => void) {
  clearTimeout(release)
  if (!stillness.isHeld) {
    timers = [setTimeout(() => (stillness.isSlow = true), SLOW), setTimeout(() => (stillness.isStuck = true), STUCK)]
    stillness.text = '请稍候...'
  }
  waits.set(wait, giveUp)
  Object.assign(stillness, { isHeld: true, text: wait.text ?? stillness.text })
}

function end(wait: Wait) {
  // The action may send its next request at once. That is the same wait for the user.
  if (waits.delete(wait) && !waits.size) release = setTimeout(goOn)
}

/** Holds the screen until `result` has come. Resolves with undefined if the user stops waiting. */
export const waitStill = <T>(result: Promise<T>, wait: Wait = {}) =>
  new Promise<T | undefined>((resolve, reject) => {
    begin(wait, () => resolve(undefined))
    result.finally(() => end(wait)).then(resolve, reject)
  })

/**
 * Marks an action as running until the returned function is called. The screen holds still while requests from `page` are on their way.
 * Without a page, the user can go on meanwhile.
 */
export function startAction(page?: Page): () => void {
  const action: Action = { page, isGivenUp: false }
  ignoreSecondTap()
  actions.add(action)
  return () => {
    actions.delete(action)
    endedAt = performance.now()
    // The action didn't need these results, such as those of a list that loads by itself.
    for (const wait of waits.keys()) if (wait.action === action) end(wait)
  }
}

/** The latest action that holds a page still. */
const findAction = (page: Page | undefined) => page && [...actions].findLast(action => action.page === page)

/** Whether the user has stopped the action that runs on a page. */
export const isStopped = (page: Page | undefined) => !!findAction(page)?.isGivenUp

/** Waits for the response to a request from a page. Holds the screen if an action of the user runs there. */
export function waitFor<T>(response: Promise<T>, page: Page | undefined, wait: Omit<Wait, 'action'>): Promise<T | undefined> {
  const action = findAction(page)
  return action && !action.isGivenUp ? waitStill(response, { ...wait, action }) : response
}

/** Ends the wait at the user's request. What is being sent can only be given up once it seems stuck. */
export function stopWaiting() {
  if (!stillness.isStuck && [...waits.keys()].some(({ isSending }) => isSending)) return
  for (const action of actions) action.isGivenUp = true
  for (const giveUp of waits.values()) giveUp()
  waits.clear()
  goOn()
}

watch(isStill, still => document.querySelector('#frame')?.classList.toggle('on-hold', still), { flush: 'sync' })

/** Elements inside this selector work while the screen holds still. */
const ENDS_WAIT = '[data-ends-wait]'

/** What lies at a place of the screen, with its letters. Numbers are left out, because they may count the taps. */
function lookAt(x: number, y: number) {
  const hit = document.elementFromPoint(x, y)
  // Each page has its own back button, but the user sees the same one.
  if (hit?.closest(ENDS_WAIT)) return { element: ENDS_WAIT }
  // A picker's wheel moves the next line under the finger, so that the user can tap on.
  const element = hit?.closest('.van-picker-column') ?? hit
  return { element, letters: element?.textContent.replace(/[^\p{L}]/gu, '') }
}

interface Tap {
  element: unknown
  letters?: string
  time: number
  x: number
  y: number
  /** A second tap would repeat or undo what this tap has done. */
  isSpent: boolean
}

/** An impatient second tap comes this soon after the first. */
const SECOND_TAP = 600
/** A finger hits the same place again with this precision, in pixels. */
const SAME_PLACE = 22

let lastTap: Tap | undefined
/** When the latest action ended, and may have changed the page. */
let endedAt = -Infinity

/** Call this when a tap has done something that a second tap must not repeat or undo. Every action does. */
export function ignoreSecondTap() {
  if (lastTap) lastTap.isSpent = true
}

/** Whether this tap is the impatient second one. Uses the time of the tap itself, because a busy phone handles it late. */
function isImpatient({ timeStamp: time, clientX: x, clientY: y, detail, pointerType }: PointerEvent): boolean {
  // Clicks by keyboard have no place. Quick clicks with a mouse are counted by the browser.
  const isSecond =
    lastTap &&
    (pointerType === 'mouse' ? detail > 1 : detail && Math.hypot(x - lastTap.x, y - lastTap.y) < SAME_PLACE) &&
    (time - lastTap.time < SECOND_TAP || time - endedAt < REACTION)
  if (isSecond) {
    // Looks at the first tap's place, because fast typing hits different keys that lie side by side.
    const now = lookAt(lastTap!.x, lastTap!.y)
    if (lastTap!.isSpent || now.element !== lastTap!.element || now.letters !== lastTap!.letters) return true
  }
  if (!isStill()) lastTap = { time, x, y, ...lookAt(x, y), isSpent: false }
  return false
}

let linesMovedAt = -Infinity

/** Call this when the lines of a list have moved. A tap that was meant for the old line would hit another one. */
export const linesHaveMoved = () => void (linesMovedAt = performance.now())

/** Whether the tap may hit another line than the user meant. Bars, tabs and popups have not moved. */
const hitsMovedLine = ({ target, timeStamp }: Event) =>
  timeStamp - linesMovedAt < REACTION &&
  !(target as Element).closest(`${ENDS_WAIT}, .page-bar, .bottom-bar, .filter, [role=tab], .van-popup`)

/** The style of `on-hold` stops taps. These listeners stop keys, and screen readers that press a button directly. */
function ignore(event: Event) {
  event.preventDefault()
  event.stopImmediatePropagation()
}
const isHeldBack = ({ target }: Event) => isStill() && !(target as Element).closest(ENDS_WAIT)
addEventListener('mousedown', event => event.isTrusted && isHeldBack(event) && ignore(event), true)
addEventListener(
  'click',
  event => event.isTrusted && (hitsMovedLine(event) || isImpatient(event as PointerEvent) || isHeldBack(event)) && ignore(event),
  true
)
addEventListener(
  'keydown',
  event => {
    const target = event.target as Element
    // Text that is being typed is never swallowed.
    const isText = target.matches?.('textarea, [contenteditable]') || (event.key === ' ' && target.matches?.('input'))
    // A key that is held down would press the button again and again.
    if (event.repeat && event.key === 'Enter' && !isText) return ignore(event)
    if (!isStill() || event.isComposing || target.closest?.(ENDS_WAIT)) return
    if (['Tab', 'Escape'].includes(event.key) || (['Enter', ' '].includes(event.key) && !isText)) ignore(event)
  },
  true
)
