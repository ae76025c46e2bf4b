/*
 * Sends gifts, top-ups, withdrawals and expiring points through requests to one server that all
 * the tests share. Balances therefore carry over from test to test, so the tests take a snapshot
 * with `own` and compare differences, not fixed sums. `wait` moves the server's time on in
 * seconds, which makes the order of the tests matter: the last one jumps eight days.
 */
import { expect, test } from 'vitest'
import { freshServer } from '../../asking'

const { ask, request, wait } = freshServer()
const own = async (who = '1') => {
  const { credit1, credit2 } = (await ask(`local-${who}`, '&p=member&do=memberInfo')).data
  return { points: Number(credit1), balance: Number(credit2) }
}

test('a gift arrives in full and only once', async () => {
  const [giver, taker] = [await own('1'), await own('12')]
  expect((await ask('local-1', '&p=Member&do=integralApi', { credit: '40', getmid: '12', pwd: 'wrong' })).message).toBe('支付密码不正确')
  await ask('local-1', '&p=Member&do=integralApi', { credit: '40', getmid: '12', pwd: '123456' })
  await ask('local-1', '&p=member&do=balanceApi', { credit: '10', getmid: '12', pwd: '123456' })
  // The gift of money was sent later, yet the first row is the gift of points, because this list
  // leaves out money.
  const [{ id, status, creditnum }] = (await ask('local-12', '&p=Member&do=creditGiftRocord', { page: 1, type: 0 })).data.list
  expect([creditnum, status]).toEqual([40, 0])
  await ask('local-12', '&p=Member&do=getCreditGift', { id })
  expect((await ask('local-12', '&p=Member&do=getCreditGift', { id })).errno).toBe(1)
  // The gift of 10 costs the giver 10.10, because 1 % is added as a fee. `toFixed` removes the
  // rounding error of the subtraction.
  expect(await own('1')).toEqual({ points: giver.points - 40, balance: Number((giver.balance - 10.1).toFixed(2)) })
  expect(await own('12')).toEqual({ points: taker.points + 40, balance: taker.balance + 10 })
  expect((await ask('local-1', '&p=member&do=balanceApi', { credit: '99999', getmid: '12', pwd: '123456' })).message).toBe('余额不足')
})

test('a paid top-up of the balance is credited once, with its bonus', async () => {
  const before = await own()
  const { orderid } = (await ask('local-1', '&p=member&do=rechargeOrder', { money: 100 })).data
  const { tid, credit } = (await ask('local-1', '&p=pay&do=getOrderInfo', { orderid })).data
  expect([credit, (await own()).balance]).toEqual([0, before.balance])
  expect((await ask('local-1', '&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })).errno).toBe(1)
  expect((await own()).balance).toBe(before.balance)
  await ask('local-1', '&p=pay&do=requestPay', { order_no: tid, pay_type: 2 })
  await request(`/addons/payments/${tid}`, { method: 'POST' })
  // 100 yuan are 10000 cents and reach the step that adds 500 cents, so 105 arrive.
  expect((await own()).balance).toBe(before.balance + 105)
})

test('a withdrawal leaves the balance at once and is paid a little later', async () => {
  const before = await own()
  const { id } = (await ask('local-1', '&p=member&do=cashWithdrawalApply', { sapplymoney: '20', payment_type: '2' })).data
  expect((await own()).balance).toBe(before.balance - 20)
  const latest = async () => (await ask('local-1', '&p=member&do=cashWithdrawalList', { page: 1 })).data.list[0]
  // 20.00 is taken from the balance, but 0.12 of it is kept as a fee.
  expect(await latest()).toMatchObject({ id, status: '1', realmoney: '19.88' })
  wait(21)
  expect((await latest()).status).toBe('2')
})

test('points expire on their date, and the batches add up to the balance', async () => {
  const left = async (status: number) => {
    const { list } = (await ask('local-1', '&p=Member&do=rdCreditRecord', { page: 1, page_index: 99, status })).data
    return list.reduce((sum: number, one: { supcreditnum: number }) => sum + one.supcreditnum, 0)
  }
  const ending = await left(3)
  const before = await own()
  expect(ending).toBeGreaterThan(0)
  expect(await left(0)).toBe(before.points)
  wait(8 * 86400)
  expect(await left(3)).toBe(0)
  // Expired points must leave the balance as well as the list, or the two sums would differ here.
  expect(await left(0)).toBe((await own()).points)
})
