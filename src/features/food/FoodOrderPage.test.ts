/*
 * Runs the order form against a mocked server that answers previews and orders. `server` is the
 * shared state: tests set what the next preview returns, and `asked` records the preview types and
 * the fields of placed orders in one list, in order of request. `open` resets that state and
 * mounts the page, and the helpers below it act on the mounted page.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { pageDraft, storeDraft } from '@/app/drafts'
import { goOn } from '@/links/cashier'
import { dialogState } from '@/platform/dialogs'
import { pageKey } from '@/platform/pageKey'
import FoodOrderPage from './FoodOrderPage.vue'

const server = vi.hoisted(() => ({
  statistics: {},
  newdiy: '0',
  address: {},
  asked: [] as unknown[],
  placed: undefined as object | undefined
}))
vi.mock('@/app/request', () => ({
  ask: vi.fn(async (action: string, fields: object, options: { query: { type: number } }) => {
    // An order is recorded by its fields. Unless a test sets `placed`, the answer is undefined, so
    // the order fails after it was recorded.
    if (action.endsWith('createDeliveryOrder')) {
      server.asked.push(fields)
      return server.placed && { errno: 0, data: server.placed }
    }
    server.asked.push(options.query.type)
    const redpacklist = { list: [{ id: 5, title: '', cut_money: '4.00' }] }
    // The type is recorded first, so the first preview gets D1 and the second D2. This lets a test
    // tell which preview an order was based on.
    const list = [{ sid: 'a', storename: '面馆', redpacklist, makeorderno: `D${server.asked.length}` }]
    const thinfo = { thname: '林小满', thmobile: '13800000000' }
    // The points take 2.00 off 30.00, so 28.00 means that they are used and 30.00 that they are
    // not. The red packet of 4.00 is in neither sum.
    const statistics = { toatlprice: '30.00', creditdiscount: '2.00', ...server.statistics }
    return { errno: 0, data: { list, thinfo, statistics, newdiy: server.newdiy, address: server.address } }
  })
}))
vi.mock('@/links/cashier', async original => ({ ...(await original<object>()), goOn: vi.fn() }))

let page: ReturnType<typeof mount>
const events = mitt()
/**
 * The page key is made from the query, so opening the same query twice finds the same drafts.
 */
async function open(query: object, statistics: object, newdiy = '0') {
  Object.assign(server, { statistics, newdiy, address: [], asked: [], placed: undefined })
  page = mount(FoodOrderPage, {
    attachTo: document.body,
    global: {
      provide: { [pageKey as symbol]: { key: JSON.stringify(query), shown: true, events, query } },
      stubs: {
        FarBottom: true,
        PopManager: { template: '<div><slot /></div>' },
        'van-button': true,
        'van-field': true,
        'van-cell': { template: '<div><slot name="value" /></div>' }
      }
    }
  })
  await flushPromises()
}
async function submit() {
  await page.find('.bar van-button-stub').trigger('click')
  await flushPromises()
}
const total = () => page.find('.bar').text()
beforeEach(() => void (server.asked = []))
// The page is attached to the document body and would otherwise stay there for the next test.
afterEach(() => page.unmount())

const store = { id: '1' }
const carts = { param: 'W10=' }
// The last column lists the preview types in order of request. Without a table, type 1 comes
// first, and its answer shows which modes exist. A second request follows only where the mode to
// show needs another type, such as 2 for riders or 0 for pickup as the default. A table asks for 0
// at once, and the text "undefined" as id asks for nothing.
test.each([
  ['store and pickup', store, { use_store: 1, use_own: 1 }, [1]],
  ['riders and pickup', store, { use_make: 1, use_own: 1 }, [1, 2]],
  ['all modes', store, { use_make: 1, use_own: 1, use_store: 1 }, [1]],
  ['pickup as the default', store, { use_store: 1, use_own: 1, defaultType: '1' }, [1, 0]],
  ['only pickup, from the carts', carts, { use_own: 1 }, [1]],
  ['only riders, from the carts', carts, { use_make: 1 }, [1, 2]],
  ['a table', { ...store, tableid: '3' }, { use_own: 1, defaultType: 1 }, [0]],
  ['nothing to order', { id: 'undefined', tableid: '' }, {}, []]
])('requests only the previews it needs: %s', async (_, query, statistics, types) => {
  await open(query, statistics)
  expect(server.asked).toEqual(types)
})

test('points are preselected, except for orders from several carts without pickup', async () => {
  await open(store, { credit: 200, use_store: 1 })
  expect(total()).toContain('28.00')
  page.unmount()
  // The same statistics as before, so only the query with several carts explains the different
  // total.
  await open(carts, { credit: 200, use_store: 1 })
  expect(total()).toContain('30.00')
})

test('after deselecting the points, one tap places the order without them', async () => {
  await open(store, { credit: 200, use_own: 1 })
  await page.find('[role=switch]').trigger('click')
  expect(total()).toContain('30.00')
  await submit()
  expect(server.asked.at(-1)).toMatchObject({ creditstatus: 0 })
})

