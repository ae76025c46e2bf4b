/*
 * Takes a rejected store through its attestation: a corrected licence form, then the deposit, with
 * the centre showing the new state after each.
 */
import { expect, test } from 'vitest'
import { CASHIER, onBuyersPhone, RESULT } from './buyer'

const { phone, press, go, shows } = onBuyersPhone()
const CENTRE = 'pages/subPages/attestationCenter/index'
const FORM = 'pages/subPages/attestationCenter/enterpriseAttestation/enterpriseAttestation'
const DEPOSIT = 'pages/subPages/attestationCenter/bond/bond'

test('a rejected store submits a new licence, pays its deposit and finds both in the attestation centre', async () => {
  await phone.open('pages/subPages/search/search', { login: true })
  const { page } = phone
  await phone.at('pages/subPages/search/search')
  // The storage belongs to the app's origin, so a page has to be open first. The value is JSON,
  // hence the inner quotes around 33.
  await page.evaluate(() => (localStorage.checkStoreid = '"33"'))
  await go(`${CENTRE}?rzType=2`)
  await shows('营业执照照片模糊，看不清注册号，请重新拍摄原件')
  await press(/企业认证/)
  await phone.at(FORM)
  const name = phone.top().getByLabel('主体名称')
  // Waits for the saved name before typing, because data that arrives later could overwrite the
  // new text.
  await expect.poll(() => name.inputValue()).toBe('小满花车')
  await name.fill('小满花车鲜花店')
  await phone.upload('上传营业执照')
  await page.locator('img[alt="营业执照"][src*="uploads"]').waitFor()
  // The agreement's own page has a button that accepts it.
  await phone.tap('《用户协议条款》')
  await phone.tap('同意')
  await press('提交')
  await phone.at(CENTRE)
  await shows('待审核')

  await press(/诚信保证金/)
  await phone.at(DEPOSIT)
  await phone.top().getByRole('radio', { name: /1000/ }).click()
  await phone.tap('阅读并同意')
  await press('缴纳保证金')
  await phone.at(CASHIER)
  await shows('1000.00')
  // Abandons the first payment to check that the deposit can be started again from its page.
  await phone.back()
  await phone.at(DEPOSIT)
  await press('缴纳保证金')
  await phone.at(CASHIER)
  await phone.tap('微信支付')
  await phone.tap('确认支付')
  await phone.tap('支付')
  await phone.at(RESULT)
  await press('返回认证中心')
  await phone.at(CENTRE)
  await shows('已缴费')
  // Going back doesn't lead to a second payment.
  await phone.back()
  // The second step back has to reach a deposit page that reports the payment as made.
  await phone.back()
  await shows('诚信保证金已缴费')
  expect(phone.errors).toEqual([])
})
