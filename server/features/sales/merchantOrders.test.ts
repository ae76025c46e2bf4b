/*
 * Drives a merchant's order work through requests to the server and checks the answers that owner,
 * clerk, buyer and rider get back. A test typically buys something with `buy`, lets one role act
 * on the returned id and then reads the order from the store's side with `listed` or from the
 * buyer's side with `byBuyer`. The hooks give each test its own server and a frozen date. Steps
 * are awaited one after another, because redemption, refunds and shipping depend on the state that
 * the step before has left.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { asking } from '../../asking'
import { createServer } from '../../index'

let server: ReturnType<typeof createServer>
let ask: ReturnType<typeof asking>
beforeEach(() => {
  // Only `Date` is replaced, so timers and promises run as usual while the clock stands still. The
  // string has no time zone and means noon local time, far from the midnights that limit a day's
  // redemptions.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-05T12:00') })
  server = createServer()
  ask = asking(server)
})
afterEach(() => void vi.useRealTimers())

/**
 * A token is `local-` followed by the member id. Member 1 manages store 2, while member 2 may
 * redeem codes there but not ship parcels.
 */
const OWNER = 'local-1'
const VERIFIER = 'local-2'
const BUYER = 'local-18'
const listed = async (fields = {}) => (await ask(OWNER, '&p=store&do=orderList', { storeid: 2, ...fields })).data.orderlist
const byBuyer = async (orderid: string, buyer = BUYER) => (await ask(buyer, '&p=pay&do=orderDetail', { orderid })).data

/**
 * Creating an order yields two keys: `tid` is needed for paying, `orderid` for the later actions.
 * `more` is spread last and can replace `usestatus: 0`, as the parcel test does.
 */
async function buy(num: number, buyer = BUYER, more: object = {}): Promise<string> {
  const { orderid, tid } = (await ask(buyer, '&p=pay&do=createOrder', { id: 102, num, usestatus: 0, ...more })).data
  await ask(buyer, '&p=pay&do=requestPay', { order_no: tid, pay_type: 2 })
  // The store's list leaves out orders without `paidAt`, so the payment has to go through before a
  // test looks there.
  await server.request(`/addons/payments/${tid}`, { method: 'POST' })
  return orderid as string
}

test('a code is redeemed once, and only by the store’s staff', async () => {
  const id = await buy(2)
  const [first, second] = (await byBuyer(id)).checkcodes.map(({ checkcode }: { checkcode: string }) => checkcode)
  const use = (token: string, verifcode: string, more = {}) => ask(token, '&p=store&do=checkcodeCash', { storeid: 2, verifcode, ...more })
  expect((await use(BUYER, first)).message).toBe('您不是该店铺的店员')
  expect((await use(VERIFIER, first)).message).toBe('')
  // `sureapp` only answers the question about a second redemption on the same day. A used code
  // does not get as far as that question, so `writeOff` still refuses it.
  expect((await use(VERIFIER, first, { sureapp: 1 })).message).toBe('核销码已使用或已失效')
  // The first code was redeemed today, so the second one of the same order brings back `apptip` 1
  // and stays unused until the call is repeated with `sureapp`.
  expect((await use(OWNER, second)).data.apptip).toBe(1)
  expect((await use(OWNER, second, { sureapp: 1 })).errno).toBe(0)
  expect((await byBuyer(id)).status).toBe(2)
  const records = async (more = {}) => (await ask(OWNER, '&p=store&do=verifList', { storeid: 2, page: 1, ...more })).data
  // `adminlist` is built before the filter by clerk, so it names both clerks although `verifmid`
  // limits `list` to member 2.
  const { list, adminlist } = await records({ verifmid: 2 })
  expect(list[0]).toMatchObject({ verifrcode: first, type: 1, orderno: (await byBuyer(id)).orderno })
  expect(adminlist).toHaveLength(2)
  // Midnight in seconds. Sending it twice covers the whole day, because the server adds a day to
  // the second value.
  const today = Math.floor(new Date().setHours(0, 0, 0, 0) / 1000)
  expect((await records({ time: `${today},${today}`, verifmid: 1 })).allnum).toBe(1)
})

