/*
 * Covers the pure rules for offering red packets: what follows a response, when the offers end,
 * how long they pause and what a claim sends.
 */
import { expect, test } from 'vitest'
import { nextStep, festivalsEnded, isPaused, receiveFields } from './redPacket'

const packet = { id: '7', title: '', cut_money: '5' }

// Each offer is judged twice, first for a newcomer, then for a festival. The last case shows that
// a switched-off offer ignores its list.
test.each([
  ['there are red packets', { switch: '1', list: [packet] }, 'show', 'show'],
  ['none left', { switch: '1', list: [] }, 'festival', 'hide'],
  ['taken already', { switch: '0', get_status: '1' }, 'festival', 'hide'],
  ['switched off', { switch: '0', get_status: '0', list: [packet] }, 'hide', 'hide']
])('the next step after an offer: %s', (_, offer, newcomer, festival) => {
  expect([nextStep(offer, true), nextStep(offer, false)]).toEqual([newcomer, festival])
})

test('the offers end with an empty festival id, but not with 0', () => {
  expect(['0', '4', '', null, undefined].map(festivalsEnded)).toEqual([false, false, true, true, true])
})

test('the pause between offers lasts as long as the server says', () => {
  const half = 30 * 60_000
  // The last millisecond of the half hour still pauses; the full half hour no longer does.
  expect([isPaused(undefined, 30), isPaused(0, 30, half - 1), isPaused(0, 30, half)]).toEqual([false, true, false])
})

test('one request claims all listed red packets', () => {
  // A newcomer's claim carries no `festival_id`.
  expect(receiveFields([packet, { ...packet, id: '8' }], '', true)).toEqual({ id: '7,8', red_pack_source: '2' })
  expect(receiveFields([packet], '12', false)).toEqual({ id: '7', red_pack_source: '3', festival_id: '12' })
})
