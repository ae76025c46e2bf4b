/*
 * Runs the checkout for the different kinds of goods, from the goods page or the order form to the
 * cashier, the result and the order list. The tests share one phone and the buyer helpers.
 * `orderForm` and `toCashier` start the app with a login, `go` changes pages without a restart,
 * and `elsewhere` changes data on the server behind the app's back. The later tests are about
 * timing: they hold responses back, act in the meantime, and then check which address or name
 * wins.
 */
import { expect, test } from 'vitest'
import { GOODS, FORM, CASHIER, RESULT, DETAILS, ORDERS, onBuyersPhone } from './buyer'

const {
  phone,
  press,
  go,
  shows,
  answer,
  asked,
  orderForm,
  toCashier,
  holdAnswers,
  elsewhere,
  payFromBalance,
  logInByCode,
  takeFoundPlace
} = onBuyersPhone()

test('a new user buys goods from the home page, from the choice of a spec to the paid order', async () => {
  await phone.open()
  const { page } = phone
  await phone.tap('草莓奶盖两杯')
  await phone.at(GOODS)
  await phone.tap('立即抢购')
  await phone.at('pages/mainPages/login/login')
  await logInByCode('13712345678')

  await phone.at(GOODS)
  // The first tap led to the login page instead of the choice of a spec, so the purchase is
  // started again.
  await phone.tap('立即抢购')
  await phone.tap('热')
  await page.getByLabel('增加').click()
  // The button shows the price of both cups, 16.80 each. The form later shows 34.60, so delivery
  // minus discount adds 1.00.
  await phone.tap('确定 · ¥33.60')
  await phone.at(FORM)
  await answer('请先填写收货地址后再进行操作')
  await phone.tap('新增收货地址')
  await phone.top().getByPlaceholder('请输入姓名').fill('陈一')
  await phone.top().getByPlaceholder('请输入手机号码').fill('13712345678')
  await phone.tap('定位')
  await takeFoundPlace('pages/subPages/receivingAddress/addReceivingAddress/addReceivingAddress')
  await phone.top().getByPlaceholder(/例/).fill('3 幢 502')
  await phone.tap('保存')
  await phone.top().getByRole('button', { name: /陈一/ }).click()

  await phone.at(FORM)
  await shows('3 幢 502')
  // Two hot teas and the delivery, minus the discount on a first order.
  await shows('34.60')
  await press('提交订单')
  await phone.at(CASHIER)
  await payFromBalance()
  await phone.at(RESULT)
  await shows('支付成功!')
  await phone.tap('查看订单')
  await phone.at(DETAILS)
  await shows('待接单')
  expect(phone.errors).toEqual([])
})

test('a buyer pays an abandoned order from the order list', async () => {
  await toCashier('goods_id=201&plugin=2')
  await phone.tap('微信支付')
  await phone.tap('确认支付')
  // Cancelling the payment leaves an unpaid order behind, which the list then offers to pay.
  await phone.tap('取消')
  await answer('支付失败')
  await phone.at(ORDERS)
  // The list can hold several orders, so the button is looked up inside the article of this one.
  await phone.top().locator('article', { hasText: '四人火锅' }).getByRole('button', { name: '去付款' }).click()
  await phone.at(CASHIER)
  await phone.tap('支付宝账号支付')
  await phone.tap('确认支付')
  await phone.tap('支付')
  await phone.at(RESULT)
  await shows('支付成功!')
  await phone.tap('查看订单')
  await shows('待使用')
  await phone.tap('扫码核销')
  await phone.page.getByAltText('二维码').waitFor()
  await phone.page.getByLabel('关闭').click()
  await phone.back()
  await phone.at(RESULT)
  await phone.back()
  await phone.at(ORDERS)
  // isVisible() doesn't wait, so it is asked after the order list has been reached. No dialog may
  // be left over from the payment pages.
  expect(await phone.page.locator('.van-dialog').isVisible()).toBe(false)
  expect(phone.errors).toEqual([])
})

