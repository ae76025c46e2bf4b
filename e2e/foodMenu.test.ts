/*
 * Fills one cart from two stores and follows it to the order form. Dishes are added both from the
 * menu's size sheet and from a dish's own page, with the basket badge checked along the way. In
 * the cart the total is compared before and after one line is unticked, and the order form must
 * then show only the dishes that stayed ticked.
 */
import { expect, test } from 'vitest'
import { onBuyersPhone } from './buyer'

const { phone, press, shows } = onBuyersPhone()
const STORES = 'pages/subPages2/businessCenter/businessCenter'
const MENU = 'pages/subPages2/businessCenter/foodList/foodList'
const DISH = 'pages/subPages2/businessCenter/foodIntroduced/foodIntroduced'
const CARTS = 'pages/subPages2/businessCenter/foodShopping/foodShopping'
const FORM = 'pages/subPages2/businessCenter/foodOrder/foodOrder'

test('dishes of two stores, with sizes and extras, go from one cart to the order form', async () => {
  await phone.open(STORES, { login: 'local-13' })
  // This and `basket` are functions so that `phone.top()` is evaluated anew on each call, after
  // the test has moved to another page.
  const row = (name: string) => phone.top().locator('.dish-row', { hasText: name })
  const basket = () => phone.top().getByLabel('购物车').locator('b')

  await phone.tap('麦田烘焙')
  await phone.at(MENU)
  await row('法式可颂').getByRole('button', { name: '选规格' }).click()
  await press('杏仁')
  await press('加入购物车')
  await phone.top().getByLabel('关闭').click()
  await expect.poll(() => basket().textContent()).toBe('1')
  await row('海盐卷').getByRole('button', { name: '海盐卷' }).click()
  await phone.at(DISH)
  await phone.top().locator('.buy').getByRole('button', { name: '加入购物车' }).click()
  // The button before this put one roll in the cart and this raises it to two, so the badge goes
  // from 1 to 3.
  await phone.top().locator('.buy').getByLabel('增加').click()
  await expect.poll(() => basket().textContent()).toBe('3')
  await phone.back()
  await phone.at(MENU)
  // The menu shows the count that was set on the dish's page.
  await expect.poll(() => row('海盐卷').getByLabel('数量').inputValue()).toBe('2')
  await phone.back()

  await phone.tap('阿婆家常菜')
  await phone.at(MENU)
  await row('农家小炒肉').getByRole('button', { name: '选规格' }).click()
  await press(/溏心蛋/)
  await shows('34.00')
  await press('加入购物车')
  await phone.top().getByLabel('关闭').click()
  // The badge counts the dishes of the open store only: the other store's three are still in the
  // cart, as the label with 4 items shows later.
  await expect.poll(() => basket().textContent()).toBe('1')
  await phone.back()

  await phone.at(STORES)
  await phone.top().getByLabel('购物车，4件').click()
  await phone.at(CARTS)
  // 15 + 2 × 8 + 34, plus packing for four dishes.
  await expect.poll(() => phone.top().locator('.total').textContent()).toContain('69.00')
  // Unticking the two rolls takes off 2 × 8 and 2 for their packing: 69 − 18 = 51.
  await phone.top().locator('.line', { hasText: '海盐卷' }).locator('.van-checkbox').click()
  await expect.poll(() => phone.top().locator('.total').textContent()).toContain('51.00')
  await press('结算')
  await phone.answer('确定提交订单并前往支付？')
  await phone.at(FORM)
  await shows('法式可颂')
  await shows('农家小炒肉')
  // `count` doesn't wait, so the two `shows` calls have to come first; on a form that is still
  // loading, zero would prove nothing.
  expect(await phone.top().getByText('海盐卷').count()).toBe(0)
  expect(phone.errors).toEqual([])
})