test('buyer and store see the same partial refund, and a second tap refunds nothing more', async () => {
  const id = await buy(2)
  const [{ checkcode }, other] = (await byBuyer(id)).checkcodes
  const card = async (token = OWNER) =>
    (await ask(token, '&p=store&do=orderList', { storeid: 2 })).data.orderlist.find((one: { id: string }) => one.id === id)
  const { price } = await card()
  const half = (Number(price) / 2).toFixed(2)
  await ask(BUYER, '&p=pay&do=afterSaleApply', { id, type: 1, checkcodes: [checkcode], reason: '买多了/买错了', detail: '只来一个人' })
  expect((await card()).tiptext).toBe(`买家申请退款 1 件，¥${half}\n其余 1 件照常交给买家\n原因：买多了/买错了\n说明：只来一个人`)
  expect([(await card()).refundflag, (await card(VERIFIER)).refundflag]).toEqual([1, 0])
  // No `afterid` is sent, so the check of the request that was read is skipped. The repeated call
  // has to be stopped by the one-minute rule in `refund`, and with a frozen date it falls within
  // that minute.
  const refund = () => ask(OWNER, `&p=store&do=storeRefund&id=${id}&plugin=rush`)
  expect((await refund()).message).toBe(`已退款 1 件 ¥${half}`)
  expect((await refund()).errno).toBe(1)
  expect(await card()).toMatchObject({ num: 1, price: half, tiptext: `已退 1 件 ¥${half}，还剩 1 件 ¥${half}` })
  expect((await byBuyer(id)).tiptext).toBe(`其中1件已退款 ¥${half}`)
  // The code that was not part of the request has to stay valid after the refund.
  expect((await ask(OWNER, '&p=store&do=checkcodeCash', { storeid: 2, verifcode: other.checkcode })).errno).toBe(0)
})

test('a collected meal is listed in the redeemed codes', async () => {
  const meals = await listed({ type: 'citydelivery' })
  const { id, orderno } = meals.find((one: { usetype: string; status: number }) => one.usetype === '到店自取' && one.status === 1)
  // The pickup code is a Z and the order id padded to seven digits, so id 123 gives Z0000123. It
  // takes the `handOut` path instead of `writeOff` and must still appear among the redemptions.
  const verifcode = `Z${id.padStart(7, '0')}`
  expect((await ask(VERIFIER, '&p=store&do=checkcodeCash', { storeid: 2, verifcode })).errno).toBe(0)
  const { list } = (await ask(OWNER, '&p=store&do=verifList', { storeid: 2, page: 1 })).data
  expect(list[0]).toMatchObject({ orderno, verifrcode: verifcode, type: 1, verifnickname: '周大树' })
})

test('only managers ship a parcel, and the buyer can track it', async () => {
  const id = await buy(2, OWNER, { usestatus: 1, addressid: 1 })
  const fields = { orderid: id, alias: 'feiyan', expressname: '飞燕速运', expresssn: 'FY1', edit_flag: 0 }
  // The newest order comes first, so the one just made is at index 0.
  expect((await listed())[0]).toMatchObject({ id, status: 8, deliverytype: 1 })
  expect((await ask(VERIFIER, '&p=pay&do=sendGoods', fields)).message).toBe('您没有权限进行此操作')
  expect((await ask(OWNER, '&p=pay&do=sendGoods', { ...fields, expresssn: '' })).errno).toBe(1)
  expect((await ask(OWNER, '&p=pay&do=sendGoods', fields)).errno).toBe(0)
  // `edit_flag` 1 requires status 4, so the number can be corrected only after the first shipment.
  await ask(OWNER, '&p=pay&do=sendGoods', { ...fields, expresssn: 'FY2', edit_flag: 1 })
  expect(await byBuyer(id, OWNER)).toMatchObject({ status: 4, expressname: '飞燕速运', expresssn: 'FY2' })
  await ask(OWNER, '&p=pay&do=afterSaleApply', { id, type: 1, num: 1, reason: '买多了' })
  expect((await listed())[0].tiptext).toContain('其余 1 件等这次申请处理完再继续')
})

