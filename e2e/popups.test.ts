/*
 * Checks what lies over the pages: the phone number form, the terms, the red packets, the service
 * button and HTML from articles. `startAs` prepares the storage for tests that depend on what the
 * app finds when it starts. Where something must not appear, a test first waits for a sign that
 * the page is ready and then looks.
 */
import { expect, test } from 'vitest'
import { festivalAt } from '../server/data/packets'
import { onPhone } from './journey'

const phone = onPhone()
const HOME = 'pages/mainPages/index/index'

/** Restarts the app with these records in its storage. */
async function startAs(records: Record<string, string>) {
  // The app is opened first because storage belongs to an address. The script then runs at the
  // reload, before the app's own code.
  await phone.open()
  await phone.page.addInitScript(kept => {
    // The script runs at every load, but `sessionStorage` survives a reload. This mark keeps a
    // later reload from wiping what the app has stored since.
    if (sessionStorage.getItem('started')) return
    sessionStorage.setItem('started', '1')
    localStorage.clear()
    Object.assign(localStorage, kept)
  }, records)
  await phone.page.reload()
}

test('a member without a phone number taps a call button, adds the number, and the call continues', async () => {
  // The token has inner quotes because the app stores it as JSON, just as `logIn` does.
  await startAs({ norvak_user_token: '"no-phone-token"', privacyConsent: '1', redPacketGetTime: String(Date.now()) })
  await phone.page.getByLabel('联系客服').click()
  await phone.tap('点击拨打电话')
  await phone.answer('未绑定手机号')

  const form = phone.page.locator('.phone-binding')
  await form.getByPlaceholder('请输入手机号').fill('13700000001')
  await form.getByText('获取验证码').click()
  await form.getByText(/\d+s后重试/).waitFor()

  await form.getByPlaceholder('短信验证码').fill('0000')
  await form.getByRole('button', { name: '绑定手机号' }).click()
  await phone.answer('演示验证码为1234')

  // The wait starts before the click, or a quick response could be missed. Requiring `errno` 0
  // passes over a refused call.
  const calls = phone.page.waitForResponse(async response => response.url().includes('getAXBmobile') && (await response.json()).errno === 0)
  await form.getByPlaceholder('短信验证码').fill('1234')
  await form.getByRole('button', { name: '绑定手机号' }).click()
  await calls
  await expect.poll(() => form.isVisible()).toBe(false)
})

test('the page that a refusal opens adds a phone number and then continues', async () => {
  await phone.open('pages/subPages2/cleanCustom/bindingPhone', { login: 'no-phone-token' })
  await phone.top().getByPlaceholder('请输入手机号').fill('13700000002')
  await phone.tap('获取验证码')
  await phone.top().getByPlaceholder('短信验证码').fill('1234')
  await phone.top().getByRole('button', { name: '绑定手机号' }).click()
  await phone.page.getByText('绑定成功').waitFor()
  await phone.at('pages/mainPages/index/index')
})

test('popups wait until the terms are accepted, then a new user is offered red packets once', async () => {
  // Neither the consent nor the red packet time is given, so the app treats this member as new.
  await startAs({ norvak_user_token: '"local-27"' })
  await phone.page.locator('#disagree-btn').click()
  await phone.tap('再看看')
  expect(await phone.page.locator('.page').count()).toBe(0)
  await phone.page.locator('#agree-btn').click()
  await phone.at(HOME)

  // Both offers have the same button. Waiting until one title is hidden keeps the next tap from
  // hitting the old offer.
  for (const packet of ['美食红包', festivalAt(Date.now()).packets[0]!.title]) {
    const offer = phone.page.getByText(packet, { exact: true })
    await offer.waitFor()
    await phone.tap('立即领取')
    await offer.waitFor({ state: 'hidden' })
  }
  await phone.page.reload()
  await phone.page.getByLabel('联系客服').waitFor()
  // Absence cannot be waited for, so an offer gets a second to appear.
  await phone.page.waitForTimeout(1000)
  expect(await phone.page.getByText('立即领取').isVisible()).toBe(false)
})

test('dragging the service button moves it without opening it', async () => {
  await phone.open()
  const button = phone.page.getByLabel('联系客服')
  const box = (await button.boundingBox())!
  await phone.page.mouse.move(box.x + 20, box.y + 20)
  await phone.page.mouse.down()
  // The drop at x = 90 is left of the middle of a 390 pixel screen, so the button must settle at
  // the left edge.
  await phone.page.mouse.move(90, 300, { steps: 5 })
  await phone.page.mouse.up()
  // The button rests half hidden at the nearer edge.
  await expect.poll(async () => (await button.boundingBox())!.x).toBe(-24)
  expect(await phone.page.getByText('在线咨询').isVisible()).toBe(false)
})

test('HTML from the server covers nothing outside its own box', async () => {
  await phone.open('pages/mainPages/headline/headlineDetail?headline_id=1')
  const text = phone.page.locator('.rich-text').first()
  await text.waitFor()
  const covered = await text.evaluate(box => {
    box.innerHTML += `<div class="trap" style="position:fixed;inset:-900px;z-index:99999">登录</div>
      <div class="trap" style="height:900px;margin:-900px -99px 0">登录</div>`
    const { top } = box.getBoundingClientRect()
    // The points lie at the middle of the screen's width, one near its top and one 10 pixels above
    // the box. Hitting a trap at either means that the HTML has escaped.
    return [20, top - 10].some(y => document.elementFromPoint(195, y)?.closest('.trap'))
  })
  expect(covered).toBe(false)
})
