/*
 * Two kinds of top-up are paid at the cashier. The phone top-up is completed and must be listed
 * right away; the electricity bill is cancelled at the payment and must keep its form. Both first
 * press the button too early to see what is asked for.
 */
import { expect, test } from 'vitest'
import { CASHIER, onBuyersPhone } from './buyer'

const { phone, press, shows, answer, payFromBalance } = onBuyersPhone()
const TOP_UP = 'pages/subPages2/voucherCenter/voucherCenter'
const BILL = 'pagesA/payment/Feerecharge'

test('a phone top-up appears in the orders at once', async () => {
  await phone.open(TOP_UP, { login: true })
  const number = phone.top().getByLabel('充值号码')
  await number.fill('186 0000 1234')
  await shows('中国联通')
  await phone.tap('快充')
  await press('立即充值')
  await answer('请选择充值金额')
  await phone
    .top()
    .getByRole('radio', { name: /^优惠¥0.30/ })
    .click()
  await press('立即充值')
  // The number was typed with spaces, but the question shows it without them.
  await answer('正在为号码18600001234进行充值,选择充值方式为快充')
  await phone.at(CASHIER)
  // The chosen amount is 30 with a discount of 0.30, which leaves 29.70.
  await shows('29.70')
  await payFromBalance()
  await phone.at('pages/subPages2/voucherCenter/phoneOrders')
  await phone.top().locator('article', { hasText: '18600001234' }).getByText('充值中').waitFor()
  expect(phone.errors).toEqual([])
})

test('an abandoned payment of an electricity bill leaves the form filled in', async () => {
  await phone.open(`${BILL}?type=electricitybill`, { login: true })
  await phone.tap('南方电网')
  await phone.top().getByPlaceholder('请输入户号').fill('0310 0012 3456')
  await press('选择地区')
  await phone.tap('确认')
  await phone.top().getByPlaceholder('请输入身份证后六位').fill('12345X')
  await phone
    .top()
    .getByRole('radio', { name: /^优惠¥0.50/ })
    .click()
  await press('立即充值')
  await phone.page.getByText('请先阅读并同意充值须知后再提交').waitFor()
  await phone.tap('已读并同意')
  await press('立即充值')
  await phone.at(CASHIER)
  await shows('031000123456 充值100元电费')
  await phone.tap('确认支付')
  await phone.tap('取消')
  await answer('支付失败')
  await phone.at(BILL)
  // The field still has the spaces as typed, although the cashier showed the number without them.
  expect(await phone.top().getByPlaceholder('请输入户号').inputValue()).toBe('0310 0012 3456')
  expect(phone.errors).toEqual([])
})
