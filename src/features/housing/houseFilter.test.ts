/*
 * Checks how chosen filters become request fields: bounds are converted to the server's unit,
 * custom ranges get a name, and each kind of home sends its own set of fields.
 */
import { expect, test } from 'vitest'
import { filterFields, noFilter, rangeFields, rangeName, type HouseFilter } from './houseFilter'

// 40.55 times 10,000 is rounded to two decimals and loses its trailing zeros, giving '405500'.
// Text that is no number and a bound of 0 both become empty, which means no limit.
test.each([
  ['a preset from 0', { max: 40 }, 10_000, { min: '', max: '400000' }],
  ['units of 10,000 become yuan', { min: 150, max: 200 }, 10_000, { min: '1500000', max: '2000000' }],
  ['typed text', { min: '40.55', max: '' }, 10_000, { min: '405500', max: '' }],
  ['no conversion factor', { min: 1000, max: 1500 }, undefined, { min: '1000', max: '1500' }],
  ['invalid numbers are dropped', { min: 'abc', max: '0' }, undefined, { min: '', max: '' }]
])('price bounds: %s', (_, range, factor, sent) => expect(rangeFields(range, factor)).toEqual(sent))

test('the name of a custom range contains only the given bounds', () => {
  expect([rangeName('40', '60', '万'), rangeName('40', '', '万'), rangeName('', '60', '万'), rangeName('', '')]).toEqual([
    '40-60万',
    '40万以上',
    '60万以下',
    ''
  ])
})

test('each kind of home sends its own filter fields, and choices override the empty defaults', () => {
  const filter: HouseFilter = { ...noFilter, keyword: '翠苑', min: '1000', option: '2', more: { elevator: '1', type: '2' } }
  // `more` is spread last, so its `elevator` replaces the empty default, while `decoration_ids`
  // keeps its own.
  expect(filterFields(1, filter)).toMatchObject({ title: '翠苑', model_room: '2', elevator: '1', decoration_ids: '' })
  expect(filterFields(3, filter)).toMatchObject({ min_price: '1000', type: '2', room: '', order_type: '1' })
  expect(filterFields(3, noFilter)).toMatchObject({ type: '' })
  expect(filterFields(2, filter)).not.toHaveProperty('model_room')
})
