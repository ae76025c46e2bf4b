/*
 * Keeps the action's promise pending to observe `run` during and after a failure.
 */
import { expect, test, vi } from 'vitest'
import { useBusy } from './useBusy'

test('the same action runs again only after it has ended, also if it has failed', async () => {
  let fail = () => {}
  const action = vi.fn(() => new Promise((_, reject) => (fail = () => reject(new Error('no response')))))
  const { busy, run } = useBusy(action)
  const running = run()
  void run()
  expect([action.mock.calls.length, busy.value]).toEqual([1, true])
  fail()
  await expect(running).rejects.toThrow()
  expect(busy.value).toBe(false)
  // `run` passes the rejection on, so without this `catch` the final `fail()` would cause an
  // unhandled rejection.
  run().catch(() => {})
  expect(action).toHaveBeenCalledTimes(2)
  fail()
})
