import dayjs from 'dayjs'

const styles = { normal: 'YYYY-MM-DD HH:mm:ss', rule: 'YYYY-MM-DD HH:mm', date: 'YYYY-MM-DD' }

/** A time of the server, in Unix seconds, as text. */
export function formatTime(seconds: number | string, style: keyof typeof styles = 'normal', separator = '-') {
  return dayjs.unix(Number(seconds)).format(styles[style].replaceAll('-', separator))
}

/** Of a day, from "00:00" to "23:30". */
export const halfHours = Array.from({ length: 48 }, (_, half) => `${String(half >> 1).padStart(2, '0')}:${half % 2 ? '30' : '00'}`)