test('deselected points stay deselected after a reload of the app', async () => {
  await open(store, { credit: 200, use_own: 1 })
  await page.find('[role=switch]').trigger('click')
  page.unmount()
  // Mounted again with the same query, which stands for the reload; the choice has to come from
  // what was stored.
  await open(store, { credit: 200, use_own: 1 })
  expect(total()).toContain('30.00')
})

const modes = () => page.findAll('[role=tab]').map(tab => [tab.text(), tab.attributes('aria-selected')].join(' '))
/**
 * Answers the confirmation if one has opened. `place` is the position of the tab, not the preview
 * type.
 */
async function chooseMode(place: number, isConfirmed = true) {
  await page.findAll('[role=tab]')[place]!.trigger('click')
  dialogState.modals[0]?.answer(isConfirmed)
  await flushPromises()
}
/**
 * Imitates the return from the address page: the result is stored as a draft under this page's
 * key, and `show` makes the page read it. The key must be built from `store`, so this works only
 * for pages opened with exactly that query.
 */
async function chooseAddress() {
  storeDraft(pageDraft(JSON.stringify(store), 'result address'), '{}')
  events.emit('show')
  await flushPromises()
}

test('deselected points stay deselected with another address and another delivery mode', async () => {
  await open(store, { use_store: 1, use_own: 1 })
  await page.find('[role=switch]').trigger('click')
  await chooseAddress()
  expect(total()).toContain('30.00')
  await chooseMode(1)
  // The requests are the first preview, the one for the new address and the one for pickup.
  expect([total(), server.asked]).toEqual([expect.stringContaining('30.00'), [1, 1, 0]])
})

test('points that the server doesn’t accept for an address are not used, and come back with the next address', async () => {
  await open(store, { use_own: 1 })
  // Replaces the statistics for the next preview only; the page keeps its old amounts until the
  // address changes.
  server.statistics = { use_own: 1, creditdiscount: '0.00' }
  await chooseAddress()
  expect(page.text()).not.toContain('积分')
  await submit()
  expect(server.asked.at(-1)).toMatchObject({ creditstatus: 0 })
  server.statistics = { use_own: 1 }
  await chooseAddress()
  expect(total()).toContain('28.00')
})

test('the error for a missing address disappears once an address is chosen', async () => {
  document.body.className = 'page'
  // The failed submission scrolls to the fault, so the method is replaced by one that does
  // nothing.
  Element.prototype.scrollIntoView = () => {}
  await open(store, { use_store: 1 })
  await submit()
  const error = () => page.find('.address').attributes('data-fault')
  expect(error()).toBe('请选择收货地址')
  // The address comes from the next preview, not from the stored draft, which is an empty object.
  server.address = { id: '7' }
  await chooseAddress()
  expect(error()).toBeUndefined()
})

test('a tap on the chosen delivery mode does nothing, and a declined change leaves it chosen', async () => {
  await open(store, { use_store: 1, use_own: 1 })
  await page.findAll('[role=tab]')[0]!.trigger('click')
  // A change of mode asks for confirmation first, so the absence of a dialog proves that the tap
  // was ignored.
  expect(dialogState.modals).toEqual([])
  await chooseMode(1, false)
  // The list still holds just the first preview, so declining sent no request.
  expect([modes(), server.asked]).toEqual([['商家配送 true', '到店自取 false'], [1]])
})

test('an order has the delivery number of the latest preview', async () => {
  await open(store, { use_own: 1 })
  await submit()
  // The order is itself the last entry in `asked`, so the latest preview is one before it: with
  // one preview and one order, the length is 2 and the number D1.
  expect(server.asked.at(-1)).toMatchObject({ makeorderno: `D${server.asked.length - 1}` })
})

test('an order with nothing left to pay opens its result', async () => {
  await open(store, { use_own: 1 })
  // Set after `open`, which clears `placed`.
  server.placed = { nopaytid: 'T1772', nopaystatus: '1' }
  await submit()
  expect(vi.mocked(goOn).mock.lastCall![1].url).toContain('tid=T1772')
})

test('the number of people at a table survives a change to takeaway and back', async () => {
  await open({ ...store, tableid: '3' }, {})
  // The last button of the stepper adds one person, from 1 to 2.
  await page.findAll('.count-stepper button').at(-1)!.trigger('click')
  await chooseMode(1)
  await chooseMode(0)
  await submit()
  expect(server.asked.at(-1)).toMatchObject({ eatnum: 2 })
})

test('an order to a hospital bed is sent as soon as the contact is confirmed', async () => {
  await open({ ...store, tableid: '3' }, {}, '1')
  // Not awaited, so that the dialog can be confirmed as soon as it is rendered. The contact is
  // already filled in from the preview's `thinfo`.
  void submit()
  await nextTick()
  await page.find('.dialog').trigger('submit')
  await flushPromises()
  expect(server.asked.at(-1)).toMatchObject({ thname: '林小满' })
})
