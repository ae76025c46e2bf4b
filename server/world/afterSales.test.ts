/*
 * Runs orders for one product through refund and exchange requests, and checks the resulting
 * status, sums, usable codes and buyer's balance. A table mixes requesting, granting, redeeming
 * and finishing in different orders, and a separate test covers the refusals. The world is created
 * once and not reset, so orders and payments accumulate; each case therefore places its own order
 * and compares balances before and after.
 */
import { beforeAll, expect, test } from 'vitest'
import { createCity } from '../data/city'
import { agree, requestRefund } from './afterSales'
import { goodsOf } from './goods'
import type { World } from './index'
import { balance } from './money'
import { finish, pay, place, returnsOf, usableCodes, writeOff, type Order, type Use } from './orders'
import { memberOf } from './people'

let world: World
beforeAll(() => {
  world = createCity()
  // The stock must cover the whole run: 14 table cases of 3 pieces plus 2 in the last test make
  // 44.
  goodsOf(world, '102')!.stock = 99
})

const buyer = () => memberOf(world, '12')!
const store = () => goodsOf(world, '102')!.store
const use = (order: Order, at: number) => writeOff(world, store(), order.codes[at]!.code, buyer())
/**
 * Takes positions in `order.codes`, not code strings. `pieces` isn't passed, so the request keeps
 * its default there, while the expected counts follow the chosen codes.
 */
const ask = (order: Order, ...codes: number[]) => requestRefund(world, order, { codes: codes.map(at => order.codes[at]!) })
const grant = (order: Order) => agree(world, order)

/** Each case starts with a paid order of three pieces for ¥100.01. `asked` and `gone` are [pieces, cents]. */
test.each<[what: string, way: Use, steps: (order: Order) => unknown, status: number, asked: number[], gone: number[], usable: number]>([
  ['a part is asked for', 'shop', order => ask(order, 1), 1, [1, 3334], [0, 0], 2],
  ['a part is granted', 'shop', order => [ask(order, 1), grant(order)], 1, [0, 0], [1, 3334], 2],
  ['all is asked for', 'shop', order => ask(order, 0, 1, 2), 10, [3, 10001], [0, 0], 0],
  ['all is granted', 'shop', order => [ask(order, 0, 1, 2), grant(order)], 7, [0, 0], [3, 10001], 0],
  ['used before', 'shop', order => [use(order, 0), ask(order, 1, 2), grant(order)], 2, [0, 0], [2, 6667], 0],
  ['the rest is used while the store thinks', 'shop', order => [ask(order, 0), use(order, 1), use(order, 2)], 10, [1, 3334], [0, 0], 0],
  ['and is granted then', 'shop', order => [ask(order, 0), use(order, 1), use(order, 2), grant(order)], 2, [0, 0], [1, 3334], 0],
  ['used after', 'shop', order => [ask(order, 0), grant(order), use(order, 1)], 1, [0, 0], [1, 3334], 1],
  ['two requests at once: the last counts', 'shop', order => [ask(order, 0, 1, 2), ask(order, 2), grant(order)], 1, [0, 0], [1, 3334], 2],
  ['pieces of a meal', 'counter', order => [requestRefund(world, order, { pieces: 2 }), grant(order)], 1, [0, 0], [2, 6667], 0],
  ['a part of a meal is asked for', 'counter', order => requestRefund(world, order, { pieces: 2 }), 1, [2, 6667], [0, 0], 0],
  ['its rest is fetched', 'counter', order => [requestRefund(world, order, { pieces: 2 }), finish(world, order)], 10, [2, 6667], [0, 0], 0],
  [
    'and the part is granted then',
    'counter',
    order => [requestRefund(world, order, { pieces: 2 }), finish(world, order), grant(order)],
    2,
    [0, 0],
    [2, 6667],
    0
  ],
  ['an exchange that is agreed to', 'counter', order => [requestRefund(world, order, { type: 2 }), grant(order)], 10, [3, 10001], [0, 0], 0]
])('%s', (_, way, steps, status, asked, gone, usable) => {
  const goods = goodsOf(world, '102')!
  const before = balance(world, buyer(), 'outside')
  // Three times 3334 is 10002, a cent above the price, so the cases also check rounding: one piece
  // returns 3334, two return 6667 and all three exactly 10001.
  const draft = {
    plugin: 'rush',
    title: goods.title,
    seller: goods.store,
    use: way,
    price: 10001,
    lines: [{ of: goods, num: 3, unit: 3334 }]
  }
  const order = place(world, buyer(), draft)
  pay(world, order.tid, '微信支付')
  steps(order)
  const { asked: wish, gone: back } = returnsOf(order)
  expect([order.status, wish.pieces, wish.amount, back.pieces, back.amount, usableCodes(order).length]).toEqual([
    status,
    ...asked,
    ...gone,
    usable
  ])
  // Only granted money comes back: with one piece granted the difference is 3334 - 10001 = -6667,
  // with an open request it stays -10001.
  expect(balance(world, buyer(), 'outside') - before).toBe(back.amount - 10001)
})

test('pieces with an open refund request can’t be redeemed, and a refund is granted once', () => {
  const goods = goodsOf(world, '102')!
  const order = place(world, buyer(), {
    plugin: 'rush',
    title: '',
    seller: goods.store,
    use: 'shop',
    price: 200,
    lines: [{ of: goods, num: 2, unit: 100 }]
  })
  pay(world, order.tid, '微信支付')
  ask(order, 0)
  expect(() => use(order, 0)).toThrow()
  grant(order)
  // Granting clears `order.after`, so a second call finds no request in state 1 and throws instead
  // of paying again.
  expect(() => grant(order)).toThrow()
  // One of the two codes is still unused here, yet finishing is refused; the counter orders above
  // do allow it.
  expect(() => finish(world, order)).toThrow()
})
