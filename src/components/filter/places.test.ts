/*
 * Checks that a single area id is split into province, city and district, that the place gets the
 * name of its lowest level, and that `deepest` leads back to the same id.
 */
import { expect, test } from 'vitest'
import { deepest, placeLevels, placeOfArea } from './places'

/**
 * The second city has no `dist`, so a city without districts is covered too.
 */
const regions = [
  {
    id: '33',
    name: '浙江省',
    area: [
      { id: '3301', name: '杭州市', dist: [{ id: '330104', name: '西湖区' }] },
      { id: '3302', name: '宁波市' }
    ]
  }
]

test.each([
  ['a province', '33', { province: '33', city: '', area: '' }, '浙江省'],
  ['a city', '3302', { province: '33', city: '3302', area: '' }, '宁波市'],
  ['a district, its id as text', '330104', { province: '33', city: '3301', area: '330104' }, '西湖区'],
  ['an area that the tree lacks', '99', { province: '', city: '', area: '' }, ''],
  ['no area', undefined, { province: '', city: '', area: '' }, '']
])('a filter preset to %s finds its province, city and district', (_, id, place, name) => {
  expect(placeOfArea(regions, id)).toEqual(place)
  expect(placeLevels(regions, place).name).toBe(name)
  expect(deepest(place)).toBe(name ? id : '')
})
