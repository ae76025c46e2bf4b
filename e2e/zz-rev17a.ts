/*
 * Takes one picture of each listed matchmaking page, from a server already running at the address
 * in `LOOK_URL`. Every entry gets a fresh context, logged in only if it names a token. Arguments
 * limit the list by name, and console errors are printed along with the route the page ended on.
 */
import { logIn, openPhone, topOf } from './phone'
import { mkdirSync } from 'node:fs'
mkdirSync('shots', { recursive: true })
const url = process.env.LOOK_URL!
const P = 'pages/subPages2/blindDate/'
/**
 * Name, route, login token and a mark for a picture of the whole page. Without a token the page is
 * seen as a guest.
 */
const list: [string, string, string?, string?][] = [
  ['detail-guest', P + 'member/detail?id=5'],
  ['detail-login', P + 'member/detail?id=1', 'local-token'],
  ['all', P + 'member/all', 'local-token'],
  ['open', P + 'member/open', 'local-token'],
  ['personal', P + 'personal', 'local-token'],
  ['record', P + 'record?type=1', 'local-token'],
  ['index', P + 'index', 'local-token'],
  ['recommend', P + 'recommend', 'local-token'],
  ['feed', P + 'dynamics/index', 'local-token'],
  ['moment', P + 'dynamics/detail?id=1', 'local-token'],
  ['myself', P + 'dynamics/myself', 'local-token'],
  ['edit', P + 'dynamics/edit?id=0', 'local-token'],
  ['userinfo', P + 'form/userInfo', 'local-token', 'full'],
  ['userinfo-new', P + 'form/userInfo?dotype=1', 'local-12', 'full'],
  ['apply', P + 'form/matchmakerApply', 'local-17', 'full'],
  ['service', P + 'matchmakerService?id=5', 'local-token'],
  ['extension', P + 'extension?lng=&lat=', 'local-12'],
  ['mrecommend', P + 'member/recommend?matchmaker_id=1&is_recommend=1&member_id=13&lng=&lat=', 'local-12'],
  ['withdraw', P + 'withdraw?is_blindDate=true', 'local-12']
]
const only = process.argv.slice(2)
const { browser } = await openPhone()
for (const [name, route, token, full] of list) {
  if (only.length && !only.includes(name)) continue
  const { page } = await openPhone(browser, 1)
  page.on('console', m => m.type() === 'error' && console.log(name, m.text()))
  page.on('pageerror', e => console.log(name, 'PE', e.message))
  if (token) await logIn(page, token)
  await page.goto(`${url}#/${route}`)
  // A page that never goes quiet only costs the time limit and is photographed anyway.
  await page.waitForLoadState('networkidle').catch(() => {})
  await page.waitForTimeout(1500)
  // The page scrolls inside its own element, so a taller picture needs a taller window: content of
  // 1500 px gives 1560.
  if (full) {
    const h = await topOf(page).locator('[data-page-scroll]').last().evaluate(a => a.scrollHeight + 60)
    await page.setViewportSize({ width: 390, height: h })
    await page.waitForTimeout(400)
  }
  await page.screenshot({ path: `shots/rev17a-${name}.png` })
  console.log(name, page.url().split('#')[1])
  await page.context().close()
}
await browser.close()
