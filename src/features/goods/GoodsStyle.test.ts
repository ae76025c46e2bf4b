/*
 * Mounts the goods list with mocked requests and navigation, and checks what a click on a card or
 * its reminder button leads to. Reminders are judged by the button's text, the emitted event and
 * the card's data, and notices by whether navigation happens.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, it, vi } from 'vitest'
import { navigationTo } from '@/app/links'
import { ask } from '@/app/request'
import { listOf } from '@/app/wire'
import GoodsStyle from './GoodsStyle.vue'

vi.mock('@/app/links', () => ({ navigationTo: vi.fn() }))
vi.mock('@/app/request', () => ({ ask: vi.fn() }))
// Clears the recorded calls but keeps implementations, so a test that needs different answers has
// to replace them itself.
beforeEach(() => vi.clearAllMocks())

const rush = (more: object) =>
  mount(GoodsStyle, {
    props: {
      look: 'rush',
      goods: [{ id: '7', url: 'pages/goods', goods_name: '面包', status: '1', is_follow: '0', is_show: '1', ...more }]
    }
  })

it("sets a reminder once, also after a lost response, updates the parent's card and does not open the goods", async () => {
  let is_follow = 0
  const flip = vi.fn()
  // Simulates a server whose `follow` action toggles the state. The toggle takes effect, but its
  // response is lost: the call resolves to undefined.
  vi.mocked(ask).mockImplementation((async (action: string) => {
    if (action === '&p=goods&do=getGoodsDetail') return { errno: 0, data: { is_follow } }
    flip()
    is_follow = 1 - is_follow
  }) as never)
  const list = rush({})
  const button = list.get('.goods-button')
  void button.trigger('click')
  // The second click comes while the first is still in progress, and must not toggle the reminder
  // back.
  void button.trigger('click')
  await flushPromises()
  expect(button.text()).toBe('提醒我')
  // The retry finds `is_follow` already 1 on the server, so it must show the reminder without
  // toggling again. The count of flips stays 1.
  await button.trigger('click')
  await flushPromises()
  expect([button.text(), flip.mock.calls.length]).toEqual(['已关注', 1])
  expect(list.emitted('reminded')).toHaveLength(1)
  expect(listOf(list.props('goods'))[0]!.is_follow).toBe('1')
  expect(navigationTo).not.toHaveBeenCalled()
})

it('keeps the former state if the server refuses a reminder', async () => {
  // The first call reports that no reminder is set. Later calls resolve to undefined, as for a
  // refusal.
  vi.mocked(ask)
    .mockReset()
    .mockResolvedValueOnce({ errno: 0, message: '', data: { is_follow: '0' } })
  const list = rush({})
  await list.get('.goods-button').trigger('click')
  await flushPromises()
  expect(list.get('.goods-button').text()).toBe('提醒我')
  expect(list.emitted('reminded')).toBeUndefined()
})

it('opens goods with a notice only after the user has confirmed the notice', async () => {
  const list = rush({ status: '2', exdetail: '<b>限新客</b><script>alert(1)</script>' })
  // Clicks the card, waits for the notice and presses one of its buttons: 0 declines, 1 confirms.
  const open = async (answer: number) => {
    await list.get('.goods-line').trigger('click')
    await vi.waitFor(() => expect(list.find('.goods-notice').exists()).toBe(true))
    expect(navigationTo).not.toHaveBeenCalled()
    await list.findAll('.goods-notice .buttons button')[answer]!.trigger('click')
  }
  await open(0)
  expect(navigationTo).not.toHaveBeenCalled()
  expect(list.find('script').exists()).toBe(false)
  await open(1)
  expect(navigationTo).toHaveBeenCalledExactlyOnceWith({ url: 'pages/goods' })
}, 20_000)

// Plain objects inherit a `constructor` property, so a simple lookup by name would find something
// for this style.
it('draws nothing for an unknown style', () => {
  expect(
    mount(GoodsStyle, { props: { look: 'constructor', goods: [{ id: '1' }] } })
      .find('.goods-list')
      .exists()
  ).toBe(false)
})
