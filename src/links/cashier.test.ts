/*
 * Checks `unpaidOrderIdOf` on one response per case: status 0 wins over an order id and gives 0,
 * while the order id '0' counts as no order and gives undefined.
 */
import { expect, test } from 'vitest'
import { unpaidOrderIdOf } from './cashier'

test.each([
  ['an order to pay', { status: '1', orderid: '88' }, '88'],
  ['a status as text', { status: '2', orderid: '88' }, '88'],
  ['nothing to pay, even with an order id', { status: '0', orderid: '88' }, 0],
  ['a fee without an order', { status: '1', orderid: '0' }, undefined],
  ['neither a status nor an order', {}, undefined],
  ['no data', null, undefined]
])('unpaidOrderIdOf reads a response with %s', (_, data, due) => expect(unpaidOrderIdOf(data)).toBe(due))
