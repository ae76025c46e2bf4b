import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { dialogState, showModal, showToast } from './dialogs'
import type { Page } from './pages'
import { isStill, startAction, stillness, stopWaiting, waitFor } from './still'

let finish: () => void
let respond: (text: string) => void
const page = { shown: true } as Page
const request = (isSending: boolean) => waitFor(new Promise<string>(resolve => (respond = resolve)), page, { isSending })

beforeEach(() => {
  vi.useFakeTimers()
  finish = startAction(page)
})
afterEach(async () => {
  finish()
  await vi.runAllTimersAsync()
  expect(isStill()).toBe(false)
  vi.useRealTimers()
})

test('the screen holds still until a moment after the response, and shows the sign of waiting only on a slow line', async () => {
  const waiting = request(true)
  await vi.advanceTimersByTimeAsync(700)
  expect([isStill(), stillness.isSlow]).toEqual([true, false])
  await vi.advanceTimersByTimeAsync(200)
  expect(stillness.isSlow).toBe(true)
  respond('done')
  expect(await waiting).toBe('done')
  await vi.advanceTimersByTimeAsync(200)
  expect([isStill(), stillness.isWaiting]).toEqual([true, false])
  await vi.advanceTimersByTimeAsync(200)
  expect(isStill()).toBe(false)
})

test.each([
  ['reads, the wait ends at once', false, 100, true],
  ['sends, nothing happens', true, 4900, false],
  ['has been sending for five seconds, the wait ends without the response', true, 5100, true]
])('back while an action %s', async (_, isSending, after, ends) => {
  const settled = vi.fn()
  void request(isSending).then(settled)
  await vi.advanceTimersByTimeAsync(after)
  stopWaiting()
  await vi.advanceTimersByTimeAsync(0)
  expect([settled.mock.calls, isStill()]).toEqual([ends ? [[undefined]] : [], !ends])
  respond('late')
})

test('after a message about the outcome, the user goes on while the action refreshes the page', async () => {
  showToast('接单成功')
  void request(false)
  expect(isStill()).toBe(false)
  respond('new data with new buttons')
  await vi.advanceTimersByTimeAsync(100)
  expect(isStill()).toBe(true)
})

test('a question can be answered while the screen holds still', () => {
  void request(false)
  void showModal({ content: '确定吗？' })
  expect(isStill()).toBe(false)
  dialogState.modals[0]!.answer(true)
  expect(isStill()).toBe(true)
  respond('')
})