test('the phone’s payment service pays what the balance does not cover', async () => {
  await toCashier('goods_id=101&plugin=1')
  // Requests with blendflag=1 in their body go on to the server. The others are answered here with
  // status 2 and never reach it, so the balance falls short whatever the member owns. The handler
  // needs a request body, because it reads postData() without a check for null.
  await phone.page.route(
    url => url.href.includes('do=requestPay'),
    (route, request) =>
      request.postData()!.includes('blendflag=1')
        ? route.continue()
        : route.fulfill({ json: { errno: 0, message: '', data: { status: 2 } } })
  )
  await payFromBalance()
  await phone.tap('支付')
  await phone.at(RESULT)
  await shows('微信支付')
})

test('a flash sale sets a reminder, and team goods are bought alone or in a team', async () => {
  await phone.open(`${GOODS}?type=1&id=105`, { login: true })
  await shows('距离开始还剩:')
  await phone.tap('提醒我')
  // The label shows the state. This tap waits for the label that the first tap produced and takes
  // the reminder back, so the sale ends as it began.
  await phone.tap('已关注')
  await phone.top().getByRole('button', { name: '提醒我' }).waitFor()

  for (const [way, price] of [
    ['直接购买', '88.00'],
    ['2人团', '45.00']
  ] as const) {
    // Each round starts again from the goods page, because the previous one ended at the cashier.
    // Changing the route keeps the login.
    await go(`${GOODS}?type=3&id=303`)
    await press(way)
    await phone.tap(`确定 · ¥${price}`)
    await press('提交订单')
    await phone.at(CASHIER)
    await shows(price)
  }
})

test('a free coupon is taken once, points buy goods, and a bargain opens its own page', async () => {
  await phone.open(`${GOODS}?type=5&id=503`, { login: true })
  // Starts listening before the tap. The promise is awaited afterwards, first for the response and
  // then for its body.
  const taking = asked('do=createOrder')
  await phone.tap('立即领取')
  expect((await (await taking).json()).data.status).toBe('0')
  await phone.at('pages/subPages/coupon/couponDetails/couponDetails')

  await go(`${GOODS}?type=integral&id=803`)
  await phone.tap('立即兑换')
  await phone.tap('确定')
  await phone.at(FORM)
  await shows('500积分')
  await press('提交订单')
  await phone.at(RESULT)

  await go(`${GOODS}?type=7&id=702`)
  await phone.tap('发起砍价')
  await answer('是否参与该商品砍价')
  await phone.at('pages/subPages/bargin/barginDetail/barginDetail')
})

test('a buyer reminds the store of a parcel, receives the parcel and reviews it from the order list', async () => {
  await phone.open(`${ORDERS}?type=12`, { login: true })
  await shows('还没有相关订单')
  // The order is created and paid after the list was opened, so the app knows nothing of it yet.
  // The returned tid is the order number that the payment needs.
  const { tid } = await elsewhere('&p=pay&do=createOrder', { id: '107', num: '1', usestatus: '1', addressid: '1' })
  await elsewhere('&p=pay&do=requestPay', { order_no: tid, pay_type: '1' })
  await phone.top().getByRole('tab', { name: '全部' }).click()
  // Each step makes the button of the next one appear, so the order of the names matters. Only the
  // receipt asks for a confirmation.
  for (const step of ['提醒发货', '确认收货', '评价']) {
    await phone.top().locator('article', { hasText: '当季水果礼盒' }).getByRole('button', { name: step }).click()
    if (step === '确认收货') await answer('请确认收货')
  }
  await phone.at('pagesA/comment/comment')
})

