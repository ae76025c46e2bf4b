import { refuse } from '../feature'
import type { World } from './index'
import { balance, post } from './money'
import type { Member, Party } from './people'
import { simulate, SECOND } from './time'

/** Money or points given to a member. */
export interface Transfer {
  id: string
  from: Party
  to: Member
  /** The clerk who made the transfer for a store. */
  by?: Member
  account: 'balance' | 'points'
  amount: number
  /** The fee that the giver pays on top of the amount. */
  fee: number
  at: number
  /** The receiver has yet to accept the transfer. Only points need this. */
  waits: boolean
}

const REASON = { balance: '余额转赠', points: '积分转赠' }

export function transfer(
  world: World,
  { from, to, account, amount, fee = 0, by }: Omit<Transfer, 'id' | 'at' | 'waits' | 'fee'> & { fee?: number }
) {
  const word = REASON[account].slice(0, 2)
  if (!(amount > 0)) throw refuse('请输入正确的转赠数量')
  if (from === to) throw refuse('不能转赠给自己')
  if (balance(world, from, account) < amount + fee) throw refuse(`${word}不足`)
  const made: Transfer = { id: world.nextId(), from, to, by, account, amount, fee, at: world.clock.now, waits: account === 'points' }
  world.transfers.push(made)
  post(world, from, account, -amount - fee, REASON[account])
  if (made.waits) simulate(world, to, 10 * SECOND, () => made.waits && takeTransfer(world, made))
  else post(world, to, account, amount, `${'sid' in from ? from.storename : from.nickname}转赠`)
  return made
}

/** Refunds all transfers that the member hasn't accepted. */
export function returnTransfers(world: World, to: Member) {
  for (const made of world.transfers.filter(one => one.waits && one.to === to)) {
    made.waits = false
    post(world, made.from, made.account, made.amount, `${REASON[made.account]}退回`)
  }
}

export function takeTransfer(world: World, made: Transfer) {
  if (!made.waits) throw refuse('已经领取过了')
  made.waits = false
  post(world, made.to, made.account, made.amount, '获得转赠')
}
