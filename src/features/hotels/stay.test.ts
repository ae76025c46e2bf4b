/*
 * Checks stays by nights and by the hour, and the arrival times offered to guests. Tests set the
 * clock with `setClock`, and some also set `TZ`, since results must not depend on the phone's time
 * zone. Both settings outlive a test unless they are undone, which `afterEach` does.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { momentOf, secondsOf, utcMidnight } from '@/app/time'
import { arrivalTimes, endAt, nextHour, nextNight, startAt, stayBetween, timeText } from './stay'

/**
 * These reach from UTC-11 to UTC+14, so the local dates differ across the list at one and the same
 * instant.
 */
const zones = ['UTC', 'Asia/Shanghai', 'America/New_York', 'Pacific/Kiritimati', 'Pacific/Pago_Pago']
const setClock = (time: string) => vi.useFakeTimers({ toFake: ['Date'], now: momentOf(time) })
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllEnvs()
})

test.each([
  ['2026-04-30 09:00', '2026-04-30', '2026-05-01'],
  ['2026-12-31 23:40', '2026-12-31', '2027-01-01'],
  ['2028-02-28 00:05', '2028-02-28', '2028-02-29'],
  // Daylight saving time starts and ends in New York on these days.
  ['2026-03-08 00:30', '2026-03-08', '2026-03-09'],
  ['2026-11-01 00:30', '2026-11-01', '2026-11-02']
])('the next night of %s lasts from %s to %s, wherever the phone is', (moment, startDate, endDate) => {
  for (const zone of zones) {
    vi.stubEnv('TZ', zone)
    setClock(moment)
    expect(nextNight()).toMatchObject({ startDate, endDate, Days: 1 })
  }
})

test.each([
  ['2026-03-05', '2026-03-07', 2],
  ['2026-02-27', '2026-03-02', 3],
  ['2026-03-07', '2026-03-09', 2],
  ['2026-03-05', '2026-03-05', undefined],
  ['2026-03-07', '2026-03-05', undefined],
  ['2026-02-30', '2026-03-05', undefined],
  ['2026-3-5', '2026-03-07', undefined],
  ['2026-03-05', undefined, undefined]
])('a stay from %s to %s has %s nights', (start, end, nights) => {
  // New York loses an hour on 2026-03-08, so its midnights of March 7 and 9 are 47 hours apart.
  // Counting between UTC midnights still gives 2 nights.
  vi.stubEnv('TZ', 'America/New_York')
  expect(stayBetween(start, end)?.Days).toBe(nights)
})

test('prices are requested from midnight UTC', () => {
  expect(utcMidnight('2026-03-05')).toBe(Date.UTC(2026, 2, 5) / 1000)
})

test.each([
  ['2026-03-05 08:07:09', { starttim: '08:07', endtim: '9:07', startdate: '2026-3-5 08:07:09', enddate: '2026-3-5 9:07:09' }],
  ['2026-03-05 23:40:00', { starttim: '23:40', endtim: '0:40', startdate: '2026-3-5 23:40:00', enddate: '2026-3-6 0:40:00' }],
  ['2026-12-31 23:00:05', { starttim: '23:00', endtim: '0:00', startdate: '2026-12-31 23:00:05', enddate: '2027-1-1 0:00:05' }]
])('a stay of one hour from %s is passed to the booking page', (moment, link) => {
  setClock(moment)
  expect(nextHour()).toEqual(link)
  expect(momentOf(link.startdate)).toBe(Date.now())
  expect(secondsOf(link.enddate) - secondsOf(link.startdate)).toBe(3600)
})

// From 23:30, 02:00 is before noon and means the next day, 2.5 hours later. From 14:00, 09:00
// stays on the same day, before the start, and gives undefined.
test.each([
  ['14:00', '16:30', '16:30', 2.5],
  ['14:00', '14:00', undefined],
  ['14:00', '09:00', undefined],
  ['23:30', '23:50', '23:50', 1 / 3],
  ['23:30', '02:00', '02:00', 2.5],
  ['23:30', '23:30', undefined]
])('changing the end of a stay that starts at %s to %s', (start, end, shown, hours?: number) => {
  setClock('2026-12-31 10:00')
  const stay = startAt(start)
  expect(stay.end - stay.start).toBe(3600)
  const changed = endAt(end, stay)
  expect(changed && timeText(changed.end)).toBe(shown)
  if (changed) expect((changed.end - changed.start) / 3600).toBeCloseTo(hours!)
})

test('guests can choose arrival times in half hours that are still ahead', () => {
  const days = (now: string) => {
    setClock(now)
    return arrivalTimes('2026-12-31').map(({ text, children }) => [text, children[0]!.value, children.at(-1)!.value])
  }
  // The first two half hours of a day aren't offered, so it begins at 01:00. At 18:10 the first
  // time ahead is 18:30. At 23:40 even 23:30 has passed, and the first day disappears.
  const next = ['1月1日 周五', '01:00', '23:30']
  expect(days('2026-12-20')).toEqual([['12月31日 周四', '01:00', '23:30'], next])
  expect(days('2026-12-31 18:10')).toEqual([['12月31日 周四', '18:30', '23:30'], next])
  expect(days('2026-12-31 23:40')).toEqual([next])
})
