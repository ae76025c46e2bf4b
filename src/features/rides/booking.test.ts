/*
 * Checks the pure functions behind a car booking: completeness, links, fares, error messages and
 * the charter default. `form` builds a ride from a few overrides, and links are tested in both
 * directions, from form to query and from query back to form.
 */
import { expect, test } from 'vitest'
import { parseQuery } from '@/platform/pages'
import { bookingLink, bookingOf, charterOf, fareOf, bookingError, isComplete, type RideForm } from './booking'

/**
 * The `&`, `=` and space would break the query if the link did not encode them.
 */
const here = { address: 'A&B 座=1', lat: '30.1', lng: '120.1' }
const there = { address: '机场', lat: '30.2', lng: '120.4' }
/**
 * A single ride with a leftover charter distance, so the link tests can show that `duration` is
 * dropped for type 0.
 */
const form = (more: Partial<RideForm>): RideForm => ({ type: 0, time: '', duration: '50', ...more })

test.each([
  ['a single ride is complete when the destination is chosen last', { departure: here, destination: there }, 'destination', true],
  ['a single ride is not complete when the departure is chosen last', { departure: here, destination: there }, 'departure', false],
  ['a single ride needs a departure', { destination: there }, 'destination', false],
  ['a charter only needs a departure', { type: 1, departure: here }, 'departure', true]
] as const)('%s', (_, more, chosen, complete) => expect(isComplete(form(more), chosen)).toBe(complete))

test('the booking link contains the chosen values, correctly encoded', () => {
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
  // The reverse case: a charter keeps '50' but drops the destination, although one is set. The
  // empty time is replaced by the placeholder.
  expect(query(form({ type: 1, departure: here, destination: there }))).toMatchObject({
    mdaddres: '',
    mdlat: '',
    time: '请选择用车时间',
    type: '1',
    durationtime: '50'
  })
})

test('the booking page reads its own links, and links with extra white space or a text as time', () => {
  // Accepts a full link or a bare query, which has no `?` to split at.
  const read = (link: string) => bookingOf(parseQuery(link.split('?')[1] ?? link))
  const ride = form({ departure: here, destination: there, time: '2026-12-25 08:30', duration: '' })
  expect(read(bookingLink(ride))).toEqual(ride)
  // '50%店' is not valid percent-encoding, so a plain `decodeURIComponent` would throw on it. The
  // line break and tabs after the type must not spoil the number, and the time gets its leading
  // zeros.
  expect(read('cfaddres=50%店&cflat=1&cflng=2&time=2026-3-5 9:7&type=1\n\t\t\t\t&durationtime=80')).toMatchObject({
    type: 1,
    time: '2026-03-05 09:07',
    departure: { address: '50%店' },
    duration: '80'
  })
  // An empty time is written as the placeholder text, which must be read back as no time at all.
  expect(read(bookingLink(form({ departure: here }))).time).toBe('')
})

test.each([
  ['3', 80, '240.00'],
  ['2.50', 12, '30.00'],
  ['6.8', 0, '6.80'],
  [null, 12, '0.00']
])('at %s per kilometre, %i kilometres cost %s', (kilfare, kilometres, fare) =>
  expect(fareOf({ id: '1', kilfare }, kilometres).toFixed(2)).toBe(fare)
)

// Each of the first four rows adds one value, which fixes the order of the checks: time,
// departure, destination. The last row shows that a charter needs no destination.
test.each([
  [{}, '请选择时间'],
  [{ time: '2026-12-25 08:30' }, '请选择触发目的地'],
  [{ time: '2026-12-25 08:30', departure: here }, '请选择目的地'],
  [{ time: '2026-12-25 08:30', departure: here, destination: there }, undefined],
  [{ time: '2026-12-25 08:30', departure: here, type: 1 }, undefined]
])('a booking with %o gets the error %s', (more, gap) => expect(bookingError(form(more))).toBe(gap))

// An empty duration matches no option, so the first one applies.
test('a charter defaults to the shortest time', () => {
  expect(charterOf(form({ duration: '' })).hours).toBe(4)
  expect(charterOf(form({ duration: '150' })).hours).toBe(12)
})
