/*
 * Checks the status text and buttons of an order for its customer and its provider, and which
 * registration states let a provider open or close the business.
 */
import { expect, test } from 'vitest'
import { entryStatus } from './centre'
import { actionsOf, statusOf } from './homemakingOrders'

// Status '7' has no text of its own and shows the fallback 已退款. Without a type the viewer has no
// side, so text and buttons are both empty.
test.each([
  ['1', '0', '未支付', '取消订单 付款 电话联系'],
  ['1', '1', '待服务', '退款 确认完成 电话联系'],
  ['1', '2', '待评价', '评价 电话联系'],
  ['1', '6', '待退款', '电话联系'],
  ['1', '7', '已退款', '电话联系 再来一单'],
  ['2', '1', '待服务', '私信联系 电话联系 完成'],
  ['2', '10', '退款申请中', '私信联系 电话联系 退款'],
  [undefined, '1', '', '']
])('type %s of an order with status %s shows "%s" with the buttons "%s"', (type, status, text, buttons) => {
  const order = { id: '1', type, status, price: '60.00', mobile: '139' }
  expect(statusOf(order)).toBe(text)
  expect(
    actionsOf(order)
      .map(action => action.text)
      .join(' ')
  ).toBe(buttons)
})

test('free orders offer no refund', () => {
  // '0.00' is a non-empty string, so the price must be compared as a number. Without `mobile` the
  // call button is missing too.
  expect(actionsOf({ id: '1', type: '1', status: '1', price: '0.00' }).map(({ action }) => action)).toEqual(['confirm'])
})

test('only approved and paid providers can open and close their business', () => {
  expect(['0', '1', '2', '5', '6', '', undefined].map(status => entryStatus({ status }).turn?.status)).toEqual([
    1,
    0,
    ...Array(5).fill(undefined)
  ])
})
