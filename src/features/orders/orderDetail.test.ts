/*
 * Checks the details page's pure functions with small orders built by `order`: status texts,
 * buttons, amounts, links and countdown. No server or page is needed, since each function takes
 * plain data and returns text, lists or links.
 */
import { expect, test } from 'vitest'
import { amountLines, detailButtons, detailLink, statusLines, timeLeft, type OrderDetail } from './orderDetail'

/**
 * Statuses become strings here, so the tests also cover the conversion to numbers. `more` is
 * spread last and can override the defaults.
 */
const order = (status: number, more: Partial<OrderDetail> = {}): OrderDetail => ({
  id: '7',
  orderno: 'N',
  status: String(status),
  goodsprice: '10.00',
  ...more
})
/**
 * Having `senddata` at all makes an order a courier order. `cancle` "1" allows cancelling beyond
 * status 0.
 */
const sending = { senddata: { statusName: '待揽收', cancle: '1' } }

// Each row holds an order, its status texts and its button labels, both joined by spaces in
// display order. An empty string means that no button is offered.
test.each<[OrderDetail, string, string]>([
  [order(0), '待付款', '取消订单 去支付'],
  [order(0, sending), '待付款 待揽收', '取消订单 去支付'],
  [order(1, { codeNum: '2', surerefund: '1' }), '待使用', '申请售后 扫码核销'],
  [order(1, { codeNum: '1', roomtype: '1' }), '待使用', '出示入住码'],
  [order(1, { codeNum: '0' }), '待使用', ''],
  [order(1, { codeNum: '1', pftflag: '1' }), '待使用', ''],
  [order(1, { usestatus: '3', codeNum: '1' }), '待使用', ''],
  [order(1, { alAppointFlag: '0', appointNum: '2' }), '待使用', '预约'],
  [order(4, { usestatus: '2' }), '待收货 您的快件正在路上，请耐心等待~', '查看物流 确认收货'],
  [order(4, { usestatus: '4' }), '配送中 商品正在配送中', '完成'],
  [order(8, { usestatus: '4' }), '待接单 请等待商户接单', ''],
  [order(8), '待发货 请耐心等待商家发货', '提醒发货'],
  [order(5, sending), '待揽收', '取消订单'],
  [order(10), '售后处理中', ''],
  [order(10, { afterid: '3' }), '售后处理中', '查看售后']
])('%j reads “%s” and offers “%s”', (one, texts, buttons) => {
  expect(
    statusLines(one)
      .map(({ text }) => text)
      .join(' ')
  ).toBe(texts)
  expect(
    detailButtons(one)
      .map(({ text }) => text)
      .join(' ')
  ).toBe(buttons)
})

test('amounts of 0 are shown only if the server returns them as "0.00"', () => {
  // "0.00" is a truthy string, so it passes the check for `redpackcount`, while the two numeric
  // checks drop it for `vipdiscount` and `creditmoney`. "0" fails even the looser check.
  const labels = amountLines(order(1, { vipdiscount: '0.00', redpackcount: '0.00', creditmoney: '0.00', com_dis_price: '0' })).map(
    ({ label }) => label
  )
  expect(labels).toEqual(['商品金额', '运费', '红包抵扣'])
})

test('a tap on the goods prefers the order’s own link', () => {
  const query = { orderid: '7', plugin: 'rush' }
  expect(detailLink('goods', order(1, { goodsid: '3', pluginno: '1' }), query)).toBe('pages/subPages/goods/index?id=3&type=1')
  expect(detailLink('goods', order(1, { goodsurl: 'pages/x' }), query)).toBe('pages/x')
  expect(detailLink('goods', order(1), { ...query, plugin: 'recruit' })).toBeUndefined()
})

test('the countdown can exceed a day and ends when the order expires', () => {
  // `now` is in milliseconds: 90061 - 1 = 90060 seconds, which is 25 hours and 1 minute.
  expect(timeLeft('90061', 1000)).toBe('25:01:00')
  // Exactly 0 seconds left already counts as expired.
  expect(timeLeft('100', 100_000)).toBeUndefined()
  expect(timeLeft('soon', 0)).toBeUndefined()
})

test('a courier order is paid with its own plugin and has no goods page', () => {
  const query = { orderid: '7', plugin: 'sendorder' }
  // The page's query says "sendorder", but the payment link must say "sending".
  expect(detailLink('pay', order(0, sending), query)).toBe('pagesA/payment/payment?orderid=7&plugin=sending')
  expect(detailLink('goods', order(3, sending), query)).toBeUndefined()
})
