/** Parts of a span of time, two digits each: days, hours, minutes, seconds. */
export interface TimeLeft {
  tt: string
  hh: string
  mm: string
  ss: string
}

const two = (value: number) => String(value).padStart(2, '0')

/** Whole seconds until a deadline in Unix seconds; 0 once it has passed. */
export const secondsUntil = (deadline: string | number | null | undefined, now: number) =>
  Math.max(0, Math.trunc(Number(deadline ?? 0) - now / 1000)) || 0

export function splitSeconds(seconds: number): TimeLeft {
  const hours = Math.trunc(seconds / 3600)
  return { tt: two(Math.trunc(hours / 24)), hh: two(hours % 24), mm: two(Math.trunc(seconds / 60) % 60), ss: two(seconds % 60) }
}

/** "29天23小时"; nothing for what lasts less than two days, where every second is told. */
export function daysText(seconds: number) {
  const hours = Math.trunc(seconds / 3600)
  return hours < 48 ? undefined : `${Math.trunc(hours / 24)}天${hours % 24 ? `${hours % 24}小时` : ''}`
}

/** "25:01:00", or the days where there are many. */
export const hoursText = (seconds: number) =>
  daysText(seconds) ?? [Math.trunc(seconds / 3600), Math.trunc(seconds / 60) % 60, seconds % 60].map(two).join(':')
