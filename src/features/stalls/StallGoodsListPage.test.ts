/*
 * Mounts the stall goods list with a mocked `ask` and follows which page and keyword each request
 * carries. The search box stays real inside the shallow mount, because the test types into its
 * input.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import SearchBar from '@/components/SearchBar.vue'
import { pageKey } from '@/platform/pageKey'
import StallGoodsListPage from './StallGoodsListPage.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))

test('a keyword applies when the search box loses focus, and an unchanged keyword sends no request', async () => {
  vi.mocked(ask).mockResolvedValue({ errno: 0, message: '', data: { list: [{ id: 1, goods_name: '栗子' }], total: 3 } } as never)
  const events = mitt()
  const page = { shown: true, events, query: {}, window: {} }
  const view = mount(StallGoodsListPage, { shallow: true, global: { provide: { [pageKey as symbol]: page }, stubs: { SearchBar: false } } })
  await flushPromises()
  const box = view.getComponent(SearchBar).get('input')
  // Nothing has been typed yet, so this blur must not add a second request for page 1.
  await box.trigger('focusout')
  await box.setValue('糕')
  // The typed keyword is not applied before the blur, so page 2 still belongs to the empty search.
  events.emit('reachBottom')
  await flushPromises()
  await box.trigger('focusout')
  await flushPromises()
  const sent = vi.mocked(ask).mock.calls.filter(([action]) => action.endsWith('homeList')) as unknown[][]
  // The array must match in length too, so a fourth request would fail the test.
  expect(sent.map(([, fields]) => fields)).toMatchObject([
    { page: 1, search: '' },
    { page: 2, search: '' },
    { page: 1, search: '糕' }
  ])
})
