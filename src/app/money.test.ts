/*
 * Checks the amount cleanup: surplus decimals are cut off, not rounded, and empty text stays
 * empty.
 */
import { expect, test } from 'vitest'
import { typedAmount } from './money'

test.each([
  ['12.345', '12.34'],
  ['1.2.3', '1.2'],
  ['12a', '12'],
  ['¥8', '8'],
  ['.', '0.'],
  ['.5', '0.5'],
  ['007', '7'],
  ['0.05', '0.05'],
  ['', '']
])('typing %j gives the amount %j', (typed, amount) => {
  expect(typedAmount(typed)).toBe(amount)
})
