import { afterEach, expect, test } from 'vitest'
import { dialogState, hideToast } from '@/platform/dialogs'
import { chosenLeaves, toggled } from './choices'

afterEach(hideToast)

test.each([
  ['another one is added', ['3'], '1', undefined, ['3', '1']],
  ['a chosen one is dropped', ['3', '1'], '3', undefined, ['1']],
  ['where one can be chosen it is replaced', ['3'], '1', 1, ['1']],
  ['a full choice stays', ['3', '2'], '1', 2, ['3', '2']]
])('%s', (_, chosen, id, limit, result) => {
  expect(toggled(chosen, id, limit)).toEqual(result)
  expect(dialogState.toast.value?.text).toBe(limit === 2 ? '最多选择2项' : undefined)
})

test('chosen categories know their first level, in the order of choosing and whatever the tree calls its levels', () => {
  const tree = [
    { id: '1', name: '美食', twotype: { 0: { id: '11', name: '面馆' }, '2': { id: '12', name: '烧烤' } } },
    { id: '2', title: '家政', list: [{ id: '21', title: '保洁' }] },
    { id: '3', name: '空', children: '' as const }
  ]
  expect(chosenLeaves(tree, ['21', '99', '12']).map(({ id, parent }) => [parent, id])).toEqual([
    ['2', '21'],
    ['1', '12']
  ])
})
