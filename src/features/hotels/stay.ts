import { dayAfter, formatMoment, formatTime, halfHours, momentOf, reformat, secondsOf, today, utcMidnight, weekdayOf } from '@/app/time'

/** A stay over one or more nights. Dates are texts like "2026-03-05" in the city's time zone. */
export interface StayDates {
  startMonth: number
  startDay: number
  startWeek: string
  endMonth: number
  endDay: number
  endWeek: string
  /** Number of nights. */
  Days: number
  startDate: string
  endDate: string
}

/** How a room is booked. Not to be confused with `roomTypes`. */
export const stayModes = { night: 1, hour: 2 } as const

const HOUR = 3600
const DAY = 24 * HOUR

const isDate = (text: string | undefined): text is string => !!text && reformat(text, 'YYYY-MM-DD') === text

/** The stay between two dates. Undefined if a date is invalid or there is no night in between. */
export function stayBetween(startDate: string | undefined, endDate: string | undefined): StayDates | undefined {
  if (!isDate(startDate) || !isDate(endDate) || startDate >= endDate) return undefined
  return {
    startMonth: Number(reformat(startDate, 'M')),
    startDay: Number(reformat(startDate, 'D')),
    startWeek: weekdayOf(startDate),
    endMonth: Number(reformat(endDate, 'M')),
    endDay: Number(reformat(endDate, 'D')),
    endWeek: weekdayOf(endDate),
    Days: (utcMidnight(endDate) - utcMidnight(startDate)) / DAY,
    startDate,
    endDate
  }
}

/** The stay from today until tomorrow. */
export const nextNight = (from = today()) => stayBetween(from, dayAfter(from, 1))!

/** The name for screen readers of the button that opens the calendar. */
export const stayButtonLabel = ({ startMonth, startDay, endMonth, endDay }: StayDates) =>
  `选择日期 ${startMonth}月${startDay}日至${endMonth}月${endDay}日`

/** A stay of one hour from now, as query parameters for the booking page. */
export function nextHour() {
  const start = Date.now()
  const end = start + HOUR * 1000
  return {
    starttim: formatMoment(start, 'HH:mm'),
    endtim: formatMoment(end, 'H:mm'),
    startdate: formatMoment(start, 'YYYY-M-D HH:mm:ss'),
    enddate: formatMoment(end, 'YYYY-M-D H:mm:ss')
  }
}

/** A stay by the hour, in Unix seconds. */
interface HourStay {
  start: number
  end: number
}

/** A stay of one hour, starting today at `time`. */
export function startAt(time: string): HourStay {
  const start = secondsOf(`${today()} ${time}`)
  return { start, end: start + HOUR }
}

/**
 * Changes the end of a stay. Undefined if the end isn't later than the start.
 * If the stay starts after 23:00, a time in the morning means the next day.
 */
export function endAt(time: string, { start }: HourStay): HourStay | undefined {
  const day = formatTime(start, 'date')
  const isNextDay = timeText(start) >= '23:00' && time < '12:00'
  const end = secondsOf(`${isNextDay ? dayAfter(day, 1) : day} ${time}`)
  return end > start ? { start, end } : undefined
}

export const timeText = (instant: number) => formatMoment(instant * 1000, 'HH:mm')

interface ArrivalDay {
  text: string
  value: string
  children: { text: string; value: string }[]
}

/** The arrival times on the first day and the day after, in half hours. Past times are left out. */
export function arrivalTimes(checkIn: string): ArrivalDay[] {
  return [0, 1].flatMap(later => {
    const day = dayAfter(checkIn, later)
    const times = halfHours
      .slice(2)
      .filter(time => momentOf(`${day} ${time}`) > Date.now())
      .map(time => ({ text: time, value: time }))
    const value = reformat(day, 'M月D日')
    return times.length ? [{ text: `${value} ${weekdayOf(day)}`, value, children: times }] : []
  })
}
