import { mkdirSync } from 'node:fs'
import { logIn, openPhone, serve, topOf, named } from './phone'
mkdirSync('shots', { recursive: true })
const server = await serve()
console.log('URL', server.url)
const { browser, page } = await openPhone()
page.on('console', m => m.type() === 'error' && console.log('console:', m.text()))
page.on('pageerror', e => console.log('page error:', e.message))
await logIn(page)
page.setDefaultTimeout(30000)
const B = 'pages/subPages2/businessCenter/'
const shot = async (n: string) => { await page.waitForTimeout(900); await page.screenshot({ path: `shots/rev15f-${n}.png` }); console.log(n, page.url().split('#')[1]) }
const go = async (r: string) => { await page.goto('about:blank'); await page.goto(`${server.url}#/${r}`); await page.waitForTimeout(4000) }
const attempt = async (n: string, f: () => Promise<unknown>) => { try { await f() } catch (e) { console.log('FAILED', n, String(e).slice(0, 300)); await shot('fail-' + n) } }
const top = () => topOf(page)
const press = (n: string | RegExp) => top().getByRole('button', { name: n }).first().click()
await attempt('stores', async () => { await go(B + 'businessCenter'); await top().locator('.line-card, .stores article').first().waitFor(); await shot('stores') })
await attempt('menu', async () => {
  await go(B + 'foodList/foodList?id=1&storeid=1'); await top().locator('.dish-row').first().waitFor(); await shot('menu')
  await top().locator('.dish-row', { hasText: '番茄炒蛋' }).getByLabel('增加').click(); await page.waitForTimeout(1200)
  await top().locator('.dish-row', { hasText: '农家小炒肉' }).getByRole('button', { name: '选规格' }).click()
  await press(/溏心蛋/); await press('加入购物车'); await shot('picker'); await top().getByLabel('关闭').first().click()
  await top().getByLabel('购物车').click(); await shot('cart'); await top().getByLabel('购物车').click()
  await top().locator('[data-page-scroll]').last().evaluate(a => a.scrollBy(0, 700)); await shot('menu-scrolled')
  await press('去结算'); await page.waitForTimeout(3000); await shot('order')
  await top().locator('[data-page-scroll]').last().evaluate(a => a.scrollBy(0, 1700)); await shot('order-foot')
})
await attempt('dish', async () => { await go(B + 'foodIntroduced/foodIntroduced?id=915'); await top().locator('.buy').waitFor(); await shot('dish'); await top().locator('[data-page-scroll]').last().evaluate(a => a.scrollBy(0, 700)); await shot('dish2') })
await attempt('carts', async () => { await go(B + 'foodShopping/foodShopping'); await top().locator('.bottom-bar').waitFor(); await shot('carts') })
await attempt('table', async () => { await go(B + 'foodList/foodList?id=1&storeid=1&tableid=1'); await press('去结算'); await page.waitForTimeout(3000); await shot('table') })
await attempt('hot', async () => { await go(B + 'foodList/foodList?id=3&storeid=3'); await top().locator('.dish-row').first().waitFor(); await shot('parted') })
await attempt('guest', async () => { await page.evaluate(() => 0); })
await browser.close(); 
console.log('done'); await server.close(); process.exit(0)
