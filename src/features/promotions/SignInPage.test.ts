/*
 * Mounts the sign-in page and checks when it sends a sign-in and how long its popup stays open.
 * Each test sets `info` and the queue `signIns` before calling `open`, because the page loads its
 * state as soon as it is shown. `sent` counts sign-in requests, not the loading of the page. Time
 * is simulated, so delays pass without waiting.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { pageKey } from '@/platform/pageKey'
import SignInPage from './SignInPage.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn(), _post_form: vi.fn() }))

let info: object
let signIns: object[]
let sent: number
vi.mocked(ask).mockImplementation((async (action: string) => {
  if (action.endsWith('getSignInfo')) return { errno: 0, data: info }
  sent++
  // An empty queue gives undefined, the same as a request without a usable answer.
  return signIns.shift()
}) as never)

async function open() {
  const events = mitt()
  const view = mount(SignInPage, {
    global: {
      provide: { [pageKey as symbol]: { shown: true, events, query: {} } },
      stubs: {
        FollowGate: true,
        FarBottom: true,
        TabBars: true,
        TextPopup: true,
        PopManager: { props: ['show'], template: '<div v-if="show" class="popup"><slot /></div>' },
        'van-button': true,
        'van-icon': true
      }
    }
  })
  events.emit('show')
  await flushPromises()
  return view
}

beforeEach(() => {
  sent = 0
  vi.useFakeTimers()
})
afterEach(() => void vi.useRealTimers())

test('a refused sign-in can be retried, and a double tap sends one request', async () => {
  info = { is_sign: 0, is_auto: 0 }
  signIns = [undefined as never, { errno: 0, data: { integral: 10, orders: 3 } }]
  const view = await open()
  const button = view.find('.action button')
  // Both clicks happen before the first answer arrives, so the second must be ignored while the
  // request is running.
  await Promise.all([button.trigger('click'), button.trigger('click')])
  await flushPromises()
  expect([sent, view.find('.popup').exists()]).toEqual([1, false])
  await button.trigger('click')
  // The popup is open 1.5 seconds after the tap and must have closed by itself 3 seconds later.
  await vi.advanceTimersByTimeAsync(1500)
  expect(view.find('.popup').text()).toContain('您今天是第3个签到的用户')
  await vi.advanceTimersByTimeAsync(3000)
  expect([sent, view.find('.popup').exists()]).toEqual([2, false])
})

test('an automatic sign-in is not retried after a lost answer', async () => {
  info = { is_sign: 0, is_auto: '1' }
  signIns = []
  await open()
  // Ten simulated seconds leave room for a delayed retry, which would raise the count above 1.
  await vi.advanceTimersByTimeAsync(10_000)
  expect(sent).toBe(1)
})
