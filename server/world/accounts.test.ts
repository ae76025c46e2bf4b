/*
 * Tests what becomes of orders, money and roles when accounts are merged or deleted, and also
 * double payments, team orders and former salesmen. Each test works on a new city and calls the
 * world's functions directly; `buy` places an unpaid order, which the test then pays, refunds or
 * ends. Only the refusal for store staff goes through `ask`, to a server that isn't handed this
 * `world`.
 */
import { beforeEach, expect, test } from 'vitest'
import { freshServer } from '../asking'
import { createCity } from '../data/city'
import { leave, merge } from './accounts'
import { agree, requestRefund } from './afterSales'
import { salesman } from './distribution'
import { goodsOf } from './goods'
import type { World } from './index'
import { publish } from './listings'
import { balance, post } from './money'
import { end, openCodes, pay, place, type Order } from './orders'
import { join, memberOf, type Member } from './people'
import { joinTeam, openTeam } from './teams'
import { passTime } from './deadlines'
import { withdrawMoney } from './withdrawals'

const { ask } = freshServer()

let world: World
beforeEach(() => void (world = createCity()))

/**
 * Amounts are in cents, 30.00 yuan a piece. `more` comes last in the order, so a test can add or
 * override fields.
 */
const buy = (buyer: Member, num = 1, more: Partial<Order> = {}) => {
  const goods = goodsOf(world, '303')!
  const lines = [{ of: goods, num, unit: 3000 }]
  return place(world, buyer, {
    plugin: 'nkfightgroup',
    title: goods.title,
    seller: goods.store,
    use: 'shop',
    lines,
    price: num * 3000,
    ...more
  })
}

test('binding another account’s phone number merges both accounts, including later refunds', async () => {
  const [from, to] = [join(world, '13755550001'), join(world, '13755550002')]
  world.sessions.set('other phone', from)
  post(world, from, 'balance', 5000, '充值码充值')
  const sum = (account: 'balance' | 'points') => balance(world, from, account) + balance(world, to, account)
  // Taken before the merge, as the totals that the remaining account must reach at the end.
  const [money, points, packets] = [sum('balance'), sum('points'), world.packets.filter(({ owner }) => owner === from).length]
  // One order is paid before the merge, the other is still open when it happens.
  const [paid, open] = [buy(from), buy(from)]
  pay(world, paid.tid, '余额支付', 'balance')
  const job = publish(world, 'demand', from, {} as never)
  const store = goodsOf(world, '303')!.store!
  // Both hold a card of the same store. The merge must drop one, or the remaining member would be
  // listed twice.
  store.members = [from, to].map(member => ({ member, plan: '储值' }))
  merge(world, from, to)

  expect([paid.buyer, job.by, world.sessions.get('other phone')]).toEqual([to, to, to])
  expect(store.members).toEqual([{ member: to, plan: '储值' }])
  // Both accounts joined in the same way and so began with equally many packets.
  expect(world.packets.filter(({ owner }) => owner === to)).toHaveLength(packets * 2)
  expect(balance(world, to, 'balance')).toBe(money - 3000)
  // The merge has cancelled this order, so the late payment must be returned: `outside` ends at 0.
  pay(world, open.tid, '微信支付')
  // The order was paid by the old account, but its 30.00 yuan must go back to the remaining one.
  end(world, paid, 7)
  expect([balance(world, to, 'balance'), balance(world, to, 'points'), balance(world, to, 'outside')]).toEqual([money, points, 0])

  // Accounts of store staff can't be merged. The server refuses without offering the merge.
  const refused = await ask('local-1', '&p=member&do=changeMobile', { mobile: '13900000000', code: '1234', mergeflag: '' })
  expect([refused.message, 'mergeflag' in refused]).toEqual([expect.stringContaining('店铺'), false])
})

test('an account with open obligations or money can’t be deleted', () => {
  const member = join(world, '13755550001')
  // Returns the message of the refusal, or undefined once the account is deleted. Each step below
  // removes one obstacle, so that the next one shows.
  const tryToLeave = () => {
    try {
      leave(world, member)
    } catch (refusal) {
      return (refusal as { body: { message: string } }).body.message
    }
  }
  const order = buy(member)
  pay(world, order.tid, '微信支付')
  expect(tryToLeave()).toContain(order.title)
  end(world, order, 7)
  // The order cost only 30.00 yuan and was paid from outside, so this money came with joining.
  expect(tryToLeave()).toContain('200.00元')
  withdrawMoney(world, member, 'balance', 20000, '2')
  expect(tryToLeave()).toContain('提现')
  // Lets the withdrawal finish, as it blocks leaving while it is in review.
  passTime(world, world.clock.now + 30_000)
  const [store] = world.stores
  // Role 1 is the one that `leave` checks for.
  store!.clerks.push({ member, role: 1, enabled: true })
  expect(tryToLeave()).toContain(store!.storename)
  store!.clerks.pop()
  expect([tryToLeave(), memberOf(world, member.mid)]).toEqual([undefined, undefined])
})

test('an order paid on two phones is charged once', () => {
  const order = buy(memberOf(world, '12')!)
  const before = balance(world, order.buyer, 'outside')
  pay(world, order.tid, '微信支付')
  pay(world, order.tid, '支付宝支付')
  // The second payment is booked back at once, and the order keeps its first way of payment.
  expect(world.entries.at(-1)).toMatchObject({ amount: order.price, why: expect.stringContaining('退回') })
  expect([balance(world, order.buyer, 'outside'), order.paidBy]).toEqual([before - order.price, '微信支付'])
  end(world, order, 7)
  expect(balance(world, order.buyer, 'outside')).toBe(before)
})

test('a refunded buyer no longer counts for the team, and a refund request stays open when the team fills up', () => {
  const [first, second, third, fourth] = ['12', '14', '20', '22'].map(mid => memberOf(world, mid)!) as [Member, Member, Member, Member]
  const team = openTeam(world, goodsOf(world, '303')!, world.members[0]!)
  // The member who opened the team counts too, so three more buyers are needed.
  team.need = 4
  const joining = (who: Member, num = 1) => {
    // `onPaid` runs only on payment, when `order` has its value.
    const order: Order = buy(who, num, { onPaid: () => joinTeam(world, team, who, order) })
    pay(world, order.tid, '微信支付')
    return order
  }
  const [gone, asking] = [joining(first), joining(second, 3)]
  requestRefund(world, gone)
  agree(world, gone)
  requestRefund(world, asking, { pieces: 2 })
  joining(third)
  // If the refunded buyer still counted, the third buyer would have filled the team and codes
  // would exist.
  expect(asking.codes).toEqual([])
  joining(fourth)
  expect([gone.status, gone.codes]).toEqual([7, []])
  agree(world, asking)
  // Two of three pieces are refunded after the team is full, which leaves one open code.
  expect([asking.status, openCodes(asking).length]).toEqual([1, 1])
})

test('a dismissed salesman keeps earlier commissions', () => {
  const [former, stranger] = [join(world, '13755550001'), join(world, '13755550002')]
  post(world, former, 'sales', 800, '业务佣金')
  // An earlier entry in the `sales` account is enough; the stranger has none and is refused.
  expect(salesman(world, former)).toBe(former)
  expect(() => salesman(world, stranger)).toThrow()
})
