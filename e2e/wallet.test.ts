/*
 * Checks the balance pages for topping up, giving and withdrawing. The top-up and the gift read
 * the balance first and compare with it afterwards, so they don't depend on the member's starting
 * sum. The withdrawal checks the sums in the confirmation and the state of the new record.
 */
import { expect, test } from 'vitest'
import { CASHIER, onBuyersPhone, RESULT } from './buyer'

const { phone, press, shows, answer, loseAnswer, elsewhere } = onBuyersPhone()
const BALANCE = 'pages/subPages/balance/balance'
const GIFT = 'pages/subPages2/cleanCustom/cleanCustom'

/**
 * The credit arrives as text and is made a number for the sums below.
 */
const balance = async () => Number(((await elsewhere('&p=member&do=rechargePage', {})) as { credit: string }).credit)

test('a top-up of the balance shows the money and its bonus', async () => {
  await phone.open(BALANCE, { login: true })
  const before = await balance()
  await phone.top().getByRole('radio', { name: '200元 送15元' }).click()
  await press(/^下一步/)
  await phone.at(CASHIER)
  // The balance can't be topped up from itself, so the cashier must not offer it.
  expect(await phone.top().getByText('余额支付').count()).toBe(0)
  await phone.tap('确认支付')
  await phone.tap('支付')
  await phone.at(RESULT)
  await phone.back()
  await phone.at(BALANCE)
  await shows((before + 215).toFixed(2))
  expect(phone.errors).toEqual([])
})

test('a gift whose response was lost is not sent again without a question, even after a restart', async () => {
  await phone.open(`${GIFT}?type=2`, { login: true })
  const before = await balance()
  async function give() {
    await press(/转赠对象/)
    await phone.page.getByPlaceholder('请输入用户昵称/MID/手机号').fill('橘子')
    await phone.tap('搜索')
    await phone.page.locator('.pick-from-list .picture-row', { hasText: '橘子汽水' }).click()
    await phone.top().getByLabel('转赠金额').fill('10')
    await phone.top().getByLabel('支付密码').fill('123456')
    await press('确认转赠')
    await answer('是否确认向橘子汽水转赠10元？另付手续费0.10元。')
  }
  // Set before the gift is sent. The gift still goes through, as the lower balance below shows,
  // but the page gets no response.
  await loseAnswer('do=balanceApi')
  await give()
  await answer('没有收到回复，转赠可能已经成功')
  await shows((before - 10.1).toFixed(2))
  await phone.page.reload()
  await give()
  await answer('确定再转赠一次吗', 'cancel')
  // 10 given plus the 0.10 fee is 10.10, taken once because the second gift was cancelled. The
  // comparison is approximate because decimals leave rounding errors.
  expect(await balance()).toBeCloseTo(before - 10.1)
})

test('a withdrawal is shown as pending', async () => {
  await phone.open('pages/subPages/balance/cash/cash', { login: true })
  await press('全部提现')
  const field = phone.top().getByLabel('提现金额')
  expect(Number(await field.inputValue())).toBeGreaterThan(0)
  await field.fill('20')
  await press('提现审核')
  await answer('确认提现20元,实得19.88元')
  await phone.at('pages/subPages/dealer/withdraw/withdrawrecord')
  await phone.top().locator('.latest', { hasText: '¥20.00' }).getByText('审核中').waitFor()
  expect(phone.errors).toEqual([])
})
