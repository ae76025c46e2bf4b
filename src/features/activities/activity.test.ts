import { expect, test } from 'vitest'
import { enrolFault, enrolState, offerOf, ownPlace, readActivity, type ActivityRecord } from './activity'

const activity = (more: Partial<ActivityRecord> = {}) => readActivity({ id: '7', price: '59.00', status: '2', ...more } as ActivityRecord)
const specarray = { 1: { id: '11', name: '单人', price: '', surplus: '0' }, 4: { id: '12', name: '双人', price: '99.00' } }

test('a record with nothing in it has every list that the page draws', () => {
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

test.each([
  ['without specs', { surplus: '3' }, undefined, { price: '59.00', left: 3 }],
  ['a spec without a price of its own', { specarray, surplus: '9' }, '11', { price: '59.00', left: 0 }],
  ['a spec whose places nobody counts', { specarray, surplus: '0' }, '12', { price: '99.00', left: Infinity }]
])('what is chosen: %s', (_, record, spec, offer) => expect(offerOf(activity(record), spec)).toMatchObject(offer))

test.each([
  ['there is room', {}, 3, 3, undefined],
  ['nobody may enrol twice', { onelimitflag: '1' }, 0, 1, { text: '你已报名' }],
  ['it is full', {}, 0, 1, { text: '当前规格报名人数已满' }],
  ['fewer places than people', {}, 3, 5, { text: '当前剩余报名人数为3人', count: 3 }]
])('%s', (_, record, left, count, fault) => expect(enrolFault(activity(record), left, count)).toEqual(fault))

test.each<[Partial<ActivityRecord>, string, boolean]>([
  [{ status: '1', surplus: '0' }, '未开始', false],
  [{ status: '2' }, '立即报名', true],
  [{ status: '2', surplus: '0' }, '名额已满', false],
  [{ status: '2', surplus: '0', specarray }, '立即报名', true],
  [{ status: '3' }, '已结束', false]
])('of %j the button says %s', (record, text, isOpen) => expect(enrolState(activity(record))).toEqual({ text, isOpen }))

test('an address that was typed for elsewhere does not count at the store', () => {
  expect(ownPlace(activity({ addresstype: '0', address: '茶园' }))).toBeUndefined()
  expect(ownPlace(activity({ addresstype: '1', address: '茶园', lat: '30' }))).toMatchObject({ address: '茶园', lat: '30' })
})
