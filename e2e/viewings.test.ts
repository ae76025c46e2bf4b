/*
 * Follows one member from a home's page through saving it and booking a viewing to the
 * appointments list. The message typed into the booking is what identifies the new entry there.
 */
import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const HOUSING = 'pages/subPages2/houseproperty'

test('a member saves a home, and its viewing appears in the appointments', async () => {
  await phone.open(`${HOUSING}/rentaldetailspage/rentaldetailspage?house_id=202&type=3`, { login: 'local-20' })
  await phone.tap('收藏')
  await phone.top().getByText('已收藏', { exact: true }).waitFor()
  await phone.tap('预约看房')
  await phone.at(`${HOUSING}/bookingroom/bookingroom`)
  await phone.top().getByLabel('看房时间').click()
  await phone.tap('下一步')
  await phone.tap('确认')
  await phone.top().getByLabel('联系电话').fill('13805711020')
  await phone.top().getByLabel('预约留言').fill('带着孩子一起来')
  await phone.tap('提交预约')

  await phone.at(`${HOUSING}/mymake/mymake`)
  await phone.top().getByText('带着孩子一起来').waitFor()
  // Going back must reach the home's page, not the booking form that was just submitted.
  await phone.back()
  await phone.at(`${HOUSING}/rentaldetailspage/rentaldetailspage`)
  expect(phone.errors).toEqual([])
})
