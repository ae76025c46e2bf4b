/*
 * These tests cover how the app stacks its pages and recovers when something is missing. They go
 * through links, typed addresses, the phone's back button, reloads, script files that fail to
 * load, a newly published build, a login that changes in another window, and pulling down to
 * refresh. Most failures are staged with Playwright routes, which are set only after the starting
 * page has loaded, so that only the next step is hit.
 */
import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const HOME = 'pages/mainPages/index/index'
const SEARCH = 'pages/subPages/search/search'
const LOGIN = 'pages/mainPages/login/login'
const STORES = 'pages/mainPages/store/list'

test('two fast taps on a link open one page and press nothing on it', async () => {
  await phone.open()
  const tap = await phone.fingerOn(phone.page.getByText('附近好店', { exact: true }).first())
  await tap()
  await tap(100)
  await phone.at(STORES)
  // A page opened by the second tap would need a moment to appear, so the place is checked again
  // after a pause.
  await phone.page.waitForTimeout(600)
  await phone.at(STORES)
  // One step back reaches the home page, so the list was opened only once.
  await phone.page.goBack()
  await phone.at(HOME)
})

test('a shared link keeps its query, and a typed address opens above the current page', async () => {
  await phone.open(`${SEARCH}?keyword=老 火锅&head_id=42&aid=1`)
  await phone.at(SEARCH)
  // The value is stored as JSON, hence the quotes inside the string.
  expect(await phone.page.evaluate(() => localStorage.head_id)).toBe('"42"')
  expect(await phone.page.evaluate(() => history.state.pages[0].url)).toBe(`${SEARCH}?keyword=老 火锅&head_id=42&aid=1`)

  // The address matches no page, yet its `head_id` must still replace the stored one: 42 becomes
  // 7.
  await phone.page.evaluate(() => (location.hash = '#/pages/nowhere?head_id=7'))
  await phone.page.getByText('页面不存在').waitFor()
  expect(await phone.page.evaluate(() => localStorage.head_id)).toBe('"7"')
  await phone.page.reload()
  await phone.page.getByText('页面不存在').waitFor()
  // The search page must still lie below, although the reload happened on the missing page.
  await phone.back()
  await phone.at(SEARCH)
})

test('a page that fails to load offers a retry', async () => {
  await phone.open()
  const search = phone.page.getByPlaceholder('搜服务、商家、好物')
  await search.waitFor()
  await phone.page.route(/assets\/SearchPage-.*\.js/, route => route.abort())
  await search.click()
  await phone.page.getByText('页面没有打开，请检查网络').waitFor()
  // The file has to be reachable again before the retry, or the same message would return.
  await phone.page.unrouteAll()
  await phone.tap('重试')
  await phone.page.getByPlaceholder('商品/头条/店铺').waitFor()
  await phone.page.goBack()
  await phone.at(HOME)
})

test.each([
  ['opens by itself', '', true],
  ['waits for a tap while words stand in a field', '火锅', true],
  ['doesn’t start again and again where the old build comes back', '', false]
])('after a new build is published, a page whose file has gone %s', async (_, typed, isServed) => {
  await phone.open()
  const search = phone.page.getByPlaceholder('搜服务、商家、好物')
  await search.waitFor()
  // Counts loads of the whole app. The listener is added after `open`, so the first load isn't
  // included.
  let starts = 0
  phone.page.on('request', request => request.isNavigationRequest() && starts++)
  // With `isServed`, the file is missing until the app has restarted once and is then delivered,
  // as after a real update. Without it, the file stays missing after the restart too.
  await phone.page.route(/assets\/SearchPage-.*\.js/, route => (isServed && starts ? route.continue() : route.fulfill({ status: 404 })))
  await phone.page.route(/version\.json/, route => route.fulfill({ json: { build: 'next' } }))
  // Any text field with words in it will do, so one is added to the page by hand.
  if (typed) await phone.page.evaluate(text => (document.body.appendChild(document.createElement('textarea')).value = text), typed)
  await search.click()
  // With an empty field and a served file the app restarts without asking, so no message is
  // awaited in that case.
  if (typed || !isServed) await phone.page.getByText('新版本已经发布').waitFor()
  if (typed) {
    expect(starts).toBe(0)
    await phone.tap('重新加载')
  }
  if (isServed) await phone.page.getByPlaceholder('商品/头条/店铺').waitFor()
  else await expect.poll(() => starts).toBe(1)
  // A second restart would follow shortly after the first, so the count is checked again after a
  // pause.
  await phone.page.waitForTimeout(500)
  expect(starts).toBe(1)
})

