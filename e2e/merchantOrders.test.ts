/*
 * Plays a merchant who handles orders while two buyers act on the server through `as`, which sends
 * a request with another member's token. One order is accepted and finished, with its status read
 * as the buyer. The other is bought by `buyCoded`, and its code is then redeemed at the counter,
 * where a second use must fail.
 */
import { expect, test } from 'vitest'
import { onBuyersPhone } from './buyer'

const { phone, press, shows, go, holdAnswers, elsewhere } = onBuyersPhone()
const ORDERS = 'pages/subPages/merchant/merchantOrderList/merchantOrderList'
const WRITE_OFF = 'pages/subPages/merchant/merchantVerification/merchantVerification'

const as = (token: string, action: string, fields: Record<string, string>) => elsewhere(action, { token, ...fields })

/**
 * Creates an order and pays for it. The payment needs the order's `tid`, while the list and the
 * details go by the returned `orderid`.
 */
async function buyCoded(): Promise<string> {
  const order = await as('local-17', '&p=pay&do=createOrder', { id: '102', num: '1', usestatus: '0' })
  await as('local-17', '&p=pay&do=requestPay', { order_no: order.tid, pay_type: '1' })
  return order.orderid
}

test('a merchant accepts and finishes a new order, the buyer sees it, and a code is redeemed once', async () => {
  await phone.open(`${ORDERS}?storeid=2`, { login: true })
  await shows('待接单')
  const coded = await buyCoded()
  await phone.page.reload()
  // The order of 豆豆妈.
  const food = phone.top().locator('[data-order]', { hasText: '外卖订单' }).filter({ hasText: '待接单' }).first()
  // The order is followed by its id from here on, because the filter on "待接单" no longer matches
  // once it is accepted.
  const brought = (await food.getAttribute('data-order'))!
  const status = async () => (await as('local-12', '&p=pay&do=orderDetail', { orderid: brought })).status
  const card = phone.top().locator(`[data-order="${brought}"]`)
  await card.getByRole('button', { name: '接单' }).click()
  await phone.answer('确认接单?')
  await card.getByRole('button', { name: '完成' }).waitFor()
  expect(await status()).toBe('4')
  await card.getByRole('button', { name: '完成' }).click()
  await phone.page.locator('.finish-form').getByRole('button', { name: '完成', exact: true }).click()
  await phone.answer('确认完成此订单？')
  await expect.poll(status).toBe('2')

  const [{ checkcode }] = (await as('local-17', '&p=pay&do=orderDetail', { orderid: coded })).checkcodes
  await phone.top().locator(`[data-order="${coded}"]`).getByRole('button', { name: '去核销' }).click()
  await phone.at(WRITE_OFF)
  const field = phone.top().getByLabel('请输入顾客出示的核销码')
  // Seven digits don't pass the format check, so the notice appears.
  await field.fill('1234567')
  await press('确认核销')
  await phone.page.getByText('请输入正确格式的核销码').waitFor()
  await field.fill(checkcode)
  // Holding the answer keeps the first request open while Enter submits again. Only one request
  // may have been sent.
  const held = await holdAnswers('do=checkcodeCash')
  await press('确认核销')
  await field.press('Enter')
  held.release()
  await phone.page.getByText('核销成功').waitFor()
  expect(held.requests).toHaveLength(1)
  await shows('手工可颂六只装')
  // The same code a second time must be reported as used.
  await field.fill(checkcode)
  await press('确认核销')
  await phone.answer('核销码已使用或已失效')
  await press(/验证记录/)
  await shows(checkcode)
  await go(ORDERS)
  await phone.at(ORDERS)
  expect(phone.errors).toEqual([])
})
