/*
 * Publishes a request for a home service, leaves the cashier without paying, and pays later from
 * the list of own requests. The first visit to the cashier shows that the request is stored before
 * it is paid, the second that the stored entry can still be paid.
 */
import { expect, test } from 'vitest'
import { CASHIER, onBuyersPhone } from './buyer'

const { phone, press, payFromBalance, takeFoundPlace } = onBuyersPhone()
const HOME = 'pages/subPages2/homemaking'
const card = (text: string) => phone.top().locator('article', { hasText: text }).first()

test('a member publishes a request for a service and pays for it later from the list of their requests', async () => {
  await phone.open(`${HOME}/homeUser/homeUser`, { login: true })
  await phone.tap('找人上门')
  await phone.at(`${HOME}/postDemand/postDemand`)
  await phone.top().getByRole('button', { name: '上门时间' }).click()
  await press('下一步')
  await press('确认')
  await phone.top().getByPlaceholder('请选择具体地址').click()
  await takeFoundPlace(`${HOME}/postDemand/postDemand`)
  await phone.top().getByPlaceholder('请输入需求说明').fill('书架要固定在墙上')
  await press('发布需求')
  await phone.at(CASHIER)
  // Going back from the cashier has to lead to the list of requests, not to the form.
  await phone.back()
  await phone.at(`${HOME}/myDemand/myDemand`)
  // The text is the beginning of the description typed above, which ties the card to this request.
  await card('书架要固定').getByRole('button', { name: '去支付' }).click()
  await phone.at(CASHIER)
  await payFromBalance()
  await phone.tap('返回个人中心')
  await phone.at(`${HOME}/homeUser/homeUser`)
  await phone.tap('我发布的需求')
  // Payment doesn't put the request online yet: it has to wait for approval.
  await expect.poll(() => card('书架要固定').textContent()).toContain('待审核')
  expect(phone.errors).toEqual([])
})
