/*
 * Tries the matchmaking pages in unusual states and saves pictures of them: guests on member
 * pages, records with almost no fields, overlong text, a lost response and a member's own profile.
 * Each call of `run` opens a page of its own, so logins and faked responses don't leak into the
 * next. The server must already be running at the address in `LOOK_URL`. Arguments limit the runs
 * to those named.
 */
import { logIn, openPhone, topOf, named } from './phone'
import type { Page } from 'playwright-core'
const url = process.env.LOOK_URL!
const P = 'pages/subPages2/blindDate/'
const { browser } = await openPhone()
const only = process.argv.slice(2)
const at = (page: Page) => page.url().split('#')[1]
const shot = (page: Page, name: string) => page.screenshot({ path: `shots/rev17a-b-${name}.png` })
/**
 * `before` runs ahead of the first load, so the responses it fakes are in place for the page's
 * first requests. Only errors in `steps` are caught, and the picture and route are still recorded
 * then. A failing `before` or load stops the whole script.
 */
async function run(name: string, token: string | undefined, route: string, steps: (page: Page) => Promise<unknown>, before?: (p: Page) => Promise<unknown>) {
  if (only.length && !only.includes(name)) return
  const { page } = await openPhone(browser, 1)
  page.setDefaultTimeout(8000)
  page.on('console', m => m.type() === 'error' && console.log(name, 'console:', m.text()))
  page.on('pageerror', e => console.log(name, 'PE', e.message))
  if (token) await logIn(page, token)
  await before?.(page)
  await page.goto(`${url}#/${route}`)
  await page.waitForTimeout(2500)
  try { await steps(page) } catch (e) { console.log(name, 'FAILED', String(e).slice(0, 300)) }
  await shot(page, name)
  console.log(name, at(page))
  await page.context().close()
}
/**
 * Returns a function that still needs a page, which is the shape `run` expects for `before`. The
 * data is wrapped as a success, with errno 0, and the server is not asked.
 */
const fake = (action: string, data: unknown) => (page: Page) =>
  page.route(u => u.href.includes(action), r => r.fulfill({ contentType: 'application/json', body: JSON.stringify({ errno: 0, message: '', data }) }))

for (const route of ['personal', 'record?type=2', 'dynamics/myself', 'matchmakerService', 'form/userInfo', 'extension'])
  await run('guest-' + route.replace(/\W/g, '-'), undefined, P + 'member/all', async page => {
    // Changing the hash moves within the loaded app and adds a history entry, so going back has
    // the member list to return to.
    await page.evaluate(r => void (location.hash = '/' + r), P + route)
    await page.waitForTimeout(2500)
    console.log('  after open', at(page))
    await page.goBack(); await page.waitForTimeout(2000)
    console.log('  after back', at(page))
  })
await run('bare-detail', 'local-token', P + 'member/detail?id=5', async page => {
  for (const t of ['择偶', '动态', '联系TA', '基础资料']) { await named(page, t).click(); await page.waitForTimeout(700); await shot(page, 'bare-' + t) }
}, fake('do=getMemberInfo', { id: 5, switch_info: 2 }))
await run('bare-centre', 'local-token', P + 'personal', async page => { await page.waitForTimeout(500) }, fake('do=memberCenter', { examine: '2', reason: null, vip: [], top_rule: '' }))
// Two actions need faking here, so both are registered in one `before`. The second comment's
// `list` is an object with the key 0, not an array.
await run('bare-moment', 'local-token', P + 'dynamics/detail?id=5', async () => {}, async p => { await fake('do=dynamicDesc', { id: 5 })(p); await fake('do=dynamicComment', { list: [{ id: 1 }, { id: 2, list: { 0: { id: 5, content: 'x' } } }], total: null })(p) })
await run('bare-all', 'local-token', P + 'member/all', async () => {}, fake('dating&do=homeList', { list: [{ id: 1 }, { id: 2, nickname: '一二三四五六七八九十一二三四五', area: '呼和浩特市新城区', distances_text: '1234.5km', work: '某三甲医院药剂科主管药师兼社区健康讲座志愿讲师', hideimg: 1, video: 'x', cover: 'y' }], university: 0, total: 1 }))
await run('lost-unlock', 'local-token', P + 'member/detail?id=5', async page => {
  // Registered once the page has loaded. The server receives the unlock, but the page gets a
  // failed request.
  await page.route(u => u.href.includes('do=seeMemberInfo'), async r => { await r.fetch(); await r.abort() })
  await topOf(page).locator('.bottom-bar').getByText('查看资料').click()
  await page.waitForTimeout(2500); await shot(page, 'lost-unlock-1')
})
await run('scrolled', undefined, P + 'member/detail?id=5', async page => {
  await topOf(page).locator('[data-page-scroll]').last().evaluate(a => a.scrollBy(0, 2000)); await page.waitForTimeout(500)
})
await run('own', 'local-token', P + 'member/detail?id=13&is_self=true', async page => {
  await named(page, '联系TA').click(); await page.waitForTimeout(500)
  await topOf(page).locator('[data-page-scroll]').last().evaluate(a => a.scrollBy(0, 2000)); await page.waitForTimeout(500)
})
await run('kept', 'local-token', P + 'member/detail?id=14', async page => {
  await named(page, '联系TA').click(); await page.waitForTimeout(500)
})
await run('feed-vip', 'local-12', P + 'dynamics/index', async page => { await named(page, 'VIP专区').click(); await page.waitForTimeout(1500); await shot(page, 'feed-vip-1'); await named(page, '确定').click(); await page.waitForTimeout(1500) })
await run('promo', 'local-12', P + 'extension?lng=&lat=', async page => { await topOf(page).getByLabel('管理').first().click(); await page.waitForTimeout(800) })
await run('more', 'local-token', P + 'member/all?get_type=1', async page => { await named(page, '更多').click(); await page.waitForTimeout(800) })
await run('top', 'local-token', P + 'personal', async page => { await named(page, '立即开通').click(); await page.waitForTimeout(800) })
await run('approved', 'local-12', P + 'form/matchmakerApply', async page => { await page.waitForTimeout(800) })
await run('moment', 'local-token', P + 'dynamics/index', async page => { await topOf(page).locator('.content').first().click(); await page.waitForTimeout(1500) })
await browser.close()
