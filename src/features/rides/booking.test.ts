import { expect, test } from 'vitest'
import { parseQuery } from '@/platform/pages'
import { bookingLink, isComplete, type RideForm } from './booking'

const here = { address: 'A&B 座=1', lat: 30.1, lng: 120.1 }
const there = { address: '机场', lat: 30.2, lng: 120.4 }
const form = (more: Partial<RideForm>): RideForm => ({ type: 0, time: '', duration: '50', ...more })

test.each([
  ['destination after departure', { departure: here, destination: there }, 'destination', true],
  ['departure after destination', { departure: here, destination: there }, 'departure', false],
  ['destination alone', { destination: there }, 'destination', false],
  ['a charter needs the departure only', { type: 1, departure: here }, 'departure', true]
] as const)('%s', (_, more, chosen, complete) => expect(isComplete(form(more), chosen)).toBe(complete))

test('the link carries what was chosen, unharmed', () => {
  const query = (of: RideForm) =>
    Object.fromEntries(Object.entries(parseQuery(bookingLink(of).split('?')[1]!)).map(([key, value]) => [key, decodeURIComponent(value)]))
  expect(query(form({ departure: here, destination: there, time: '2026-12-25 08:30' }))).toEqual({
    cfaddres: here.address,
    cflat: '30.1',
    cflng: '120.1',
    mdaddres: '机场',
    mdlat: '30.2',
    mdlng: '120.4',
    time: '2026-12-25 08:30',
    type: '0',
    durationtime: ''
  })
  expect(query(form({ type: 1, departure: here, destination: there }))).toMatchObject({
    mdaddres: '',
    mdlat: '',
    time: '请选择用车时间',
    type: '1',
    durationtime: '50'
  })
})
