/*
 * Checks the order list's buttons, links and prices, using list items built by `order`. Labels are
 * compared as one string, which fixes their order as well as their presence.
 */
import { expect, test } from 'vitest'
import { actionLink, costOf, orderButtons, orderLink, type OrderListItem } from './orders'

/**
 * The default `activityid` "3" and `id` "7" turn up in the expected links. Optional flags stay
 * undefined unless a row sets them.
 */
const order = (plugin: string, status: number, more: Partial<OrderListItem> = {}): OrderListItem => ({
  id: '7',
  tid: 'T',
  plugin,
  status: String(status),
  activityid: '3',
  goodsname: '',
  goodsimg: '',
  goodsprice: '',
  price: '',
  num: '1',
  storename: '',
  ...more
})

// For "citydelivery", `surerefund` "0" opens the refund and finish buttons, while other plugins
// need "1". A given `cityowncode` swaps "完成" for the voucher. The last row shows that `paidprid`
// adds no gift button in a status that has no buttons of its own.
test.each<[OrderListItem, string]>([
  [order('rush', 0), '取消订单 去付款'],
  [order('rush', 0, { paidprid: '5' }), '支付有礼 取消订单 去付款'],
  [order('groupon', 1, { surerefund: '1' }), '申请售后 电子凭证'],
  [order('nkfightgroup', 1, { fightstatus: '1', groupstatus: '1' }), '查看组团'],
  [order('citydelivery', 1, { surerefund: '0' }), '申请售后 完成'],
  [order('citydelivery', 1, { surerefund: '0', cityowncode: '88' }), '申请售后 电子凭证'],
  [order('citydelivery', 1), ''],
  [order('rush', 8), '提醒发货'],
  [order('rush', 8, { isRemind: '1', surerefund: '1' }), '申请售后'],
  [order('rush', 4), '查看物流 确认收货'],
  [order('rush', 2), '再来一单 评价'],
  [order('rush', 2, { paytype: '6' }), '评价'],
  [order('bargain', 3), ''],
  [order('vehicle', 3, { typeid: '12' }), '联系车主'],
  [order('rush', 5, { paidprid: '5' }), '']
])('%j offers “%s”', (one, texts) =>
  expect(
    orderButtons(one)
      .map(({ text }) => text)
      .join(' ')
  ).toBe(texts)
)

// Only the part after the last slash is compared, so the rows check the page name and query but
// not the folders. Team orders open the team page until `groupstatus` or `fightstatus` is 2.
test.each<[OrderListItem, string | undefined]>([
  [order('rush', 1), 'orderDetails?orderid=7&plugin=rush'],
  [order('nkfightgroup', 1, { fightstatus: '1', groupstatus: '1' }), 'assemble?orderid=7&plugin=nkfightgroup&id=3'],
  [order('nkfightgroup', 1, { fightstatus: '1', groupstatus: '2' }), 'orderDetails?orderid=7&plugin=nkfightgroup'],
  [order('sending', 1), 'orderDetails?orderid=7&plugin=sendorder'],
  [order('coupon', 0), undefined],
  [order('coupon', 1, { recordid: '9' }), 'couponDetails?order_id=7&id=9'],
  [order('halfcard', 3), undefined],
  [order('unknown', 1), undefined]
])('%j opens %s', (one, end) => expect(orderLink(one)?.split('/').pop()).toBe(end))

test('buying points goods again opens the page for points goods', () => {
  // Type 8 is sent as the word "integral", other types as they are.
  expect(actionLink('again', order('consumption', 2, { typeid: '8' }))).toContain('goodsType=integral')
})

test('points goods show their price in points, per piece and in total, or no price if unknown', () => {
  const points = { typeid: '8', usecredit: '1000', num: '2' }
  expect(costOf(points, '0.00')).toEqual({ amount: '0.00', points: '1000' })
  // 1000 points for 2 pieces make 500 points each.
  expect(costOf(points, '0.00', true)).toEqual({ amount: '0.00', points: '500' })
  // With neither points nor money, there is no price to show.
  expect(costOf({ typeid: '8' }, '0.00')).toBeUndefined()
  expect(costOf({ typeid: '1' }, '0.00')).toEqual({ amount: '0.00' })
})
