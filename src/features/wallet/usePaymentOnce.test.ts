/*
 * Checks what `usePaymentOnce` concludes when a payment gets no answer. The tests feed it a
 * balance through `left` and a `send` that answers or reports a loss, then look at the result and
 * at the mocked dialogs. The order of calls matters: the first `pay` leaves an uncertain payment
 * behind, and the next one has to deal with it.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { confirmed, showError } from '@/app/feedback'
import type { Answer, AskOptions } from '@/app/request'
import { usePaymentOnce } from './usePaymentOnce'

const { onShow } = vi.hoisted(() => ({ onShow: vi.fn<(show: () => void) => void>() }))
vi.mock('@/app/feedback', () => ({ confirmed: vi.fn(), showError: vi.fn() }))
vi.mock('@/platform/dialogs', () => ({ showLoading: () => (masks++, () => masks--) }))
vi.mock('@/composables/usePage', () => ({ usePage: () => ({ onShow }) }))
/**
 * Counts the loading masks on screen. The mocked `showLoading` reads it only when called, by which
 * time this line has run.
 */
let masks = 0
beforeEach(() => void vi.clearAllMocks())

/**
 * Stands for a request without an answer: it reports the loss through `lost` and resolves to
 * `undefined`.
 */
const lose = async ({ lost }: AskOptions) => void lost!()
const payment = { key: '2 10', from: '100', cost: '10.1', waiting: '转赠中' }

test('a payment without an answer counts as done if the balance fell by its cost', async () => {
  const pay = usePaymentOnce('转赠', async () => '89.90')
  expect(await pay({ ...payment, send: lose })).toEqual({})
  expect(showError).not.toHaveBeenCalled()
})

// A balance of 100 is not the expected 89.9, and `undefined` means that the balance request failed
// to tell. Neither proves the payment.
test.each([['100'], [undefined]])(
  "with a remaining balance of %s the result is uncertain, and a retry needs the user's confirmation",
  async left => {
    const pay = usePaymentOnce('转赠', async () => left)
    expect(await pay({ ...payment, send: lose })).toBeUndefined()
    expect(showError).toHaveBeenCalledOnce()

    const send = vi.fn(async () => ({ errno: 0 }) as Answer)
    // Says yes only under a loading mask. The payment would then be sent, and the test fails.
    vi.mocked(confirmed).mockImplementation(async () => masks > 0)
    expect(await pay({ ...payment, send })).toBeUndefined()
    expect(send).not.toHaveBeenCalled()
    vi.mocked(confirmed).mockResolvedValue(true)
    expect(await pay({ ...payment, send })).toEqual({ answer: { errno: 0 } })
  }
)

test("a retry finds a payment that arrived late, and doesn't pay twice", async () => {
  const left = vi.fn().mockResolvedValueOnce('100').mockResolvedValueOnce('89.9')
  const pay = usePaymentOnce('转赠', left)
  await pay({ ...payment, send: lose })
  const send = vi.fn()
  expect(await pay({ ...payment, send })).toEqual({})
  expect(send).not.toHaveBeenCalled()
})

test.each(['another gift of the same amount', 'another page'])(
  "a payment without an answer doesn't count as done if %s took the money",
  async way => {
    const left = vi.fn().mockResolvedValueOnce('100').mockResolvedValue('89.9')
    const pay = usePaymentOnce('转赠', left)
    await pay({ ...payment, send: lose })
    if (way === 'another page') onShow.mock.calls[0]![0]()
    else await pay({ ...payment, key: '3 10', send: async () => ({ errno: 0 }) as Answer })
    vi.mocked(confirmed).mockResolvedValue(false)
    expect(await pay({ ...payment, send: vi.fn() })).toBeUndefined()
    expect(confirmed).toHaveBeenCalledOnce()
  }
)
