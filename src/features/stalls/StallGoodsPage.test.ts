/*
 * Opens a free goods page with mocked requests and messages, then taps the buy bar twice.
 * `openFree` sets the answer to the claim, and each case counts the orders sent and the messages
 * shown.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { beforeEach, expect, test, vi } from 'vitest'
import { showError, showSuccess } from '@/app/feedback'
import { ask } from '@/app/request'
import BuyBar from '@/features/goods/BuyBar.vue'
import { pageKey } from '@/platform/pageKey'
import StallGoodsPage from './StallGoodsPage.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))
// Only the two message functions are replaced. The other exports of the module stay real.
vi.mock('@/app/feedback', async real => ({ ...(await real<object>()), showError: vi.fn(), showSuccess: vi.fn() }))
// The cases count calls, so calls from the case before must not remain.
beforeEach(() => vi.clearAllMocks())

const asked = (action: string) => vi.mocked(ask).mock.calls.filter(([name]) => name === action)

/**
 * `claimed` answers the requests other than the goods details. `undefined` stands for a request
 * that failed.
 */
async function openFree(claimed: object | undefined) {
  vi.mocked(ask).mockImplementation((async (action: string) => {
    // A price of 0.00 with type 2 is free for `isFree`, and `stallButton` gives free goods the
    // action `take` whatever their status.
    if (action === '&p=goods&do=getGoodsDetail') return { data: { id: '9', type: '2', price: '0.00', status: '4', stk: 3 } }
    return claimed && { data: claimed }
  }) as never)
  const events = mitt()
  const page = { shown: true, events, query: { id: '9' } }
  const view = mount(StallGoodsPage, {
    shallow: true,
    global: { provide: { [pageKey as symbol]: page }, renderStubDefaultSlot: true, stubs: { RecordState: false } }
  })
  events.emit('show')
  await flushPromises()
  return view.getComponent(BuyBar)
}

// The two numbers are the expected success and error messages. Status 0 is the only confirmation,
// and a refused claim must not show a second error.
test.each([
  ['claimed', { status: 0 }, 1, 0],
  ['not claimed', { status: '1' }, 0, 1],
  ['an answer without a status', {}, 0, 1],
  ['refused, with the error already shown by the request', undefined, 0, 0]
])('a double tap claims free goods once, and only a confirmed claim counts as success: %s', async (_, answer, successes, errors) => {
  const bar = await openFree(answer)
  bar.vm.$emit('act', 'take')
  // Sent before the first claim is answered, so the page has to ignore it while that claim is
  // running.
  bar.vm.$emit('act', 'take')
  await flushPromises()
  expect(asked('&p=pay&do=createOrder').map(([, fields]) => fields)).toEqual([{ id: '9', num: 1, usestatus: 0, plugin: 'groupon' }])
  expect([vi.mocked(showSuccess).mock.calls.length, vi.mocked(showError).mock.calls.length]).toEqual([successes, errors])
})
