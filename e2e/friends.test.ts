/*
 * Lets several members act together, by logging in one after the other on the same phone or by a
 * direct request. In the first test the bargain's URL is carried from the member to the friend and
 * back, and the price has to fall with each cut. In the second, the team is filled before the red
 * packet is claimed.
 */
import { expect, test } from 'vitest'
import { CASHIER, FORM, GOODS, onBuyersPhone } from './buyer'

const { phone, press, shows, answer, asked, elsewhere } = onBuyersPhone()
const BARGAIN = 'pages/subPages/bargin/barginDetail/barginDetail'
const SPLIT = 'pagesA/Dividetheredenvelope/Dividetheredenvelope'

/**
 * Turns `¥98.50` into 98.5, so that prices can be compared as numbers.
 */
const price = async () => Number((await phone.top().locator('.now .price-tag').textContent())!.replace('¥', ''))

test('a member starts a bargain, a friend helps, and the member buys at the lower price', async () => {
  await phone.open(`${GOODS}?type=7&id=702`, { login: true })
  await phone.tap('发起砍价')
  await answer('是否参与该商品砍价')
  await phone.at(BARGAIN)
  await press('砍一刀')
  await shows('找人帮忙')
  await expect.poll(price).toBeLessThan(105)
  const own = await price()
  const { hash } = new URL(phone.page.url())

  // The app's route is in the URL's hash; without the leading `#/` it is the path and query that
  // `open` takes.
  await phone.open(hash.replace(/^#\//, ''), { login: 'local-12' })
  await press('帮他砍价')
  await shows('砍价成功')

  await phone.open(hash.replace(/^#\//, ''), { login: true })
  await shows('现价')
  const now = await price()
  expect(now).toBeLessThan(own)
  // Listens before the button is pressed, so the response can't be missed. Its goods price may be
  // lower than the bargained price, but not higher.
  const preview = asked('do=orderSubmit')
  await press('立即购买')
  await phone.at(FORM)
  expect(Number((await (await preview).json()).data.goodsprice)).toBeLessThanOrEqual(now)
  await press('提交订单')
  await phone.at(CASHIER)
  expect(phone.errors).toEqual([])
})

test('an invited friend joins the team, and both share the red packet once the team is complete', async () => {
  await phone.open(`${SPLIT}?id=1&recordid=114`, { login: 'local-17' })
  const joined = asked('do=joinPartition')
  await phone.tap('加入队伍')
  expect((await (await joined).json()).errno).toBe(0)
  // The other member joins by request, so the page of `local-17` stays open to claim the packet.
  await elsewhere('&p=partition&do=joinPartition', { recordid: '114', token: 'local-18' })
  await phone.tap('立即领取')
  await shows('恭喜您瓜分到')
  expect(phone.errors).toEqual([])
})
