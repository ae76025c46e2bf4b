import dayjs from 'dayjs'
import { halfHours } from '@/app/time'

/** A stay by night. Days travel as texts like "2026-03-05", of the phone's own calendar. */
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

const DAY = 86_400
const weekdays = ['周日', '周一', '周二', '周三', '周四', '周五', '周六']

export const dateText = (moment: Date | number) => dayjs(moment).format('YYYY-MM-DD')

const isDate = (text: string | undefined): text is string =>
  /^\d{4}-\d\d-\d\d$/.test(text ?? '') && dateText(localMidnight(text!) * 1000) === text

/** 00:00 UTC of a day, in Unix seconds. */
export const utcMidnight = (date: string) => Date.parse(date) / 1000

/** 00:00 of a day where the phone is, in Unix seconds. */
export const localMidnight = (date: string) => instantOf(`${date} 0:00:00`)

/** The moment of a text like "2026-3-5 9:07:09", which is no form that every browser reads. */
export function instantOf(text: string): number {
  const [year = NaN, month = 1, day = 1, hour = 0, minute = 0, second = 0] = (text.match(/\d+/g) ?? []).map(Number)
  return new Date(year, month - 1, day, hour, minute, second).getTime() / 1000
}

/** The stay between two days; nothing where they are none, or leave no night between them. */
export function stayBetween(startDate: string | undefined, endDate: string | undefined): StayDates | undefined {
  if (!isDate(startDate) || !isDate(endDate) || startDate >= endDate) return undefined
  const [start, end] = [dayjs(startDate), dayjs(endDate)]
  return {
    startMonth: start.month() + 1,
    startDay: start.date(),
    startWeek: weekdays[start.day()]!,
    endMonth: end.month() + 1,
    endDay: end.date(),
    endWeek: weekdays[end.day()]!,
    // Days of the calendar, some of which last 23 hours or 25.
    Days: Math.round((utcMidnight(endDate) - utcMidnight(startDate)) / DAY),
    startDate,
    endDate
  }
}

/** From today to tomorrow. */
export const nextNight = (now = new Date()) => stayBetween(dateText(now), dateText(dayjs(now).add(1, 'day').toDate()))!

/** What is booked for the hour that begins now, as the booking page takes it. */
export function nextHour(now = new Date()) {
  const start = dayjs(now)
  const end = start.add(1, 'hour')
  return {
    starttim: start.format('HH:mm'),
    endtim: end.format('H:mm'),
    startdate: start.format('YYYY-M-D HH:mm:ss'),
    enddate: end.format('YYYY-M-D H:mm:ss')
  }
}

/** Today at a time like "09:30". */
const todayAt = (time: string, now: Date) => dayjs(instantOf(`${dateText(now)} ${time}`) * 1000)

/** A stay by hour, in Unix seconds. */
interface HourStay {
  start: number
  end: number
}

/** A new start moves the end to one hour later. */
export function startAt(time: string, now = new Date()): HourStay {
  const start = todayAt(time, now)
  return { start: start.unix(), end: start.add(1, 'hour').unix() }
}

const NOON = 12

/**
 * A new end; nothing where it isn't later than the start. Who comes in the last hour of the day leaves after midnight:
 * then a time in the morning is that of the next day.
 */
export function endAt(time: string, { start }: HourStay): HourStay | undefined {
  const from = dayjs.unix(start)
  const sameDay = todayAt(time, from.toDate())
  const end = from.hour() === 23 && sameDay.hour() < NOON ? sameDay.add(1, 'day') : sameDay
  return end.isAfter(from) ? { start, end: end.unix() } : undefined
}

export const timeText = (instant: number) => dayjs.unix(instant).format('HH:mm')

interface ArrivalDay {
  text: string
  value: string
  children: { text: string; value: string }[]
}

/** When guests may say that they come: each half hour of the first day and the next, as long as it is still ahead. */
export function arrivalTimes(checkIn: string, now = new Date()): ArrivalDay[] {
  return [0, 1].flatMap(later => {
    const day = dayjs(checkIn).add(later, 'day')
    const times = halfHours
      .slice(2)
      .filter(time => instantOf(`${day.format('YYYY-MM-DD')} ${time}`) * 1000 > now.getTime())
      .map(time => ({ text: time, value: time }))
    const value = day.format('M月D日')
    return times.length ? [{ text: `${value} ${weekdays[day.day()]}`, value, children: times }] : []
  })
}
