/*
 * Checks the choice of a column from the number of placed tiles and the column heights, including
 * ties, which go to the leftmost.
 */
import { expect, test } from 'vitest'
import { nextColumn } from './waterfall'

test.each([
  ['the first tile goes to the left column', 0, [0, 0], 0],
  ['the second tile goes next to it', 1, [300, 0], 1],
  ['later tiles go to the lower column', 2, [300, 100], 1],
  ['the left column wins if both are equal', 3, [300, 300], 0],
  ['three columns follow the same rule', 5, [300, 200, 200], 1]
])('%s', (_, placed, heights, column) => {
  expect(nextColumn(placed, heights)).toBe(column)
})
