/*
 * Writes a dating moment and answers it, then applies for the matchmaker service and pays for it.
 * The first test follows one text from the draft through the feed to its own page, so each step
 * needs the one before. The second leaves the cashier once without paying and must find the same
 * application waiting for its payment.
 */
import { expect, test } from 'vitest'
import { onBuyersPhone } from './buyer'

const { phone, press, go, shows, payFromBalance } = onBuyersPhone()
/**
 * Ends with a slash, so the page names are appended directly.
 */
const PLACE = 'pages/subPages2/blindDate/'
const CASHIER = 'pagesA/payment/payment'

test('a moment is written, found in the feed, and answered', async () => {
  await phone.open(`${PLACE}dynamics/edit?id=0`, { login: true })
  await phone.top().getByLabel('动态信息').fill('今晚的云像一条鱼')
  await phone.page.reload()
  await expect.poll(() => phone.top().getByLabel('动态信息').inputValue()).toBe('今晚的云像一条鱼')
  await press('发布')
  await phone.at(`${PLACE}dynamics/myself`)
  await shows('今晚的云像一条鱼')

  await go(`${PLACE}dynamics/index`)
  await phone.at(`${PLACE}dynamics/index`)
  await phone.top().getByText('今晚的云像一条鱼').first().click()
  await phone.at(`${PLACE}dynamics/detail`)
  const box = phone.top().getByRole('textbox', { name: '评论' })
  await box.fill('是鲸鱼')
  await press('发布')
  await shows('1条')
  // The count is part of the button's name. Waiting for the name with 1 therefore waits until the
  // like has been counted.
  await phone.top().getByRole('button', { name: '点赞 0' }).click()
  await phone.top().getByRole('button', { name: '点赞 1' }).waitFor()
  await phone.top().getByRole('button', { name: '回复 0' }).click()
  // After the reply button is pressed, the same box sends a reply. That is why the reply count
  // rises below.
  await box.fill('还会喷水')
  await press('发布')
  await phone.top().getByRole('button', { name: '回复 1' }).waitFor()
  await shows('还会喷水')
  expect(phone.errors).toEqual([])
})

test('whoever applies as a matchmaker pays once, and sees that it is looked at', async () => {
  await phone.open(`${PLACE}personal`, { login: 'local-17' })
  await press('红娘服务')
  await phone.at(`${PLACE}form/matchmakerApply`)
  await shows('申请红娘需支付')
  await press('申请')
  await phone.answer('请输入红娘描述')
  await phone.top().getByLabel('描述').fill('认识全城的单身吃货')
  await press('申请')
  await phone.at(CASHIER)
  await phone.back()
  await phone.at(`${PLACE}form/matchmakerApply`)
  // The button now names the open payment instead of a new application.
  await press('待付款')
  await phone.at(CASHIER)
  await payFromBalance()
  await go(`${PLACE}form/matchmakerApply`)
  await shows('待审核')
  expect(phone.errors).toEqual([])
})
