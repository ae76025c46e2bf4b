/** Days, hours, minutes and seconds, with at least two digits each. */
export interface TimeLeft {
  tt: string
  hh: string
  mm: string
  ss: string
}

const twoDigits = (value: number) => String(value).padStart(2, '0')

/** Whole seconds until a deadline, or 0 after it. `deadline` is in Unix seconds, `now` in milliseconds. */
export const secondsUntil = (deadline: string | number | null | undefined, now: number) =>
  Math.max(0, Math.trunc(Number(deadline ?? 0) - now / 1000)) || 0

export function splitSeconds(seconds: number): TimeLeft {
  const hours = Math.trunc(seconds / 3600)
  return {
    tt: twoDigits(Math.trunc(hours / 24)),
    hh: twoDigits(hours % 24),
    mm: twoDigits(Math.trunc(seconds / 60) % 60),
    ss: twoDigits(seconds % 60)
  }
}

/** Text like "29天23小时", or undefined for less than two days. */
export function daysText(seconds: number) {
  const hours = Math.trunc(seconds / 3600)
  return hours < 48 ? undefined : `${Math.trunc(hours / 24)}天${hours % 24 ? `${hours % 24}小时` : ''}`
}

/** Text like "25:01:00", or like "29天23小时" from two days on. */
export const hoursText = (seconds: number) =>
  daysText(seconds) ?? [Math.trunc(seconds / 3600), Math.trunc(seconds / 60) % 60, seconds % 60].map(twoDigits).join(':')
