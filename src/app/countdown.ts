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

/** "25:01:00", for what lasts some hours. */
export const hoursText = (seconds: number) => [Math.trunc(seconds / 3600), Math.trunc(seconds / 60) % 60, seconds % 60].map(two).join(':')
