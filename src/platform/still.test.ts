/*
 * Drives waits through fake time to check when the screen holds still and when it is released. An
 * action starts on the same page before each test, so that requests from there hold the screen
 * until a response, a stop or the end of the action. The module's state outlives a test, so the
 * clean-up has to bring it back to rest.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { watch } from 'vue'
import { dialogState, showModal } from './dialogs'
import type { Page } from './pages'
import { isStill, startAction, stillness, stopWaiting, waitFor } from './still'

let finish: () => void
/**
 * Answers only the latest request, since each new one replaces it.
 */
let respond: (text: string) => void
const page = { shown: true } as Page
const request = (isSending: boolean) => waitFor(new Promise<string>(resolve => (respond = resolve)), page, { isSending })

beforeEach(() => {
  vi.useFakeTimers()
  finish = startAction(page)
})
afterEach(async () => {
  finish()
  // Runs the zero-delay timer that releases the screen after the last wait.
  await vi.runAllTimersAsync()
  expect(isStill()).toBe(false)
  vi.useRealTimers()
})

test('the screen holds still until the response has come, and shows the sign of waiting only on a slow line', async () => {
  const waiting = request(true)
  // The sign is due at 800 ms: not yet at 700, but at 900.
  await vi.advanceTimersByTimeAsync(700)
  expect([isStill(), stillness.isSlow]).toEqual([true, false])
  await vi.advanceTimersByTimeAsync(200)
  expect(stillness.isSlow).toBe(true)
  respond('done')
  expect(await waiting).toBe('done')
  await vi.advanceTimersByTimeAsync(1)
  expect(isStill()).toBe(false)
})

test('requests that follow each other at once are the same wait', async () => {
  const held = vi.fn()
  // Runs synchronously on each change, so even a brief release between the two requests would
  // count.
  const stop = watch(() => stillness.isHeld, held, { flush: 'sync' })
  void request(true).then(() => request(false))
  await vi.advanceTimersByTimeAsync(500)
  respond('')
  await vi.advanceTimersByTimeAsync(500)
  // The second request joins at 500 ms without restarting the timers, so the wait is slow at 1000
  // ms.
  expect([held.mock.calls.length, stillness.isSlow]).toEqual([1, true])
  respond('')
  stop()
})

test('the user goes on as soon as the action has ended, while the list that it has renewed still loads', async () => {
  void request(false)
  expect(isStill()).toBe(true)
  finish()
  await vi.advanceTimersByTimeAsync(1)
  expect(isStill()).toBe(false)
})

test('an action in the background holds nothing', () => {
  finish()
  const end = startAction()
  void request(true)
  expect(isStill()).toBe(false)
  end()
})

test.each([
  ['reads, the wait ends at once', false, 100, true],
  ['sends, nothing happens', true, 4900, false],
  ['has been sending for five seconds, the wait ends without the response', true, 5100, true]
])('back while an action %s', async (_, isSending, after, ends) => {
  const settled = vi.fn()
  void request(isSending).then(settled)
  // Sending can be given up from 5000 ms on, so 4900 is too early and 5100 is enough.
  await vi.advanceTimersByTimeAsync(after)
  stopWaiting()
  await vi.advanceTimersByTimeAsync(0)
  expect([settled.mock.calls, isStill()]).toEqual([ends ? [[undefined]] : [], !ends])
  respond('late')
})

test('a question can be answered while the screen holds still', () => {
  void request(false)
  void showModal({ content: '确定吗？' })
  // The wait itself goes on; only the open question lifts the hold.
  expect(isStill()).toBe(false)
  dialogState.modals[0]!.answer(true)
  expect(isStill()).toBe(true)
  respond('')
})
