/*
 * Checks the round trip of a moment through the editor, and the VIP status texts.
 */
import { expect, test } from 'vitest'
import { emptyMoment, sentMoment, storedMoment } from './moments'
import { vipText } from './centre'

test('saving a moment keeps all fields that the user left alone', () => {
  const stored = {
    id: '7',
    content: '早',
    photo: { 0: 'a', 2: 'b' },
    photo_show: '' as const,
    address: '杭州市',
    lng: '120',
    lat: '30',
    seen: 3
  }
  // `seen` stands for a field the editor doesn't know; it must survive. The photo object with keys
  // 0 and 2 becomes a dense list, the empty string an empty list, and the missing video ''.
  const moment = { ...storedMoment(stored), content: '晚' }
  expect(sentMoment(moment)).toEqual({ ...stored, content: '晚', photo: ['a', 'b'], photo_show: [], video: '' })
})

test('a moment without an address sends no position', () =>
  expect(sentMoment({ ...emptyMoment(), lng: '120', lat: '30' })).toMatchObject({ address: '', lng: '', lat: '' }))

// An empty list means no VIP record and gives no text, unlike an unknown type such as 9.
test.each([
  [[], ''],
  [{ type: '1', end_time_text: '2026-05-01' }, '到期日期：2026-05-01'],
  [{ type: 2, surplus_number: 0 }, '剩余次数：0'],
  [{ type: 2, surplus_number: null }, '剩余次数：0'],
  [{ type: 3 }, '已过期'],
  [{ type: 9 }, '已失效']
])('the VIP status for %j', (vip, text) => expect(vipText(vip as never)).toBe(text))
