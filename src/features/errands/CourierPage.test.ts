import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { pageDraft, storeDraft } from '@/app/drafts'
import { openPage } from '@/app/links'
import { pageKey } from '@/platform/pageKey'
import CourierPage from './CourierPage.vue'

const addresses = [
  { id: '3', name: '林小满', province: '浙江省', houseNumber: '1号' },
  { id: '4', name: '林妈妈', province: '浙江省', houseNumber: '2号' }
]
/** The receiver's house numbers, as they were when the prices were asked for. */
const quoted: string[] = []
vi.mock('@/app/request', () => ({
  async ask(action: string) {
    if (action.endsWith('expressPage')) return { data: { addressinfo: { ...addresses[0] } } }
    if (action.endsWith('addressList')) return { data: addresses.map(address => ({ ...address })) }
    quoted.push(addresses[1]!.houseNumber)
    return { data: { apidataid: String(quoted.length) } }
  }
}))
vi.mock('@/app/links', async original => ({ ...(await original<object>()), openPage: vi.fn() }))

test('after an address was corrected in the address book, the parcel has new prices and shows the correction', async () => {
  const page = { key: 'courier', events: mitt(), query: {} }
  const view = mount(CourierPage, { global: { provide: { [pageKey as symbol]: page }, stubs: { BottomBar: true, PickupPicker: true } } })
  await flushPromises()
  storeDraft(pageDraft(page.key, 'result receiver'), JSON.stringify(addresses[1]))
  page.events.emit('show')
  await flushPromises()

  await view.get('[aria-label=收件人地址薄]').trigger('click')
  expect(openPage).toHaveBeenCalledOnce()
  addresses[1]!.houseNumber = '20号'
  page.events.emit('show')
  await flushPromises()
  expect(quoted.at(-1)).toBe('20号')
  expect(view.get('.receive').text()).toContain('20号')

  page.events.emit('show')
  await flushPromises()
  expect(quoted).toHaveLength(2)
})
