/*
 * Mounts the lottery page with a simulated `ask` that logs the name of each action in `sent`, so
 * the tests can check which requests go out and in what order. `refuses` decides whether actions
 * other than loading the page succeed, and is read at the time of the call. `open` mounts the page
 * and sends the first `show` event, and its returned `show` repeats that event as if the member
 * came back.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { beforeEach, expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { provideAds } from '@/platform/ads'
import { pageKey } from '@/platform/pageKey'
import { removeStored, setStored } from '@/platform/storage'
import LotteryPage from './LotteryPage.vue'

// Vitest moves this call above the imports, so the page itself receives the simulated `ask`.
vi.mock('@/app/request', () => ({ ask: vi.fn(), _post_form: vi.fn() }))

let sent: string[]
let refuses: boolean
vi.mocked(ask).mockImplementation((async (action: string) => {
  sent.push(action.split('&do=')[1]!)
  if (action.endsWith('drawPageInfo')) return { errno: 0, data: { recordid: 4, mycodeid: 12, supstatus: 1, supnum: 305, adunit: 'unit' } }
  return refuses ? undefined : { errno: 0, data: {} }
}) as never)

async function open(query: object) {
  const events = mitt()
  const view = mount(LotteryPage, {
    global: {
      provide: { [pageKey as symbol]: { shown: true, events, query: { id: '7', ...query } } },
      stubs: {
        FollowGate: true,
        TextPopup: true,
        LotteryPrizes: true,
        PopManager: { props: ['show'], template: '<div v-if="show" class="popup"><slot /></div>' },
        'van-button': { template: '<button><slot /></button>' },
        'van-icon': true,
        'van-loading': true
      }
    }
  })
  const show = async () => {
    events.emit('show')
    await flushPromises()
  }
  await show()
  return { view, show }
}

beforeEach(() => {
  sent = []
  refuses = false
  // The stored token makes the reader a logged-in member. It is set again before each test because
  // the guest test removes it.
  setStored('norvak_user_token', 'x')
})

test("a refused reward for the sharer is retried, and the winner's popup opens only when the page is shown", async () => {
  refuses = true
  const { view, show } = await open({ head_id: '3' })
  expect(sent).toEqual(['drawPageInfo', 'getShareCode'])
  // The number 305 is displayed digit by digit, including the zero in the middle.
  expect(view.findAll('.count b').map(digit => digit.text())).toEqual(['3', '0', '5'])
  await view.find('.won > button:last-child').trigger('click')
  expect(view.find('.popup').exists()).toBe(false)
  refuses = false
  await show()
  // The refused reward is sent again when the page is shown, and its success loads the page once
  // more to include the new code.
  expect(sent.slice(2)).toEqual(['drawPageInfo', 'getShareCode', 'drawPageInfo'])
  expect(view.find('.popup').exists()).toBe(true)
  await show()
  // The reward has been accepted by now, so showing the page just reloads it.
  expect(sent.slice(5)).toEqual(['drawPageInfo'])
})

test('a guest can read the page without a login prompt', async () => {
  removeStored('norvak_user_token')
  await open({ head_id: '3' })
  // The sharer's id is in the query, but without a token no reward request may follow.
  expect(sent).toEqual(['drawPageInfo'])
})

test.each([true, false])('a video earns a code only if watched to the end (%s)', async isEnded => {
  provideAds({ rewardedVideo: () => ({ load: async () => {}, show: async () => ({ isEnded }) }) })
  const { view } = await open({})
  await view.find('.won > button:last-child').trigger('click')
  await view.findAll('.earn button')[1]!.trigger('click')
  await flushPromises()
  // After a complete video, the code is requested first and the page reloaded afterwards. An
  // interrupted one sends nothing new.
  expect(sent).toEqual(isEnded ? ['drawPageInfo', 'getVideoCode', 'drawPageInfo'] : ['drawPageInfo'])
  // The reload after a video isn't a `show` event, so the popup must stay closed.
  expect(view.find('.popup').exists()).toBe(false)
  provideAds({})
})
