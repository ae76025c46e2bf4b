import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const CENTRE = 'pages/mainPages/userCenter/userCenter'
const LOGIN = 'pages/mainPages/login/login'
const NUMBER = '13711112222'

const fill = (placeholder: string, text: string) => phone.top().getByPlaceholder(placeholder, { exact: true }).fill(text)

async function logIn(password: string) {
  await fill('请输入手机号', NUMBER)
  await fill('请输入密码', password)
  const tick = phone.top().getByRole('checkbox')
  if ((await tick.getAttribute('aria-checked')) !== 'true') await tick.click()
  await phone.tap('登陆')
}

test('a newcomer registers, logs in, logs out, and gets in again with a new password', async () => {
  await phone.open(CENTRE)
  await phone.tap('去登陆 >')
  await phone.tap('新用户注册')
  await phone.at('pages/subPages/register/register')
  await fill('请输入手机号', NUMBER)
  await phone.top().getByRole('checkbox').click()
  await phone.tap('注册')
  await fill('请输入密码', 'first-1')
  await fill('请再次输入密码', 'first-2')
  await phone.tap('下一步')
  await phone.page.getByText('两次输入的密码不一致').waitFor()
  await fill('请再次输入密码', 'first-1')
  await phone.tap('下一步')
  await phone.top().getByLabel('短信验证码').fill('1234')
  await phone.tap('确认')
  await phone.at('pagesA/registerSuses/registerSuses')
  await phone.tap('去登录')

  await phone.at(LOGIN)
  await logIn('first-1')
  await phone.at(CENTRE)
  await phone.top().getByText('街坊2222').waitFor()

  await phone.tap('设置')
  await phone.tap('退出登录')
  await expect.poll(() => phone.top().getByText('个人资料').count()).toBe(0)
  await phone.back()
  await phone.tap('去登陆 >')

  await phone.tap('忘记密码')
  await phone.at('pages/subPages/forgetPassword/forgetPassword')
  await fill('请输入手机号', NUMBER)
  await phone.tap('获取验证码')
  await phone
    .top()
    .getByText(/\d+s后重新获取/)
    .waitFor()
  await fill('请输入短信验证码', '1234')
  await phone.tap('下一步')
  await fill('请输入新密码', 'second')
  await fill('请再次输入新密码', 'second')
  await phone.tap('完成')
  await phone.answer('重置密码成功')

  await phone.at(LOGIN)
  await logIn('first-1')
  await phone.answer('手机号或密码不正确')
  await logIn('second')
  await phone.at(CENTRE)
  await phone.top().getByText('街坊2222').waitFor()
  expect(phone.errors).toEqual([])
})
