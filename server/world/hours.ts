import dayjs from 'dayjs'
import type { World } from './index'
import type { Store } from './stores'

const DAY = 24 * 60
const minutesOf = (time: string) => Number(time.slice(0, -3)) * 60 + Number(time.slice(-2))

/** Parses opening hours like "10:00-14:00、17:00-02:00" into minutes of the day. Without opening hours a store is always open. */
function spansOf(hours: string): [opens: number, closes: number][] {
  const spans = [...hours.matchAll(/(\d+:\d\d)-(\d+:\d\d)/g)].map(([, opens, closes]) => [minutesOf(opens!), minutesOf(closes!)] as const)
  return spans.length ? spans.map(([opens, closes]) => [opens, closes > opens ? closes : closes + DAY]) : [[0, 2 * DAY]]
}

/** Whether a store is open for the whole hour from `time` on. Appointments end by midnight. */
export function isOpenForHour(hours: string, time: string) {
  const from = minutesOf(time)
  return spansOf(hours).some(([opens, closes]) => from >= opens && from + 60 <= Math.min(closes, DAY))
}

/** Whether a store takes orders now. */
export function isServing({ clock }: World, { closed, hours }: Store) {
  const now = dayjs(clock.now)
  const minute = now.hour() * 60 + now.minute()
  return !closed && spansOf(hours).some(([opens, closes]) => [minute, minute + DAY].some(one => one >= opens && one < closes))
}
