/*
 * Checks how `prepareBlock` splits menu entries into pages, sizes the menu and copes with missing
 * settings.
 */
import { expect, test } from 'vitest'
import { prepareBlock, type MenuBlock } from './diyPage'

const entries = (count: number) => Object.fromEntries(Array.from({ length: count }, (_, index) => [`C${index}`, { text: String(index) }]))

// The fullest page sets the height: 8 entries at 4 per row make 2 rows, so 87 * 2 + 15 = 189.
// Without `pagenum`, all entries share one page.
test.each([
  [10, 8, 4, [8, 2], 189],
  [3, 8, 4, [3], 102],
  [0, 8, 4, [], 15],
  [5, undefined, undefined, [5], 189]
])('a menu of %i entries, with %s per page and %s per row, is split into pages', (count, pagenum, rownum, pages, height) => {
  const block: MenuBlock = prepareBlock({ id: 'menu', style: { pagenum, rownum }, data: entries(count) })
  expect(block.btngroupData!.btngroupHandleData.map(page => page.length)).toEqual(pages)
  expect(block.btngroupData!.swiperHeight).toBe(height)
  // Preparing again rebuilds the same pages from `data`.
  expect(prepareBlock(block)).toEqual(block)
})

test('a menu whose style and params are null gets the default layout', () => {
  expect(prepareBlock({ id: 'menu', style: null, params: null, data: entries(3) })).toMatchObject({ btngroupData: { eachLineNum: 4 } })
})
