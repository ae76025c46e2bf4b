/*
 * Ends a member's session while their profile form is half typed, then logs in again and checks
 * what the form holds. The name typed after the refused save matters: the form has to carry the
 * latest text, 林晓满, through the login page, not the 林 that was sent first. A different number must
 * see its own nickname and an empty name instead.
 */
import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const CENTRE = 'pages/mainPages/userCenter/userCenter'
const PROFILE = 'pages/subPages2/userInfo/userInfo'
const LOGIN = 'pages/mainPages/login/login'

const field = (placeholder: string) => phone.top().getByPlaceholder(placeholder, { exact: true })

test.each([
  ['another member sees only their own profile', '13900000000', ['周大树', '']],
  ['the same member keeps everything typed', '13800000000', ['新昵称', '林晓满']]
])('after a session ends in a half-typed profile, %s', async (_, number, shown) => {
  await phone.open(CENTRE, { login: true })
  await phone.tap('设置')
  await phone.tap('个人资料')
  await phone.at(PROFILE)
  await field('请输入昵称').fill('新昵称')
  // The refusal with errno 2 is served once, so the second save below is not intercepted.
  await phone.page.route(/do=setUserInfo/, route => route.fulfill({ json: { errno: 2, message: '', data: {} } }), { times: 1 })
  await field('请输入姓名').fill('林')
  await phone.tap('保存')
  await phone.page.getByText('登录已失效，请重试').waitFor()
  await field('请输入姓名').fill('林晓满')
  await phone.tap('保存')

  await phone.at(LOGIN)
  await field('请输入手机号').fill(number)
  await field('请输入密码').fill('123456')
  await phone.top().getByRole('checkbox').click()
  await phone.tap('登录')
  await phone.at(PROFILE)
  await expect.poll(() => Promise.all(['请输入昵称', '请输入姓名'].map(name => field(name).inputValue()))).toEqual(shown)
  // The app refreshes the member half a second after a page shows. That must not change the form.
  await phone.page.waitForTimeout(1200)
  expect(await Promise.all(['请输入昵称', '请输入姓名'].map(name => field(name).inputValue()))).toEqual(shown)
  expect(phone.errors).toEqual([])
})
