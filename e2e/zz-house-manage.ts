/*
 * Photographs five housing pages as a logged-in member, each in a fresh browser, then lets a guest
 * log in by text message from the personal centre. The last picture shows where the guest lands
 * after the login.
 */
import { logIn, openPhone, serve } from './phone'
const server = await serve()
const H = 'pages/subPages2/houseproperty/'
for (const [i, r] of ['mymake/mymake', 'secondeman/secondeman?newtype=0', 'collectionhouse/collectionhouse', 'merchantsettlement/merchantsettlement', 'browsetime/browsetime?type=1'].entries()) {
  const { browser, page } = await openPhone()
  await logIn(page, 'local-3')
  await page.goto(`${server.url}#/${H}${r}`)
  await page.waitForTimeout(3500)
  await page.screenshot({ path: `shots/hm-n${i}.png` })
  await browser.close()
}
// a guest logs in and comes back
const { browser, page } = await openPhone()
await page.goto(`${server.url}#/${H}personalcenter/personalcenter`)
await page.waitForTimeout(3000)
await page.getByText('短信验证码登录').last().click()
await page.getByPlaceholder('请输入手机号').last().fill('13800000000')
await page.getByText('获取短信验证码').last().click()
await page.getByLabel('短信验证码').fill('1234')
await page.waitForTimeout(800)
// A failed click is ignored, so the last picture is taken even if the login button can't be
// pressed.
await page.getByText('登录', { exact: true }).last().click().catch(() => {})
await page.waitForTimeout(4000)
await page.screenshot({ path: 'shots/hm-n5.png' })
process.exit(0)