test('granting a refund request applies only to the request that the clerk has seen', async () => {
  const id = await buy(3)
  const codes = (await byBuyer(id)).checkcodes.map(({ checkcode }: { checkcode: string }) => checkcode)
  const request = async (checkcodes: string[]) => {
    await ask(BUYER, '&p=pay&do=afterSaleApply', { id, type: 1, checkcodes, reason: '买多了' })
    return (await listed()).find((one: { id: string }) => one.id === id).afterid as string
  }
  // Eight characters hold the whole refusal, or the count of refunded pieces without the amount
  // behind it.
  const refund = async (afterid: string) =>
    (await ask(OWNER, `&p=store&do=storeRefund&id=${id}&plugin=rush&afterid=${afterid}`)).message.slice(0, 8)
  const agree = (afterid: string) => ask(OWNER, '&p=store&do=agreeAfter', { afterid })
  // The elements are awaited in order, so the request for two codes replaces the one for a single
  // code and gets a new id.
  const [first, changed] = [await request(codes.slice(0, 1)), await request(codes.slice(0, 2))]
  // An empty `afterid` differs from a missing one: it says that the clerk saw no request, which
  // does not fit while one is open.
  expect([await refund(''), await refund(first), (await agree(first)).errno]).toEqual(['买家的申请有变化', '买家的申请有变化', 1])
  expect(await refund(changed)).toBe('已退款 2 件 ')
  // Five minutes take the next calls out of the one-minute block on repeated refunds, so the
  // request id alone decides.
  vi.setSystemTime(Date.now() + 300_000)
  expect(await refund(changed)).toBe('买家的申请有变化')
  // With no request open, the empty id fits and the store refunds the remaining piece by itself: 3
  // - 2 = 1.
  expect(await refund('')).toBe('已退款 1 件 ')
})

test.each([
  ['brings it while the store thinks', true],
  ['has earned the freight when the store pays back', false]
])('a rider who carries food that is asked back %s', async (_, arrives) => {
  const [RIDER, HUNGRY] = ['local-2', 'local-12']
  const earned = async () => Number((await ask(RIDER, '&p=running&do=riderInfo')).data.nowmoney)
  // The rider may have earned money before, so only the difference counts.
  const before = await earned()
  await ask(HUNGRY, '&p=citydelivery&do=changeShopCart', { goodid: '904', specid: 0, num: 2 })
  const [{ id: addressid }] = (await ask(HUNGRY, '&p=member&do=addressList', { type: 0 })).data
  const made = await ask(HUNGRY, '&p=citydelivery&do=createDeliveryOrder', { sid: 2, buytype: 2, addressid })
  // Creating a delivery order returns an `info` value that has to be exchanged for the payment
  // number here.
  const info = await ask(HUNGRY, '&p=pay&do=getOrderInfo', { deliverystring: made.data.info, plugin: 'citydelivery' })
  await ask(HUNGRY, '&p=pay&do=requestPay', { order_no: info.data.tid, pay_type: 2 })
  await server.request(`/addons/payments/${info.data.tid}`, { method: 'POST' })
  const { id } = (await listed()).find(({ orderno }: { orderno: string }) => orderno === info.data.tid)
  // Fails right at the action whose message says that the order has changed, not later at a sum
  // that does not fit.
  const step = async (token: string, action: string, fields: object) =>
    expect((await ask(token, action, fields)).message).not.toContain('变化')
  await step(OWNER, '&p=citydelivery&do=acceptOrderApi', { orderid: id })
  await step(RIDER, '&p=running&do=snatchDemand', { id })
  await step(RIDER, '&p=running&do=changeDemandStatus', { id, status: 3 })
  await step(HUNGRY, '&p=pay&do=afterSaleApply', { id, type: 1, num: 2, reason: '等太久了' })
  if (arrives) {
    await step(RIDER, '&p=running&do=changeDemandStatus', { id, status: 4 })
    await step(HUNGRY, '&p=pay&do=sureReceive', { id })
  }
  // The request's id is read just before the refund, because the server compares it with the open
  // request.
  const { afterid } = (await listed()).find((one: { id: string }) => one.id === id)
  await step(OWNER, `&p=store&do=storeRefund&id=${id}&plugin=citydelivery&afterid=${afterid}`, {})
  expect((await byBuyer(id, HUNGRY)).status).toBe(7)
  expect((await earned()) - before).toBeCloseTo(Number((await byBuyer(id, HUNGRY)).expressprice))
  expect(await earned()).toBeGreaterThan(before)
})

