/*
 * Mounts the courier page with a fake request module and drives it from outside: by the page's
 * `show` event, by results placed in draft storage, and by clicks. The fake `ask` notes the
 * receiver's house number at each quote request, so the tests can check both how often prices were
 * asked for and for which address. Each test opens the page under its own key, which keeps their
 * stored drafts apart.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { beforeEach, expect, test, vi } from 'vitest'
import { pageDraft, storeDraft } from '@/app/drafts'
import { openPage } from '@/app/links'
import { pageKey } from '@/platform/pageKey'
import { newParcel } from './courier'
import CourierPage from './CourierPage.vue'

const addresses = [
  { id: '3', name: '林小满', province: '浙江省', houseNumber: '1号' },
  { id: '4', name: '林妈妈', province: '浙江省', houseNumber: '2号' }
]
/** The receiver's house numbers, as they were when the prices were asked for. */
const quoted: string[] = []
// The answers are copies of `addresses`. A test that changes an entry later acts like a change on
// the server, which the page sees only by asking again. Any action other than the two named ones
// counts as a quote request.
vi.mock('@/app/request', () => ({
  async ask(action: string) {
    if (action.endsWith('expressPage')) return { data: { addressinfo: { ...addresses[0] } } }
    if (action.endsWith('addressList')) return { data: addresses.map(address => ({ ...address })) }
    quoted.push(addresses[1]!.houseNumber)
    return { data: { apidataid: String(quoted.length) } }
  }
}))
vi.mock('@/app/links', async original => ({ ...(await original<object>()), openPage: vi.fn() }))

async function open(key: string) {
  const page = { key, events: mitt(), query: {} }
  const view = mount(CourierPage, { global: { provide: { [pageKey as symbol]: page }, stubs: { BottomBar: true, PickupPicker: true } } })
  const show = async () => {
    page.events.emit('show')
    await flushPromises()
  }
  await show()
  return {
    view,
    show,
    // Leaves a result under the draft key for `name`, then shows the page again, because that is
    // when the page picks it up.
    async take(name: string, result: object) {
      storeDraft(pageDraft(key, `result ${name}`), JSON.stringify(result))
      await show()
    }
  }
}
beforeEach(() => (quoted.length = 0))

test('after an address was corrected in the address book, the parcel has new prices and shows the correction', async () => {
  const { view, show, take } = await open('courier')
  await take('receiver', addresses[1]!)
  await view.get('[aria-label=收件人地址薄]').trigger('click')
  expect(openPage).toHaveBeenCalledOnce()
  addresses[1]!.houseNumber = '20号'
  await show()
  expect(quoted.at(-1)).toBe('20号')
  expect(view.get('.receive').text()).toContain('20号')

  // Showing the page again with nothing changed must not ask for prices: the two quotes come from
  // choosing the receiver and from the correction.
  await show()
  expect(quoted).toHaveLength(2)
})

test('after a reload, the parcel and its addresses are still there, and have new prices', async () => {
  const { view, take } = await open('reloaded')
  await take('sender', { id: '5', name: '陈师傅', province: '浙江省' })
  await take('receiver', addresses[1]!)
  await take('parcel', { ...newParcel, thingtext: '化妆品' })
  view.unmount()
  // Cleared so that the count covers the second mount alone. The same key leads it to the stored
  // drafts.
  quoted.length = 0
  const { view: again } = await open('reloaded')
  for (const text of ['陈师傅', '林妈妈', '化妆品']) expect(again.text()).toContain(text)
  expect(quoted).toHaveLength(1)
})
