import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const HOME = 'pages/mainPages/index/index'

test('the app opens on its home page; pages stack up, survive a reload and lead back', async () => {
  await phone.open()
  const home = phone.page.locator(`[data-route="${HOME}"]`)
  await home.getByText('美食外卖').waitFor()
  expect(await phone.page.title()).toBe('湖畔同城')

  await phone.page.getByText('附近好店', { exact: true }).first().click()
  await phone.at('pages/mainPages/store/list')
  expect(phone.page.url()).toContain('aid=1')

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

test('a page left behind keeps its scroll place', async () => {
  await phone.open()
  await phone.page.getByText('街坊推荐').waitFor()
  const scroller = phone.page.locator(`[data-route="${HOME}"] .page-scroller`)
  await scroller.evaluate(area => area.scrollTo(0, 200))
  await phone.page.getByText('附近好店', { exact: true }).first().click()
  await phone.at('pages/mainPages/store/list')
  await phone.back()
  await phone.at(HOME)
  expect(await scroller.evaluate(area => area.scrollTop)).toBe(200)
})

/** The phone no longer knows the home page as it was. */
const forgetHome = () => phone.page.addInitScript(() => localStorage.removeItem('lastHome'))

test('without a connection the home page offers another try, and recovers', async () => {
  await phone.open()
  await phone.page.getByText('美食外卖').waitFor()
  await forgetHome()
  await phone.page.route('**/uniapp.php**', route => route.abort())
  await phone.page.reload()
  await phone.page.getByText('首页没有加载出来').waitFor()
  await phone.page.unroute('**/uniapp.php**')
  await phone.tap('重试')
  await phone.page.getByText('美食外卖').waitFor()
})

test('who comes back sees the home page as it was; pulling it down without a connection says so and moves no bar', async () => {
  await phone.open()
  await phone.page.getByText('湖畔同城 · 街坊邻里的生活帮手').waitFor()
  await phone.page.route('**/uniapp.php**', route => route.abort())
  await phone.page.reload()
  await phone.page.getByText('美食外卖').waitFor()
  await phone.page.getByText('网络不给力').waitFor({ state: 'hidden' })

  const devtools = await phone.page.context().newCDPSession(phone.page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints: y ? [{ x: 200, y }] : [] })
  const placeOf = async (text: string) => (await phone.top().getByText(text, { exact: true }).first().boundingBox())!.y
  const [menu, bar] = [await placeOf('美食外卖'), await placeOf('我的')]
  await touch('touchStart', 300)
  for (let y = 310; y <= 480; y += 10) await touch('touchMove', y)
  await expect.poll(() => placeOf('美食外卖')).toBeGreaterThan(menu + 40)
  expect(await placeOf('我的')).toBe(bar)
  // It is said for a moment only.
  const said = phone.page.getByText('网络不给力').waitFor()
  await touch('touchEnd')
  await said
  await expect.poll(() => placeOf('美食外卖')).toBe(menu)
})

test('a block that cannot be loaded leaves a gap, and an ended session costs a visitor nothing', async () => {
  await phone.open()
  await phone.page.getByText('美食外卖').waitFor()
  await forgetHome()
  await phone.page.evaluate(() => {
    localStorage.removeItem('lastMenus')
    localStorage.setItem('norvak_user_token', '"ended"')
  })
  await phone.page.route('**/uniapp.php**', (route, request) => {
    if (request.postData()?.includes('item_key=banner')) return route.fulfill({ status: 500, body: 'broken' })
    if (request.postData()?.includes('token=ended')) return route.fulfill({ json: { errno: 2, message: '', data: {} } })
    return route.fallback()
  })
  await phone.page.reload()
  await phone.page.getByText('街坊推荐').waitFor()
  await phone.page.getByText('我的', { exact: true }).waitFor()
  expect(await phone.page.locator('[data-block="banner"]').count()).toBe(0)
})

/** All of it has come; nothing more is asked. */
const wholeHome = () => phone.page.getByText('湖畔同城 · 街坊邻里的生活帮手').waitFor()

test('the first blocks are asked for before the app has come, and once', async () => {
  await phone.open()
  await wholeHome()
  await forgetHome()
  const asked: string[] = []
  const isBlock = (request: string) => request.includes('getItemParams')
  phone.page.on('request', request => request.url().includes('do=') && asked.push(`${request.url()} ${request.postData()}`))
  await phone.page.route('**/assets/index-*.js', async route => {
    await expect.poll(() => asked.filter(isBlock).length).toBeGreaterThan(3)
    await route.continue()
  })
  await phone.page.reload()
  await wholeHome()
  const blocks = asked.filter(isBlock)
  expect(new Set(blocks).size).toBe(blocks.length)
})

test('a start that loses the main file offers another try', async () => {
  await phone.open()
  await wholeHome()
  await phone.page.route('**/assets/index-*.js', route => route.abort())
  await phone.page.reload()
  await phone.page.getByText('没有加载出来，请检查网络').waitFor()
  await phone.page.unroute('**/assets/index-*.js')
  await phone.page.getByText('重试').click()
  await wholeHome()
})

test('the ways to share stand ready without a connection', async () => {
  await phone.open()
  await wholeHome()
  // A question that was still on its way may report the outage first.
  await phone.page.waitForLoadState('networkidle')
  await phone.page.addLocatorHandler(phone.page.locator('.van-dialog'), dialog => dialog.locator('.van-dialog__confirm').click())
  await phone.page.context().setOffline(true)
  await phone.page.getByLabel('分享').click()
  await phone.tap('复制链接')
})

test('an unknown page says so and leads home', async () => {
  await phone.open('pages/nowhere/nowhere?x=1')
  await phone.page.getByText('页面不存在').waitFor()
  await phone.tap('返回')
  await phone.at(HOME)
})
