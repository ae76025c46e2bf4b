/*
 * Follows one dish from the menu through checkout and payment to the store's order list, where it
 * is accepted and completed. The first half acts as the buyer and the second as the store, on the
 * same phone. The store's row is found by the dish and checked by the buyer's message, and the
 * order's status is read back with the buyer's token.
 */
import { expect, test } from 'vitest'
import { CASHIER, onBuyersPhone, RESULT } from './buyer'

const { phone, press, shows, elsewhere, payFromBalance, holdAnswers, enterStore } = onBuyersPhone()
const MENU = 'pages/subPages2/businessCenter/foodList/foodList'
const FORM = 'pages/subPages2/businessCenter/foodOrder/foodOrder'
const PACKETS = 'pages/subPages2/businessCenter/redReceive/redReceive'
const BUYER = 'local-12'

test('a buyer orders and pays for a dish, and the store accepts and delivers it', async () => {
  await phone.open(`${MENU}?id=2&storeid=2`, { login: BUYER })
  // After this request of a merchant, the local server no longer accepts the store's orders by itself.
  await elsewhere('&p=store&do=orderList', { storeid: '2' })
  const dish = phone.top().locator('.picture-row', { hasText: '蒜香法棍' })
  await dish.getByRole('button').last().click()
  await press('去结算')
  await phone.at(FORM)
  await phone.top().getByPlaceholder('请输入留言信息给卖家').fill('请切片')
  // Switches to pickup and back, confirming a dialog each time, so the order is submitted with
  // delivery by the store.
  await phone.tap('到店自取')
  await phone.answer('是否将收货方式切换为到店自取?')
  await shows('联系电话')
  await phone.tap('商家配送')
  await phone.answer('是否将收货方式切换为商家配送?')
  await phone.tap('红包优惠')
  await phone.at(PACKETS)
  await phone.top().getByRole('checkbox').first().click()
  await phone.at(FORM)
  await shows('红包减免')
  // The typed text is still there.
  expect(await phone.top().getByPlaceholder('请输入留言信息给卖家').inputValue()).toBe('请切片')

  // Holding the response back makes the second click of the double click fall while the first
  // request is still pending. Only one request may go out, or the buyer would get two orders.
  const held = await holdAnswers('do=createDeliveryOrder')
  const submit = phone.top().locator('.bottom-bar .van-button')
  await submit.dblclick()
  held.release()
  await phone.at(CASHIER)
  expect(held.requests).toHaveLength(1)
  await payFromBalance()
  await phone.at(RESULT)
  await shows('支付成功!')
  await press('查看订单')
  await shows('等待商家接单')
  expect(phone.errors).toEqual([])

  await enterStore('麦田烘焙')
  await phone.tap('订单')
  await phone.at('pages/subPages/merchant/merchantOrderList/merchantOrderList')
  // Takes the first order with this dish; the wait for the buyer's message fails if that is a
  // different one.
  const order = phone.top().locator('[data-order]', { hasText: '蒜香法棍' }).first()
  const id = (await order.getAttribute('data-order'))!
  // Asks the server, not the page. The values don't rise with progress: the test expects '4' after
  // acceptance and '2' after completion.
  const status = async () => (await elsewhere('&p=citydelivery&do=orderDetail', { token: BUYER, id })).storelist[0].status
  await order.getByText('请切片').waitFor()
  await order.getByRole('button', { name: '接单' }).click()
  await phone.answer('确认接单?')
  await order.getByRole('button', { name: '完成' }).waitFor()
  // A single read is enough, because the button for the next step has already appeared. After
  // completion no such sign is awaited, so the status is polled there.
  expect(await status()).toBe('4')
  await order.getByRole('button', { name: '完成' }).click()
  await phone.page.locator('.finish-form').getByRole('button', { name: '完成', exact: true }).click()
  await phone.answer('确认完成此订单？')
  await expect.poll(status).toBe('2')
  expect(phone.errors).toEqual([])
})
