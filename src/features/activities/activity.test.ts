/*
 * Checks how an activity's raw record becomes data for the page, and what follows from it: the
 * price and places of an option, the sign-up button, the sign-up errors and the address. Each
 * record goes through `readActivity` first, so the other functions are tested on its result.
 */
import { expect, test } from 'vitest'
import { enrolFault, enrolState, offerOf, ownAddress, readActivity, type ActivityRecord } from './activity'

const activity = (more: Partial<ActivityRecord> = {}) => readActivity({ id: '7', price: '59.00', status: '2', ...more } as ActivityRecord)
/**
 * An object with gaps in its keys instead of an array. Option 11 has an empty price and no places
 * left. Option 12 has no `surplus`, which means unlimited places.
 */
const specarray = { 1: { id: '11', name: '单人', price: '', surplus: '0' }, 4: { id: '12', name: '双人', price: '99.00' } }

test('an empty record gets all lists that the page renders', () => {
  // Empty strings and empty arrays both stand for missing data: lists become `[]`, single objects
  // `undefined`.
  expect(activity({ advs: '', storeinfo: [], community: '', dis_assistant: [] })).toMatchObject({
    advs: [],
    thumbs: [],
    specs: [],
    members: [],
    store: undefined,
    community: undefined,
    commission: undefined
  })
})

// An empty price falls back to the activity's 59.00, but 0.00 is a price of its own. Places never
// fall back: option 11 has 0 left although the activity has 9.
test.each([
  ['an activity without options', { surplus: '3' }, undefined, { price: '59.00', left: 3 }],
  ['an option without its own price', { specarray, surplus: '9' }, '11', { price: '59.00', left: 0 }],
  ['a free option', { specarray: [{ id: '13', name: '站票', price: '0.00', surplus: '5' }] }, '13', { price: '0.00', left: 5 }],
  ['an option with unlimited places', { specarray, surplus: '0' }, '12', { price: '99.00', left: Infinity }]
])('price and places left of %s', (_, record, spec, offer) => expect(offerOf(activity(record), spec)).toMatchObject(offer))

// The numbers are the places left and the group size. In the second row both errors apply, and the
// earlier sign-up wins over the full activity. In the last row 5 is cut to 3.
test.each([
  ['members can sign up while there are places left', {}, 3, 3, undefined],
  ['nobody can sign up twice', { onelimitflag: '1' }, 0, 1, { text: '你已报名' }],
  ['nobody can sign up for a full activity', {}, 0, 1, { text: '当前规格报名人数已满' }],
  ['a group larger than the places left is reduced', {}, 3, 5, { text: '当前剩余报名人数为3人', count: 3 }]
])('%s', (_, record, left, count, fault) => expect(enrolFault(activity(record), left, count)).toEqual(fault))

// The status comes before the places: an activity that hasn't started says so even when full. With
// options, the activity's own `surplus` of 0 doesn't close it, because option 12 is unlimited.
test.each<[Partial<ActivityRecord>, string, boolean]>([
  [{ status: '1', surplus: '0' }, '未开始', false],
  [{ status: '2' }, '立即报名', true],
  [{ status: '2', surplus: '0' }, '名额已满', false],
  [{ status: '2', surplus: '0', specarray }, '立即报名', true],
  [{ status: '3' }, '已结束', false]
])('for %j the button says %s', (record, text, isOpen) => expect(enrolState(activity(record))).toEqual({ text, isOpen }))

test("the activity's own address is ignored if it takes place at the store", () => {
  expect(ownAddress(activity({ addresstype: '0', address: '茶园' }))).toBeUndefined()
  expect(ownAddress(activity({ addresstype: '1', address: '茶园', lat: '30' }))).toMatchObject({ address: '茶园', lat: '30' })
})
