/*
 * A purchase runs from the market page through the goods and the order form to the cashier. The
 * coupon takes 5.00 off the price of 22.00, and the resulting 17.00 must appear both in the form
 * and at the cashier.
 */
import { expect, test } from 'vitest'
import { CASHIER, FORM, onBuyersPhone, RESULT } from './buyer'

const { phone, press, shows, payFromBalance } = onBuyersPhone()
const MARKET = 'pagesA/HomePageCustomization'

test('goods of a stall are found at the market and bought with a coupon', async () => {
  await phone.open(`${MARKET}/HomePageCustomization`, { login: true })
  await phone.top().getByRole('link', { name: '糖炒栗子一斤' }).click()
  await phone.at(`${MARKET}/ProductDetails/ProductDetails`)
  await press('立即抢购')
  await phone.tap('确定 · ¥22.00')
  await phone.at(FORM)
  await phone.tap('红包优惠')
  await phone.page.getByRole('checkbox', { name: /栗子摊老主顾券/ }).click()
  await shows('17.00')
  await press('提交订单')
  await phone.at(CASHIER)
  await shows('17.00')
  await payFromBalance()
  await phone.at(RESULT)
  await shows('支付成功!')
  expect(phone.errors).toEqual([])
})
