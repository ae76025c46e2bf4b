/*
 * Checks that a provider's refund goes through only while the customer's request is still the one
 * shown on the card. A fake server hands out pages of orders and counts the calls whose action
 * ends in `storeRefund`.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { dialogState } from '@/platform/dialogs'
import HomemakingOrderCard from './HomemakingOrderCard.vue'

/**
 * Hoisted because `vi.mock` is moved above ordinary constants, and its factory reads this object.
 */
const server = vi.hoisted(() => ({ pages: [] as object[][], refunded: 0 }))
vi.mock('@/app/request', () => ({
  ask: async (action: string, { page }: { page: number }) => {
    if (action.endsWith('storeRefund')) server.refunded++
    return { errno: 0, data: { list: server.pages[page - 1], page_number: server.pages.length } }
  }
}))

const order = { id: '1', type: '2', status: '10', afterid: '5', tiptext: '退款60元' }
// In the first case the order is on page 2, so the search must go past page 1. In the second, only
// `tiptext` differs, which is enough to stop the payment.
test.each([
  ['is paid if the request is unchanged', [[{ id: '2' }], [order]], 1],
  ['is not paid if the customer has changed the request', [[{ ...order, tiptext: '退款20元' }]], 0],
  ['is not paid if the customer has withdrawn the request', [[{ id: '2' }]], 0]
])('a refund %s', async (_, pages, refunded) => {
  Object.assign(server, { pages, refunded: 0 })
  const card = mount(HomemakingOrderCard, { props: { order } })
  await card
    .findAll('button')
    .find(button => button.text() === '退款')!
    .trigger('click')
  dialogState.modals[0]!.answer(true)
  await flushPromises()
  dialogState.modals[0]?.answer(true)
  expect(server.refunded).toBe(refunded)
})
