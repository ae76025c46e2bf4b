/*
 * Gives a few members a money history: points passed between them, withdrawals, and transfers from
 * store 2. Point gifts and withdrawals first credit the sum that they then move, so they don't
 * rely on what earlier scenes left in the account. Payment passwords and bank details are set
 * before any scene is handed to `ago`.
 */
import type { World } from '../world'
import { post } from '../world/money'
import { memberOf, type Member } from '../world/people'
import { storeOf } from '../world/stores'
import { DAY, HOUR, MINUTE } from '../world/time'
import { takeTransfer, transfer } from '../world/transfers'
import { decideWithdrawal, withdrawMoney } from '../world/withdrawals'

/** Simulates gifts and withdrawals of money. */
export function playWallets(world: World, ago: (time: number, scene: () => void) => void) {
  const person = (mid: string) => memberOf(world, mid)!
  const [xiaoman, mum, landlady] = [person('1'), person('12'), person('16')]
  for (const { profile } of [xiaoman, person('2'), person('17')]) profile.paypassword = '123456'
  Object.assign(xiaoman.profile, {
    realname: '林小满',
    alipay: '13800000000',
    bank_username: '林小满',
    bank_name: '湖畔银行文三路支行',
    card_number: '6222020000001234567'
  })

  ago(21 * DAY, () => post(world, xiaoman, 'points', 30, '周末夜市打卡'))
  // Returns the transfer so that a scene can pass it to `takeTransfer`. The three later gifts skip
  // that step and stay open.
  const givePoints = (from: Member, to: Member, amount: number) => {
    post(world, from, 'points', amount, '消费送积分')
    return transfer(world, { from, to, account: 'points', amount })
  }
  ago(11 * DAY, () => takeTransfer(world, givePoints(mum, xiaoman, 20)))
  ago(10 * DAY, () => takeTransfer(world, givePoints(xiaoman, mum, 20)))
  ago(2 * DAY, () => givePoints(mum, xiaoman, 15))
  ago(12 * HOUR, () => givePoints(landlady, xiaoman, 8))
  ago(9 * HOUR, () => givePoints(xiaoman, landlady, 5))

  // 林小满 has a withdrawal with each possible outcome.
  for (const [days, sum, channel, end] of [
    [14, 5200, '2', 'paid'],
    [6, 3000, '3', '开户银行与卡号不一致，请核对后重新申请'],
    [0, 1800, '1', '']
  ] as const)
    ago(days * DAY + 40 * MINUTE, () => {
      post(world, xiaoman, 'balance', sum, '推广奖励')
      const made = withdrawMoney(world, xiaoman, 'balance', sum, channel)
      // `paid` becomes an undefined reason, other text is passed on as the reason for refusing,
      // and empty text skips the decision, so the withdrawal of 1800 stays undecided.
      if (end) decideWithdrawal(world, made, end === 'paid' ? undefined : end)
    })

  ago(4 * DAY, () =>
    transfer(world, { from: storeOf(world, '2')!, by: xiaoman, to: person('14'), account: 'balance', amount: 2000, fee: 100 })
  )
  ago(3 * DAY, () => transfer(world, { from: storeOf(world, '2')!, by: xiaoman, to: landlady, account: 'balance', amount: 880, fee: 100 }))
}
