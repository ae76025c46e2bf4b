/*
 * Orders a courier from the address book to the cancelled order. The choices build up on one form
 * while the journey leaves it for the address book and the parcel page, and each return checks
 * that the earlier input is still there. The cashier steps come from the buyer helpers, and the
 * cancellation at the end relies on the order having been paid.
 */
import { expect, test } from 'vitest'
import { CASHIER, DETAILS, onBuyersPhone, RESULT } from './buyer'

const { phone, press, shows, answer, payFromBalance, holdAnswers } = onBuyersPhone()
const COURIER = 'pagesA/Sendexpress/Sendexpress'

test('a member sends a parcel, pays once, and can cancel the order from the order list', async () => {
  await phone.open(COURIER, { login: true })
  await shows('林小满')
  await press('收件人地址薄')
  await phone.top().getByRole('button', { name: '林妈妈' }).click()
  await phone.at(COURIER)
  // A change of the sender's own address, which is the default, doesn't change the receiver.
  await press('收件人地址薄')
  await phone.top().locator('article', { hasText: '默认' }).getByRole('button', { name: '编辑' }).click()
  await phone.top().getByPlaceholder(/例/).fill('A 座 1207')
  await phone.tap('保存')
  await shows('A 座 1207')
  await phone.back()
  await shows('林妈妈')
  await phone.top().getByRole('radio', { name: '圆通' }).click()

  // The app shows typed HTML as text.
  await phone.top().getByText('包裹信息', { exact: false }).first().click()
  await phone.at('pagesA/Sendexpress/Packinformation')
  // The characters & and % have a meaning in addresses and HTML, so text passed between pages
  // without escaping would come back changed.
  await phone.top().getByPlaceholder('可输入物品类型').fill('tel:书&http 100%')
  await press('增加')
  await phone.top().getByPlaceholder('给快递小哥捎句话').fill('放门口&轻放')
  await press('确定')
  await phone.at(COURIER)
  await shows('tel:书&http 100% 2KG')

  // A changed parcel gets new prices, and none of them is preselected.
  await press('提交')
  // The courier chosen before the parcel was changed no longer counts, so submitting has to ask
  // for one again.
  await phone.page.getByText('请选择要配送的快递').waitFor()
  await phone.top().getByRole('radio', { name: '圆通' }).click()
  await press('提交')
  await phone.page.getByText('请先同意协议然后再提交').waitFor()
  await phone.tap('我愿意遵守平台协议')
  // Holding the response keeps the first request pending while the second click of the double
  // click lands. Without this, a fast response could hide a duplicate order.
  const { requests, release } = await holdAnswers('createExpressOrder')
  await phone.top().getByRole('button', { name: '提交' }).dblclick()
  release()
  await phone.at(CASHIER)
  // Checked after the cashier has opened, when both clicks have long been handled.
  expect(requests).toHaveLength(1)
  await payFromBalance()
  await phone.at(RESULT)
  await press('查看订单')
  await phone.at(DETAILS)
  await shows('待取件')
  await shows('放门口&轻放')
  await press('取消订单')
  await answer('是否取消订单')
  await shows('已退款')
  expect(phone.errors).toEqual([])
})
