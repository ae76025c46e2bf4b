/*
 * Checks the buttons, costs, facts and rider of one store's part of a same-city order, starting
 * from the minimal part built by `part`.
 */
import { expect, test } from 'vitest'
import { costLines, factLines, riderOf, takeoutButtons, type StorePart } from './takeout'

const part = (more: Partial<StorePart> = {}): StorePart => ({
  id: '7',
  orderid: '7',
  status: '1',
  storename: '面馆',
  orderno: 'T7',
  createtime: '12:00',
  allmoney: '12.00',
  ...more
})

// A `qrcode` turns "完成" into "扫码自提" for status 1. Statuses 5 and 7 have no buttons.
test.each<[Partial<StorePart>, string]>([
  [{ status: '0' }, '取消订单 去支付'],
  [{ status: '1' }, '申请退款 完成'],
  [{ status: '1', qrcode: 'code.png' }, '申请退款 扫码自提'],
  [{ status: '4' }, '申请退款 完成'],
  [{ status: '8' }, '申请退款'],
  [{ status: '2' }, '去评论'],
  [{ status: '10' }, '退款详情'],
  [{ status: '5' }, ''],
  [{ status: '7' }, '']
])('%j offers “%s”', (more, texts) =>
  expect(
    takeoutButtons(part(more))
      .map(({ text }) => text)
      .join(' ')
  ).toBe(texts)
)

test('costs of 0 and unknown facts are left out', () => {
  // Both "0" and "0.00" are dropped, because amounts are compared as numbers. `eatname` "0" hides
  // the guests, and the order time is the only fact left.
  const order = part({
    allexpressprcie: '4.00',
    packingmoney: '0',
    allgoodsmoney: '10.00',
    allfulldiscount: '2.00',
    mealfee: '0.00',
    eatname: '0'
  })
  expect(costLines(order)).toEqual([
    ['运费', '¥4.00'],
    ['商品金额', '¥10.00'],
    ['满减优惠', '-¥2.00']
  ])
  expect(factLines(order)).toEqual([['下单时间', '12:00']])
})

// An empty object still counts as a rider, an empty list doesn't. A delivery fee of "0.00" rules
// the rider out even if times are known.
test.each<[Partial<StorePart>, boolean]>([
  [{ order_rider: { accept_time: '12:05' }, allexpressprcie: '4.00' }, true],
  [{ order_rider: {}, allexpressprcie: '4.00' }, true],
  [{ order_rider: [], allexpressprcie: '4.00' }, false],
  [{ order_rider: { accept_time: '12:05' }, allexpressprcie: '0.00' }, false]
])('%j has a rider: %s', (more, has) => expect(!!riderOf(part(more))).toBe(has))
