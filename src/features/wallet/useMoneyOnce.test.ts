import { beforeEach, expect, test, vi } from 'vitest'
import { confirmed, showError } from '@/app/feedback'
import type { Answer, AskOptions } from '@/app/request'
import { useMoneyOnce } from './useMoneyOnce'

vi.mock('@/app/feedback', () => ({ confirmed: vi.fn(), showError: vi.fn() }))
beforeEach(() => void vi.clearAllMocks())

const lose = async ({ lost }: AskOptions) => void lost!()
const payment = { key: '2 10', from: '100', cost: '10.1' }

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
  vi.mocked(confirmed).mockResolvedValue(false)
  expect(await pay({ ...payment, send })).toBeUndefined()
  expect(send).not.toHaveBeenCalled()
  vi.mocked(confirmed).mockResolvedValue(true)
  expect(await pay({ ...payment, send })).toEqual({ answer: { errno: 0 } })
})

test('what arrived late is found before it is sent again', async () => {
  const left = vi.fn().mockResolvedValueOnce('100').mockResolvedValueOnce('89.9')
  const pay = useMoneyOnce('转赠', left)
  await pay({ ...payment, send: lose })
  const send = vi.fn()
  expect(await pay({ ...payment, send })).toEqual({})
  expect(send).not.toHaveBeenCalled()
})
