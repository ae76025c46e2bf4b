import dayjs, { type ManipulateType } from 'dayjs'
import utc from 'dayjs/plugin/utc'

/*
 * All dates and times of the app are the city's, wherever the phone is. Pages hold them as text, like "2026-05-01" or "2026-05-01 09:30".
 * A moment is a number of milliseconds, as `Date.now()` returns it.
 * `dayjs.utc` serves only as a calendar here. It reads and writes such texts, and no clock change disturbs it.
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

/** A moment as the city's clock shows it; `pattern` is one of dayjs. */
export const formatMoment = (moment = Date.now(), pattern = 'YYYY-MM-DD HH:mm') => dayjs.utc(moment + offsetAt(moment)).format(pattern)

export const today = () => formatMoment(Date.now(), DAY)

const styles = { normal: 'YYYY-MM-DD HH:mm:ss', rule: 'YYYY-MM-DD HH:mm', date: DAY }

/** A time of the server, in Unix seconds, as text. */
export const formatTime = (seconds: number | string, style: keyof typeof styles = 'normal', separator = '-') =>
  formatMoment(Number(seconds) * 1000, styles[style].replaceAll('-', separator))

/** The moment at which the city's clock shows this day or time; NaN for other texts. */
export function momentOf(text: string): number {
  const shown = dayjs.utc(text).valueOf()
  const [before, after] = [offsetAt(shown - DAY_LENGTH), offsetAt(shown + DAY_LENGTH)]
  // A clock that is put forward skips an hour. Skipped times become later ones: midnight must not fall into the day before.
  return offsetAt(shown - before) !== before && offsetAt(shown - after) === after ? shown - after : shown - before
}

/** The same in Unix seconds, as the server counts time. */
export const secondsOf = (text: string) => momentOf(text) / 1000

/** The start of a day in UTC, in Unix seconds. The server expects it for prices of hotels. */
export const utcMidnight = (day: string) => dayjs.utc(day).unix()

/** A day or time in another pattern; empty for other texts. */
export function reformat(text: string | undefined, pattern: string): string {
  const read = dayjs.utc(text || null)
  return read.isValid() ? read.format(pattern) : ''
}

/** The day that comes `count` days, months or years after another one; before it, if `count` is negative. */
export const dayAfter = (day: string, count: number, unit: ManipulateType = 'day') => dayjs.utc(day).add(count, unit).format(DAY)

/** "周三" */
export const weekdayOf = (day: string) => `周${'日一二三四五六'[dayjs.utc(day).day()]}`

/** A day as Vant's date pickers take it: in the phone's own time zone. Some zones skip a midnight, none skips noon. */
export const pickerDate = (day: string) => new Date(`${reformat(day, DAY)}T12:00`)

/** The day that was chosen in such a picker. */
export const dayOfPicker = (date: Date) => dayjs(date).format(DAY)

/** Of a day, from "00:00" to "23:30". */
export const halfHours = Array.from({ length: 48 }, (_, half) => `${String(half >> 1).padStart(2, '0')}:${half % 2 ? '30' : '00'}`)
