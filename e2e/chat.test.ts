/*
 * Sends chat messages over a failing connection and checks that each appears once. The first loses
 * its response, the second is written offline, and a reload then has to bring back the messages
 * and the unsent text. `write` fills the box and sends, and `bubbles` finds messages by their
 * text. The steps build on each other, because the later positions and counts include the earlier
 * messages.
 */
import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const bubbles = (text: string) => phone.top().locator('.bubble', { hasText: text })
const write = async (text: string) => {
  await phone.top().getByPlaceholder('请输入内容...').fill(text)
  await phone.top().getByRole('button', { name: '发送' }).click()
}

test('a chat keeps its messages when the connection drops', async () => {
  await phone.open('pages/subPages/homepage/private/private', { login: true })
  await phone.tap('沈知夏')
  await phone.at('pagesA/instantMessenger/instantMessenger')
  await bubbles('您的课我也想报名').waitFor()
  const { page } = phone

  // The server accepts the message, but its response is lost.
  const isSend = (url: URL) => url.href.includes('do=send')
  await page.route(isSend, async route => {
    await route.fetch()
    await route.abort()
  })
  await write('周六看房可以吗[微笑]')
  // nth counts from zero, so this waits for the third delete button, and the offline message below
  // for the fourth.
  await phone.top().getByRole('button', { name: '删除消息' }).nth(2).waitFor()
  // The server already has the message, so sending it again must not produce a second bubble.
  expect(await bubbles('周六看房可以吗').count()).toBe(1)
  await page.unroute(isSend)

  await page.context().setOffline(true)
  await write('地铁里信号不好')
  await phone.top().getByText('等待网络…').waitFor()
  await page.context().setOffline(false)
  await phone.top().getByRole('button', { name: '删除消息' }).nth(3).waitFor()
  expect(await bubbles('地铁里信号不好').count()).toBe(1)
  // The other member has answered by now, and the typed text survives a reload.
  await phone.top().locator('.message:not(.own) .bubble').nth(2).waitFor()
  await phone.top().getByPlaceholder('请输入内容...').fill('还没写完')
  await page.reload()
  await bubbles('地铁里信号不好').waitFor()
  expect(await phone.top().getByPlaceholder('请输入内容...').inputValue()).toBe('还没写完')
  // count() doesn't wait, so the reloaded messages are awaited first.
  expect(await phone.top().locator('.own .bubble').count()).toBe(3)
})
