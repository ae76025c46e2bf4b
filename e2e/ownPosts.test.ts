/*
 * Covers what authors do with their own posts, and the video feed. The first test pays a fee, then
 * starts paid actions on another post and returns from the cashier without paying, and finally
 * deletes it. The second swipes through the feed and watches which video plays.
 */
import { expect, test } from 'vitest'
import { CASHIER, onBuyersPhone } from './buyer'

const { phone, shows, answer, press, payFromBalance } = onBuyersPhone()
const MINE = 'pages/subPages/myPost/myPost'

test('an author pays a post’s fee, then pins, refreshes and deletes another post', async () => {
  await phone.open(`${MINE}?type=5`, { login: true })
  await phone.tap('去支付')
  await phone.at(CASHIER)
  await payFromBalance()
  // The cashier closes by itself after the payment, which may take longer than a usual poll.
  await expect.poll(() => phone.top().getAttribute('data-route'), { timeout: 10_000 }).not.toBe(CASHIER)

  await phone.open(MINE, { login: true })
  const card = (text: string) => phone.top().locator('.own-post', { hasText: text })
  await card('小铺转租').getByText('审核中').waitFor()
  await phone.top().getByRole('tab', { name: '显示中' }).click()
  // The locator searches anew at each use, so it also serves after the deletion and the reload.
  const bread = card('碱水面包')
  await bread.getByText('置顶', { exact: true }).click()
  await phone.tap('置顶1天')
  await phone.at(CASHIER)
  await phone.back()

  await bread.getByLabel('更多操作').click()
  await press('刷新')
  await answer('本次刷新需支付¥1.00')
  await phone.at(CASHIER)
  await phone.back()
  await bread.getByLabel('更多操作').click()
  await press('删除')
  await answer('删除后数据无法恢复')
  await expect.poll(() => bread.count()).toBe(0)
  await phone.page.reload()
  await shows('全部')
  await phone.top().getByRole('tab', { name: '显示中' }).click()
  // Waiting for another post first matters: in a list that is still loading, the count of 0 would
  // prove nothing.
  await card('旧沙发').waitFor()
  expect(await bread.count()).toBe(0)
  expect(phone.errors).toEqual([])
})

test('the video feed plays only the visible video, and loads the next page ahead', async () => {
  await phone.open('pagesA/WaterfallflowVideo/WaterfallflowVideo?id=33', { login: true })
  const feed = phone.top().locator('.video-feed')
  const swipe = () => feed.evaluate(area => area.scrollBy({ top: area.clientHeight, behavior: 'smooth' }))
  // Gives one entry per video: the file name if it plays, an empty text if it is paused.
  const playing = () =>
    feed.evaluate(area => [...area.querySelectorAll('video')].map(video => (video.paused ? '' : video.src.split('/').pop())))
  await shows('橘猫妹妹来家里第一周')
  expect(await playing()).toEqual(['', ''])
  const seen = new Set<string | undefined>()
  for (let turn = 0; turn < 6; turn++) {
    await swipe()
    // First a video not seen before must start, then the former one must have stopped.
    await expect.poll(async () => (await playing()).filter(name => name && !seen.has(name)).length).toBe(1)
    await expect.poll(async () => (await playing()).filter(Boolean).length).toBe(1)
    seen.add((await playing()).find(Boolean))
  }
  // The feed began with two videos, so six different names mean that more were loaded on the way.
  expect(seen.size).toBe(6)
  expect(phone.errors).toEqual([])
})
