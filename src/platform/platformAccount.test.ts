/*
 * Runs the login against a fake shell that answers at once, and checks that either `granted` or
 * the toast is called.
 */
import { expect, test, vi } from 'vitest'
import { showToast } from './dialogs'
import { askPlatformAccount } from './platformAccount'

vi.mock('./dialogs', () => ({ showToast: vi.fn() }))

test.each([
  ['{"nickname":"小满"}', true],
  ['', false],
  ['null', false],
  ['"denied"', false],
  ['{"nickname":', false]
])('the account %j from the native shell counts as granted: %s', (text, isGranted) => {
  vi.mocked(showToast).mockClear()
  const granted = vi.fn()
  // `appLogin` exists by the time `Login` runs, because the `ver` callback sets it first.
  window.BSL = { GetRegistrationID: () => window.ver!('phone-1'), Login: () => window.appLogin!(text) }
  askPlatformAccount(granted)
  expect(granted.mock.calls).toEqual(isGranted ? [[{ nickname: '小满' }, 'phone-1']] : [])
  expect(vi.mocked(showToast).mock.calls.length).toBe(isGranted ? 0 : 1)
})
