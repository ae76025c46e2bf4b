/*
 * Checks that the after-sale page picks the right store's part from an order with several, and
 * that its button leads to the form for the current request.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { navigationTo } from '@/app/links'
import { ask } from '@/app/request'
import { afterSaleLink } from '@/links'
import { pageKey } from '@/platform/pageKey'
import AfterSaleStatePage from './AfterSaleStatePage.vue'

vi.mock('@/app/request', () => ({ ask: vi.fn() }))
vi.mock('@/app/links', async real => ({ ...(await real<object>()), navigationTo: vi.fn() }))

test('the refund of one store in an order from several stores is shown and changed, also after it was changed before', async () => {
  const part = (id: string, storename: string) => ({ id, orderid: '7', afterid: `a${id}`, status: '10', storelist: [{ storename }] })
  const parts = [part('1', '面馆'), part('2', '茶铺')]
  // Copies the array for each response, so a later change to `parts` can't reach data the page
  // already has.
  vi.mocked(ask).mockImplementation((async () => ({ data: { storelist: [...parts] } })) as never)
  const events = mitt()
  const page = mount(AfterSaleStatePage, {
    global: { provide: { [pageKey as symbol]: { events, query: { id: 'a2', orderno: '7' } } } }
  })
  events.emit('show')
  await flushPromises()
  expect(page.text()).toContain('茶铺')
  // The page was opened with `a2`, which no part has any more. It can only learn of `a3` by asking
  // again, and must still know that it shows part 2.
  parts[1] = { ...parts[1]!, afterid: 'a3' }
  await page.get('.van-button').trigger('click')
  await flushPromises()
  expect(navigationTo).toHaveBeenCalledExactlyOnceWith({ url: afterSaleLink('2', 'citydelivery', 'a3') })
})