test('a parcel goes to the address picked last, and typed text stays', async () => {
  const fields = { name: '陈一', tel: '13712345678', detailed_address: '运河广场', houseNumber: '8 号', areaidName: '杭州市', type: '0' }
  await orderForm('goods_id=107&plugin=1')
  // `elsewhere` fetches a relative path inside the page, so the app has to be open before it is
  // used.
  await elsewhere('&p=member&do=saveAddress', fields)
  await phone.top().getByPlaceholder('请输入留言信息给商家').fill('放门口')
  // The response for the first address is still pending when the user picks the next.
  const { requests, release } = await holdAnswers('do=orderSubmit')
  // The last pick repeats the first, with another address in between. The form must ask again for
  // the repeated one, which makes three requests, and a late response for the middle one must not
  // win.
  for (const name of [/陈一/, /林小满/, /陈一/]) {
    await phone.top().locator('button.address').click()
    await phone.top().getByRole('button', { name }).click()
    await phone.at(FORM)
  }
  await expect.poll(() => requests.length).toBe(3)
  // All three responses are let go together, so nothing guarantees the order in which they arrive.
  release()
  await shows('运河广场 8 号')
  expect(await phone.top().getByPlaceholder('请输入留言信息给商家').inputValue()).toBe('放门口')
  await press('提交订单')
  await phone.at(CASHIER)
  // The route and its query sit behind the hash, where searchParams finds nothing. Without the
  // "#/", "/#/pagesA/payment/payment?orderid=5" becomes "/pagesA/payment/payment?orderid=5", and
  // orderid is read as 5.
  const orderid = new URL(phone.page.url().replace('#/', '')).searchParams.get('orderid')!
  // Asks the server for the address stored with the order, since the form could show one address
  // and send another.
  expect((await elsewhere('&p=pay&do=orderDetail', { orderid })).expAddress).toContain('运河广场')
})

test('an address that a buyer makes the default while ordering is the address of the order', async () => {
  const fields = { name: '周新', tel: '13712345678', detailed_address: '信义坊', houseNumber: '9 幢 101', areaidName: '杭州市', type: '0' }
  await orderForm('goods_id=107&plugin=1')
  await elsewhere('&p=member&do=saveAddress', fields)
  await phone.top().locator('button.address').click()
  await phone.top().locator('article', { hasText: '周新' }).getByRole('button', { name: '编辑' }).click()
  await phone.top().getByLabel('设为默认地址').click()
  // The buyer leaves the address book before the new list has come.
  const { release } = await holdAnswers('do=addressList')
  await phone.tap('保存')
  await phone.at('pages/subPages/receivingAddress/receivingAddress')
  await phone.back()
  await phone.at(FORM)
  // The list arrives when the order form is already on the screen.
  release()
  await shows('信义坊 9 幢 101')
})

test('a name typed while the form reloads stays', async () => {
  await orderForm('goods_id=101&plugin=1')
  // Set up after the first load of the form, so the one request counted below belongs to the
  // return to the form.
  const { requests, release } = await holdAnswers('do=orderSubmit')
  await go(ORDERS)
  await phone.at(ORDERS)
  await phone.back()
  await phone.at(FORM)
  // Once the request is out and its response held, the name is certain to be typed during the
  // reload.
  await expect.poll(() => requests.length).toBe(1)
  const name = phone.top().getByPlaceholder('请输入联系人姓名')
  await name.fill('陈一')
  const answered = asked('do=orderSubmit')
  release()
  await answered
  // A name that the server suggests doesn't replace the typed name either.
  await phone.page.route(/do=orderSubmit/, async route => {
    // Playwright runs the handler registered last, so this one takes over from the one that held
    // responses back.
    const answer = await (await route.fetch()).json()
    await route.fulfill({ json: { ...answer, data: { ...answer.data, realname: '林小满' } } })
  })
  await go(ORDERS)
  await phone.at(ORDERS)
  const suggested = asked('do=orderSubmit')
  await phone.back()
  // The suggested name must have arrived before the order is submitted, or the check would prove
  // nothing.
  await suggested
  await phone.at(FORM)
  const ordering = phone.page.waitForRequest(request => request.url().includes('do=createOrder'))
  await press('提交订单')
  // The body is form-encoded. Reading the field from the request shows what was really sent, not
  // just what the input displays.
  expect(new URLSearchParams((await ordering).postData()!).get('thname')).toBe('陈一')
})
