import dayjs from 'dayjs'
import type { World } from './index'

export const SECOND = 1000
export const MINUTE = 60 * SECOND
export const HOUR = 60 * MINUTE
export const DAY = 24 * HOUR

interface Job {
  at: number
  run: () => void
}

/** The simulated clock. Due jobs run when the next request arrives. */
export interface Clock {
  /** The time of the current request or job. Read this, never the machine's time. */
  now: number
  /** True while the city's history is created at startup. `simulate` schedules nothing then. */
  isPast: boolean
  jobs: Job[]
}

export function later({ clock }: World, wait: number, run: () => void) {
  const job = { at: clock.now + wait, run }
  const next = clock.jobs.findIndex(({ at }) => at > job.at)
  clock.jobs.splice(next < 0 ? clock.jobs.length : next, 0, job)
}

/** Schedules an action of a simulated member or store. Skips the action if a user has taken over the party by then. */
export function simulate(world: World, party: { played?: boolean } | undefined, wait: number, run: () => void) {
  if (!world.clock.isPast) later(world, wait, () => void (party?.played || run()))
}

export const seconds = (moment = 0) => Math.floor(moment / 1000)
export const when = (moment: number | undefined) => (moment ? dayjs(moment).format('YYYY-MM-DD HH:mm:ss') : '')

/** The age of a post or comment, such as "3小时前". */
export function ageText({ clock }: World, moment: number) {
  const age = clock.now - moment
  if (age < MINUTE) return '刚刚'
  if (age < HOUR) return `${Math.floor(age / MINUTE)}分钟前`
  const days = dayjs(clock.now).startOf('day').diff(dayjs(moment).startOf('day'), 'day')
  if (!days) return `${Math.floor(age / HOUR)}小时前`
  if (days < 3) return `${days === 1 ? '昨天' : '前天'} ${dayjs(moment).format('HH:mm')}`
  return days < 10 ? `${days}天前` : dayjs(moment).format('YYYY-MM-DD')
}
