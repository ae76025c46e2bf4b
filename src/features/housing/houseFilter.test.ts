import { expect, test } from 'vitest'
import { deepest, houseFields, noFilter, placeLevels, placeOfArea, rangeFields, rangeName, type HouseFilter } from './houseFilter'

const regions = [
  {
    id: 33,
    name: '浙江省',
    area: [
      { id: 3301, name: '杭州市', dist: [{ id: 330104, name: '西湖区' }] },
      { id: 3302, name: '宁波市' }
    ]
  }
]

test.each([
  ['a province', '33', { province: 33, city: '', area: '' }, '浙江省'],
  ['a city', 3302, { province: 33, city: 3302, area: '' }, '宁波市'],
  ['a district, its id as text', '330104', { province: 33, city: 3301, area: 330104 }, '西湖区'],
  ['an area that the tree lacks', 99, { province: '', city: '', area: '' }, ''],
  ['no area', undefined, { province: '', city: '', area: '' }, '']
])('the bar starts at %s', (_, id, place, name) => {
  expect(placeOfArea(regions, id)).toEqual(place)
  expect(placeLevels(regions, place).name).toBe(name)
  expect(deepest(place)).toBe(name ? Number(id) : '')
})

test.each([
  ['a preset from 0', { max: 40 }, 10_000, { min: '', max: 400_000 }],
  ['units of 10,000 become yuan', { min: 150, max: 200 }, 10_000, { min: 1_500_000, max: 2_000_000 }],
  ['typed text', { min: '40.55', max: '' }, 10_000, { min: 405_500, max: '' }],
  ['as it is', { min: 1000, max: 1500 }, undefined, { min: 1000, max: 1500 }],
  ['what is no number', { min: 'abc', max: '0' }, undefined, { min: '', max: '' }]
])('price bounds: %s', (_, range, factor, sent) => expect(rangeFields(range, factor)).toEqual(sent))

test('a typed range is named by the ends that it has', () => {
  expect([rangeName(40, 60, '万'), rangeName(40, '', '万'), rangeName('', 60, '万'), rangeName('', '')]).toEqual([
    '40-60万',
    '40万以上',
    '60万以下',
    ''
  ])
})

test('each kind asks with its own fields, and a choice outweighs the empty ones', () => {
  const filter: HouseFilter = { ...noFilter, keyword: '翠苑', min: 1000, option: 2, more: { elevator: 1, type: 2 } }
  expect(houseFields(1, filter)).toMatchObject({ title: '翠苑', model_room: 2, elevator: 1, decoration_ids: '' })
  expect(houseFields(3, filter)).toMatchObject({ min_price: 1000, type: 2, room: '', order_type: 1 })
  expect(houseFields(3, noFilter)).toMatchObject({ type: '' })
  expect(houseFields(2, filter)).not.toHaveProperty('model_room')
})
