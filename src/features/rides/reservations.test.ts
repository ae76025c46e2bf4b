/*
 * Checks the tag and the lines that `reservationTexts` derives from each type of reservation.
 */
import { expect, test } from 'vitest'
import { reservationTexts } from './reservations'

// `chscene` counts from 1: '2' picks `scenes[1]`, while '9' finds nothing at index 8 and falls
// back to `scenes[2]`.
test.each([
  [{ type: '0', fromaddress: 'A', toaddress: '', usetime: '8' }, '包车', ['A', '包车8小时']],
  // Single rides also have `usetime`.
  [{ type: '0', fromaddress: 'A', toaddress: 'B', usetime: '4' }, '预约出行', ['A', 'B']],
  [{ type: '1', chscene: '2', usecity: 'C' }, '儿童接送', ['场景：小学', 'C']],
  [{ type: '1', chscene: '9', usecity: 'C' }, '儿童接送', ['场景：初中及以上', 'C']],
  [{ type: '2', usecity: 'C' }, '城市出行', ['城市出行', 'C']]
])('the card of %o has the tag %s', (reservation, tag, lines) => expect(reservationTexts(reservation)).toEqual({ tag, lines }))

test('an unknown type has no card text', () => expect(reservationTexts({ type: '5' })).toBeUndefined())
