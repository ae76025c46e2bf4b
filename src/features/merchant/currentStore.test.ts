/*
 * Checks which store the two back-office pages work with when the choice in storage or the session
 * changes between two showings. A test mounts a page with its own event bus and emits `show` on
 * it, as if the page came to the front. Requests are mocked, so the tests can set the answers and
 * read the fields sent.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { openSession, watchSession } from '@/app/session'
import { pageKey } from '@/platform/pageKey'
import { getStored, removeStored, setStored } from '@/platform/storage'
import MerchantCentrePage from './MerchantCentrePage.vue'
import MerchantHomePage from './MerchantHomePage.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))
// Runs once for the whole file, before a test opens or ends a session.
watchSession()

const pages = [
  ['home', MerchantHomePage],
  ['centre', MerchantCentrePage]
] as const

test.each(pages)('the back office’s %s page doesn’t show the former store after a change of store', async (_, component) => {
  // One answer serves both pages, so it has a name and an amount. It is given once: the request
  // for store 3 gets no data, and text still on the page would be left over from store 2.
  vi.mocked(ask).mockResolvedValueOnce({ data: { storename: '麦田烘焙', todaymoney: '12.30' } } as never)
  setStored('checkStoreid', '2')
  const events = mitt()
  const page = mount(component, {
    global: { provide: { [pageKey as symbol]: { shown: true, events, query: {} } }, stubs: { MerchantBar: true, FarBottom: true } }
  })
  events.emit('show')
  await flushPromises()
  expect(page.text()).toMatch(/麦田烘焙|12.30/)
  setStored('checkStoreid', '3')
  events.emit('show')
  await flushPromises()
  expect(page.text()).not.toMatch(/麦田烘焙|12.30/)
})

test.each(pages)('the back office’s %s page still shows the chosen store after its merchant has logged in again', async (_, page) => {
  openSession('first', { mid: '7' })
  setStored('checkStoreid', '2')
  const events = mitt()
  mount(page, { shallow: true, global: { provide: { [pageKey as symbol]: { shown: true, events, query: {} } } } })
  events.emit('show')
  // Ends the first session while the page stays mounted.
  removeStored('norvak_user_token')
  // The page is also shown when the app returns from the background. Then the choice must not come back for whoever logs in next.
  events.emit('show')
  expect(getStored('checkStoreid')).toBeUndefined()

  openSession('second', { mid: '7' })
  // Forgets the earlier requests, so the last call must come from the second session.
  vi.mocked(ask).mockClear()
  events.emit('show')
  await flushPromises()
  expect(vi.mocked(ask).mock.lastCall?.[1]).toMatchObject({ storeid: '2' })
})
