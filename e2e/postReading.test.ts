/*
 * Reads posts as a member and as a guest, with payment, calls, comments and red packets. Each test
 * opens a different post, so what one changes does not disturb the numbers another expects.
 * Reloads and repeated checks tell a lasting result from a passing one.
 */
import { expect, test } from 'vitest'
import { CASHIER, onBuyersPhone } from './buyer'

const { phone, shows, answer, payFromBalance } = onBuyersPhone()
const POST = 'pages/subPages/postDetails/postDetails'

test('a member unlocks a post’s pictures and phone number, and comments on the post', async () => {
  await phone.open(`${POST}?id=6`, { login: true })
  await phone.tap('付费解锁')
  await answer('需支付¥1.00')
  await phone.at(CASHIER)
  await payFromBalance()
  await phone.at(POST)
  await expect.poll(() => phone.top().getByText('付费解锁').count()).toBe(0)

  await phone.tap('打电话')
  await answer('联系TA将消耗5积分')
  // Cancelling the second question ends the test's call before the phone dials.
  await answer('联系客户', 'cancel')

  await phone.tap('我要评论')
  await phone.top().locator('textarea').fill('周末可以看房吗')
  await phone.tap('发送')
  await shows('全部评论(2)')
  await phone.page.reload()
  await shows('周末可以看房吗')
  expect(phone.errors).toEqual([])
})

test('two taps on a red packet take one share, which then appears in the records', async () => {
  await phone.open(`${POST}?id=1`, { login: true })
  await phone.tap('点击抢红包')
  // The second tap arrives before the first is answered. If both counted, the total below would be
  // 5 instead of 4.
  await phone.top().getByLabel('打开红包').dblclick()
  await shows('恭喜获得现金红包')
  await phone.top().getByLabel('关闭').last().click()
  await shows('共10个红包，已被抢4份')
  expect(phone.errors).toEqual([])
})

test('a guest who declines to log in returns to the post', async () => {
  await phone.open(`${POST}?id=2`)
  await phone.tap('我想要')
  await phone.at('pages/mainPages/login/login')
  await phone.back()
  await phone.at(POST)
  // The pause gives the post time to send the guest to the login page again, which it must not do.
  await phone.page.waitForTimeout(800)
  await phone.at(POST)
  expect(phone.errors).toEqual([])
})
