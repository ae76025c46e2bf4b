/*
 * Sets the phone's clock to 1970 and expects the server's time to continue from noon.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { serverNow, setServerTime } from './clock'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('`serverNow` follows the server’s clock, even if the phone’s clock is changed', () => {
  const noon = 'Thu, 01 Jan 2026 12:00:00 GMT'
  setServerTime(noon)
  vi.advanceTimersByTime(5000)
  vi.setSystemTime(0)
  expect(serverNow()).toBe(Date.parse(noon) + 5000)
  // A missing date parses to NaN, which is never more than 2000 ms off, so the former time stays.
  setServerTime(null)
  expect(serverNow()).toBe(Date.parse(noon) + 5000)
})
