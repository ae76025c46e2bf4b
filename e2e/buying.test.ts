import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const GOODS = 'pages/subPages/goods/index'
const FORM = 'pages/subPages/submitOrder/submitOrder'
const CASHIER = 'pagesA/payment/payment'
const RESULT = 'pages/subPages/paySuccess/paySuccess'
const DETAILS = 'pages/subPages/orderList/orderDetails/orderDetails'
const ORDERS = 'pages/subPages/orderList/orderList'

const press = (name: string | RegExp) => phone.top().getByRole('button', { name }).click()
/** Goes on to another page without starting the app anew. */
const go = (route: string) => phone.page.evaluate(url => void (location.hash = `/${url}`), route)
const shows = (text: string | RegExp) => phone.top().getByText(text).first().waitFor()
/** Answers the modal that says this. Modals let their first moment pass, so that a fast second tap answers nothing. */
async function answer(question: string, button = 'confirm') {
  const dialog = phone.page.locator('.van-dialog', { hasText: question })
  await dialog.waitFor()
  await expect.poll(async () => {
    await dialog.locator(`.van-dialog__${button}`).click({ timeout: 500 }).catch(() => {})
    return dialog.isVisible()
  }, { timeout: 8000 }).toBe(false)
}
const asked = (action: string) => phone.page.waitForResponse(response => response.url().includes(action))

/** Opens the order form of a goods. */
async function orderForm(goods: string) {
  await phone.open(`${FORM}?goods_num=1&specid=&buystatus=&${goods}`, { login: true })
  await phone.top().getByRole('button', { name: '提交订单' }).waitFor()
}

async function toCashier(goods: string) {
  await orderForm(goods)
  await press('提交订单')
  await phone.at(CASHIER)
}

/** The server does what it is asked, and its answer gets lost on the way. */
const loseAnswer = (action: string) => phone.page.route(url => url.href.includes(action), async route => {
  await route.fetch()
  await route.abort()
})

/** Holds answers back until the returned function is called, and counts them. */
async function holdAnswers(action: string) {
  let release = () => {}
  const held = new Promise<void>(resolve => (release = resolve))
  const requests: string[] = []
  await phone.page.route(url => url.href.includes(action), async route => {
    requests.push(route.request().postData() ?? '')
    const response = await route.fetch()
    await held
    await route.fulfill({ response })
  })
  return { requests, release }
}

/** Asks the server beside the app, as another phone of the same member would. */
const elsewhere = (action: string, fields: Record<string, string>) => phone.page.evaluate(async ([path, body]) => {
  const response = await fetch(`/addons/norvak_velquorin/core/common/uniapp.php?i=2${path}`, { method: 'POST', body: new URLSearchParams({ token: 'local-token', ...body as Record<string, string> }) })
  return (await response.json()).data
}, [action, fields] as const)

test('a new user buys from the home page: spec, login, address, price, balance, result and order', async () => {
  await phone.open()
  const { page } = phone
  await phone.tap('草莓奶盖两杯')
  await phone.at(GOODS)
  await phone.tap('立即抢购')
  await phone.at('pages/mainPages/login/login')
  await phone.tap('短信验证码登录')
  await phone.top().getByPlaceholder('请输入手机号').fill('13712345678')
  await phone.tap('获取短信验证码')
  await page.getByLabel('短信验证码').fill('1234')
  await phone.tap('登陆')

  await phone.at(GOODS)
  await phone.tap('立即抢购')
  await phone.tap('热')
  await page.getByLabel('增加').click()
  await phone.tap('确定 · ¥33.60')
  await phone.at(FORM)
  await answer('请先填写收货地址后再进行操作')
  await phone.tap('新增收货地址')
  await phone.top().getByPlaceholder('请输入姓名').fill('陈一')
  await phone.top().getByPlaceholder('请输入手机号码').fill('13712345678')
  await phone.tap('定位')
  await phone.at('pages/subPages2/map/index')
  await phone.top().locator('.van-icon-success').first().waitFor()
  await phone.tap('确定')
  await phone.at('pages/subPages/receivingAddress/addReceivingAddress/addReceivingAddress')
  await phone.top().getByPlaceholder(/例/).fill('3 幢 502')
  await phone.tap('保存')
  await phone.top().getByRole('button', { name: /陈一/ }).click()

  await phone.at(FORM)
  await shows('3 幢 502')
  // Two hot teas, the courier, and what a first order saves.
  await shows('34.60')
  await press('提交订单')
  await phone.at(CASHIER)
  await phone.tap('余额支付')
  await phone.tap('确认支付')
  await answer('方式付款')
  await phone.at(RESULT)
  await shows('支付成功!')
  await phone.tap('查看订单')
  await phone.at(DETAILS)
  await shows('待接单')
  expect(phone.errors).toEqual([])
})

test('an order whose payment was given up is paid from the order list', async () => {
  await toCashier('goods_id=201&plugin=2')
  await phone.tap('微信支付')
  await phone.tap('确认支付')
  await phone.tap('取消')
  await answer('支付失败')
  await phone.at(ORDERS)
  await phone.tap('去付款')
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
  expect(await phone.page.locator('.van-dialog').isVisible()).toBe(false)
  expect(phone.errors).toEqual([])
})

test('impatient taps make one order, and going back does not lose it', async () => {
  await phone.open(`${GOODS}?type=2&id=204`, { login: true })
  await phone.tap('立即抢购')
  await phone.page.getByRole('button', { name: /^确定/ }).dblclick()
  await phone.at(FORM)
  const { requests, release } = await holdAnswers('do=createOrder')
  await phone.top().getByRole('button', { name: '提交订单' }).evaluate((button: HTMLElement) => {
    button.click()
    button.click()
  })
  await expect.poll(() => requests.length).toBe(1)
  await phone.page.goBack()
  await phone.at(GOODS)
  release()
  await phone.page.getByText('订单已提交，请到订单列表付款').waitFor()
  expect(await phone.top().getAttribute('data-route')).toBe(GOODS)
  expect(requests.length).toBe(1)
})

