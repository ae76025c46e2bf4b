import { dayAfter, formatMoment, formatTime, halfHours, momentOf, reformat, secondsOf, today, utcMidnight, weekdayOf } from '@/app/time'

/** A stay by night. Days travel as texts like "2026-03-05", of the city's calendar. */
export interface StayDates {
  startMonth: number
  startDay: number
  startWeek: string
  endMonth: number
  endDay: number
  endWeek: string
  /** Nights. */
  Days: number
  startDate: string
  endDate: string
}

/** How a room is booked, which is not what kind of room it is. */
export const stayModes = { night: 1, hour: 2 } as const

const HOUR = 3600
const DAY = 24 * HOUR

const isDate = (text: string | undefined): text is string => !!text && reformat(text, 'YYYY-MM-DD') === text

/** The stay between two days; nothing where they are none, or leave no night between them. */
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

/** From today to tomorrow. */
export const nextNight = (from = today()) => stayBetween(from, dayAfter(from, 1))!

/** What is booked for the hour that begins now, as the booking page takes it. */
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

/** A stay by hour, in Unix seconds. */
interface HourStay {
  start: number
  end: number
}

/** A stay from this time of today on. A new start moves the end to one hour later. */
export function startAt(time: string): HourStay {
  const start = secondsOf(`${today()} ${time}`)
  return { start, end: start + HOUR }
}

/**
 * A new end; nothing where it isn't later than the start. Who comes in the last hour of the day leaves after midnight:
 * then a time in the morning is that of the next day.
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

/** When guests may say that they come: each half hour of the first day and the next, as long as it is still ahead. */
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
