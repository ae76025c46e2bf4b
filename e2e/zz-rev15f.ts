/*
 * Tries the food ordering pages under awkward conditions: as a guest, with responses lost on the
 * way, and with store data that is missing or unusual. An attempt opens a fresh page through
 * `start`, bends the server's responses if it needs to, and only then loads the route. Arguments
 * name the attempts to run; without any, all of them run. An error in one is printed and
 * photographed, and the next still runs.
 */
import { logIn, openPhone, serve, topOf, named } from './phone'
import type { Page } from 'playwright-core'
const server = await serve()
/**
 * `start` replaces this page for each attempt, and the helpers below read it when they are called.
 */
let { browser, page } = await openPhone()
const B = 'pages/subPages2/businessCenter/'
const shot = async (n: string) => { await page.waitForTimeout(900); await page.screenshot({ path: `shots/rev15f-${n}.png` }); console.log(n, page.url().split('#')[1]) }
const top = () => topOf(page)
const press = (n: string | RegExp) => top().getByRole('button', { name: n }).first().click()
/**
 * Closing the old context drops its login and routes. The result is a function that loads the
 * page, so a caller can register `change` or `lose` in between: after `start`, because they attach
 * to the new page, and before the load, because the first requests must already pass through them.
 */
const start = async (r: string, login?: string) => {
  await page.context().close()
  page = (await openPhone(browser, 1)).page
  page.setDefaultTimeout(15000)
  page.on('console', m => m.type() === 'error' && console.log('  console:', m.text().slice(0, 300)))
  page.on('pageerror', e => console.log('  page error:', e.message, e.stack?.split('\n')[1]))
  if (login) await logIn(page, login)
  return () => page.goto(`${server.url}#/${r}`).then(() => page.waitForTimeout(4000))
}
/**
 * Fetches the server's response and lets `f` edit its data. An `f` that returns nothing has
 * changed the data in place, as in `hide`; one that returns a value replaces the data, as in
 * `follow`.
 */
const change = (action: string, f: (data: any) => any) => page.route(u => u.href.includes(action), async route => { const r = await route.fetch(); const j = await r.json(); j.data = f(j.data) ?? j.data; await route.fulfill({ response: r, json: j }) })
/**
 * The request is passed on to the server, but the page sees a network failure.
 */
const lose = (action: string) => page.route(u => u.href.includes(action), async route => { await route.fetch(); await route.abort() })
const only = process.argv.slice(2)
const attempt = async (n: string, f: () => Promise<unknown>) => { if (only.length && !only.includes(n)) return; console.log('---', n); try { await f() } catch (e) { console.log('FAILED', n, String(e).slice(0, 300)); await shot('fail-' + n) } }
const menu = B + 'foodList/foodList?id=2&storeid=2'
const row = (t: string) => top().locator('.dish-row', { hasText: t })

await attempt('guest', async () => {
  await (await start(menu))(); await row('海盐卷').getByLabel('增加').click(); await shot('guest-add')
  // The dish is added again after the login. The picture taken before that shows whether the
  // guest's first try was kept.
  await named(page, '短信验证码登录').click().catch(() => console.log('no login page')); await top().getByPlaceholder('请输入手机号').fill('13900000077'); await named(page, '获取短信验证码').click(); await page.getByLabel('短信验证码').fill('1234'); await named(page, '登录').click(); await page.waitForTimeout(4000); await shot('guest-back')
  await row('海盐卷').getByLabel('增加').click(); await shot('guest-added'); await press('去结算'); await page.waitForTimeout(2500); await shot('guest-order'); await press('提交订单'); await shot('guest-submit')
})
await attempt('guestcart', async () => { await (await start(B + 'foodShopping/foodShopping'))(); await shot('guest-cart'); await page.goto(`${server.url}#/${B}foodOrder/foodOrder?id=2`); await page.waitForTimeout(3000); await shot('guest-form') })
// Shows what the menu does when the server has received the dish but the page can't know it.
await attempt('lostadd', async () => { const go = await start(menu, 'local-13'); await lose('do=addShopCart'); await go(); await row('海盐卷').getByLabel('增加').click(); await shot('lost-add') })
await attempt('lostorder', async () => { const go = await start(menu, 'local-14'); await lose('do=createDeliveryOrder'); await go(); await row('蒜香法棍').getByLabel('增加').click(); await page.waitForTimeout(600); await row('蒜香法棍').getByLabel('增加').click(); await page.waitForTimeout(1500); await press('去结算'); await page.waitForTimeout(3000); await named(page, '到店自取').click(); await page.waitForTimeout(1200); await page.locator('.van-dialog__confirm').last().click(); await page.waitForTimeout(2000); await shot('lost-form'); await press('提交订单'); await page.waitForTimeout(2000); await shot('lost-order') })
await attempt('hide', async () => { const go = await start(menu, 'local-13'); await change('do=cateList', d => { d.storeinfo.hideinfo = 1; d.storeinfo.community = [] }); await go(); await shot('hide') })
// The store becomes an empty list, and the first dish's group gets a single entry with a name and
// a null price, to see what the page draws from almost nothing.
await attempt('hide2', async () => { const go = await start(menu, 'local-13'); await change('do=cateList', d => { d.storeinfo = []; d.imgstyle = undefined }); await change('do=goodsInfo', d => { d.goodslist[0].categoods = [{ id: 5, pid: d.goodslist[0].id, name: '只有名字', price: null }] }); await go(); await shot('bare') })
await attempt('rest', async () => { const go = await start(menu, 'local-13'); await change('do=cateList', d => { d.storeinfo.is_business = 0; d.storeinfo.album = [] }); await go(); await shot('rest') })
await attempt('follow', async () => { const go = await start(menu, 'local-13'); await change('do=Follow', () => ({ status: 1, gzimage: 'x' })); await go(); await shot('follow') })
await attempt('gone', async () => { const go = await start(B + 'foodIntroduced/foodIntroduced?id=951', 'local-13'); await go(); await shot('gone') })
await attempt('hospital', async () => { const go = await start(B + 'foodList/foodList?id=1&storeid=1&tableid=1', 'local-13'); await change('do=deliveryOrderSubmit', d => { d.newdiy = 1 }); await go(); await row('西湖醋鱼').getByLabel('增加').click(); await page.waitForTimeout(1200); await press('去结算'); await page.waitForTimeout(3000); await press('提交订单'); await shot('hospital') })
await attempt('cashier', async () => { const go = await start(B + 'foodIntroduced/foodIntroduced?id=925', 'local-15'); await go(); await top().locator('.buy').getByRole('button', { name: '加入购物车' }).click(); await page.waitForTimeout(1500); await press('去结算'); await page.waitForTimeout(3000); await shot('c-form'); await press('提交订单'); await page.waitForTimeout(3000); await shot('c-cashier'); await top().getByLabel('返回').click(); await page.waitForTimeout(2000); await shot('c-back') })
await browser.close(); console.log('done'); await server.close(); process.exit(0)
