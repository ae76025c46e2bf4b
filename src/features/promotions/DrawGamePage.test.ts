/*
 * Mounts the draw page with a simulated server and checks that a stale price never leads to a paid
 * draw. The server counts draws, and each press or `show` event is followed by a wait, so the
 * counter is read after the requests have settled.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { pageKey } from '@/platform/pageKey'
import DrawGamePage from './DrawGamePage.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

test('after the last free draw, the next one costs no points before the member has seen the price', async () => {
  let draws = 0
  let isOnline = true
  const prize = [{ id: 1, serial_number: 1 }]
  vi.mocked(ask).mockImplementation((async (action: string) => {
    if (action.endsWith('do=follow')) return { errno: 0, data: { status: 0 } }
    // The draw is counted but gives no answer, as `void` makes the result undefined.
    if (action.endsWith('do=draw')) return void draws++
    const info = { type: '1', surplus_day_join_times: isOnline ? 1 - draws : 1, integral_consume: 20 }
    return isOnline ? { errno: 0, data: { info, prize } } : undefined
  }) as never)
  const events = mitt()
  const view = mount(DrawGamePage, {
    global: {
      provide: { [pageKey as symbol]: { shown: true, events, query: { id: '5' } } },
      stubs: { DrawPeople: true, MusicButton: true }
    }
  })
  const press = async () => {
    await view.get('.draw').trigger('click')
    await flushPromises()
  }
  events.emit('show')
  await flushPromises()
  await press()
  expect(draws).toBe(1)
  // The page couldn't load the new price.
  isOnline = false
  events.emit('show')
  await flushPromises()
  // The failed reload leaves the old text, although the free draw is used up.
  expect(view.text()).toContain('今日免费1次')
  await press()
  isOnline = true
  // Back online, this press just loads the new price. The draw count stays at 1 until the next
  // press.
  await press()
  expect(draws).toBe(1)
  expect(view.text()).not.toContain('今日免费')
  await press()
  expect(draws).toBe(2)
})
