/*
 * Publishes posts through the form and follows them to payment, to other readers and through
 * failures on the way. `fillIn` stops at a complete form that has not been sent, so each test
 * chooses what happens at the payment button. `own` and `free` ask the server apart from the page,
 * which shows whether a post or a free turn really exists. The failure tests compare counts before
 * and after, because a post must be saved once however often the button is pressed.
 */
import { readFile } from 'node:fs/promises'
import { afterEach, expect, test, vi } from 'vitest'
import { CASHIER, onBuyersPhone } from './buyer'

const { phone, press, shows, elsewhere, logInByCode, loseAnswer, payFromBalance } = onBuyersPhone()
const HUB = 'pages/mainPages/sendInformation/sendInformation'
const FORM = 'pages/subPages/postRelease/postRelease'
const DONE = 'pagesA/successRelease/successRelease'
const text = '信义坊一室一厅，南向带阳台'
// The first test moves the clock. Resetting it here works even if that test fails halfway.
afterEach(() => void vi.useRealTimers())

async function fillIn() {
  await phone.open(HUB, { login: true })
  await phone.tap('房屋租售')
  await phone.tap('整租合租')
  await phone.at(FORM)
  await phone.top().getByLabel('房源描述').fill(text)
  await phone.tap('近地铁')
  await phone.top().getByLabel('面积').fill('46 平方米')
  await press('填入')
  await shows('杭州市')
}

/**
 * `Object.values` takes the list as an array or as an object with keys. Only page 1 is read, so
 * the counts hold as long as the member's posts fit on it.
 */
const own = async () => Object.values((await elsewhere('&p=pocket&do=userList', { page: '1', status: '-1' })).list as { content: string }[])

test('a post with a picture and a video is paid for, found in its category and commented on', async () => {
  await fillIn()
  // The name and type say PNG but the content is plain text, so the refusal must come from reading
  // the file itself.
  await phone.upload('上传图片', { name: 'notes.png', mimeType: 'image/png', buffer: Buffer.from('46 平方米') })
  await phone.answer('无法识别这个文件，请换一张')
  await phone.upload('上传图片')
  await phone.top().getByAltText('图片 1').waitFor()
  await phone.upload('上传视频', { name: 'room.webm', mimeType: 'video/webm', buffer: await readFile('server/videos/lake.webm') })
  // The delete button shows that the video is attached; paying earlier could send the post without
  // it.
  await phone.top().getByLabel('删除视频').waitFor()
  await press('付费发布 ¥5.00')
  await phone.at(CASHIER)
  await payFromBalance()
  await phone.at(DONE)
  const [post] = (await own()) as { id: string; content: string; img: string[]; video_link: string }[]
  expect(post).toMatchObject({
    content: text,
    img: [expect.stringContaining('upload.png')],
    video_link: expect.stringContaining('upload.webm')
  })

  // Going back skips the form, which would publish the post again.
  const route = () => phone.top().getAttribute('data-route')
  // Each round goes back one page and waits for the route to change, so no page is skipped unseen
  // before the hub is reached.
  for (let left = await route(); left !== HUB; left = await route()) {
    await phone.back()
    await expect.poll(route).not.toBe(left)
    expect(await route()).not.toBe(FORM)
  }

  // The platform has approved the post by then.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 30_000 })
  await phone.open('pagesA/econdaryClassification/econdaryClassification?id=2&two_id=21', { login: 'local-12' })
  await phone.top().getByText(text).first().click()
  await phone.at('pages/subPages/postDetails/postDetails')
  await phone.tap('我要评论')
  await phone.top().locator('textarea').fill('周末可以看房吗')
  await phone.tap('发送')
  await shows('全部评论(1)')
  expect(phone.errors).toEqual([])
})

test('after a refused order the fee is ordered again for the same post, even after a reload', async () => {
  await fillIn()
  const before = (await own()).length
  // Kept in a constant because `unroute` finds the handler by the same function.
  const refused = (url: URL) => url.href.includes('do=createOrder')
  await phone.page.route(refused, route => route.fulfill({ json: { errno: 1, message: '系统繁忙', data: {} } }))
  await press('付费发布 ¥5.00')
  await phone.answer('系统繁忙')
  await shows('信息已保存，支付后就会发布')
  await phone.page.reload()
  await shows('信息已保存，支付后就会发布')
  expect(await phone.top().getByLabel('面积').inputValue()).toBe('46 平方米')
  await phone.page.unroute(refused)
  await press('付费发布 ¥5.00')
  await phone.at(CASHIER)
  // The button was pressed twice, but the count rises by one: the second press orders the fee for
  // the saved post.
  expect((await own()).length).toBe(before + 1)
})

test('a post whose response was lost is not published again without confirmation', async () => {
  await fillIn()
  const before = (await own()).length
  await loseAnswer('do=release')
  await press('付费发布 ¥5.00')
  await phone.answer('信息可能已经发布成功', 'cancel')
  await press('付费发布 ¥5.00')
  await phone.answer('确定再发布一次吗', 'cancel')
  // The lost response hid a post that was saved. The cancelled second attempt must add none, so
  // the count is one higher, not two.
  expect((await own()).length).toBe(before + 1)
  expect(await phone.top().getByLabel('房源描述').inputValue()).toBe(text)
})

test('a guest accepts an invitation by registering, and the inviter publishes a post free of charge', async () => {
  await phone.open('pagesA/categoriesList/InvitetopostList', { login: true })
  const free = async () => Number((await elsewhere('&p=pocket&do=invitList', { page: '1' })).freetimes)
  const before = await free()
  // The copied text goes into the page title, where the test can read it without access to the
  // clipboard.
  await phone.page.evaluate(() => void (navigator.clipboard.writeText = async text => void (document.title = text)))
  await press('邀请好友')
  await phone.tap('复制链接')
  await expect.poll(() => phone.page.title()).toContain('#/')
  // The part after `#/` is the route with its query, the form that `phone.open` takes.
  const [, invitation] = (await phone.page.title()).split('#/')
  await phone.open(invitation)
  await press('确认')
  await phone.at('pages/mainPages/login/login')
  await logInByCode('13912340000')
  await phone.at('pagesA/categoriesList/UserInvitation')
  // Logging in leads back to the invitation, which still has to be confirmed.
  await press('确认')
  await phone.at('pages/mainPages/index/index')
  expect(await free()).toBe(before + 1)
  expect(phone.errors).toEqual([])
})
