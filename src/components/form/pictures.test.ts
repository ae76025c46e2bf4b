/*
 * Checks how stored paths are paired with shown addresses. Keys 0 and 2 become two neighbours, and
 * a path without an address of its own is shown by the path itself.
 */
import { expect, test } from 'vitest'
import { picturesOf } from './pictures'

test.each([
  ['one', 'a.png', undefined, ['a.png a.png']],
  ['none', '', undefined, []],
  ['a list with gaps', { 0: 'a.png', 2: 'b.png' }, undefined, ['a.png a.png', 'b.png b.png']],
  ['paths beside shown addresses', ['a.png', 'b.png'], ['/x/a.png'], ['a.png /x/a.png', 'b.png b.png']]
])('pictures of a record: %s', (_, stored, shown, pairs) => {
  expect(picturesOf(stored, shown).map(({ image, img }) => `${image} ${img}`)).toEqual(pairs)
})
