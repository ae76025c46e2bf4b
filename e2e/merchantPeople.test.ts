/*
 * Walks a merchant through the customer messages, the clerks and the news of a store, then has
 * another member open the store's binding code and become a clerk. After each save the list page
 * must return, which shows that the form was accepted.
 */
import { expect, test } from 'vitest'
import { onBuyersPhone } from './buyer'

const { phone, press, go, shows, elsewhere, enterStore } = onBuyersPhone()
const M = 'pages/subPages/merchant'

test('a merchant answers a customer, adds a clerk and publishes news', async () => {
  await enterStore('麦田烘焙')
  await phone.tap('消息')
  await phone.at(`${M}/merchantMsg/merchantMsg`)
  await phone.top().getByText('麻烦问一下').click()
  await shows(/海盐卷/)
  expect(phone.page.url()).toContain('type=2&id=2')

  await go(`${M}/merchantClerkList/merchantClerkList`)
  await press('添加店员')
  await phone.at(`${M}/merchantClerkEdit/merchantClerkEdit`)
  await press('保存')
  await phone.at(`${M}/merchantClerkList/merchantClerkList`)

  await go(`${M}/dynamicList/dynamicList`)
  await press('发布动态')
  await phone.at(`${M}/sendDynamic/sendDynamic`)
  await phone.top().getByLabel('动态内容').fill('明天有新口味')
  await press('确认发布')
  await phone.at(`${M}/dynamicList/dynamicList`)
  await shows('明天有新口味')
  expect(phone.errors).toEqual([])

  // The code is read from the server and put into the link, as if the member had scanned it.
  const { qrcode } = await elsewhere('&p=store&do=adminInfo', { storeid: '2' })
  await phone.open(`${M}/bindingClerk/bindingClerk?qrcode=${qrcode}`, { login: 'local-14' })
  await shows('麦田烘焙')
  await press('确认绑定')
  await phone.at(`${M}/merchantSuccess/merchantSuccess`)
  expect(phone.errors).toEqual([])
})
