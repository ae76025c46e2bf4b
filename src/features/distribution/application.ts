import { big } from '@/app/money'
import { isOn } from '@/app/wire'
import type { ApplyCondition, Leader } from './actions'

/** The superior distributor. An empty list means none. */
export const leaderOf = ({ leaduser }: ApplyCondition): Leader | undefined =>
  leaduser && !Array.isArray(leaduser) && 'id' in leaduser ? (leaduser as Leader) : undefined

/** The member's spending so far, if members become distributors by spending enough. Otherwise undefined. */
export function spendingProgress({ appdis, nowmoney, totallmoney }: ApplyCondition) {
  if (Number(appdis) !== 5) return undefined
  const [spent, needed] = [big(nowmoney), big(totallmoney)]
  const isEnough = spent.gte(needed)
  return { isEnough, percent: isEnough ? 100 : spent.div(needed).times(100).toNumber(), text: `${nowmoney || 0}元/${totallmoney || 0}元` }
}

/** The application button. `sends`: a tap sends the application, which is also allowed while another one is under review. */
export function applyButton(condition: ApplyCondition, dealer: string) {
  const progress = spendingProgress(condition)
  if (progress && !progress.isEnough) return { text: `累计消费(${progress.text}),成为分销商`, grey: true, sends: false }
  const text = isOn(condition.is_apply) ? '已申请，请等待审核' : progress ? '成为分销商' : `申请${dealer}`
  return { text, grey: isOn(condition.is_apply), sends: true }
}
