/*
 * Mounts the order page with a mocked server and checks that a clerk's action is stopped if the
 * order has changed since it was read. `server` holds the order that the list request returns, and
 * it records the other requests. Each case loads one state, swaps in another and presses the same
 * button twice; only the second press may send something.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { dialogState } from '@/platform/dialogs'
import { pageKey } from '@/platform/pageKey'
import { setStored } from '@/platform/storage'
import type { ManagedOrder } from './merchantOrders'
import OrderManagementPage from './OrderManagementPage.vue'

/**
 * The factory of `vi.mock` runs before the ordinary statements of this module, so the state it
 * uses has to be hoisted as well.
 */
const server = vi.hoisted(() => ({ order: {} as ManagedOrder, requests: [] as unknown[] }))
vi.mock('@/app/request', () => ({
  ask: vi.fn(async (action: string, fields: object, { query = {} } = {}) => {
    if (action.endsWith('orderList')) return { data: { orderlist: [{ ...server.order }], pagetotal: '1' } }
    // Merged, so that the assertion finds `afterid` whether it travels in the fields or in the
    // query.
    server.requests.push({ ...fields, ...query })
    return { data: {}, message: '' }
  })
}))

const asked = { id: '1', plugin: 'rush', status: '1', num: '3', price: '30.00', refundflag: '1' }

test.each<[what: string, read: Partial<ManagedOrder>, now: Partial<ManagedOrder>, button: string]>([
  ['a refund that was granted meanwhile', { afterid: '5', afterstatus: '1', aftertype: '1' }, { num: '2', price: '20.00' }, '退款'],
  ['an order that a colleague has accepted', { status: '8' }, { status: '4' }, '退款'],
  [
    'a request that was changed',
    { afterid: '5', afterstatus: '1', aftertype: '3' },
    { afterid: '6', afterstatus: '1', aftertype: '3' },
    '同意售后'
  ]
])("%s stops the clerk's action, and the order reloads first", async (_, read, now, button) => {
  server.order = { ...asked, ...read }
  server.requests = []
  setStored('checkStoreid', '2')
  const events = mitt()
  const page = mount(OrderManagementPage, {
    global: {
      provide: { [pageKey as symbol]: { shown: true, events, query: {} } },
      stubs: { MerchantBar: true, FarBottom: true, ShippingForm: true }
    }
  })
  events.emit('show')
  await flushPromises()
  /** Presses the button and confirms. Resolves with the text of the dialog that follows. */
  const press = async () => {
    const [found] = page.findAll('.card-buttons button').filter(one => one.text() === button)
    await found!.trigger('click')
    // A refund asks for confirmation first. That dialog has to be answered before the one read
    // below can appear.
    if (button === '退款') dialogState.modals[0]!.answer(true)
    await flushPromises()
    const [told] = dialogState.modals
    told?.answer(true)
    return told?.content
  }
  server.order = { ...asked, ...now }
  expect([await press(), server.requests]).toEqual(['这笔订单刚刚有变化，请核对后再操作', []])
  await press()
  // Exactly one request is expected, with the `afterid` of the new state: 6 in the last case, not
  // the 5 that was read first.
  expect(server.requests).toMatchObject([{ afterid: now.afterid }])
  page.unmount()
})
