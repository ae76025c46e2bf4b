/*
 * Follows a membership card from its purchase to its use: one member buys it, shows it at a store
 * and pays a discounted bill, while another redeems a benefit by link and loses the response to a
 * renewal. The steps of the first test build on each other, because the store's button behaves
 * differently once the card is bought.
 */
import { expect, test } from 'vitest'
import { CASHIER, RESULT, onBuyersPhone } from './buyer'

const { phone, press, go, shows, answer, loseAnswer, payFromBalance } = onBuyersPhone()
const CENTRE = 'pages/mainPages/memberCard/memberCard'
const PURCHASE = 'pages/mainPages/memberCard/getMembership/getMembership'
const storeCard = (name: string) => phone.top().locator('.line-card', { hasText: name }).getByRole('button')

async function payByBalance() {
  await payFromBalance()
  await phone.at(RESULT)
}

test('a member buys a card, shows it at a store and pays a bill with its discount', async () => {
  await phone.open(CENTRE, { login: true })
  // Without a card, the store's button asks for the membership and leads to the purchase. The same
  // button shows a QR code further down.
  await storeCard('暖阳花店').click()
  await answer('请先开通会员通')
  await phone.at(PURCHASE)
  await phone
    .top()
    .getByRole('radio', { name: /湖畔金卡/ })
    .click()
  await phone.top().getByRole('switch').click()
  await press('¥63.00 开通湖畔卡')
  await phone.at(CASHIER)
  await payByBalance()
  await press('一卡通')
  await phone.at(CENTRE)
  await phone.top().getByText('到期时间').waitFor()

  await storeCard('暖阳花店').click()
  await phone.top().getByAltText('二维码').waitFor()
  await phone.top().getByLabel('关闭').last().click()
  await storeCard('阿婆家常菜').click()
  await phone.at('pages/subPages2/newBuyOrder/newBuyOrder')
  // The keys are tapped one by one: 5 and 0 make a bill of 50 yuan, and the last key submits it.
  for (const key of ['5', '0', '买单']) await phone.top().getByText(key, { exact: true }).last().tap()
  // The card takes off 20%, and the first bill at the store is three yuan cheaper.
  await phone.at(CASHIER)
  // 50 less 20% is 40, and less 3 it is 37.00.
  await shows('37.00')
  await payByBalance()
  await press('消费记录')
  await phone.at('pages/subPages/consumptionRecords/consumptionRecords')
  await phone.top().locator('.line-card', { hasText: '阿婆家常菜' }).click()
  await shows('首单减免')
  await phone.tap('未评价')
  await shows('阿婆家常菜在线买单')
  expect(phone.errors).toEqual([])
})

test('a link redeems a benefit at once, and a purchase whose response was lost is not repeated', async () => {
  await phone.open(`${CENTRE}?type=6&id=2`, { login: 'local-17' })
  await phone.top().getByAltText('二维码').waitFor()
  await go(`${PURCHASE}?card=have`)
  // This must be set up before the button is pressed, or the response would get through.
  await loseAnswer('do=halfcardOrder')
  await phone
    .top()
    .getByRole('radio', { name: /湖畔金卡/ })
    .click()
  await press('¥68.00 续费湖畔卡')
  await answer('可能已经成功')
  // Staying on the purchase page shows that the lost response didn't lead on to the cashier.
  await phone.at(PURCHASE)
})
