/*
 * One order is sent over a line whose answers are held back, to see what the back button does at
 * each stage. Going back during the price check must stop the order, while going back during its
 * creation must change nothing.
 */
import { expect, test } from 'vitest'
import { CASHIER, FORM, GOODS, RESULT, onBuyersPhone } from './buyer'

const { phone, press, holdAnswers, payFromBalance } = onBuyersPhone()

test('on a slow line, a buyer can’t leave an order that is being sent, but can stop one that only checks the price', async () => {
  await phone.open(`${GOODS}?type=2&id=204`, { login: true })
  await phone.tap('立即抢购')
  await phone.page.getByRole('button', { name: /^确定/ }).click()
  await phone.at(FORM)
  await phone.top().getByRole('button', { name: '提交订单' }).waitFor()
  const preview = await holdAnswers('do=orderSubmit')
  const order = await holdAnswers('do=createOrder')
  await press('提交订单')
  await expect.poll(() => preview.requests.length).toBe(1)
  await phone.page.goBack()
  await phone.at(FORM)
  preview.release()
  // Leaves time for a wrongly continued order to show up in `order.requests`.
  await phone.page.waitForTimeout(500)
  expect(order.requests).toEqual([])

  await press('提交订单')
  await expect.poll(() => order.requests.length).toBe(1)
  await phone.page.getByText('正在提交订单...').waitFor()
  await phone.page.goBack()
  await phone.at(FORM)
  order.release()
  await phone.at(CASHIER)
  await payFromBalance()
  await phone.at(RESULT)
  // Two presses on the button have created one order.
  expect(order.requests).toHaveLength(1)
})
