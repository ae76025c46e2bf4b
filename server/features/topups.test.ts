/*
 * Takes top-ups from order through payment to their final state, moving the server's time forward
 * with wait. Both tests act as the same member on the same server, so they look at the newest
 * order and compare balances with an earlier reading.
 */
import { expect, test } from 'vitest'
import { freshServer } from '../asking'

const { ask: askAs, wait } = freshServer()
const ask = (action: string, fields?: object) => askAs('local-token', action, fields)
const balance = async () => Number((await ask('&p=member&do=memberInfo')).data.credit2)
const latest = async () => (await ask('&p=mobilerecharge&do=mrechargeOrderList', { page: 1, status: 0 })).data.list[0]
/**
 * An order is created under orderid but paid under tid, so the payment details must be fetched in
 * between.
 */
async function payFor(action: string, fields: object) {
  const { orderid } = (await ask(action, fields)).data
  const { tid, price } = (await ask('&p=pay&do=getOrderInfo', { orderid })).data
  await ask('&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  return Number(price)
}

test('a top-up costs the shown price and is listed after payment', async () => {
  const { pricediv } = (await ask('&p=mobilerecharge&do=rechargePageInfo')).data
  const { orderid } = (await ask('&p=mobilerecharge&do=createMrechargeOrder', { mobile: '18800000000', type: 2, money: 30 })).data
  // An order that isn't paid yet must stay out of the list.
  expect((await latest()).mobile).not.toBe('18800000000')
  const { tid, price } = (await ask('&p=pay&do=getOrderInfo', { orderid })).data
  expect(price).toBe(pricediv[2].find((one: { money: string }) => one.money === '30').prcie)
  await ask('&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  expect(await latest()).toMatchObject({ orderno: tid, status: '1', price })
  wait(21)
  expect((await latest()).status).toBe('2')
  expect((await ask('&p=mobilerecharge&do=rechargePageInfo')).data.latsorder).toMatchObject({ mobile: '18800000000' })
})

test('a failed top-up is refunded', async () => {
  const before = await balance()
  const bill = { account: '123', eletype: 'gw', money: 50, province: '浙江省', city: '杭州市' }
  const price = await payFor('&p=mobilerecharge&do=createElectricOrder', bill)
  // Balances are decimal fractions, so a subtraction may be off by a tiny rounding error.
  expect(before - (await balance())).toBeCloseTo(price)
  wait(21)
  // State 3 stands for order status 7, and the price must be back on the balance by then.
  expect((await latest()).status).toBe('3')
  expect(await balance()).toBeCloseTo(before)
})
