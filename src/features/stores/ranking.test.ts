/*
 * Checks the rules for votes and red packets through plain function calls, with no page mounted
 * and no state shared. The rows cover uneven wire data: an empty account may be a list, counts and
 * ranks are text, and a form without answers has 0 or "0" in their place.
 */
import { expect, test } from 'vitest'
import { accountOf, medalOf, withVote } from './ranking'
import { claimForm } from './redPacket'

test.each([
  [undefined, false],
  [[], false],
  [{ wxname: '' }, false],
  [{ wxname: '湖畔同城' }, true]
])('a vote with the account %j shows an account: %s', (wxinfo, shows) => {
  expect(!!accountOf({ wxinfo })).toBe(shows)
})

test.each([
  ['1', 5, 1],
  ['2', 0, 2],
  ['3', 2, 3],
  ['3', 3, undefined],
  ['4', 0, undefined]
])('the store with rank %j on card %i has the medal %j', (ranking, index, medal) => {
  // `index` counts from zero, so third place has its medal on card 2, the third card, and loses it
  // on card 3.
  expect(medalOf({ sid: '1', storename: '', ranking }, index)).toBe(medal)
})

test('adds a vote to a count sent as text, and never goes below zero', () => {
  expect(withVote({ sid: '1', storename: '', allnum: '12' }, 1).allnum).toBe('13')
  // A missing count is read as 0, and 0 - 1 = -1 is raised to 0.
  expect(withVote({ sid: '1', storename: '' }, -1).allnum).toBe('0')
})

test.each([
  ['a page without a form', undefined, undefined],
  ['a form without answers', { id: 'custom_form', params: { id: '7', diyform: { list: ['new'] } }, data: 0 }, ['7', '', ['new']]],
  [
    'a form without answers, with "0" as text',
    { id: 'custom_form', params: { id: '7', diyform: { list: ['new'] } }, data: '0' },
    ['7', '', ['new']]
  ],
  [
    'a form with earlier answers',
    { id: 'custom_form', params: { id: '7', diyform: { list: ['new'] } }, data: { formid: '3', diyform: { list: ['old'] } } },
    ['7', '3', ['old']]
  ]
])('the form of a red packet: %s', (_, block, expected) => {
  const form = claimForm(block ? [block as never] : [])
  expect(form && [form.diyformid, form.formid, form.record.diyform?.list]).toEqual(expected)
})
