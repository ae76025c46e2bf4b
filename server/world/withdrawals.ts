import { refuse } from '../feature'
import type { World } from './index'
import { balance, post, yuan, type Account } from './money'
import type { Member, Party } from './people'
import { simulate, SECOND } from './time'

/** Money on its way out of the platform, in cents. */
export interface Withdrawal {
  id: string
  owner: Party
  /** The member who applied for the withdrawal. */
  by: Member
  account: Account
  amount: number
  /** The amount after the fee. */
  real: number
  /** 1 Alipay, 2 the messaging app's wallet, 3 a bank card, 4 the applicant's balance in this app. */
  channel: string
  at: number
  state: 'review' | 'paid' | 'refused'
  reason?: string
}

/** Limits per withdrawal in cents, and the fee in percent. `min` applies to the amount after the fee. */
export const withdrawalTerms = { min: 100, max: 50000, percent: 0.6 }

export const afterFee = (amount: number, percent = withdrawalTerms.percent) => amount - Math.round((amount * percent) / 100)

export function withdrawMoney(
  world: World,
  owner: Party,
  account: Account,
  amount: number,
  channel: string,
  by = owner as Member
): Withdrawal {
  const { min, max } = withdrawalTerms
  const real = afterFee(amount)
  if (!(amount > 0) || amount > balance(world, owner, account)) throw refuse('可提现金额不足')
  if (real < min) throw refuse(`最低实得金额不能小于${yuan(min)}元`)
  if (amount > max) throw refuse(`单次最大可提现金额为${yuan(max)}`)
  const made: Withdrawal = { id: world.nextId(), owner, by, account, amount, real, channel, at: world.clock.now, state: 'review' }
  world.withdrawals.push(made)
  post(world, owner, account, -amount, '提现')
  simulate(world, undefined, 20 * SECOND, () => decideWithdrawal(world, made))
  return made
}

/** Pays out a withdrawal. With a `reason`, refuses and refunds it. */
export function decideWithdrawal(world: World, made: Withdrawal, reason?: string) {
  Object.assign(made, { state: reason ? 'refused' : 'paid', reason })
  if (reason) post(world, made.owner, made.account, made.amount, '提现退回')
  else if (made.channel === '4') post(world, made.by, 'balance', made.real, '佣金转入')
}
