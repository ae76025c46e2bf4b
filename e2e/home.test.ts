/*
 * Checks that the home page appears and stays usable through navigation, reloads, lost
 * connections, failed responses and an ended session. The tests of difficult starts first load the
 * app normally, then change `localStorage` or intercept requests, and reload. Whether `lastHome`
 * is kept decides what is tested: with it the stored copy can be shown, without it the page has to
 * come from the server.
 */
import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const HOME = 'pages/mainPages/index/index'

test('the app opens on its home page, and the page stack survives a reload', async () => {
  await phone.open()
  const home = phone.page.locator(`[data-route="${HOME}"]`)
  await home.getByText('美食外卖').waitFor()
  expect(await phone.page.title()).toBe('湖畔同城')

  await phone.page.getByText('附近好店', { exact: true }).first().click()
  await phone.at('pages/mainPages/store/list')
  expect(phone.page.url()).toContain('aid=1')

  // A reload clears everything in memory, so the page and the way back to the home page have to be
  // restored from what the browser keeps.
  await phone.page.reload()
  await phone.at('pages/mainPages/store/list')
  await phone.page.goBack()
  await phone.at(HOME)
  await home.getByText('美食外卖').waitFor()

  await phone.page.getByText('附近好店', { exact: true }).first().click()
  await phone.at('pages/mainPages/store/list')
  await phone.back()
  await phone.at(HOME)
  expect(phone.errors).toEqual([])
})

test('a covered page keeps its scroll position', async () => {
  await phone.open()
  // Waits for more content, because an area that is still too short can't be scrolled to 200.
  await phone.page.getByText('街坊推荐').waitFor()
  const scroller = phone.page.locator(`[data-route="${HOME}"] .page-scroller`)
  await scroller.evaluate(area => area.scrollTo(0, 200))
  await phone.page.getByText('附近好店', { exact: true }).first().click()
  await phone.at('pages/mainPages/store/list')
  await phone.back()
  await phone.at(HOME)
  expect(await scroller.evaluate(area => area.scrollTop)).toBe(200)
})

/** Deletes the stored home page. */
const forgetHome = () => phone.page.addInitScript(() => localStorage.removeItem('lastHome'))

test('a first start without a connection offers another try, which brings the home page, its menu and the settings', async () => {
  await phone.open()
  await phone.page.getByText('美食外卖').waitFor()
  // An init script runs before the page's own scripts on each later load. Removing the keys right
  // away would not be enough if the running page stored them again before the reload.
  await phone.page.addInitScript(() => ['lastHome', 'lastMenus', 'platformInfor'].forEach(key => localStorage.removeItem(key)))
  // Only the server requests fail. The app's own files still load, so the app itself can show the
  // message and the retry button.
  await phone.page.route('**/uniapp.php**', route => route.abort())
  await phone.page.reload()
  await phone.page.getByText('首页没有加载出来').waitFor()
  await phone.page.unroute('**/uniapp.php**')
  await phone.tap('重试')
  await phone.page.getByText('美食外卖').waitFor()
  await phone.top().locator('.tab-bars').getByText('我的').waitFor()
  await expect.poll(() => phone.page.evaluate(() => localStorage.platformInfor)).toContain('湖畔同城')
})

test('a returning user sees the stored home page, and pulling it down offline shows a message', async () => {
  await phone.open()
  await phone.page.getByText('湖畔同城 · 街坊邻里的生活帮手').waitFor()
  await phone.page.route('**/uniapp.php**', route => route.abort())
  await phone.page.reload()
  await phone.page.getByText('美食外卖').waitFor()
  // Also passes if the message never appeared. It keeps a message caused by the reload from being
  // taken for the one expected after the pull.
  await phone.page.getByText('网络不给力').waitFor({ state: 'hidden' })

  const devtools = await phone.page.context().newCDPSession(phone.page)
  // Sends real touch events through a DevTools session, which Playwright offers for Chromium only.
  // `touchEnd` is called without `y` and so carries an empty list of points.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints: y ? [{ x: 200, y }] : [] })
  const placeOf = async (text: string) => (await phone.top().getByText(text, { exact: true }).first().boundingBox())!.y
  // The two positions are compared during the pull: the content has to move down by more than 40
  // pixels while the tab bar stays exactly where it was.
  const [menu, bar] = [await placeOf('美食外卖'), await placeOf('我的')]
  await touch('touchStart', 300)
  // Moves in 18 steps of 10 pixels, which puts the finger 180 pixels below its start at 300.
  for (let y = 310; y <= 480; y += 10) await touch('touchMove', y)
  await expect.poll(() => placeOf('美食外卖')).toBeGreaterThan(menu + 40)
  expect(await placeOf('我的')).toBe(bar)
  // The message is visible only for a moment.
  const said = phone.page.getByText('网络不给力').waitFor()
  await touch('touchEnd')
  await said
  await expect.poll(() => placeOf('美食外卖')).toBe(menu)
})