test('orders of a store without active clerks are still completed', async () => {
  const find = async (name: string) =>
    (await Promise.all([1, 2].map(page => listed({ page })))).flat().find(({ statusname }) => statusname === name)
  const exchange = await find('申请换货')
  expect((await ask(OWNER, '&p=store&do=agreeAfter', { afterid: exchange.afterid })).errno).toBe(0)
  const parcel = { afterid: exchange.afterid, alias: 'feiyan', expresssn: 'FY9' }
  expect((await ask(`local-${exchange.mid}`, '&p=pay&do=afterReceipt', parcel)).errno).toBe(0)
  // An exchange whose goods were sent back has state 8 for the store, so it is found among the
  // orders to ship.
  const [back] = (await listed({ status: 8 })).filter(({ id }: { id: string }) => id === exchange.id)
  expect(back).toMatchObject({ deliverytype: 1, afterExpresssn: 'FY9' })
  await ask(OWNER, '&p=pay&do=sendGoods', { orderid: back.id, alias: 'yunhe', expresssn: 'YH1' })

  const returned = await find('买家已寄回，待退款')
  const refund = ({ id, plugin }: { id: string; plugin: string }) => ask(OWNER, `&p=store&do=storeRefund&id=${id}&plugin=${plugin}`)
  expect((await refund(returned)).errno).toBe(0)
  // This refusal comes from `canRefund`, which is checked ahead of the one-minute rule.
  expect((await refund(returned)).message).toBe('订单状态已变化')
  const asked = await find('退款申请中')
  expect((await refund(asked)).errno).toBe(0)
})

test('a store can deduct a customer’s credit, but not below zero', async () => {
  const { list, allnum } = (await ask(OWNER, '&p=storevip&do=storeVipList', { sid: 2, type: 1, page: 1 })).data
  // A page holds 10 cards, while `allnum` counts all 12.
  expect([list.length, allnum]).toEqual([10, 12])
  const vipid = '2-12'
  const spend = (token: string, money: string) => ask(token, '&p=storevip&do=storeVipCharging', { vipid, money, remark: '面包' })
  // The customer, a negative amount and an amount above the balance are refused without touching
  // the credit. Only the last deduction counts: 80.10 - 10.10 = 70.00.
  expect((await spend('local-12', '1')).errno).toBe(1)
  expect((await spend(OWNER, '-1')).errno).toBe(1)
  expect((await spend(OWNER, '1000')).message).toBe('会员余额不足')
  expect((await spend(OWNER, '10.1')).errno).toBe(0)
  const changes = (await ask('local-12', '&p=storevip&do=storeVipRecord', { vipid, page: 1 })).data.list
  expect(changes[0]).toMatchObject({ remark: '面包', changeprice: '-10.10', balance: '70.00' })
  expect((await ask('local-11', '&p=storevip&do=storeVipRecord', { vipid, page: 1 })).errno).toBe(1)
})

test('the amounts on a food order’s card add up to its total', async () => {
  const orders = (await listed({ page: 1, type: 'citydelivery' })).filter(({ goodsarray }: { goodsarray?: object }) => goodsarray)
  // Without this, the loop could run over an empty list and check nothing.
  expect(orders.length).toBeGreaterThan(1)
  for (const { goodsarray, packingmoney, mealfee, markprice, price } of orders) {
    // `money` is the price of one piece. Dishes for 30, packing 5, seats 2 and reductions of 4
    // must give a price of 33.
    const dishes = goodsarray.reduce((sum: number, { money, num }: { money: string; num: number }) => sum + Number(money) * num, 0)
    expect(dishes + Number(packingmoney) + Number(mealfee) - Number(markprice)).toBeCloseTo(Number(price))
  }
})
