/*
 * Gives away a red packet by link and a coupon through a member's chat, and checks that each then
 * appears under the giver's `已赠送` tab. The red packet changes hands between two logins on the same
 * phone, linked by the record id that the server returns for the transfer.
 */
import { expect, test } from 'vitest'
import { onBuyersPhone } from './buyer'

const { phone, press, shows, asked, answer } = onBuyersPhone()
const WALLET = 'pages/subPages/redpacket/myredpacket'
const HOME = 'pages/mainPages/index/index'
const packet = (title: string) => phone.top().locator('.packet', { hasText: title })

test('a red packet is given away by link, and the giver sees who took it', async () => {
  await phone.open('pages/subPages/redpacket/redsquare', { login: true })
  await packet('下午茶红包').getByText('立即领取').click()
  await packet('下午茶红包').getByText('已领取').waitFor()
  await press('我的红包')
  await phone.at(WALLET)
  // The wait starts before the tap that causes the request. The recipient's link is then built
  // from the record id in the response, without reading the clipboard.
  const planned = asked('do=planTransfer')
  await packet('下午茶红包').getByText('转赠').click()
  await phone.tap('复制链接')
  const { data } = await (await planned).json()
  await packet('下午茶红包').getByText('转赠中(不可使用)').waitFor()

  await phone.open(`${HOME}?isred=${data.recordid}&head_id=1`, { login: 'local-12' })
  await phone.tap('立即领取')
  await phone.tap('立即查看')
  await phone.at(WALLET)
  // Each side has to see the other's name: the giver's here, and the taker's in the giver's list
  // below.
  await packet('下午茶红包').getByText('林小满').waitFor()

  await phone.open(WALLET, { login: true })
  await phone.top().getByRole('tab', { name: '已赠送' }).click()
  await packet('下午茶红包').getByText('豆豆妈').waitFor()
  expect(phone.errors).toEqual([])
})

test('a coupon sent to another member arrives in the chat and leaves the sender’s list', async () => {
  await phone.open('pages/subPages/coupon/coupon', { login: true })
  // A locator searches again on each use, so after the tab change it finds the coupon in the list
  // of given ones.
  const coupon = phone.top().locator('.coupon', { hasText: '瑜伽' })
  await coupon.getByText('转赠').click()
  await phone.tap('联系人')
  await phone.tap('橘子汽水')
  await answer('转赠给橘子汽水吗')
  await shows(/收到啦/)
  await phone.back()
  await phone.top().getByRole('tab', { name: '已赠送' }).click()
  await coupon.getByText('橘子汽水').waitFor()
  expect(phone.errors).toEqual([])
})
