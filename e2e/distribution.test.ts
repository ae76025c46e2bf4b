/*
 * Takes a member whose application was turned down through a paid one, then edits the contact
 * details shown to others. The second half needs the first, because it works in the distributor
 * centre that the payment opens.
 */
import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const CENTRE = 'pages/subPages/dealer/index/index'

test('a member pays to become a distributor, and others can contact them', async () => {
  await phone.open(CENTRE, { login: 'local-12' })
  await phone.at('pages/subPages/dealer/apply/apply')
  // The earlier refusal is shown first and has to be answered before applying again.
  await phone.answer('申请驳回原因')
  await phone.tap('申请分销商')
  await phone.tap('银牌分销商')
  await phone.at('pagesA/payment/payment')
  await phone.tap('余额支付')
  await phone.tap('确认支付')
  await phone.answer('方式付款')
  await phone.at('pages/subPages/paySuccess/paySuccess')
  // Going back from the result leads to the centre, not to the cashier.
  await phone.back()
  await phone.at(CENTRE)
  await phone.top().getByText('银牌分销商').first().waitFor()

  await phone.top().getByRole('button', { name: '我的导师' }).click()
  await phone.tap('我的微信')
  await phone.tap('设置')
  await phone.page.getByPlaceholder('请输入微信号').fill('doudou-mama')
  await phone.tap('确定')
  // Saving returns to the first tab.
  await phone.top().getByText('xiaoyu-hupan').waitFor()
  await phone.tap('我的微信')
  await phone.top().getByText('doudou-mama').waitFor()
  expect(phone.errors).toEqual([])
})
