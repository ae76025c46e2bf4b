import dayjs, { type ManipulateType } from 'dayjs'
import utc from 'dayjs/plugin/utc'

/*
 * The app uses the city's time zone everywhere, even on phones in other time zones. Pages hold dates and times as text, such as
 * "2026-05-01" or "2026-05-01 09:30". A moment is a number of milliseconds, as returned by `Date.now()`.
 * `dayjs.utc` serves only to parse, format and calculate with these texts, because UTC has no clock changes.
 */
dayjs.extend(utc)

const timeZone = import.meta.env.VITE_TIME_ZONE || 'Asia/Shanghai'
const DAY = 'YYYY-MM-DD'
const DAY_LENGTH = 86_400_000

/** Creating a formatter takes far longer than using one. */
let cityClock: Intl.DateTimeFormat | undefined

/** How far the city's clock is ahead of UTC at that moment, in milliseconds. */
function offsetAt(moment: number): number {
  if (!dayjs(moment).isValid()) return NaN
  cityClock ??= new Intl.DateTimeFormat('en-US', {
    timeZone,
    hourCycle: 'h23',
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: 'numeric',
    minute: 'numeric',
    second: 'numeric'
  })
  const [month, day, year, hour, minute, second] = cityClock.format(moment).match(/\d+/g)!.map(Number)
  return Date.UTC(year!, month! - 1, day, hour, minute, second) - Math.floor(moment / 1000) * 1000
}

/** Formats a moment in the city's time zone. `pattern` is a dayjs format. */
export const formatMoment = (moment = Date.now(), pattern = 'YYYY-MM-DD HH:mm') => dayjs.utc(moment + offsetAt(moment)).format(pattern)

export const today = () => formatMoment(Date.now(), DAY)

const styles = { normal: 'YYYY-MM-DD HH:mm:ss', rule: 'YYYY-MM-DD HH:mm', date: DAY }

/** Formats a time from the server, which is in Unix seconds. */
export const formatTime = (seconds: number | string, style: keyof typeof styles = 'normal', separator = '-') =>
  formatMoment(Number(seconds) * 1000, styles[style].replaceAll('-', separator))

/** Converts a day or time in the city's time zone to a moment. Other texts give NaN. */
export function momentOf(text: string): number {
  const shown = dayjs.utc(text).valueOf()
  const [before, after] = [offsetAt(shown - DAY_LENGTH), offsetAt(shown + DAY_LENGTH)]
  // Clocks that are put forward skip an hour. Skipped times move forward, so that midnight doesn't fall into the day before.
  return offsetAt(shown - before) !== before && offsetAt(shown - after) === after ? shown - after : shown - before
}

/** Like `momentOf`, but in Unix seconds, as the server expects. */
export const secondsOf = (text: string) => momentOf(text) / 1000

/** The start of a day in UTC, in Unix seconds. The server expects this value for hotel prices. */
export const utcMidnight = (day: string) => dayjs.utc(day).unix()

/** Converts a day or time to another dayjs format. Other texts give empty text. */
export function reformat(text: string | undefined, pattern: string): string {
  const read = dayjs.utc(text || null)
  return read.isValid() ? read.format(pattern) : ''
}

/** Adds `count` days, months or years to a day. `count` may be negative. */
export const dayAfter = (day: string, count: number, unit: ManipulateType = 'day') => dayjs.utc(day).add(count, unit).format(DAY)

/** Returns text such as "周三". */
export const weekdayOf = (day: string) => `周${'日一二三四五六'[dayjs.utc(day).day()]}`

/** Converts a day for Vant's date pickers, which use the phone's time zone. Clock changes may skip midnight, but never noon. */
export const pickerDate = (day: string) => new Date(`${reformat(day, DAY)}T12:00`)

/** Converts the choice in a date picker back to a day. */
export const dayOfPicker = (date: Date) => dayjs(date).format(DAY)

/** The times from "00:00" to "23:30". */
export const halfHours = Array.from({ length: 48 }, (_, half) => `${String(half >> 1).padStart(2, '0')}:${half % 2 ? '30' : '00'}`)