test('a failed block leaves a gap, and an ended session doesn’t stop the home page', async () => {
  await phone.open()
  await phone.page.getByText('美食外卖').waitFor()
  await forgetHome()
  await phone.page.evaluate(() => {
    localStorage.removeItem('lastMenus')
    // The stored value is JSON, hence the inner quotes; the requests matched below carry it as
    // `token=ended`.
    localStorage.setItem('norvak_user_token', '"ended"')
  })
  // The order of the checks matters: a banner request gets the 500 even when it carries the ended
  // token. `fallback` lets everything else through unchanged.
  await phone.page.route('**/uniapp.php**', (route, request) => {
    if (request.postData()?.includes('item_key=banner')) return route.fulfill({ status: 500, body: 'broken' })
    if (request.postData()?.includes('token=ended')) return route.fulfill({ json: { errno: 2, message: '', data: {} } })
    return route.fallback()
  })
  await phone.page.reload()
  await phone.page.getByText('街坊推荐').waitFor()
  await phone.page.getByText('我的', { exact: true }).waitFor()
  // `count` doesn't wait, so it comes after the waits for other parts of the page, which show that
  // loading went on past the failed block.
  expect(await phone.page.locator('[data-block="banner"]').count()).toBe(0)
})

/** Waits for the end of the home page. */
const wholeHome = () => phone.page.getByText('湖畔同城 · 街坊邻里的生活帮手').waitFor()

test('the first blocks are requested before the app has loaded, and only once', async () => {
  await phone.open()
  await wholeHome()
  await forgetHome()
  const asked: string[] = []
  const isBlock = (request: string) => request.includes('getItemParams')
  // Joins the URL and the body, so that requests to the same URL with different bodies count as
  // different.
  phone.page.on('request', request => request.url().includes('do=') && asked.push(`${request.url()} ${request.postData()}`))
  // Holds the main script back until more than three block requests have been seen, so these can't
  // come from that script. If they don't appear, the poll fails and the script stays blocked.
  await phone.page.route('**/assets/index-*.js', async route => {
    await expect.poll(() => asked.filter(isBlock).length).toBeGreaterThan(3)
    await route.continue()
  })
  await phone.page.reload()
  await wholeHome()
  const blocks = asked.filter(isBlock)
  // A set drops duplicates: five requests, two of them identical, would give 4 against 5 and fail.
  expect(new Set(blocks).size).toBe(blocks.length)
})

test('a start without the main script offers a retry', async () => {
  await phone.open()
  await wholeHome()
  // With this script blocked, the message and the retry button have to work without it.
  await phone.page.route('**/assets/index-*.js', route => route.abort())
  await phone.page.reload()
  await phone.page.getByText('没有加载出来，请检查网络').waitFor()
  await phone.page.unroute('**/assets/index-*.js')
  await phone.page.getByText('重试').click()
  await wholeHome()
})

test('the share sheet opens without a connection', async () => {
  await phone.open()
  await wholeHome()
  // A pending request might report the outage first.
  await phone.page.waitForLoadState('networkidle')
  // Going offline may bring up a dialog at any time. The handler confirms it whenever it gets in
  // the way of a later step.
  await phone.page.addLocatorHandler(phone.page.locator('.van-dialog'), dialog => dialog.locator('.van-dialog__confirm').click())
  await phone.page.context().setOffline(true)
  await phone.page.getByLabel('分享').click()
  await phone.tap('复制链接')
})

test('an unknown page shows a message and a link to the home page', async () => {
  await phone.open('pages/nowhere/nowhere?x=1')
  await phone.page.getByText('页面不存在').waitFor()
  await phone.tap('返回')
  await phone.at(HOME)
})
