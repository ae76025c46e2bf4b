import dayjs from 'dayjs'

const styles = { normal: 'YYYY-MM-DD HH:mm:ss', rule: 'YYYY-MM-DD HH:mm', date: 'YYYY-MM-DD' }

/** A time of the server, in Unix seconds, as text. */
export function formatTime(seconds: number | string, style: keyof typeof styles = 'normal', separator = '-') {
  return dayjs.unix(Number(seconds)).format(styles[style].replaceAll('-', separator))
}
