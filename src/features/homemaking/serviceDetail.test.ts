/*
 * Checks `toggleExtra` on one group of two extras, with '9' chosen outside that group to show that
 * taps leave it alone.
 */
import { expect, test } from 'vitest'
import { toggleExtra } from './serviceDetail'

test('at most one extra per group can be chosen, independently of other groups', () => {
  const size = [{ id: '1' }, { id: '2' }]
  const first = toggleExtra(['9'], size, '1')
  expect(first).toEqual(['9', '1'])
  expect(toggleExtra(first, size, '2')).toEqual(['9', '2'])
  expect(toggleExtra(first, size, '1')).toEqual(['9'])
})
