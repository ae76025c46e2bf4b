/*
 * Checks how ids are added to and removed from a choice, including the limit and its message, and
 * how chosen ids are matched with the subcategories of a tree.
 */
import { afterEach, expect, test } from 'vitest'
import { dialogState, hideToast } from '@/platform/dialogs'
import { chosenSubcategories, toggled } from './choices'

// The toast is state shared by all tests. One left over from the limit case would fail the check
// for `undefined`.
afterEach(hideToast)

test.each([
  ['a new id is added', ['3'], '1', undefined, ['3', '1']],
  ['a chosen id is removed', ['3', '1'], '3', undefined, ['1']],
  ['with a limit of 1, the new id replaces the old one', ['3'], '1', 1, ['1']],
  ['at the limit, nothing is added', ['3', '2'], '1', 2, ['3', '2']]
])('%s', (_, chosen, id, limit, result) => {
  expect(toggled(chosen, id, limit)).toEqual(result)
  expect(dialogState.toast.value?.text).toBe(limit === 2 ? '最多选择2项' : undefined)
})

test("chosen subcategories have their parent's id and keep the order of choosing", () => {
  const tree = [
    { id: '1', name: '美食', twotype: { 0: { id: '11', name: '面馆' }, '2': { id: '12', name: '烧烤' } } },
    { id: '2', title: '家政', list: [{ id: '21', title: '保洁' }] },
    { id: '3', name: '空', children: '' as const }
  ]
  // '99' is not in the tree and is left out. '21' stays before '12', although the tree has them
  // the other way round.
  expect(chosenSubcategories(tree, ['21', '99', '12']).map(({ id, parent }) => [parent, id])).toEqual([
    ['2', '21'],
    ['1', '12']
  ])
})
