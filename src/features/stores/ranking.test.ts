import { expect, test } from 'vitest'
import { accountOf, medalOf, withVote } from './ranking'
import { claimForm } from './redPacket'

test.each([
  [undefined, false],
  [[], false],
  [{ wxname: '' }, false],
  [{ wxname: '湖畔同城' }, true]
])('an activity with the account %j shows one: %s', (wxinfo, shows) => {
  expect(!!accountOf({ wxinfo })).toBe(shows)
})

test.each([
  ['1', 5, 1],
  ['2', 0, 2],
  ['3', 2, 3],
  ['3', 3, undefined],
  ['4', 0, undefined]
])('the store in place %j on card %i wears medal %j', (ranking, index, medal) => {
  expect(medalOf({ sid: '1', storename: '', ranking }, index)).toBe(medal)
})

test('votes come as text and are counted as numbers', () => {
  expect(withVote({ sid: '1', storename: '', allnum: '12' }, 1).allnum).toBe('13')
  expect(withVote({ sid: '1', storename: '' }, -1).allnum).toBe('0')
})

test.each([
  ['none', undefined, undefined],
  ['a new one', { id: 'custom_form', params: { id: '7', diyform: { list: ['new'] } }, data: 0 }, ['7', '', ['new']]],
  ['as text', { id: 'custom_form', params: { id: '7', diyform: { list: ['new'] } }, data: '0' }, ['7', '', ['new']]],
  [
    'an earlier entry',
    { id: 'custom_form', params: { id: '7', diyform: { list: ['new'] } }, data: { formid: '3', diyform: { list: ['old'] } } },
    ['7', '3', ['old']]
  ]
])('the form of a red packet: %s', (_, block, expected) => {
  const form = claimForm(block ? [block as never] : [])
  expect(form && [form.diyformid, form.formid, form.record.diyform?.list]).toEqual(expected)
})
