/*
 * Follows a trip through the publishing form: `tripForm` turns the stored trip into form fields,
 * `tripFault` finds the first error in them, and `labelsFor` and `sentTrip` turn them back into a
 * request. These tests share one stored trip and override single fields for each case. Separate
 * tables cover the certification rule and the rows on a trip's page.
 */
import { expect, test } from 'vitest'
import { labelsFor, sentTrip, publishingTerms, tripFault, tripForm, type StoredTrip } from './tripForm'
import { tripFacts } from './trips'

/**
 * Only a flag of 2 counts. Label 1 therefore fits kind 1, label 2 fits kinds 1 and 3, and label 3
 * fits kind 2 but not kind 4.
 */
const labels = [
  { id: '1', name: '有行李', is_passenger: '2' },
  { id: '2', name: '不抽烟', is_passenger: '2', are_passenger: '2' },
  { id: '3', name: '冷藏', is_goods: '2', are_goods: '1' }
]
const stored: StoredTrip = {
  transport_type: '1',
  start_time: '1772672820',
  start_address: '甲',
  start_lat: '30',
  start_lng: '120',
  end_address: '乙',
  end_lat: '31',
  end_lng: '121',
  contacts: '小满',
  contacts_phone: '13800000000',
  people: '2',
  weight: '0',
  label_id: ['2', '1']
}
/**
 * The overrides go in before the labels are chosen, so a changed `kind` also changes which labels
 * are offered.
 */
const sent = (more: Partial<ReturnType<typeof tripForm>> = {}) => {
  const form = { ...tripForm(stored), ...more }
  return sentTrip(form, labelsFor({ label: labels }, form.kind))
}

test('an unchanged trip is sent back unchanged, without the fields of other kinds', () => {
  // The stored ids ['2', '1'] come back in the order of the offered labels, because `sentTrip`
  // filters those and not the stored list.
  expect(sent()).toMatchObject({ start_time: 1772672820, people: '2', label_id: ['1', '2'], pass_by: [], remarks: '' })
  expect(sent()).not.toHaveProperty('weight')
  expect(sent()).not.toHaveProperty('frequency')
  expect(sent()).not.toHaveProperty('day')
})

test('after a change of kind, only the fields and labels of the new kind are sent', () => {
  expect(sent({ kind: 3, count: '3', frequency: '2', day: '7' })).toMatchObject({ people: '3', frequency: '2', day: '7', label_id: ['2'] })
  expect(sent({ kind: 4, count: '0' })).toMatchObject({ weight: '0', label_id: [] })
})

// An empty `count` also fails the check for at least 1, since Number('') is 0. The earlier check
// decides the text.
test.each([
  [{}, undefined],
  [{ count: '' }, '请填写人数'],
  [{ kind: 3 as const, count: '0' }, '空位至少为 1'],
  [{ time: '' }, '请选择出发时间'],
  [{ end: { address: '', lat: '', lng: '' } }, '请选择终点地址'],
  [{ end: { address: '甲', lat: '30', lng: '120' } }, '出发地址和终点地址不能相同'],
  [{ phone: '123' }, '电话号码格式不正确']
])('a trip with %j gets the error %s', (more, fault) => expect(tripFault({ ...tripForm(stored), ...more })?.text).toBe(fault))

// `owner_att` covers kinds 3 and 4, `passenger_att` kinds 1 and 2. An `attinfo` other than 0 lifts
// the demand.
test.each([
  [{ attinfo: '0', owner_att: '1' }, 1, false],
  [{ attinfo: '0', owner_att: '1' }, 4, true],
  [{ attinfo: '2', owner_att: '1' }, 3, false],
  [{ attinfo: '0', passenger_att: '1' }, 2, true]
] as const)('with the settings %j, trips of kind %i need a certification: %s', (settings, kind, needed) =>
  expect(publishingTerms(settings, kind).needsCertification).toBe(needed)
)

test.each([
  [{ transport_type: '1', people: '2' }, ['人数', '2']],
  [{ transport_type: '2', weight: '80' }, ['货重', '80KG']],
  [{ transport_type: '3', people: '0', frequency: '2' }, ['空座', '0']],
  [{ transport_type: '4', weight: '600' }, ['载重', '600KG']]
])('the page of %j shows the row %j', (trip, fact) => {
  const facts = tripFacts({ id: '1', ...trip })
  expect(facts).toContainEqual(fact)
  // Holds because the one case with a `frequency` has 2. A value of 1 would be present and still
  // give no row.
  expect(facts.some(([title]) => title === '班次')).toBe('frequency' in trip)
  expect(facts.some(([title]) => title === '途径地')).toBe(false)
})

test('empty fields of a trip have no row', () =>
  expect(tripFacts({ id: '1', transport_type: '4', contacts: '小满' })).toEqual([['联系人', '小满']]))
