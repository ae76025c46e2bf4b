/*
 * Covers both sides of a dating profile: a visitor who pays to see a phone number, and a member
 * who writes, reloads, saves and deletes a profile. Both tests use `go` to return to a page
 * without losing the login. The first climbs from guest to member to VIP and presses the same
 * button at each stage. The second ends by deleting what it saved.
 */
import { expect, test } from 'vitest'
import { onBuyersPhone } from './buyer'

const { phone, press, go, shows, logInByCode } = onBuyersPhone()
const MEMBER = 'pages/subPages2/blindDate/member/detail'
const VIP = 'pages/subPages2/blindDate/member/open'
const CENTRE = 'pages/subPages2/blindDate/personal'
const FORM = 'pages/subPages2/blindDate/form/userInfo'

test('a guest logs in, becomes a VIP, and then sees the phone number of a dating profile', async () => {
  await phone.open(`${MEMBER}?id=5`)
  await phone.tap('联系TA')
  await shows('会员可见')
  // Looks for the first digits of the number, so a partly hidden number would fail too. The notice
  // awaited above shows that the contact details have been drawn.
  expect(await phone.top().getByText('1380571').count()).toBe(0)
  // Pressed three times with different results: a guest is sent to the login, a member is offered
  // the VIP page, and a VIP is asked to spend a view.
  const unlock = () => phone.top().locator('.bottom-bar').getByText('查看资料').click()
  await unlock()
  await phone.at('pages/mainPages/login/login')
  await logInByCode('13712345688')
  await phone.at(MEMBER)
  await unlock()
  await phone.answer('开通会员后')
  await phone.at(VIP)
  await phone.tap('体验 1 次')
  await press('立即开通')
  await phone.at(CENTRE)
  await go(`${MEMBER}?id=5`)
  await phone.at(MEMBER)
  await unlock()
  await phone.answer('查看将使用 1 次，剩余 1 次')
  await shows('私信')
  await phone.tap('联系TA')
  await shows('13805711025')
  expect(phone.errors).toEqual([])
})

test('a new dating profile survives a reload, and its cover is cropped to the shape of the cards', async () => {
  await phone.open(FORM, { login: 'local-20' })
  await phone.top().getByLabel('姓名').fill('茶茶')
  await press('提交')
  await phone.page.getByText('请填写目前所在地址').waitFor()
  // The submission was refused for lack of an address, so the name can only come back from what
  // the app kept of the draft.
  await phone.page.reload()
  await expect.poll(() => phone.top().getByLabel('姓名').inputValue()).toBe('茶茶')

  await phone.top().getByLabel('目前所在').click()
  await phone.tap('确认')
  await shows('浙江省 杭州市')
  // A screenshot serves as the photo, so the test needs no picture file.
  const picture = await phone.page.screenshot()
  await phone.upload('上传封面图', { name: 'me.png', mimeType: 'image/png', buffer: picture })
  await phone.tap('使用')
  // The natural size belongs to the picture itself, not to its place on the page. The crop must
  // come out at 672 by 888 pixels, three times 224 by 296.
  const cover = phone.top().getByAltText('封面图')
  await expect
    .poll(() => cover.evaluate((image: HTMLImageElement) => [image.naturalWidth, image.naturalHeight]))
    .toEqual([224 * 3, 296 * 3])

  await phone.top().getByLabel('出生日期').click()
  await phone.tap('确认')
  const facts = { 身高: '165', 体重: '50', 民族: '汉', 工作职务: '茶艺师', 详细地址: '龙井路', 月收入: '8000' }
  // Exact names keep a short label from also matching a longer one that contains it.
  for (const [label, text] of Object.entries(facts)) await phone.top().getByRole('textbox', { name: label, exact: true }).fill(text)
  await phone.top().getByLabel('微信').fill('chacha')
  await phone.top().getByRole('checkbox', { name: '阅读并同意' }).click()
  await press('提交')
  await phone.at(CENTRE)
  // Opens the form again after saving, to see that the saved profile comes back into it.
  await go(FORM)
  await phone.at(FORM)
  await expect.poll(() => phone.top().getByLabel('微信').inputValue()).toBe('chacha')
  await phone.tap('删除')
  await phone.answer('确定要删除当前信息')
  await phone.at(CENTRE)
  await go(FORM)
  await phone.at(FORM)
  await expect.poll(() => phone.top().getByLabel('微信').inputValue()).toBe('')
  expect(phone.errors).toEqual([])
})
