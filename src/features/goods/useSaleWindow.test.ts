/*
 * Plays a timed team buy against a simulated server and checks the button text and the number of
 * refreshes. Fake timers move the countdown and the server's answers together, and an offset sets
 * the server behind. Each `shop` mounts a component of its own, so that the composable runs in a
 * `setup` with a provided page.
 */
import { mount } from '@vue/test-utils'
import mitt from 'mitt'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import { serverNow } from '@/platform/clock'
import { pageKey } from '@/platform/pageKey'
import { buyButtons, normalizeGoods, type GoodsDetail } from './goodsDetail'
import { useSaleWindow } from './useSaleWindow'

beforeEach(() => {
  vi.useFakeTimers()
  // Starts just after a full second, so that the countdown ends almost a second early.
  vi.advanceTimersByTime(1010 - (serverNow() % 1000))
})
afterEach(() => void vi.useRealTimers())

/** A team buy that starts in 5 seconds and lasts 20. `late`: how many milliseconds the server's clock is behind. */
function shop(late: number) {
  // This is 4.99 seconds ahead, since the clock stands 10 ms past a full second.
  const begins = Math.floor(serverNow() / 1000) + 5
  const answer = () => {
    const now = (serverNow() - late) / 1000
    const sales_status = now < begins ? '1' : now < begins + 20 ? '2' : '3'
    return normalizeGoods({
      id: '1',
      type: '3',
      peoplenum: '2',
      stk: '5',
      starttime: String(begins),
      endtime: String(begins + 20),
      sales_status
    })
  }
  const goods = shallowRef<GoodsDetail | undefined>(answer())
  const refresh = vi.fn(async () => void (goods.value = answer()))
  const page = { shown: true, events: mitt(), query: {} }
  let sale!: ReturnType<typeof useSaleWindow>['sale']
  // Mounting runs `setup` at once, so `sale` is assigned before `button` reads it.
  mount(
    { setup: () => (({ sale } = useSaleWindow(goods, '3', refresh)), () => null) },
    { global: { provide: { [pageKey as symbol]: page } } }
  )
  const button = () => buyButtons(goods.value!, '3', { notice: false, alone: false, window: sale.value }).at(-1)!.text
  return { page, refresh, button }
}

test.each([
  ['a correct clock', 0, 1],
  ['a slow clock', 2000, 2],
  ['a sale that never opens', 1e9, 2]
])('when a sale starts, requests the goods again a limited number of times: server with %s', async (_, late, questions) => {
  const { refresh, button } = shop(late)
  expect(button()).toBe('未开始')
  await vi.advanceTimersByTimeAsync(4500)
  expect(button()).toBe('未开始')
  // Now 14.5 seconds in: a server 2 seconds behind has opened the sale, one that is 1e9 ms behind
  // still hasn't.
  await vi.advanceTimersByTimeAsync(10_000)
  expect([button(), refresh.mock.calls.length]).toEqual([late > 1e6 ? '未开始' : '2人团', questions])
})

test('when a sale ends, the buttons change, and hidden pages send no requests', async () => {
  const { page, refresh, button } = shop(0)
  // The sale ends after 24.99 seconds, so one refresh belongs to its start and one to its end.
  await vi.advanceTimersByTimeAsync(28_000)
  expect([button(), refresh.mock.calls.length]).toEqual(['已结束', 2])
  const other = shop(0)
  other.page.shown = page.shown = false
  // Long enough for the second sale to start and end while its page is hidden.
  await vi.advanceTimersByTimeAsync(60_000)
  expect(other.refresh).not.toHaveBeenCalled()
})
