import dayjs from 'dayjs'
import { refuse } from '../feature'
import type { World } from './index'
import { post } from './money'
import type { Member } from './people'
import { DAY, MINUTE } from './time'

/** The reason of the ledger entry for a daily sign-in. Sign-ins are stored nowhere else. */
export const SIGN_IN = '每日签到'
export const SIGN_IN_REWARD = '签到奖励'
const POINTS = 10
/** Every seventh day in a row earns a bonus. */
const WEEK = { days: 7, points: 50 }
/** Some days of the month earn a bonus. */
const FEAST = { dates: [1, 15], points: 20 }

const dayNumber = (moment: number) => Math.floor((moment - new Date(moment).getTimezoneOffset() * MINUTE) / DAY)

const signIns = ({ entries }: World) => entries.filter(({ why }) => why === SIGN_IN)
/** The days on which a member has signed in, as day numbers. */
export const signedDays = (world: World, member: Member) =>
  new Set(signIns(world).flatMap(({ owner, at }) => (owner === member ? dayNumber(at) : [])))

export const signedToday = (world: World, member: Member) => signedDays(world, member).has(dayNumber(world.clock.now))

/** How many members signed in on a day. */
export const signedOn = (world: World, daysAgo = 0) =>
  signIns(world).filter(({ at }) => dayNumber(at) === dayNumber(world.clock.now) - daysAgo).length

/** How many days in a row the member has signed in. A missing sign-in today doesn't break the run before midnight. */
export function runOf(world: World, member: Member) {
  const days = signedDays(world, member)
  const today = dayNumber(world.clock.now)
  const last = days.has(today) ? today : today - 1
  let first = last
  while (days.has(first)) first--
  return last - first
}

/** The bonuses of a day. `run` is the number of days in a row, `date` the day of the month. */
const extras = (run: number, date: number) => [
  ...(run % WEEK.days ? [] : [{ times: `连续签到${run}天`, points: WEEK.points }]),
  ...(FEAST.dates.includes(date) ? [{ times: '', points: FEAST.points }] : [])
]

export function signIn(world: World, member: Member) {
  const { now } = world.clock
  if (signedToday(world, member)) throw refuse('今天已经签到过了')
  post(world, member, 'points', POINTS, SIGN_IN)
  const more = extras(runOf(world, member), dayjs(now).date()).reduce((sum, { points }) => sum + points, 0)
  post(world, member, 'points', more, SIGN_IN_REWARD)
  return { points: POINTS + more, place: signedOn(world) }
}

/** This month's calendar, with signed days and upcoming bonuses. Blank cells fill the first week. */
export function signInMonth(world: World, member: Member) {
  const days = signedDays(world, member)
  const first = dayjs(world.clock.now).startOf('month')
  const today = dayNumber(world.clock.now)
  const run = runOf(world, member)
  const blank = { date: '', is_sign: '', times: '', reward: '' }
  const cells = Array.from({ length: first.daysInMonth() }, (_, index) => {
    const day = dayNumber(first.valueOf()) + index
    const isSigned = days.has(day)
    const ahead = day - today + (days.has(today) ? 0 : 1)
    const waits = day >= today && !isSigned ? extras(run + ahead, index + 1) : []
    return {
      date: String(index + 1),
      is_sign: isSigned ? 1 : day < today ? 0 : '',
      times: waits.map(({ times }) => times).join(''),
      reward: waits.length ? `奖励${waits.reduce((sum, { points }) => sum + points, 0)}积分` : ''
    }
  })
  return [...Array.from({ length: first.day() }, () => blank), ...cells]
}