test('an order whose answer was lost is looked up, not sent again', async () => {
  await orderForm('goods_id=205&plugin=2')
  await loseAnswer('do=createOrder')
  await press('提交订单')
  await answer('订单可能已经提交成功')
  await phone.at(ORDERS)
  await phone.top().locator('[data-order]').first().waitFor()
  expect(await phone.top().getByText('攀岩馆单人全天票 含装备租借和新手教学').count()).toBe(1)
})

test('a payment whose answer was lost is looked up, and cannot be made again', async () => {
  await toCashier('goods_id=110&plugin=1')
  await loseAnswer('do=requestPay')
  await phone.tap('余额支付')
  await phone.tap('确认支付')
  await answer('方式付款')
  await answer('支付结果未知', 'cancel')
  await phone.page.unrouteAll()
  await phone.tap('确认支付')
  await answer('方式付款')
  await answer('订单已支付，请勿重复支付')
  await phone.tap('查看订单')
  await phone.at(ORDERS)
  await phone.top().locator('article', { hasText: '单色美甲' }).getByText('待使用').waitFor()
})

test('back in the middle of a payment leaves the user in peace; forward shows that it is paid', async () => {
  await phone.open(`${GOODS}?type=1&id=112`, { login: true })
  await phone.tap('立即抢购')
  await phone.page.getByRole('button', { name: /^确定/ }).click()
  await press('提交订单')
  await phone.at(CASHIER)
  const { requests, release } = await holdAnswers('do=requestPay')
  await phone.tap('余额支付')
  await phone.tap('确认支付')
  await answer('方式付款')
  await expect.poll(() => requests.length).toBe(1)
  await phone.page.goBack()
  await phone.at(GOODS)
  release()
  await phone.page.getByText('支付成功', { exact: true }).waitFor()
  await phone.page.getByText('支付成功', { exact: true }).waitFor({ state: 'hidden' })
  expect(await phone.top().getAttribute('data-route')).toBe(GOODS)
  await phone.page.goForward()
  await phone.page.getByText('订单已支付，请勿重复支付').waitFor()
})

test('an order that was paid on another phone meanwhile is not paid again', async () => {
  await toCashier('goods_id=111&plugin=1')
  const orderid = new URL(phone.page.url().replace('#/', '')).searchParams.get('orderid')!
  const { tid } = await elsewhere('&p=pay&do=getOrderInfo', { orderid })
  expect(await elsewhere('&p=pay&do=requestPay', { order_no: tid, pay_type: '1' })).toEqual({ status: 1 })
  await phone.tap('微信支付')
  await phone.tap('确认支付')
  await phone.page.getByText('订单已支付，请勿重复支付').waitFor()
})

test('a payment counts once the server has it, whatever the phone says', async () => {
  await toCashier('goods_id=106&plugin=1')
  // The phone's service is content, but nothing has reached the platform.
  await phone.page.route('**/addons/payments/**', route => route.fulfill({ json: { paid: true } }))
  await phone.tap('微信支付')
  await phone.tap('确认支付')
  await phone.tap('支付')
  await answer('还没有收到这笔付款')
  await shows('暂时没有查到支付结果，请稍后再查')
  expect(await phone.page.getByText('支付成功!').count()).toBe(0)
})

test('what the balance does not cover is paid by phone', async () => {
  await toCashier('goods_id=101&plugin=1')
  await phone.page.route(url => url.href.includes('do=requestPay'), (route, request) =>
    request.postData()!.includes('blendflag=1') ? route.continue() : route.fulfill({ json: { errno: 0, message: '', data: { status: 2 } } }))
  await phone.tap('余额支付')
  await phone.tap('确认支付')
  await answer('方式付款')
  await phone.tap('支付')
  await phone.at(RESULT)
  await shows('微信支付')
})

test('a flash sale reminds, and a team buy is bought alone or in a team', async () => {
  await phone.open(`${GOODS}?type=1&id=105`, { login: true })
  await shows('距离开始还剩:')
  await phone.tap('提醒我')
  await phone.tap('已关注')
  await phone.top().getByRole('button', { name: '提醒我' }).waitFor()

  for (const [way, price] of [['直接购买', '88.00'], ['2人团', '45.00']] as const) {
    await go(`${GOODS}?type=3&id=303`)
    await press(way)
    await phone.tap(`确定 · ¥${price}`)
    await press('提交订单')
    await phone.at(CASHIER)
    await shows(price)
  }
})

test('a free coupon is taken once, points buy goods, and a bargain leads to its own page', async () => {
  await phone.open(`${GOODS}?type=5&id=503`, { login: true })
  const taking = asked('do=createOrder')
  await phone.tap('立即领取')
  expect((await (await taking).json()).data.status).toBe(0)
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

test('a parcel is asked for, received and reviewed from the order list', async () => {
  await phone.open(`${ORDERS}?type=8`, { login: true })
  await shows('还没有相关订单')
  const { tid } = await elsewhere('&p=pay&do=createOrder', { id: '107', num: '1', usestatus: '1', addressid: '1' })
  await elsewhere('&p=pay&do=requestPay', { order_no: tid, pay_type: '1' })
  await phone.top().getByRole('tab', { name: '全部' }).click()
  for (const step of ['提醒发货', '确认收货', '评价']) await phone.top().locator('article', { hasText: '当季水果礼盒' }).getByRole('button', { name: step }).click()
  await phone.at('pagesA/comment/comment')
})
