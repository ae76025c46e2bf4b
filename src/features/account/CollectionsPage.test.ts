/*
 * Mounts the page of saved stores with `ask` replaced by a small fake server, and drives it
 * through page events and clicks. The server keeps five stores and hands out two per page, so
 * removing one shifts the rest across the page borders.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { pageKey } from '@/platform/pageKey'
import CollectionsPage from './CollectionsPage.vue'

// Replaces the request module, so each test sets the answers itself.
vi.mock('@/app/request', () => ({ ask: vi.fn() }))

test('after a store is removed, no store is skipped on the next page', async () => {
  let kept = ['a', 'b', 'c', 'd', 'e']
  let reachable = false
  vi.mocked(ask).mockImplementation((async (action: string, { page, sid }: { page: number; sid: string }) => {
    // A removal without an answer leaves `kept` as it was, so the store must stay on the page.
    if (action.endsWith('collection')) {
      if (reachable) kept = kept.filter(id => id !== sid)
      return reachable ? { errno: 0 } : undefined
    }
    // Pages count from 1: page 2 is `slice(2, 4)`, which is c and d while all five are kept.
    const list = kept.slice(page * 2 - 2, page * 2).map(id => ({ store: { id, storename: id } }))
    return { errno: 0, data: { list, pagetotal: Math.ceil(kept.length / 2) } }
  }) as never)
  const events = mitt()
  const view = mount(CollectionsPage, {
    global: {
      provide: { [pageKey as symbol]: { shown: true, events, query: {} } },
      stubs: { FarBottom: true, TabBars: true, ListEnd: true, 'van-icon': true, 'van-loading': true }
    }
  })
  const shown = () => view.findAll('h3').map(name => name.text())
  // Clicks the first such button, which belongs to the first store shown.
  const drop = async () => {
    await view.find('.small-button').trigger('click')
    await flushPromises()
  }
  events.emit('show')
  await flushPromises()
  await drop()
  expect(shown()).toEqual(['a', 'b'])

  reachable = true
  // Now a is gone, and the server's page 2 is d and e instead of c and d. Asking for it after only
  // dropping a from the screen would lose c.
  await drop()
  events.emit('reachBottom')
  await flushPromises()
  expect(shown()).toEqual(['b', 'c', 'd', 'e'])
})
