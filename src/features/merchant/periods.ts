import { secondsOf } from '@/app/time'

/** Periods, by the server's codes. */
export const ALL_TIME = 0
export const CHOSEN_DAYS = 5
export const periods = [
  { value: 1, text: '今日' },
  { value: 2, text: '昨日' },
  { value: 3, text: '本周' },
  { value: 4, text: '本月' },
  { value: CHOSEN_DAYS, text: '自定义' }
]

/** Formats the first and last day as "<start>,<end>", in Unix seconds at midnight. Empty if no days are chosen. */
export const daysText = (days: string[]) => days.map(secondsOf).join()
