/*
 * Draws prizes and compares what the wheel, the popup and the prize list say. The first test reads
 * the wheel's position and claims the prize through the order form. The second loses the response
 * to a draw and counts the member's prizes before and after on the server.
 */
import { expect, test } from 'vitest'
import { FORM, onBuyersPhone, RESULT } from './buyer'

const { phone, press, shows, loseAnswer, elsewhere } = onBuyersPhone()
const GAME = 'pages/subPages2/drawGame/drawGame'
const PRIZES = 'pages/subPages2/drawGame/myPrize'

/** The prize at the top of the wheel. The page below the popup is inert, so the position tells which prize that is. */
const onTop = () =>
  phone.page.evaluate(() => {
    const topOf = (element: Element) => element.getBoundingClientRect().top
    const prizes = [...document.querySelectorAll('.draw-wheel li span')]
    // Distances are measured from the top of the window, so the smallest one belongs to the
    // highest prize.
    return prizes.sort((one, other) => topOf(one) - topOf(other))[0]?.textContent
  })

/**
 * Counts the first page of the list, so a new prize shows up as long as that page has room.
 */
const wins = async () => ((await elsewhere('&p=draw&do=myPrize', { page: '1' })) as { list: unknown[] }).list.length

test('the wheel stops on the prize named in the popup, and claiming the prize is free', async () => {
  await phone.open(`${GAME}?id=6`, { login: true })
  await press('抽奖')
  const result = phone.page.getByRole('status').filter({ hasText: '恭喜你抽中了' })
  const prize = await result.locator('strong').textContent()
  expect(await onTop()).toBe(prize)
  await phone.tap('查看奖品')
  await phone.at(PRIZES)
  await phone.top().locator('.picture-row', { hasText: prize! }).getByText('去领取').click()
  await phone.at(FORM)
  await press('立即领取')
  await phone.at(RESULT)
  await shows('领取成功!')
  expect(phone.errors).toEqual([])
})

test('the app looks up a draw whose response was lost', async () => {
  await phone.open(`${GAME}?id=1`, { login: true })
  const before = await wins()
  await loseAnswer('do=draw&id=1')
  await press('立即抽奖')
  await phone.answer('没有收到抽奖结果')
  await phone.at(PRIZES)
  // One more prize means that the draw counted once. A second draw sent after the lost response
  // could make it two.
  expect(await wins()).toBe(before + 1)
})
