/*
 * Covers two activities with a reward: a lottery prize claimed through the order form, and a
 * promotion task for which a picture is handed in. Both lead through a chain of pages, and
 * `phone.at` marks where the next page is expected before the test goes on.
 */
import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const TASK = 'pagesA/promotionTask/promotionTask'

test('a winning lottery code is claimed with a free order', async () => {
  await phone.open('pages/subPages2/lottery/lotteryIndex/lotteryIndex?id=1', { login: true })
  await phone.tap('立即领取')
  await phone.at('pages/subPages/submitOrder/submitOrder')
  // The lottery page has a button with the same label, so this one is looked up within the top
  // page.
  await phone.top().getByRole('button', { name: '立即领取' }).click()
  await phone.at('pages/subPages/paySuccess/paySuccess')
  await phone.top().getByText('领取成功').waitFor()
  expect(phone.errors).toEqual([])
})

test('a member accepts a promotion task and submits a picture for review', async () => {
  await phone.open(`${TASK}/promotionTaskList`, { login: 'local-11' })
  await phone.tap('把小区业主群介绍给湖畔同城')
  await phone.tap('立即领取')
  await phone.tap('确认领取')
  await phone.tap('立即提交')
  await phone.at(`${TASK}/submitTask`)
  await phone.page.getByPlaceholder('请输入您的手机号码').fill('13805711011')
  await phone.page.getByPlaceholder('请输入您的昵称').fill('老王')
  await phone.upload('上传推广凭证')
  // The delete button belongs to the added picture, so the task isn't submitted before the picture
  // is there.
  await phone.top().getByLabel('删除图片 1').waitFor()
  await phone.tap('确认提交')
  await phone.at(`${TASK}/promotionTaskDetails`)
  await phone.top().getByRole('button', { name: '审核中' }).waitFor()
  expect(phone.errors).toEqual([])
})
