/*
 * Checks that no order is placed or paid twice, whatever happens to the answers. `loseAnswer` and
 * `holdAnswers` spoil or delay a response and must be set up before the press that sends the
 * request. `elsewhere` asks the server directly, so results are compared with its records and not
 * only with the screen. The order and payment helpers bring each test to the point where the
 * trouble starts.
 */
import { expect, test } from 'vitest'
import { GOODS, FORM, CASHIER, ORDERS, RESULT, onBuyersPhone } from './buyer'

const { phone, press, shows, answer, orderForm, toCashier, loseAnswer, holdAnswers, elsewhere, payFromBalance } = onBuyersPhone()

/**
 * Counts the orders on the first page of the list whose goods name starts with the title.
 */
const orderCount = async (title: string) => {
  const { myorder } = await elsewhere('&p=member&do=orderList', { page: '1', status: '10' })
  return (myorder as { goodsname: string }[]).filter(({ goodsname }) => goodsname.startsWith(title)).length
}

test('repeated taps place one order', async () => {
  await phone.open(`${GOODS}?type=2&id=204`, { login: true })
  await phone.tap('立即抢购')
  await phone.page.getByRole('button', { name: /^确定/ }).dblclick()
  await phone.at(FORM)
  const { requests, release } = await holdAnswers('do=createOrder')
  // Both clicks happen in one go inside the page, so the app can't redraw or disable the button
  // between them.
  await phone
    .top()
    .getByRole('button', { name: '提交订单' })
    .evaluate((button: HTMLElement) => {
      button.click()
      button.click()
    })
  await expect.poll(() => requests.length).toBe(1)
  release()
  await phone.at(CASHIER)
  // Counted again at the cashier, because a second request might have followed the first answer.
  expect(requests.length).toBe(1)
})

test.each([
  ['was lost', undefined],
  ['is an error page', { status: 502, body: '<h1>Bad Gateway</h1>' }],
  ['is half a record', { body: '{"errno":0,"data":{"orde' }],
  ['says nothing', { body: '{"errno":0,"message":"","data":null}' }]
])('an order whose answer %s is looked up, not sent again', async (_, instead) => {
  // The count is taken before the order is sent. Exactly one more afterwards means that the order
  // arrived and wasn't repeated.
  const before = await orderForm('goods_id=205&plugin=2').then(() => orderCount('攀岩馆单人全天票'))
  await loseAnswer('do=createOrder', instead)
  await press('提交订单')
  await answer('订单可能已经提交成功')
  await phone.at(ORDERS)
  await phone.top().locator('[data-order]').first().waitFor()
  expect(await orderCount('攀岩馆单人全天票')).toBe(before + 1)
})

test('a payment that the server has not confirmed yet is not shown as failed', async () => {
  await toCashier('goods_id=101&plugin=1')
  // This answer has no `status`, while a completed payment returns `status` "1", so the app can't
  // tell the result from it.
  await loseAnswer('do=requestPay', { body: '{"errno":0,"message":"","data":{}}' })
  await payFromBalance()
  await answer('支付结果未知')
  await shows('支付成功!')
})

test('the app looks up a payment whose response was lost, and does not offer it again', async () => {
  await toCashier('goods_id=110&plugin=1')
  await loseAnswer('do=requestPay')
  await payFromBalance()
  await answer('支付结果未知', 'cancel')
  // From here on the answers get through again, so the second attempt learns from the server that
  // the order is paid.
  await phone.page.unrouteAll()
  await phone.tap('确认支付')
  await answer('方式付款')
  await answer('订单已支付，请勿重复支付')
  await phone.tap('查看订单')
  await phone.at(ORDERS)
  await phone.top().locator('article', { hasText: '单色美甲' }).getByText('待使用').waitFor()
})

test('a payment that is being sent can’t be left', async () => {
  await toCashier('goods_id=112&plugin=1')
  const { requests, release } = await holdAnswers('do=requestPay')
  await payFromBalance()
  await expect.poll(() => requests.length).toBe(1)
  // Going back while the request is open must leave the cashier on top. Only the released answer
  // leads on to the result.
  await phone.page.goBack()
  await phone.at(CASHIER)
  release()
  await phone.at(RESULT)
  expect(requests).toHaveLength(1)
})

test('an order paid on another phone is not paid again', async () => {
  await toCashier('goods_id=111&plugin=1')
  await shows('微信支付')
  // Removing `#/` turns the route's query into the query of the address, so `searchParams` can
  // read it.
  const orderid = new URL(phone.page.url().replace('#/', '')).searchParams.get('orderid')!
  const { tid } = await elsewhere('&p=pay&do=getOrderInfo', { orderid })
  // The order is paid behind the back of the open cashier, which still offers the payment.
  expect(await elsewhere('&p=pay&do=requestPay', { order_no: tid, pay_type: '1' })).toEqual({ status: '1' })
  await phone.tap('微信支付')
  await phone.tap('确认支付')
  await phone.page.getByText('订单已支付，请勿重复支付').waitFor()
})

test('only the server’s confirmation makes a payment successful', async () => {
  await toCashier('goods_id=106&plugin=1')
  // The phone's payment service reports success, but the platform has received nothing.
  await phone.page.route('**/addons/payments/**', route => route.fulfill({ json: { paid: true } }))
  await phone.tap('微信支付')
  await phone.tap('确认支付')
  await phone.tap('支付')
  await answer('还没有收到这笔付款')
  await shows('暂时没有查到支付结果，请稍后再查')
  // Checked only after the text about the missing result is there, so the app has already decided
  // what to show.
  expect(await phone.page.getByText('支付成功!').count()).toBe(0)
})
