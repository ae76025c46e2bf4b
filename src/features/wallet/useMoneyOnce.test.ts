/*
 * Runs payments through `useMoneyOnce` against a faked server: `send` answers or calls `lost`, and
 * `left` supplies what remains. Mocked dialogs and a counted loading mask show whether the user
 * was told or asked. Calls of one `pay` build on each other, because it remembers the lost payment
 * between them.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { confirmed, showError } from '@/app/feedback'
import type { Answer, AskOptions } from '@/app/request'
import { useMoneyOnce } from './useMoneyOnce'

/**
 * Vitest moves `vi.mock` above the imports, so a mock that its factory reads has to come from
 * `vi.hoisted`.
 */
const { onShow } = vi.hoisted(() => ({ onShow: vi.fn<(show: () => void) => void>() }))
vi.mock('@/app/feedback', () => ({ confirmed: vi.fn(), showError: vi.fn() }))
vi.mock('@/platform/dialogs', () => ({ showLoading: () => (masks++, () => masks--) }))
vi.mock('@/composables/usePage', () => ({ usePage: () => ({ onShow }) }))
let masks = 0
beforeEach(() => void vi.clearAllMocks())

const lose = async ({ lost }: AskOptions) => void lost!()
const payment = { key: '2 10', from: '100', cost: '10.1', waiting: '转赠中' }

// 100 minus 10.1 is 89.9, and the server's 89.90 has to match it, so the sums are compared as
// numbers, not as text.
test('money of which no answer came has gone where just that much is missing', async () => {
  const pay = useMoneyOnce('转赠', async () => '89.90')
  expect(await pay({ ...payment, send: lose })).toEqual({})
  expect(showError).not.toHaveBeenCalled()
})

test.each([['100'], [undefined]])('where %s is left nobody knows, and the same is sent again only when the user says so', async left => {
  const pay = useMoneyOnce('转赠', async () => left)
  expect(await pay({ ...payment, send: lose })).toBeUndefined()
  expect(showError).toHaveBeenCalledOnce()

  const send = vi.fn(async () => ({ errno: 0 }) as Answer)
  // Says yes only under a loading mask. The payment would then be sent, and the test fails.
  vi.mocked(confirmed).mockImplementation(async () => masks > 0)
  expect(await pay({ ...payment, send })).toBeUndefined()
  expect(send).not.toHaveBeenCalled()
  vi.mocked(confirmed).mockResolvedValue(true)
  expect(await pay({ ...payment, send })).toEqual({ answer: { errno: 0 } })
})

test('what arrived late is found before it is sent again', async () => {
  // The first value is read right after the loss, the second before the repeat.
  const left = vi.fn().mockResolvedValueOnce('100').mockResolvedValueOnce('89.9')
  const pay = useMoneyOnce('转赠', left)
  await pay({ ...payment, send: lose })
  const send = vi.fn()
  expect(await pay({ ...payment, send })).toEqual({})
  expect(send).not.toHaveBeenCalled()
})

test.each(['another gift of the same sum', 'another page'])(
  'a payment that was lost is not taken for done when %s took the money',
  async way => {
    const left = vi.fn().mockResolvedValueOnce('100').mockResolvedValue('89.9')
    const pay = useMoneyOnce('转赠', left)
    await pay({ ...payment, send: lose })
    // Runs the handler that `useMoneyOnce` registered. It is call 0 because `beforeEach` clears
    // the calls of earlier tests.
    if (way === 'another page') onShow.mock.calls[0]![0]()
    else await pay({ ...payment, key: '3 10', send: async () => ({ errno: 0 }) as Answer })
    vi.mocked(confirmed).mockResolvedValue(false)
    expect(await pay({ ...payment, send: vi.fn() })).toBeUndefined()
    // A balance of 89.9 would match the expected rest, so the question proves that the rest was
    // forgotten.
    expect(confirmed).toHaveBeenCalledOnce()
  }
)
