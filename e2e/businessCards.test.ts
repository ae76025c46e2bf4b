/*
 * Follows a business card from the form through payment to its owner's page, then opens it as a
 * second member. The buyer helpers handle the map, the cashier and the waiting, while `phone`
 * moves between pages. The parts depend on each other: the second login looks for the name that
 * the first one typed and paid for.
 */
import { expect, test } from 'vitest'
import { CASHIER, RESULT, onBuyersPhone } from './buyer'

const { phone, press, shows, payFromBalance, takeFoundPlace } = onBuyersPhone()
const CARDS = 'pages/mainPages/index/diypage'
const FORM = 'pages/subPages/businesscard/formcard/formcard'
const OWN = 'pages/subPages/businesscard/carddetail/renewcarddetail'

const fill = (label: string, text: string) => phone.top().getByLabel(label, { exact: true }).fill(text)

test('a member creates a business card, pays once, and others find the card', async () => {
  await phone.open(`${CARDS}?type=13`, { login: 'local-12' })
  await phone.top().getByText('添加自己的名片').click()
  await phone.at(FORM)
  await fill('真实姓名', '王豆豆')
  await fill('手机号', '13805711012')
  await fill('微信号', 'doudou')
  await fill('职位', '裱花师')
  await press('地址')
  await takeFoundPlace(FORM)
  await shows('浙江省杭州市')
  // The trip to the map leaves the form, so this checks that text typed before the trip is still
  // there.
  expect(await phone.top().getByLabel('职位', { exact: true }).inputValue()).toBe('裱花师')
  await phone.top().getByRole('radio', { name: '月卡' }).click()
  await phone.top().getByRole('checkbox', { name: '阅读并同意' }).click()
  await press('保存')
  await phone.at(CASHIER)

  // Going back and on again leads to the same order.
  const cashier = phone.page.url()
  // The address of the cashier page identifies the order. An equal address after the second save
  // means that no second order was made.
  await phone.back()
  await phone.at(FORM)
  await press('保存')
  await phone.at(CASHIER)
  expect(phone.page.url()).toBe(cashier)
  await payFromBalance()
  await phone.at(RESULT)
  await press('返回我的名片')
  await phone.at(OWN)
  await shows('裱花师')
  await phone.back()
  await phone.at(RESULT)
  // Going back skips the form.
  await phone.back()
  await phone.at(CARDS)
  // Once the member has a card, the invitation to add one must leave the page.
  await phone.top().getByText('添加自己的名片').waitFor({ state: 'detached' })
  expect(phone.errors).toEqual([])

  // Opening with another login switches members, so the card is now seen by someone who doesn't
  // own it.
  await phone.open(`${CARDS}?type=13`, { login: true })
  await phone.top().getByText('王豆豆').click()
  await phone.at('pages/subPages/businesscard/carddetail/carddetail')
  await press('收存')
  await shows('已收存')
  expect(phone.errors).toEqual([])
})
