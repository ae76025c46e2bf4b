/*
 * Checks identity and contact numbers against samples that pass or break a single rule.
 */
import { expect, test } from 'vitest'
import { isContactNumber, isIdentityNumber } from './people'

// The rejected numbers have, in order, a wrong check character, 30 February, the unlisted region
// 99 and the birth year 2949.
test.each([
  ['11010519491231002X', true],
  ['11010519491231002x', true],
  ['110105194912310021', false],
  ['110105199902300010', false],
  ['99010519491231002X', false],
  ['11010529491231002X', false]
])('identity number %s is valid: %s', (text, valid) => {
  expect(isIdentityNumber(text)).toBe(valid)
})

test.each([
  ['13800138000', true],
  ['(010)12345678', true],
  ['0571-1234567', true],
  ['87654321', true],
  ['12345', false],
  ['0571-87654321 转 8', false],
  ['', false]
])('contact number %s is valid: %s', (text, valid) => {
  expect(isContactNumber(text)).toBe(valid)
})
