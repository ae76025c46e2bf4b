/*
 * Covers the pure functions that label a post and pick its actions, then the mounted list, driven
 * by clicks. The list tests replace `ask` with a mock that looks each action up in `answers`: an
 * entry makes the request succeed, and a missing one resolves with undefined, like a failed
 * request. Dialogs are answered through `dialogState`, which the component's prompts end up in.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { dialogState } from '@/platform/dialogs'
import { pageKey } from '@/platform/pageKey'
import type { Page } from '@/platform/pages'
import OwnPosts from './OwnPosts.vue'
import { actionsOf, stateOf, type OwnPost } from './ownPosts'
import type { PocketExtension } from './postOffers'

/**
 * Offers pinning, red packets and promotion at once, so an action missing from a case that uses
 * this is ruled out by the post's own fields.
 */
const offers: PocketExtension = {
  set: { is_openTop: '1', is_openRed: '1', fullchnnel: '1' },
  list: [{ day: '1', price: '3.00' }],
  red_list: [{ red_price: '5.00', num: '5' }]
}

// The expected text reads "state: card buttons | menu". A pinned post keeps 置顶, because `top` only
// rules out 全局推广, while `fullchnnel` "1" removes both 置顶 and 全局推广.
test.each<[string, Partial<OwnPost>, PocketExtension | undefined, string]>([
  ['shown', { status: '0' }, offers, '显示中: 置顶 分享 发红包 | 全局推广 刷新 编辑 删除'],
  ['in review', { status: '1' }, offers, '审核中: 置顶 分享 发红包 | 全局推广 编辑 删除'],
  ['refused', { status: '2' }, offers, '未通过: 分享 | 全局推广 编辑 删除'],
  ['unpaid', { status: '5' }, offers, '未支付: 分享 去支付 | 全局推广 编辑 删除'],
  ['of an unknown state', { status: '3' }, offers, '未支付: 分享 | 全局推广 编辑 删除'],
  ['with a red packet, on top', { status: '0', redpackstatus: '1', top: '1' }, offers, '显示中: 置顶 分享 | 刷新 编辑 删除'],
  ['promoted already', { status: '0', fullchnnel: '1' }, offers, '显示中: 分享 发红包 | 刷新 编辑 删除'],
  ['sold', { status: '0', transferstatus: '2' }, undefined, '已卖出: 分享 | 编辑 删除'],
  [
    'on a platform without paid promotions',
    { status: '0' },
    { set: { is_openTop: '0' }, list: offers.list },
    '显示中: 分享 | 刷新 编辑 删除'
  ]
])('the status and actions of a post %s', (_, post, offered, expected) => {
  // The case is spread last, so its fields override these defaults.
  const own = { id: '1', redpackstatus: '0', fullchnnel: '0', top: '0', ...post }
  const { shown, more } = actionsOf(own, offered)
  expect(`${stateOf(own)}: ${shown.join(' ')} | ${more.join(' ')}`).toBe(expected)
})

vi.mock('@/app/request', () => ({ ask: vi.fn() }))
const events = { on: vi.fn(), off: vi.fn() }
const page = { events, shown: true, query: {} } as unknown as Page

const answers: Record<string, unknown> = {}
// Resetting the mock also clears its recorded calls, which `sent` counts per test.
beforeEach(() => {
  for (const action of Object.keys(answers)) delete answers[action]
  vi.mocked(ask).mockReset()
  // Reads `answers` at each call, so a test can change the server's behaviour between two clicks.
  vi.mocked(ask).mockImplementation(((action: string) =>
    Promise.resolve(action in answers ? { errno: 0, message: '', data: answers[action] } : undefined)) as never)
})
const sent = (action: string) => vi.mocked(ask).mock.calls.filter(([name]) => name === `&p=pocket&do=${action}`)

function list() {
  const posts: OwnPost[] = [
    { id: '1', status: '0', content: 'one' },
    { id: '2', status: '0', content: 'two' }
  ]
  // Feeds each emitted list back as the prop, as a parent with `v-model` would. Without this,
  // `shown()` would keep returning the initial order.
  const view = mount(OwnPosts, {
    props: { modelValue: posts, 'onUpdate:modelValue': (changed: OwnPost[]) => void view.setProps({ modelValue: changed }) },
    global: { provide: { [pageKey as symbol]: page }, stubs: { PopManager: { template: '<div><slot /></div>' }, PacketKinds: true } }
  })
  // `post` is a position in the current list, not an id: once post 2 has moved to the top, 1 means
  // post 1. Awaiting the first click lets the menu render before its button is looked up.
  const choose = async (post: number, action: string) => {
    await view.findAll('[aria-label="更多操作"]')[post]!.trigger('click')
    await view
      .findAll('.choices button')
      .find(button => button.text() === action)!
      .trigger('click')
    await flushPromises()
  }
  return { view, choose, shown: () => view.props('modelValue').map(({ id }) => id) }
}
const reply = (yes: boolean) => {
  dialogState.modals[0]!.answer(yes)
  return flushPromises()
}

test('a post disappears only after the author confirms and the server has deleted it', async () => {
  const { choose, shown } = list()
  await choose(0, '删除')
  await reply(false)
  expect(sent('delete')).toHaveLength(0)

  await choose(0, '删除')
  await reply(true)
  // The deletion has no entry in `answers` yet, so it fails and the post must stay.
  expect(shown()).toEqual(['1', '2'])

  answers['&p=pocket&do=delete'] = {}
  await choose(0, '删除')
  await reply(true)
  expect(shown()).toEqual(['2'])
})

test('a free refresh needs no order, and a paid one is ordered once after the author agrees', async () => {
  const { choose, shown } = list()
  // A price of 0 means that the refresh is already done, so post 2 moves up without an order.
  answers['&p=pocket&do=refreshPocket'] = { prcie: '0.00' }
  await choose(1, '刷新')
  expect([shown(), sent('createOrder').length]).toEqual([['2', '1'], 0])

  answers['&p=pocket&do=refreshPocket'] = { prcie: '1.00' }
  answers['&p=pocket&do=createOrder'] = { orderid: 7 }
  // Chosen twice before the dialog is answered, which must still lead to a single order.
  await choose(1, '刷新')
  await choose(1, '刷新')
  expect(dialogState.modals[0]!.content).toBe('本次刷新需支付¥1.00,是否继续?')
  await reply(true)
  expect(sent('createOrder').map(([, fields]) => fields)).toEqual([{ id: '1', payfor: 4, num: 1 }])
  // Ordering alone doesn't move the post, as the payment is still open.
  expect(shown()).toEqual(['2', '1'])
})

test('pinning a post for free needs no payment, and a rejection keeps the offer open', async () => {
  answers['&p=pocket&do=extension'] = { set: { is_openTop: '1' }, list: [{ day: 3, price: '0.00' }] }
  const { view } = list()
  // Lets the answer with the offers arrive, because 置顶 is absent until they are known.
  await flushPromises()
  const press = (text: string) =>
    view
      .findAll('button, .van-cell')
      .find(one => one.text().startsWith(text))!
      .trigger('click')
      .then(flushPromises)
  await press('置顶')
  // Fails for lack of a `createOrder` answer. The next press finds the same offer, which proves
  // that it stayed open.
  await press('置顶3天')
  expect(view.emitted('changed')).toBeUndefined()
  answers['&p=pocket&do=createOrder'] = { orderid: '' }
  await press('置顶3天')
  expect(view.emitted('changed')).toHaveLength(1)
  expect(dialogState.toast.value?.text).toBe('置顶成功')
})
