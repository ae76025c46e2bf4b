/*
 * Walks through a merchant's back office in one session: a payment code, the ledger, closing the
 * store and changing to another one. The chosen store carries over from page to page, so the order
 * of the steps matters.
 */
import { expect, test } from 'vitest'
import { onBuyersPhone } from './buyer'

const { phone, press, go, shows, holdAnswers } = onBuyersPhone()
const SWITCH = 'pages/subPages/merchant/merchantChangeShop/merchantChangeShop'
const HOME = 'pages/subPages/merchant/merchantHome/merchantHome'
const CENTRE = 'pages/subPages/merchant/merchantUerCenter/merchantUerCenter'
const LEDGER = 'pages/subPages/merchant/merchantPayDetails/merchantPayDetails'

test('a merchant takes a payment, reads the ledger, closes the store and switches to another store', async () => {
  await phone.open(SWITCH, { login: true })
  await press(/^麦田烘焙\s*店主/)
  await phone.at(HOME)
  await press(/收款/)
  await phone.top().getByPlaceholder('请输入收款金额').fill('12.5')
  await press('生成收款码')
  await shows('打开手机扫一扫，向我付款')
  await phone.top().getByRole('img', { name: '二维码' }).waitFor()

  await go(LEDGER)
  await shows('累计收益')
  await shows(/^验证码信息/)

  await go(CENTRE)
  await shows('SID:2')
  // Holds back the answer to the closing request, so the test can count the requests while one is
  // pending; exactly one may leave.
  const { requests, release } = await holdAnswers('do=temCloseApi')
  await press('休息')
  await expect.poll(() => requests.length).toBe(1)
  release()
  await shows('休息中')
  await press('切换店铺')
  await phone.at(SWITCH)
  await press(/^湖畔小院民宿/)
  await phone.at(HOME)
  await phone.top().getByRole('navigation', { name: '商家后台' }).getByText('我的', { exact: true }).click()
  // The number was SID:2 before, so this proves that the centre follows the switch.
  await shows('SID:25')
  await shows('房间列表')
  expect(phone.errors).toEqual([])
})
