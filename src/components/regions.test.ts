/*
 * Runs the region helpers on a tiny tree. Each preset goes through both the strict and the filling
 * search, so their difference shows in one row, and complete regions are told from partial ones.
 */
import { expect, test } from 'vitest'
import { findRegion, isWholeRegion, knownRegion, regionLevels, regionNodes } from './regions'

/**
 * The last province has a city without districts, which makes a region of two levels complete.
 */
const tree = [
  { id: '1', name: '江苏省', area: [{ id: '11', name: '南京市', dist: [{ id: '111', name: '玄武区' }] }] },
  { id: '2', name: '浙江省', area: [{ id: '21', name: '杭州市', dist: [{ id: '211', name: '上城区' }] }] },
  { id: '3', name: '广东省', area: [{ id: '31', name: '东莞市', dist: [] }] }
]
const nodes = regionNodes(tree, regionLevels)

// In the third case city 99 is unknown. `knownRegion` stops after the province, while `findRegion`
// takes the first city and can then still match district 211.
test.each([
  ['ids as text', [{ id: '2' }, { id: '21' }, { id: '211' }], '浙江省杭州市上城区', '浙江省杭州市上城区'],
  ['names', [{ name: '浙江省' }, { name: '杭州市' }], '浙江省杭州市', '浙江省杭州市上城区'],
  ['a city that the tree lacks', [{ id: '2' }, { id: '99' }, { id: '211' }], '浙江省', '浙江省杭州市上城区'],
  ['nothing', [{ id: '' }], '', '江苏省南京市玄武区']
])('a region preset by %s shows its known levels, and the picker adds the missing ones', (_, wanted, shown, wheel) => {
  const text = (region: { name: string }[]) => region.map(({ name }) => name).join('')
  expect(text(knownRegion(nodes, wanted))).toBe(shown)
  expect(text(findRegion(nodes, wanted))).toBe(wheel)
})

// An unknown district such as 999 has no children to choose from, so it counts as complete.
test.each([
  [[], false],
  [['2'], false],
  [['2', '21'], false],
  [['2', '21', '211'], true],
  [['3', '31'], true],
  [['2', '21', '999'], true]
])('the region %j is complete: %s', (ids, whole) => {
  const region = ids.map(id => ({ id }))
  expect(isWholeRegion(tree, region)).toBe(whole)
})
