/*
 * Follows orders after the purchase: one test pays from the balance and gets a refund, the other
 * receives a delivery, opens the payment of a tip and writes a review. Both move through the pages
 * as a buyer does and read the outcome from the order.
 */
import { expect, test } from 'vitest'
import { DETAILS, ORDERS, onBuyersPhone } from './buyer'

const { phone, press, go, shows, answer, toCashier, elsewhere, payFromBalance } = onBuyersPhone()
const REFUND = 'pages/subPages/orderList/afterSale/afterSale'
const TAKEOUT = 'pages/subPages/orderList/orderTakeout/orderTakeout'

test('a buyer gets the money back once the store has granted the refund', async () => {
  // Asks the server for the balance directly, independent of what the page displays.
  const balance = async () => (await elsewhere('&p=member&do=memberInfo', {})).credit2
  await toCashier('goods_id=201&plugin=2')
  const before = await balance()
  await payFromBalance()
  await phone.tap('查看订单')
  await phone.at(DETAILS)
  // Proves that the payment took money; without this, the later comparison with the old balance
  // would pass even if nothing had moved.
  expect(await balance()).not.toBe(before)
  await press('申请售后')
  await phone.at(REFUND)
  await press('提交申请')
  // The empty form has to mark the missing description before it's filled in.
  await phone.top().locator('[data-fault=请输入问题描述]').waitFor()
  await phone
    .top()
    .getByPlaceholder(/请详细填写/)
    .fill('临时有事，来不了了')
  await press('申请原因')
  await phone.tap('计划有变，没时间消费')
  await phone.tap('确认')
  await press('提交申请')
  await phone.at(DETAILS)
  await shows('售后处理中')
  // The refund arrives only some time after the request, hence the longer limit.
  await expect.poll(balance, { timeout: 10_000 }).toBe(before)
  await go(`${ORDERS}?type=10`)
  await phone.at(ORDERS)
  await phone.top().locator('article', { hasText: '四人火锅' }).getByText('已退款').waitFor()
  expect(phone.errors).toEqual([])
})

test('a buyer follows a delivery, tips the salesman and reviews the meal', async () => {
  await phone.open(`${ORDERS}?type=4`, { login: true })
  await phone.top().getByText('招牌红烧肉').click()
  await phone.at(TAKEOUT)
  await shows('联系骑手')
  await press('打赏')
  await phone.page.getByPlaceholder('请输入金额').fill('6.5')
  await phone.tap('立即打赏')
  await phone.at('pagesA/payment/payment')
  await shows('6.50')
  // Leaves without paying the tip, so the order has to continue unaffected.
  await phone.back()
  await phone.at(TAKEOUT)
  await press('完成')
  await answer('确认已经收到商品')
  await press('去评论')
  await phone.at('pagesA/comment/comment')
  // Counting starts at 0, so this is the fifth star.
  await phone.top().locator('.van-rate__item').nth(4).click()
  await phone.top().getByPlaceholder('请输入评论').fill('肉很烂，送来还是热的')
  await press('发表')
  await phone.at(TAKEOUT)
  await shows('已完成')
  expect(phone.errors).toEqual([])
})
