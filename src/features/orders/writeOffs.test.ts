/*
 * Runs the loop that asks a server's question and resends the request, with a fake `send` that
 * refuses until `sureapp` is set. Each test starts a request, answers the modal if one opens, then
 * compares the result with the calls made. The open modals are shared state, so they are removed
 * after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import type { Response } from '@/app/request'
import { dialogState } from '@/platform/dialogs'
import { askWithConfirmation } from './writeOffs'

const refused = (message: string) => ({ errno: 1, message, data: { apptip: 1 } }) as unknown as Response
afterEach(() => void dialogState.modals.splice(0))

/**
 * Call this after starting the request but before awaiting it, because the request can't finish
 * until its modal is answered.
 */
async function answer(confirm: boolean) {
  await vi.waitFor(() => expect(dialogState.modals).toHaveLength(1))
  expect(dialogState.modals[0]!.content).toBe('继续吗？')
  dialogState.modals[0]!.answer(confirm)
}

test('a request is sent again only if the user agrees to the server’s question', async () => {
  const send = vi.fn(({ sureapp }, { fail }) => {
    if (!sureapp) fail(refused('继续吗？'))
    return Promise.resolve(sureapp ? 'done' : undefined)
  })
  const agreed = askWithConfirmation(send)
  await answer(true)
  expect(await agreed).toBe('done')
  expect(send.mock.calls.map(([fields]) => fields)).toEqual([{}, { sureapp: 1 }])

  const declined = vi.fn()
  const given = askWithConfirmation(send, declined)
  await answer(false)
  expect(await given).toBeUndefined()
  // The count covers both runs, since they share `send`: two calls after agreeing plus one after
  // declining make 3.
  expect([send.mock.calls.length, declined.mock.calls.length]).toEqual([3, 1])
})

test('other rejections ask no question', async () => {
  const told = { statusCode: 200, data: { errno: 1, message: '订单不存在' } } as Response
  const send = vi.fn((_, { fail }) => Promise.resolve(void fail(told)))
  expect(await askWithConfirmation(send)).toBeUndefined()
  expect([send.mock.calls.length, dialogState.modals.length]).toEqual([1, 0])
})
