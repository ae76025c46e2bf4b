/*
 * Writes likes and comments on articles and posts, then reloads to see that they were stored and
 * not just drawn. The locators are looked up anew at each use, so the same ones work before and
 * after a reload. Counts are compared with the value read at the start, not with a fixed number.
 */
import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()

test('likes and comments on an article are there after a reload', async () => {
  const article = 'pages/mainPages/headline/headlineDetail?headline_id=4'
  await phone.open(article, { login: true })
  const like = () => phone.top().locator('.bottom-bar [aria-pressed]')
  // `parseInt` reads the leading digits and ignores text after them, so the number must come first
  // in the button.
  const before = parseInt(await like().innerText())
  await like().click()
  await expect.poll(() => like().innerText()).toContain(String(before + 1))

  await phone.tap('写留言')
  await phone.at('pages/mainPages/headline/message')
  await phone.top().getByText('老仓库书店：靠窗的座位要早到').waitFor()
  // The tags must later appear as typed characters. If the page took them as HTML, the text search
  // would not find them.
  await phone.top().getByLabel('留言内容').fill('二楼的灯 <b>很</b> 好看')
  await phone.tap('发送')
  await phone.at('pages/mainPages/headline/headlineDetail')
  await phone.top().getByText('二楼的灯 <b>很</b> 好看').waitFor()

  await phone.page.reload()
  await phone.top().getByText('二楼的灯 <b>很</b> 好看').waitFor()
  expect(await like().getAttribute('aria-pressed')).toBe('true')
  expect(await like().innerText()).toContain(String(before + 1))
  expect(phone.errors).toEqual([])
})

test('a comment written on a post’s card can be changed and deleted', async () => {
  await phone.open('pages/mainPages/index/diypage?type=9', { login: true })
  const card = phone.top().locator('.bubble-post').first()
  const write = async (text: string) => {
    await phone.top().locator('textarea').fill(text)
    await phone.tap('发送')
  }
  await card.getByLabel('更多操作').click()
  await phone.tap('评论')
  await write('周六见')
  await card.getByText(': 周六见').waitFor()

  await card.getByLabel('修改评论').click()
  // Sending the unchanged comment must be refused and leave the input open, because `write` goes
  // on in it. Its `fill` replaces the old text.
  await phone.tap('发送')
  await phone.page.getByText('请先进行修改').waitFor()
  await write('周日见')
  await card.getByText(': 周日见').waitFor()
  await phone.page.reload()
  await card.getByText(': 周日见').waitFor()

  await card.getByLabel('删除评论').click()
  await phone.answer('确认删除此条评论?')
  // The poll allows for the time between confirming and the comment leaving the card.
  await expect.poll(() => card.getByText(': 周日见').count()).toBe(0)
  expect(phone.errors).toEqual([])
})
