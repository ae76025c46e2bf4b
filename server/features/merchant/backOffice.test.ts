/*
 * Exercises the merchant's pages through requests to one server that the whole file shares, so
 * payments and withdrawals of one test are still there in the next. The tests therefore compare
 * figures from before and after an action instead of expecting fixed totals. One account owns the
 * store, one is a clerk with fewer rights, and a third acts as customer and outsider.
 */
import { expect, test } from 'vitest'
import { freshServer, type Answered } from '../../asking'

const OWNER = 'local-1'
const VERIFIER = 'local-2'
/**
 * The month counts from zero, so the clock starts on 20 May 2026 at 15:00 local time.
 */
const { ask, request, wait } = freshServer(new Date(2026, 4, 20, 15))
const sum = (values: unknown[]) => values.reduce<number>((total, value) => total + Number(value), 0)

test('a paid bill appears at once in the statistics and the chart', async () => {
  const today = async (fields = {}) =>
    (await ask(OWNER, '&p=store&do=storeInfo', { storeid: 2, timetype: 1, time: '', type: 1, plugin: 0, ...fields })).data
  const before = await today()
  // Both sides cover today's sales of all kinds, because plugin 0 filters nothing and type 1
  // charts money.
  expect(sum(before.chart.yaxis)).toBeCloseTo(Number(before.todaymoney))
  const orderid = (await ask('local-12', '&p=halfcard&do=usePayOnline', { sid: 2, money: '20' })).data as string
  const { tid, price } = (await ask('local-12', '&p=pay&do=getOrderInfo', { orderid, plugin: 'halfcard' })).data
  await ask('local-12', '&p=pay&do=requestPay', { order_no: tid, pay_type: 2 })
  await request(`/addons/payments/${tid}`, { method: 'POST' })
  const after = await today()
  expect(after.todayordernum).toBe(before.todayordernum + 1)
  // The expected rise is the price that the payment page reports, not the 20 that was typed.
  expect(Number(after.todaymoney) - Number(before.todaymoney)).toBeCloseTo(Number(price))
  // Type 2 charts numbers of orders instead of money, so the sum is the one bill paid above.
  expect(sum((await today({ plugin: 'halfcard', type: 2 })).chart.yaxis)).toBe(1)
})

test('the ledger adds up to the balance, also after a withdrawal', async () => {
  const page = async (number: number) =>
    (await ask(OWNER, '&p=store&do=storeCurrent', { storeid: 2, page: number, timetype: 0, time: '' })).data
  const first = await page(1)
  // The first answer tells how many pages there are; then all are read, since the balance only
  // matches the sum of every entry.
  const pages = await Promise.all(Array.from({ length: first.totalpage }, (_, index) => page(index + 1)))
  expect(sum(pages.flatMap(({ list }) => list.map(({ fee }: { fee: string }) => fee)))).toBeCloseTo(Number(first.nowmoney))

  const { errno } = await ask(OWNER, '&p=store&do=cashWithdrawalApply', { storeid: 2, sapplymoney: '100', payment_type: '2' })
  wait(21)
  const after = await page(1)
  // cashmoney counts only withdrawals in the state paid, so 100.00 also shows that the payout was
  // finished after the wait.
  expect([errno, after.cashmoney, Number(first.nowmoney) - Number(after.nowmoney)]).toEqual([0, '100.00', expect.closeTo(100)])
  expect((await ask(OWNER, '&p=member&do=cashWithdrawalList', { page: 1 })).data.list[0].title).toBe('店铺余额提现')
})

test('a verifying clerk sees the sales but can’t withdraw money or close the store', async () => {
  // Returns the error number, so 0 means that the action was allowed.
  const refused = async (action: string) => (await ask(VERIFIER, action, { storeid: 2, sid: 2, page: 1 })).errno
  expect(await refused('&p=store&do=storeInfo')).toBe(0)
  const { data: goods } = await ask(VERIFIER, '&p=store&do=getStoreGoods', { sid: 2, page: 1, status: 2 })
  expect([goods.hidegoods, goods.list[0].hidegoods, goods.activityflag]).toEqual([1, 1, 0])
  // The responses of all pages with actions contain the clerk's permissions.
  for (const page of ['store&do=storeInfo', 'store&do=storeMember', 'storevip&do=storeVipList', 'citydelivery&do=tableList'])
    expect((await ask(VERIFIER, `&p=${page}`, { storeid: 2, sid: 2, type: 1 })).data.clerkstatus, page).toBe(0)
  for (const verb of ['storeCurrent', 'temCloseApi', 'getCashWithdrawalSet', 'cashWithdrawalApply'])
    expect(await refused(`&p=store&do=${verb}`), verb).toBe(1)
  expect((await ask('local-12', '&p=store&do=storeInfo', { storeid: 2 })).errno).toBe(1)
})

test('a store can open after its attestation', async () => {
  // Code 4 stands for a store without attestation and 2 for one with no step left to do.
  const status = ({ data }: Answered) => data.list.find(({ storeid }: { storeid: string }) => storeid === '34').status
  expect(status(await ask(OWNER, '&p=store&do=userStoreList'))).toBe('4')
  const papers = { type: 2, sid: 34, operation: 'set', name: '小满', cardnum: '92330105MA2CC0N53X', phone: '13800000000', pic: ['a'] }
  const datas = JSON.stringify([{ key: '0', data: '个体工商户' }])
  const sent = await ask(OWNER, '&p=attestation&do=infoSet', { ...papers, datas })
  expect(sent.message).toBe('')
  wait(21)
  expect(status(await ask(OWNER, '&p=store&do=userStoreList'))).toBe('2')
})
