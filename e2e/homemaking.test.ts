/*
 * Takes a home service from order to review with two accounts on one phone. The customer picks an
 * extra and an address and pays; the provider then logs in and completes the order, and the
 * customer returns to review it. Each part relies on the state that the part before has left on
 * the server.
 */
import { expect, test } from 'vitest'
import { CASHIER, onBuyersPhone } from './buyer'

const { phone, press, shows, answer, payFromBalance } = onBuyersPhone()
const HOME = 'pages/subPages2/homemaking'
/**
 * Several cards may contain the text, so the first is taken. The customer's list is searched by
 * the chosen extra, the provider's by the customer's name.
 */
const order = (text: string) => phone.top().locator('article', { hasText: text }).first()

test('a customer orders and pays for a service, the provider finishes it, and both see the result', async () => {
  await phone.open(`${HOME}/homemakingMerchant/homemakingMerchant`, { login: 'local-12' })
  await phone.tap('周大树')
  await phone.at(`${HOME}/homepersonalCenter/homepersonalCenter`)
  await phone.top().getByRole('heading', { name: '空调清洗' }).click()
  await phone.at(`${HOME}/homemakingDetails/homemakingDetails`)
  await press('下单')
  await phone
    .top()
    .getByRole('button', { name: /外机清洗/ })
    .click()
  await phone
    .top()
    .getByRole('button', { name: /上门地址/ })
    .click()
  await phone.at('pages/subPages/receivingAddress/receivingAddress')
  await phone.top().getByText('大关东苑').click()
  await phone.at(`${HOME}/homemakingDetails/homemakingDetails`)
  // The earlier choice is still there.
  await expect
    .poll(() =>
      phone
        .top()
        .getByRole('button', { name: /外机清洗/ })
        .getAttribute('aria-pressed')
    )
    .toBe('true')
  await press('确认')
  await phone.at(CASHIER)
  await payFromBalance()
  await phone.tap('返回个人中心')
  await phone.at(`${HOME}/homeUser/homeUser`)
  await phone.tap('我的订单')
  // `textContent` returns whatever the card holds at that moment, so the check is repeated until
  // the new state appears.
  await expect.poll(() => order('外机清洗').textContent()).toContain('待服务')
  expect(phone.errors).toEqual([])

  await phone.open(`${HOME}/homeUser/homeUser`, { login: 'local-2' })
  await phone.tap('业务订单')
  await phone.at(`${HOME}/myorderForm/myorderForm`)
  await order('豆豆妈').getByRole('button', { name: '完成' }).click()
  await answer('确认完成订单?')
  await expect.poll(() => order('豆豆妈').textContent()).toContain('待评价')

  await phone.open(`${HOME}/myorderForm/myorderForm?type=1`, { login: 'local-12' })
  await order('外机清洗').getByRole('button', { name: '评价' }).click()
  await phone.at('pagesA/comment/comment')
  // The card was found by its extra, but the review has to be about the service itself.
  await shows('空调清洗')
  expect(phone.errors).toEqual([])
})
