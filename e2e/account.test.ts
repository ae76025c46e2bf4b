/*
 * Plays through the ways into an account on the phone that the tests share: registration and a
 * password reset, login through the account of the surrounding platform, and a round trip through
 * a partner's page in a frame. Each test starts by opening the user centre and ends by checking
 * that the page reported no errors.
 */
import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const CENTRE = 'pages/mainPages/userCenter/userCenter'
const LOGIN = 'pages/mainPages/login/login'
const NUMBER = '13711112222'

/**
 * Looks only at the topmost page, because pages below it can hold fields with the same
 * placeholder. The exact match keeps 请输入密码 from also finding longer placeholders.
 */
const fill = (placeholder: string, text: string) => phone.top().getByPlaceholder(placeholder, { exact: true }).fill(text)

async function logIn(password: string) {
  await fill('请输入手机号', NUMBER)
  await fill('请输入密码', password)
  const tick = phone.top().getByRole('checkbox')
  // Clicks only when the box isn't ticked yet, since a second click would take the consent back.
  if ((await tick.getAttribute('aria-checked')) !== 'true') await tick.click()
  await phone.tap('登录')
}

test('a new user registers, logs in, logs out, and logs in again with a new password', async () => {
  await phone.open(CENTRE)
  await phone.tap('去登录 >')
  await phone.tap('新用户注册')
  await phone.at('pages/subPages/register/register')
  await fill('请输入手机号', NUMBER)
  await phone.top().getByRole('checkbox').click()
  await phone.tap('注册')
  await phone.top().getByPlaceholder('请再次输入密码').waitFor()
  // Leaves the password step and enters it again, which checks that the number and the consent
  // outlive the way back.
  await phone.back()
  await phone.tap('注册')
  await fill('请输入密码', 'first-1')
  await fill('请再次输入密码', 'first-2')
  await phone.tap('下一步')
  // The two passwords differ in their last character, so the form has to stay where it is until
  // the second one is corrected.
  await phone.page.getByText('两次输入的密码不一致').waitFor()
  await fill('请再次输入密码', 'first-1')
  await phone.tap('下一步')
  await phone.top().getByLabel('短信验证码').fill('1234')
  await phone.tap('确认')
  await phone.at('pagesA/registerSuses/registerSuses')
  await phone.tap('去登录')

  await phone.at(LOGIN)
  // The login page has to carry over the number that was just registered.
  expect(await phone.top().getByPlaceholder('请输入手机号').inputValue()).toBe(NUMBER)
  await logIn('first-1')
  await phone.at(CENTRE)
  // The name shown ends with the last four digits of NUMBER.
  await phone.top().getByText('街坊2222').waitFor()

  await phone.tap('设置')
  await phone.tap('退出登录')
  await expect.poll(() => phone.top().getByText('个人资料').count()).toBe(0)
  await phone.back()
  await phone.tap('去登录 >')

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
  // The old password has to fail first; otherwise the login after it wouldn't prove that the reset
  // took effect.
  await logIn('first-1')
  await phone.answer('手机号或密码不正确')
  await logIn('second')
  await phone.at(CENTRE)
  await phone.top().getByText('街坊2222').waitFor()
  expect(phone.errors).toEqual([])
})

test('a phone with a platform account logs in with it', async () => {
  await phone.open(CENTRE)
  await phone.top().getByText('去登录 >').waitFor()
  let sent = ''
  // Answers the login request in the server's place and keeps its body, so that the test can check
  // what the app sent.
  await phone.page.route(/do=login$/, async route => {
    sent = route.request().postData() ?? ''
    await route.fulfill({ json: { errno: 0, message: '', data: { token: 'local-token' } } })
  })
  await phone.page.evaluate(() => {
    const account = JSON.stringify({ openid: 'o-1', access_token: 'a-1', nickname: '小满' })
    // Imitates the bridge of the surrounding app. Its methods return nothing useful themselves but
    // answer through the global callbacks ver and appLogin, which the page has to have defined by
    // the time of the call.
    window.BSL = {
      GetRegistrationID: () => window.ver!('device-1'),
      Login: () => window.appLogin!(account)
    }
    location.hash = '#/pages/mainPages/login/minLogin'
  })
  await phone.tap('授权登录')
  await phone.at(CENTRE)
  // This name comes from the user behind local-token, not from the nickname 小满 in the platform
  // account.
  await phone.top().getByText('林小满').waitFor()
  // toMatchObject ignores further fields in the request, so only these six are fixed.
  expect(Object.fromEntries(new URLSearchParams(sent))).toMatchObject({
    head_id: '0',
    nickName: '小满',
    avatarUrl: '',
    openid: 'o-1',
    access_token: 'a-1',
    regid: 'device-1'
  })
  expect(phone.errors).toEqual([])
})

test("a partner's page shows its host, and its links lead back into the app", async () => {
  await phone.open(CENTRE)
  const back = phone.page.url()
  // Port 0 lets the system choose a free port, which is known only once the server listens.
  const partner = createServer((_, response) => {
    response.setHeader('content-type', 'text/html').end(`<a href="${back}">done</a>`)
  }).listen(0, '127.0.0.1')
  await once(partner, 'listening')
  const host = `127.0.0.1:${(partner.address() as AddressInfo).port}`
  await phone.page.evaluate(
    address => (location.hash = `#/pages/subPages/webview/webview?urlsrc=${address}`),
    encodeURIComponent(`http://${host}/`)
  )
  await phone.top().getByRole('heading', { name: host, exact: true }).waitFor()
  // A click misses while the page with the frame is still sliding in.
  await expect.poll(() => phone.page.locator('iframe').evaluate(frame => frame.getBoundingClientRect().x)).toBe(0)
  await phone.page.frameLocator('iframe').getByText('done').click()
  await phone.at(CENTRE)
  // The link was followed inside the frame; the app has to take over the whole window and drop the
  // frame, not run inside it.
  await expect.poll(() => phone.page.locator('iframe').count()).toBe(0)
  partner.close()
  expect(phone.errors).toEqual([])
})
