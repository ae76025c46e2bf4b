import { expect, test } from 'vitest'
import { nextColumn } from './waterfall'

test.each([
  ['the first stands at the left', 0, [0, 0], 0],
  ['the second beside it', 1, [300, 0], 1],
  ['then the lower column takes it', 2, [300, 100], 1],
  ['or the left one of equals', 3, [300, 300], 0],
  ['also of three', 5, [300, 200, 200], 1]
])('%s', (_, placed, heights, column) => {
  expect(nextColumn(placed, heights)).toBe(column)
})
