/*
 * The first journey walks from the home page down to the order form without buying anything. The
 * second taps the heart of a store, first as a guest who turns back at the login, then as a
 * member.
 */
import { expect, test } from 'vitest'
import { GOODS, FORM, onBuyersPhone } from './buyer'

const { phone, shows } = onBuyersPhone()
const STORE = 'pages/mainPages/store/index'

test('the home page leads to a store, its goods and the order form', async () => {
  await phone.open('', { login: true })
  await phone.top().locator('[data-block="menu"]').getByText('附近好店').click()
  await phone.at('pages/mainPages/store/list')
  await phone.top().getByRole('heading', { name: '麦田烘焙' }).click()
  await phone.at('pagesA/merchantcustomization/merchantcustomization')
  await phone.top().getByRole('heading', { name: '手工可颂六只装' }).click()
  await phone.at(GOODS)
  await phone.tap('立即抢购')
  await phone.page.getByRole('button', { name: /^确定/ }).click()
  await phone.at(FORM)
  await shows('手工可颂六只装')
  expect(phone.errors).toEqual([])
})

test('a guest who declines to log in returns to the store, and a member’s favourite is kept', async () => {
  const heart = () => phone.top().getByRole('button', { name: /人喜欢/ })
  await phone.open(`${STORE}?sid=2`)
  await heart().click()
  await phone.at('pages/mainPages/login/login')
  await phone.back()
  await phone.at(STORE)
  // The tap that led to the login must not leave the heart pressed.
  expect(await heart().getAttribute('aria-pressed')).toBe('false')

  await phone.open(`${STORE}?sid=2`, { login: true })
  await heart().click()
  await shows('取消收藏')
  await phone.top().getByRole('heading', { name: '手工可颂六只装' }).click()
  await phone.at(GOODS)
  await phone.back()
  await phone.at(STORE)
  // After a reload the page has lost what it held in memory, so the favourite must have been
  // stored.
  await phone.page.reload()
  await shows('取消收藏')
  expect(phone.errors).toEqual([])
})
