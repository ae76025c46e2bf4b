import { onPhone } from './journey'

export const GOODS = 'pages/subPages/goods/index'
export const FORM = 'pages/subPages/submitOrder/submitOrder'
export const CASHIER = 'pagesA/payment/payment'
export const RESULT = 'pages/subPages/paySuccess/paySuccess'
export const DETAILS = 'pages/subPages/orderList/orderDetails/orderDetails'
export const MAP = 'pages/subPages2/map/index'
export const ORDERS = 'pages/subPages/orderList/orderList'

/** A phone with helpers for journeys through the checkout. */
export function onBuyersPhone() {
  const phone = onPhone()

  const press = (name: string | RegExp) => phone.top().getByRole('button', { name }).click()
  /** Opens another page without restarting the app. */
  const go = (route: string) => phone.page.evaluate(url => void (location.hash = `/${url}`), route)
  const shows = (text: string | RegExp) => phone.top().getByText(text).first().waitFor()
  const asked = (action: string) => phone.page.waitForResponse(response => response.url().includes(action))

  /** Opens the order form for the goods. */
  async function orderForm(goods: string) {
    await phone.open(`${FORM}?goods_num=1&specid=&buystatus=&${goods}`, { login: true })
    await phone.top().getByRole('button', { name: '提交订单' }).waitFor()
  }

  async function toCashier(goods: string) {
    await orderForm(goods)
    await press('提交订单')
    await phone.at(CASHIER)
  }

  /** Pays at the cashier from the member's balance. */
  async function payFromBalance() {
    await phone.tap('余额支付')
    await phone.tap('确认支付')
    await phone.answer('方式付款')
  }

  /** Confirms the place that the map proposes and returns to the form. */
  async function takeFoundPlace(form: string) {
    await phone.at(MAP)
    await phone.top().locator('.van-icon-success').first().waitFor()
    await press('确定')
    await phone.at(form)
  }

  /** Enters a store as a member of its staff. */
  async function enterStore(name: string, login: string | true = true) {
    await phone.open('pages/subPages/merchant/merchantChangeShop/merchantChangeShop', { login })
    await phone.tap(name)
    await phone.at('pages/subPages/merchant/merchantHome/merchantHome')
  }

  /** Logs in or registers on the login page with a code sent to this number. */
  async function logInByCode(mobile: string) {
    await phone.tap('短信验证码登录')
    await phone.top().getByPlaceholder('请输入手机号').fill(mobile)
    await phone.tap('获取短信验证码')
    await phone.page.getByLabel('短信验证码').fill('1234')
    await phone.tap('登录')
  }

  /** The server handles the request, but the response is lost or replaced by `instead`. */
  const loseAnswer = (action: string, instead?: { status?: number; body: string }) =>
    phone.page.route(
      url => url.href.includes(action),
      async route => {
        await route.fetch()
        await (instead ? route.fulfill(instead) : route.abort())
      }
    )

  /** Holds responses back until `release` is called, and counts the requests. */
  async function holdAnswers(action: string) {
    let release = () => {}
    const held = new Promise<void>(resolve => (release = resolve))
    const requests: string[] = []
    await phone.page.route(
      url => url.href.includes(action),
      async route => {
        requests.push(route.request().postData() ?? '')
        const response = await route.fetch()
        await held
        await route.fulfill({ response })
      }
    )
    return { requests, release }
  }

  /** Sends a request without the app, like another phone of the same member. */
  const elsewhere = (action: string, fields: Record<string, string>) =>
    phone.page.evaluate(
      async ([path, body]) => {
        const response = await fetch(`/addons/norvak_velquorin/core/common/uniapp.php?i=2${path}`, {
          method: 'POST',
          body: new URLSearchParams({ token: 'local-token', ...(body as Record<string, string>) })
        })
        return (await response.json()).data
      },
      [action, fields] as const
    )

  return {
    phone,
    press,
    go,
    shows,
    answer: phone.answer,
    asked,
    orderForm,
    toCashier,
    payFromBalance,
    takeFoundPlace,
    enterStore,
    logInByCode,
    loseAnswer,
    holdAnswers,
    elsewhere
  }
}
