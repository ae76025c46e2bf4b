/*
 * Mounts the store list, ranking and red packet pages against a fake server and checks which
 * requests they send and what they show. `open` turns a table of answers into the mocked `ask` and
 * returns the event emitter through which a test asks for the next page. `asked` reads the
 * recorded requests back by name. The tests share one mock, so it is reset before each of them.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import type { Component } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import FilterTab from '@/components/FilterTab.vue'
import { pageKey } from '@/platform/pageKey'
import RankingPage from './RankingPage.vue'
import RedPacketPage from './RedPacketPage.vue'
import StoreListPage from './StoreListPage.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

type Answers = Record<string, (fields: Record<string, unknown>) => unknown>

/** Mounts a page with the given server answers. `undefined` stands for a refusal. */
async function open(view: Component, query: object, answers: Answers) {
  vi.mocked(ask).mockImplementation((async (action: string, fields = {}) => {
    // The text after `&do=` picks the answer, so an action ending in `&do=homeList` calls
    // `homeList`. Falsy data, as from a name without an entry, is returned without the envelope
    // and so counts as a refusal.
    const data = answers[action.split('&do=')[1]!]?.(fields)
    return data && { errno: 0, message: '好', data }
  }) as never)
  const events = mitt()
  const page = { shown: true, events, query, window: { title: '', canShare: false } }
  // `BottomBar` keeps its slot so that content placed in it is still rendered. A stubbed
  // `FilterTab` can still be found and made to emit.
  const shallow = { FarBottom: true, TabBars: true, FilterTab: true, BottomBar: { template: '<div><slot /></div>' } }
  const wrapper = mount(view, { global: { provide: { [pageKey as symbol]: page }, stubs: { ...shallow, VanBackTop: true } } })
  await flushPromises()
  return { wrapper, events }
}
const asked = (name: string) =>
  vi
    .mocked(ask)
    .mock.calls.filter(([action]) => action.endsWith(`&do=${name}`))
    .map(([, fields]) => fields as Record<string, unknown>)

beforeEach(() => void vi.mocked(ask).mockReset())

test('further pages use the filter of the search, even while the user changes the filter bar', async () => {
  const { wrapper, events } = await open(
    StoreListPage,
    { search: encodeURIComponent('面'), cate_one: '-1' },
    { homeList: ({ page }) => ({ list: [{ id: page }], total: 3 }) }
  )
  const bar = wrapper.findComponent(FilterTab)
  // Without a `change` event the new category isn't applied yet, so page 2 must still go out with
  // empty categories. One row per page against a total of 3 leaves more to load.
  bar.vm.$emit('update:filter', { category: 2 })
  events.emit('reachBottom')
  await flushPromises()
  bar.vm.$emit('update:filter', { category: 2, subcategory: 20 })
  bar.vm.$emit('change', { subcategory: 20 })
  await flushPromises()
  expect(asked('homeList').map(({ page, search, cate_one, cate_two }) => [page, search, cate_one, cate_two])).toEqual([
    [1, '面', '', ''],
    [2, '面', '', ''],
    [1, '面', 2, 20]
  ])
})

test('a vote counts only after the server has accepted the vote, and stays marked when more pages load', async () => {
  let isTaken = false
  const { wrapper, events } = await open(
    RankingPage,
    { id: '5' },
    {
      rankPage: () => ({ title: '评选' }),
      rankStoreList: ({ page }) => ({ list: [{ sid: page, storename: `店 ${page as number}`, allnum: '9' }], allpage: 2 }),
      Follow: () => ({ status: 0 }),
      // Gives `false` until `isTaken` is set, so the first click is refused and the count must
      // stay at 9.
      likeStore: () => isTaken && {}
    }
  )
  const votes = () => wrapper.findAll('.vote').map(button => button.text())
  await wrapper.find('.vote').trigger('click')
  await flushPromises()
  expect(votes()).toEqual(['9赞点赞'])
  isTaken = true
  await wrapper.find('.vote').trigger('click')
  await flushPromises()
  events.emit('reachBottom')
  await flushPromises()
  expect(votes()).toEqual(['10赞取消', '9赞点赞'])
})

test.each([
  ['still has to follow the account', { status: 2 }, 0],
  ['already follows the account', { status: '0' }, 1]
])('claiming a red packet as a member who %s (%j) sends %i requests', async (_, gate, requests) => {
  const { wrapper } = await open(
    RedPacketPage,
    { id: '3', sid: '1', redid: '8' },
    { HomePage: () => ({ page: {}, item: {} }), Follow: () => gate, getStoreRedPack: () => ({}) }
  )
  await wrapper.find('.van-button').trigger('click')
  await flushPromises()
  expect(asked('getStoreRedPack')).toHaveLength(requests)
  // The packet's `redid` 8 is sent as `id`, not the page's own `id` 3.
  if (requests) expect(asked('getStoreRedPack')[0]).toMatchObject({ id: '8', sid: '1', formid: '' })
})
