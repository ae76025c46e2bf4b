import { afterEach, expect, test, vi } from 'vitest'
import { arrivalTimes, endAt, instantOf, localMidnight, nextHour, nextNight, startAt, stayBetween, timeText, utcMidnight } from './stay'

const zones = ['UTC', 'Asia/Shanghai', 'America/New_York', 'Pacific/Kiritimati', 'Pacific/Pago_Pago']
afterEach(() => vi.unstubAllEnvs())

test.each([
  [[2026, 3, 30, 9], '2026-04-30', '2026-05-01'],
  [[2026, 11, 31, 23, 40], '2026-12-31', '2027-01-01'],
  [[2028, 1, 28, 0, 5], '2028-02-28', '2028-02-29'],
  // Where the clocks change, a day has 23 hours or 25.
  [[2026, 2, 8, 0, 30], '2026-03-08', '2026-03-09'],
  [[2026, 10, 1, 0, 30], '2026-11-01', '2026-11-02']
] as const)('the next night of %j lasts from %s to %s, wherever the phone is', (moment, startDate, endDate) => {
  for (const zone of zones) {
    vi.stubEnv('TZ', zone)
    const [year, month, day, hour, minute = 0] = moment as unknown as [number, number, number, number, number?]
    expect(nextNight(new Date(year, month, day, hour, minute))).toMatchObject({ startDate, endDate, Days: 1 })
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
])('from %s to %s there are %s nights', (start, end, nights) => {
  vi.stubEnv('TZ', 'America/New_York')
  expect(stayBetween(start, end)?.Days).toBe(nights)
})

test('a day begins at two moments: in UTC for prices, at home for bookings', () => {
  for (const [zone, hours] of [
    ['UTC', 0],
    ['Asia/Shanghai', 8],
    ['America/New_York', -5]
  ] as const) {
    vi.stubEnv('TZ', zone)
    expect(utcMidnight('2026-03-05')).toBe(Date.UTC(2026, 2, 5) / 1000)
    expect(localMidnight('2026-03-05')).toBe(Date.UTC(2026, 2, 5) / 1000 - hours * 3600)
  }
})

test.each([
  [[2026, 2, 5, 8, 7, 9], { starttim: '08:07', endtim: '9:07', startdate: '2026-3-5 08:07:09', enddate: '2026-3-5 9:07:09' }],
  [[2026, 2, 5, 23, 40, 0], { starttim: '23:40', endtim: '0:40', startdate: '2026-3-5 23:40:00', enddate: '2026-3-6 0:40:00' }],
  [[2026, 11, 31, 23, 0, 5], { starttim: '23:00', endtim: '0:00', startdate: '2026-12-31 23:00:05', enddate: '2027-1-1 0:00:05' }]
] as const)('an hour from %j', (moment, link) => {
  const now = new Date(...(moment as unknown as [number, number]))
  expect(nextHour(now)).toEqual(link)
  expect(instantOf(link.startdate) * 1000).toBe(now.getTime())
  expect(instantOf(link.enddate) - instantOf(link.startdate)).toBe(3600)
})

test.each([
  ['14:00', '16:30', '16:30', 2.5],
  ['14:00', '14:00', undefined],
  ['14:00', '09:00', undefined],
  ['23:30', '23:50', '23:50', 1 / 3],
  ['23:30', '02:00', '02:00', 2.5],
  ['23:30', '23:30', undefined]
])('a stay from %s is to end at %s', (start, end, shown, hours?: number) => {
  const stay = startAt(start, new Date(2026, 11, 31, 10))
  expect(stay.end - stay.start).toBe(3600)
  const changed = endAt(end, stay)
  expect(changed && timeText(changed.end)).toBe(shown)
  if (changed) expect((changed.end - changed.start) / 3600).toBeCloseTo(hours!)
})

test('guests come at half hours that are still ahead', () => {
  const days = (now: Date) =>
    arrivalTimes('2026-12-31', now).map(({ text, children }) => [text, children[0]!.value, children.at(-1)!.value])
  const next = ['1月1日 周五', '01:00', '23:30']
  expect(days(new Date(2026, 11, 20))).toEqual([['12月31日 周四', '01:00', '23:30'], next])
  expect(days(new Date(2026, 11, 31, 18, 10))).toEqual([['12月31日 周四', '18:30', '23:30'], next])
  expect(days(new Date(2026, 11, 31, 23, 40))).toEqual([next])
})
