/*
 * Checks both directions of the activity editor: a stored record becomes a form through
 * `activityForm`, and the form becomes request fields through `activityFields`. The stored record
 * is passed in again at the end, so that values without a place in the form survive. The last
 * tests cover validation, where the order of the faults matters as well as their texts.
 */
import { Base64 } from 'js-base64'
import { expect, test } from 'vitest'
import { activityFields, activityForm, formFault, isSpecComplete, savedActivity, type EditorRecord } from './activityForm'

const catelist = [{ id: '4', name: '亲子' }]
/**
 * Reads the text as a time at UTC+8 and returns Unix seconds, the unit of stored times. The round
 * trip below expects the same clock time back.
 */
const seconds = (text: string) => Date.parse(`${text}+08:00`) / 1000

test('a new activity has the first category, is open to members and takes place at the store', () => {
  // An empty array counts as no activity, so the form falls back to status '1'.
  const form = activityForm({ catelist, activity: [] })
  expect(activityFields(form, '2', undefined)).toMatchObject({
    cateid: '4',
    status: 1,
    addresstype: '0',
    optionArray: Base64.encode('[]'),
    specarray: [],
    sid: '2'
  })
  // The key itself must be missing: an `id` of undefined is not spread into the fields.
  expect(activityFields(form, '2', undefined)).not.toHaveProperty('id')
})

test('fields that the form does not show are sent back unchanged, and empty times stay empty', () => {
  // Times of '0' and '' both mean no time. `advs` has a gap, so it is keyed by position, and
  // `locked` is a property that `SpecLine` doesn't declare.
  const stored = {
    title: '烤吐司',
    bgmusic: 'a.mp3',
    logo: 'images/a.png',
    thumb: '/a.png',
    activestarttime: seconds('2026-05-01T09:30:00'),
    activeendtime: '0',
    enrollstarttime: '',
    enrollendtime: String(seconds('2026-04-30T08:05:09')),
    status: '0',
    detail: '<div></div>',
    enrolldetail: null,
    advs: { 2: 'b.png' },
    specarray: [{ id: '8', name: '单人', price: '20', minnum: 1, maxnum: 10, locked: 3 }]
  }
  const record = { catelist, activity: stored } as unknown as EditorRecord
  const form = activityForm(record)
  form.advs.push({ img: '/c.png', image: 'images/c.png' })
  // Without the fourth argument `bgmusic` would be lost, because the form never holds it.
  const sent = activityFields(form, '2', '7', savedActivity(record))
  expect(sent).toMatchObject({
    id: '7',
    bgmusic: 'a.mp3',
    logo: 'images/a.png',
    thumb: '/a.png',
    activestarttime: '2026-05-01 09:30:00',
    activeendtime: '',
    enrollstarttime: '',
    enrollendtime: '2026-04-30 08:05:09',
    status: 0,
    detail: '',
    enrolldetail: '',
    advs: ['b.png', '/c.png']
  })
  // The numbers 1 and 10 come back as strings because the form edits text, while `locked` passes
  // through untouched.
  expect(JSON.parse(Base64.decode(sent.optionArray))).toEqual([
    { id: '8', name: '单人', price: '20', minnum: '1', maxnum: '10', locked: 3 }
  ])
})

const filled = {
  ...activityForm(),
  title: 'a',
  activestarttime: '2026-05-02 09:30',
  activeendtime: '2026-05-02 18:00',
  enrollstarttime: '2026-04-20 08:00',
  enrollendtime: '2026-05-01 08:00',
  main: [{ img: 'a', image: 'a' }]
}
// Each row changes a form without faults. The row without title and picture shows that the earlier
// field wins. In the last row 9 > 5 is no fault, because an activity with options ignores the
// overall limits.
test.each([
  [{}, undefined],
  [{ title: '', main: [] }, '请填写活动标题'],
  [{ activeendtime: '' }, '请填写活动时间'],
  [{ activeendtime: '2026-05-01 18:00' }, '活动结束时间须晚于开始时间'],
  [{ enrollstarttime: '' }, '请填写报名时间'],
  [{ addresstype: '1' }, '请填写活动地址'],
  [{ main: [] }, '请填写活动图片'],
  [{ minpeoplenum: '9', maxpeoplenum: '5' }, '最大人数不能小于最小人数'],
  [{ minpeoplenum: '9', maxpeoplenum: '5', specs: [{ name: '站票', price: '0', minnum: '1', maxnum: '20' }] }, undefined]
])('a form with %o has the error %s', (change, fault) => expect(formFault({ ...filled, ...change })?.text).toBe(fault))

test('an option may be free, but needs an upper limit', () => {
  // The price has to be the string '0', which is truthy. A number 0 would count as missing.
  const spec = { name: '站票', price: '0', minnum: '0', maxnum: '20' }
  expect([isSpecComplete(spec), isSpecComplete({ ...spec, maxnum: '' })]).toEqual([true, false])
})
