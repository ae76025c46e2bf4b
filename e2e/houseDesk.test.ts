/*
 * Covers both sides of managing property: an agency agrees to or rejects requests for viewings,
 * and a publisher unlists, pays for and deletes homes. Entries are found by a text in their card,
 * so the state checked after an action belongs to the entry it was meant for.
 */
import { expect, test } from 'vitest'
import { CASHIER, onBuyersPhone } from './buyer'

const { phone, press, shows, payFromBalance, enterStore } = onBuyersPhone()
const H = 'pages/subPages2/houseproperty'

test('an agency answers requests for viewings', async () => {
  await enterStore('湖畔置业')
  await phone.tap('我的')
  await phone.tap('看房预约')
  await phone.at(`${H}/mymake/mymake`)
  const card = (text: string) => phone.top().locator('article', { hasText: text })
  await card('开工作室').getByRole('button', { name: '同意' }).click()
  await card('开工作室').getByText('已确认').waitFor()
  // Unlike agreeing, rejecting takes a second step, in which a reason is entered and confirmed.
  await card('何婉清').getByRole('button', { name: '驳回' }).click()
  await phone.top().getByPlaceholder('请输入驳回原因').fill('周末已约满')
  await press('确认驳回')
  await card('何婉清').getByText('被驳回').waitFor()
  expect(phone.errors).toEqual([])
})

test('a publisher pays for a home, unlists another, and must confirm the deletion of a paid home', async () => {
  await phone.open(`${H}/personalcenter/personalcenter`, { login: true })
  await phone.tap('房产管理')
  await phone.at(`${H}/secondeman/secondeman`)
  await phone.top().getByRole('tab', { name: '租房' }).click()
  const card = (text: string) => phone.top().locator('.house', { hasText: text })
  await press('管理信义坊 面包店楼上的一居室')
  await press('下架')
  await card('面包店').getByText('未上架').waitFor()
  await press('管理信义坊 临街小开间')
  await press('去付款')
  await phone.at(CASHIER)
  await payFromBalance()
  await shows('查看信息')

  await phone.open(`${H}/secondeman/secondeman?newtype=0&typecu=3`, { login: true })
  // Both states are accepted, so the test doesn't depend on how soon a paid home is approved.
  await card('临街小开间')
    .getByText(/审核中|已上架/)
    .waitFor()

  // The first round cancels and the home has to stay; the second confirms and the card has to
  // leave the page. The other way round, nothing would be left to cancel.
  for (const answer of ['cancel', 'confirm']) {
    await press('管理信义坊 临街小开间')
    await press('删除')
    await phone.answer('删除后不能恢复', answer)
    await card('临街小开间').waitFor({ state: answer === 'confirm' ? 'detached' : 'visible' })
  }
  expect(phone.errors).toEqual([])
})
