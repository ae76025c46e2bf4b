/*
 * Mounts the top-up page on faked requests, orders once and presses the pay button again. The fake
 * answers the page info with one supplier product and records the fields of other requests in
 * `orders`, whose length is the number of orders sent.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { dialogState } from '@/platform/dialogs'
import { pageKey } from '@/platform/pageKey'
import TopUpPage from './TopUpPage.vue'

const orders: object[] = []
vi.mock('@/app/request', () => ({
  async ask(action: string, fields: object) {
    if (action.endsWith('rechargePageInfo')) return { data: { rechargePlatform: '3', list: [{ id: '9', name: '100元', norprice: '99' }] } }
    orders.push(fields)
    return { data: { orderid: '5' } }
  }
}))

test('an order names no operator of an earlier number, and its amount is not ready for a second payment', async () => {
  const view = mount(TopUpPage, {
    global: { provide: { [pageKey as symbol]: { events: mitt(), query: {} } }, stubs: { FollowGate: true } }
  })
  await flushPromises()
  const type = (number: string) => view.get('[aria-label=充值号码]').setValue(number)
  // 186 belongs to operator 3, but 170 matches no pattern in `operators`, so a leftover 3 would
  // show up in the order.
  await type('18600001234')
  await type('17000001234')
  await view.get('[role=radio]').trigger('click')
  const order = async () => {
    await view.findAll('button').at(-1)!.trigger('click')
    await flushPromises()
  }
  await order()
  expect(orders).toEqual([{ id: '9', mobile: '17000001234', operator: '' }])
  // `payTopUp` has emptied `form.offer` by now, so this press must end in a dialog.
  await order()
  expect(orders).toHaveLength(1)
  expect(dialogState.modals[0]!.content).toBe('请选择充值金额')
})
