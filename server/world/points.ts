import type { World } from './index'
import { balance, post, type Entry } from './money'
import type { Party } from './people'
import { DAY, later } from './time'

/** Points from games expire after a week, all others after a year. */
const SHORT = 7 * DAY
const short = ['每日签到', '周末夜市打卡']
const lifeOf = ({ why }: Entry) => (short.includes(why) ? SHORT : 365 * DAY)
const EXPIRED = '积分过期'

/** Points credited by one ledger entry, and how many of them are left. */
export interface Batch {
  entry: Entry
  left: number
  until: number
}

/** All points ever credited to the owner. Spending uses the earliest expiry first. A refund first takes back the order's own points. */
export function pointBatches({ entries }: World, owner: Party): Batch[] {
  const batches: Batch[] = []
  for (const entry of entries) {
    if (entry.owner !== owner || entry.account !== 'points' || entry.why === EXPIRED) continue
    if (entry.amount > 0) batches.push({ entry, left: entry.amount, until: entry.at + lifeOf(entry) })
    let due = -entry.amount
    const isOwn = (batch: Batch) => Number(!!entry.order && batch.entry.order === entry.order)
    for (const batch of batches.toSorted((one, other) => isOwn(other) - isOwn(one) || one.until - other.until)) {
      if (due <= 0) break
      if (batch.until <= entry.at) continue
      const taken = Math.min(due, batch.left)
      batch.left -= taken
      due -= taken
    }
  }
  return batches
}

export const endsSoon = ({ clock }: World, { left, until }: Batch) => left > 0 && until > clock.now && until - clock.now <= SHORT

/** Schedules the removal of unspent points at their expiry. */
export function expireLater(world: World, entry: Entry) {
  later(world, lifeOf(entry), () => {
    const { left } = pointBatches(world, entry.owner).find(batch => batch.entry === entry)!
    // After two accounts were merged, the balance may be lower than the rest of this batch.
    post(world, entry.owner, 'points', -Math.min(left, balance(world, entry.owner, 'points')), EXPIRED)
  })
}
