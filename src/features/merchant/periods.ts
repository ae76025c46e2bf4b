import { secondsOf } from '@/app/time'

/** The periods that takings are asked for, as the server numbers them. */
export const ALL_TIME = 0
export const CHOSEN_DAYS = 5
export const periods = [
  { value: 1, text: '今日' },
  { value: 2, text: '昨日' },
  { value: 3, text: '本周' },
  { value: 4, text: '本月' },
  { value: CHOSEN_DAYS, text: '自定义' }
]

/** "<start>,<end>" in seconds: the first and the last day, each by its beginning. Nothing chosen is an empty text. */
export const daysText = (days: string[]) => days.map(secondsOf).join()
