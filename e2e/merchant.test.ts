/*
 * Fills in a store application and checks that its text outlives the map, a reload and a lost
 * response. Both tests begin with `fillIn`, which leaves the address and the consent open, because
 * each test adds them in its own way. The first goes on to the cashier and then compares the store
 * on the server with what was typed.
 */
import { expect, test } from 'vitest'
import { CASHIER, onBuyersPhone } from './buyer'

const { phone, press, shows, loseAnswer, elsewhere, takeFoundPlace } = onBuyersPhone()
const APPLICATION = 'pages/mainPages/Settled/Settled'

const field = (label: string) => phone.top().getByLabel(label, { exact: true })

async function fillIn() {
  await phone.open(APPLICATION, { login: true })
  await field('店铺名称').fill('小满面馆')
  await field('姓名').fill('林小满')
  await field('电话').fill('0571-88881234')
  await press('行业分类')
  await phone.tap('小吃面馆')
  await phone.tap('完成')
  await field('店铺介绍').fill('每天现擀的面')
}

test('a store application survives the map and a reload, and leads to the plans and the cashier', async () => {
  await fillIn()
  await press('定位')
  await takeFoundPlace(APPLICATION)
  // The address arrives a moment after the form is back. Reading it too early would compare an
  // empty text after the reload.
  await expect.poll(() => field('详细地址').inputValue()).not.toBe('')
  const address = await field('详细地址').inputValue()
  await phone.page.reload()
  await expect.poll(() => field('店铺名称').inputValue()).toBe('小满面馆')
  expect(await field('详细地址').inputValue()).toBe(address)
  await shows('小吃面馆')

  // Without the consent this press only brings up a notice, and the form stays.
  await press('下一步')
  await phone.page.getByText('请先阅读《商家入职相关条款》').waitFor()
  await phone.tap('阅读并同意')
  await press('下一步')
  await shows('付费入驻')
  // The route stands behind the `#`, so its query is cut out of the address by hand.
  const storeid = new URLSearchParams(phone.page.url().split('?')[1]).get('storeid')!
  // The store keeps its plan, and the app offers no second application.
  await phone.page.reload()
  await phone
    .top()
    .getByRole('radio', { name: /专业版/ })
    .click()
  await press('提交申请')
  await phone.at(CASHIER)
  await shows('980.00')
  const { store } = (await elsewhere('&p=store&do=storeSettled', { id: storeid })) as { store: object }
  expect(store).toMatchObject({ storename: '小满面馆', name: '林小满', mobile: '0571-88881234' })
  expect(phone.errors).toEqual([])
})

test('after a lost response, a store application asks the user to check first and keeps the typed text', async () => {
  await fillIn()
  await press('定位')
  await takeFoundPlace(APPLICATION)
  await phone.tap('阅读并同意')
  await loseAnswer('do=createStore')
  await press('下一步')
  // Cancelling leaves the user on the form, where the typed name must still stand.
  await phone.answer('店铺可能已经提交成功', 'cancel')
  expect(await field('店铺名称').inputValue()).toBe('小满面馆')
})