test('the phone’s back button closes a popup before the page', async () => {
  await phone.open()
  await phone.top().locator('[data-block="menu"]').getByText('附近好店').click()
  await phone.at(STORES)
  await phone.top().getByLabel('分享').click()
  const menu = phone.page.getByText('复制链接')
  await menu.waitFor()
  // The first step back may only close the menu, and the second one leaves the page.
  await phone.page.goBack()
  await menu.waitFor({ state: 'hidden' })
  await phone.at(STORES)
  await phone.page.goBack()
  await phone.at(HOME)
})

test('a missing part of the app shows a message, and a restart loads it', async () => {
  await phone.open(STORES)
  await phone.at(STORES)
  await phone.page.route(/assets\/TitleBlock-.*\.js/, route => route.abort())
  await phone.top().getByLabel('首页').click()
  await phone.page.getByText('有内容没有加载出来').waitFor()
  await phone.page.unrouteAll()
  await phone.answer('有内容没有加载出来')
  await phone.page.getByText('街坊推荐').waitFor()
})

test.each([
  ['a page', 'pages/mainPages/userCenter/userCenter', '待付款'],
  ['an item of the bottom menu', 'pages/subPages2/phoneBook/phoneBook', '我的']
])('a guest who won’t log in for %s is back where it was tapped', async (_, start, button) => {
  await phone.open(start)
  await phone.tap(button)
  await phone.at(LOGIN)
  await phone.back()
  await phone.at(start)
  // Leaves time for the page to send the guest to the login again, which it must not do by itself.
  await phone.page.waitForTimeout(1500)
  await phone.at(start)
  await phone.tap(button)
  await phone.at(LOGIN)
  // The way back must also survive a reload of the login page.
  await phone.page.reload()
  await phone.at(LOGIN)
  await phone.page.goBack()
  await phone.at(start)
})

test('logging out in one window also clears the other, until the member is back', async () => {
  await phone.open('pages/mainPages/userCenter/userCenter')
  /** Changes the session in another window. A frame replaces that window, because Chromium under load may never close a window. */
  const elsewhere = async (token: string | null) => {
    // Start listening before the change, or a fast reload could be missed.
    const reloaded = phone.page.waitForEvent('load')
    await phone.page.evaluate(text => {
      const other = document.body.appendChild(document.createElement('iframe')).contentWindow!
      // A `storage` event reaches the other documents of the same origin, not the one that made
      // the change, so the write goes through the frame. The timeout lets `evaluate` return before
      // the reload destroys its context.
      setTimeout(() => (text ? other.localStorage.setItem('norvak_user_token', text) : other.localStorage.removeItem('norvak_user_token')))
    }, token)
    await reloaded
  }
  const draft = () => phone.page.evaluate(() => sessionStorage['formDraft:chat-1--1-2'])
  const known = () => expect.poll(() => phone.page.evaluate(() => sessionStorage.formDraftOwner)).toBe('1')
  await phone.page.getByText('去登录 >').waitFor()
  await elsewhere('"local-token"')
  await phone.page.getByText('林小满').first().waitFor()
  // The draft is written only once the app has recorded whose drafts these are.
  await known()
  await phone.page.evaluate(() => (sessionStorage['formDraft:chat-1--1-2'] = '{"draft":"half written","messages":[]}'))
  await elsewhere(null)
  // The draft must be out of reach while nobody is logged in, but not lost: the last line of this
  // test finds it again in the chat.
  expect(await draft()).toBeUndefined()
  await elsewhere('"local-token"')
  await known()
  await phone.page.evaluate(() => (location.hash = '#/pages/subPages/homepage/chat/chat?other_party_id=2'))
  await expect.poll(() => phone.top().locator('textarea').inputValue()).toBe('half written')
})

test('pulling down refreshes a page, even if the touched element is redrawn meanwhile', async () => {
  await phone.open()
  await phone.page.getByText('湖畔同城 · 街坊邻里的生活帮手').waitFor()
  // Raw touch events allow the finger to stay down while the page changes under it.
  const devtools = await phone.page.context().newCDPSession(phone.page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints: y ? [{ x: 200, y }] : [] })
  const touched = await phone.page.evaluateHandle(() => document.elementFromPoint(200, 300)!)
  await touch('touchStart', 300)
  // 18 moves of 10 pixels, from 310 to 480, pull the page down by 180 pixels in all.
  for (let y = 310; y <= 480; y += 10) await touch('touchMove', y)
  // Touch events keep going to the element where the touch began. Once it is removed, they no
  // longer bubble up to the page, so a listener on an ancestor would miss the end of the touch.
  await touched.evaluate(element => element.remove())
  const refreshed = phone.page.waitForRequest(/do=newHomePage/)
  await touch('touchEnd')
  await refreshed
})
