/*
 * Checks that city times convert to moments and back regardless of the phone's time zone. Each
 * test loads its own copy of the time module under stubbed zones, then compares results with fixed
 * UTC moments, many of them close to clock changes.
 */
import { afterEach, expect, test, vi } from 'vitest'

/** Loads the module with the time zones of the phone and the city. */
async function cityTime(phone: string, city = '') {
  // The module reads the city's zone once, while loading, and keeps its formatter, so a cached
  // copy would ignore the new zones.
  vi.resetModules()
  vi.stubEnv('TZ', phone)
  vi.stubEnv('VITE_TIME_ZONE', city)
  return import('./time')
}
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllEnvs()
})

const phones = ['Asia/Shanghai', 'UTC', 'America/New_York', 'Pacific/Auckland']

test.each(phones)('on a phone in %s, all times are in the city’s time zone', async phone => {
  const { dayAfter, formatMoment, formatTime, momentOf, secondsOf, today } = await cityTime(phone)
  // Months count from 0: this is 7 March, 16:30 UTC, which is 00:30 on 8 March in Shanghai.
  const evening = Date.UTC(2026, 2, 7, 16, 30)
  vi.useFakeTimers({ toFake: ['Date'], now: evening })
  expect([formatMoment(), formatTime(evening / 1000), today()]).toEqual(['2026-03-08 00:30', '2026-03-08 00:30:00', '2026-03-08'])
  expect([momentOf('2026-03-08 00:30'), secondsOf('2026-3-8 0:30:00') * 1000]).toEqual([evening, evening])
  // New York has no 02:30 on that day, and only 23 hours.
  expect(momentOf('2026-03-08 02:30') - evening).toBe(2 * 3_600_000)
  expect([dayAfter('2026-03-08', 1), dayAfter('2026-03-08 00:30', -1), dayAfter('2028-02-29', -18, 'year')]).toEqual([
    '2026-03-09',
    '2026-03-07',
    '2010-02-28'
  ])
})

test.each(phones)('a day stays the same in the date pickers of a phone in %s', async phone => {
  const { dayAfter, dayOfPicker, pickerDate } = await cityTime(phone)
  // Days compare as text: "2026-12-31" sorts before "2027", but "2027-01-01" after it.
  for (let day = '2026-01-01'; day < '2027'; day = dayAfter(day, 1)) expect(dayOfPicker(pickerDate(day))).toBe(day)
})

test.each([
  // The city had daylight saving time then.
  ['Asia/Shanghai', '1988-05-01', '1988-04-30T15:00Z'],
  ['Asia/Shanghai', '1900-01-01', '1899-12-31T15:54:17Z'],
  // The clock change skipped midnight.
  ['America/Sao_Paulo', '2018-11-04', '2018-11-04T03:00Z'],
  ['America/New_York', '2026-03-08', '2026-03-08T05:00Z'],
  ['America/New_York', '2026-11-01 01:30', '2026-11-01T05:30Z'],
  ['America/New_York', '2026-11-01 02:30', '2026-11-01T07:30Z'],
  ['Pacific/Auckland', '2026-09-27 03:00', '2026-09-26T14:00Z']
])('in %s, the time %s is the moment %s', async (city, text, moment) => {
  const { formatMoment, momentOf } = await cityTime('UTC', city)
  expect(momentOf(text)).toBe(Date.parse(moment))
  // Only the day is compared, because a skipped time moves: midnight in São Paulo becomes 01:00.
  expect(formatMoment(momentOf(text), 'YYYY-MM-DD')).toBe(text.slice(0, 10))
})

test('texts without a date give NaN or empty text', async () => {
  const { momentOf, reformat } = await cityTime('UTC')
  // Without a text, `reformat` passes null to dayjs, because undefined would mean the current
  // time.
  expect([momentOf(''), momentOf('请选择'), reformat('请选择', 'YYYY'), reformat(undefined, 'YYYY')]).toEqual([NaN, NaN, '', ''])
})
