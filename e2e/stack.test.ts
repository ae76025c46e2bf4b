import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const HOME = 'pages/mainPages/index/index'
const SEARCH = 'pages/subPages/search/search'
const STORES = 'pages/mainPages/store/list'

test('two fast taps on a link open one page, and reach nothing on it', async () => {
  await phone.open()
  const { x, y } = (await phone.page.getByText('附近好店', { exact: true }).first().boundingBox())!
  await phone.page.touchscreen.tap(x + 5, y + 5)
  await phone.page.waitForTimeout(80)
  await phone.page.touchscreen.tap(x + 5, y + 5)
  await phone.at(STORES)
  await phone.page.waitForTimeout(600)
  await phone.at(STORES)
  await phone.page.goBack()
  await phone.at(HOME)
})

test('a shared link keeps its words and its sender; what is typed into the address bar opens above', async () => {
  await phone.open(`${SEARCH}?keyword=老 火锅&head_id=42&aid=1`)
  await phone.at(SEARCH)
  expect(await phone.page.evaluate(() => localStorage.head_id)).toBe('"42"')
  expect(await phone.page.evaluate(() => history.state.pages[0].url)).toBe(`${SEARCH}?keyword=老 火锅&head_id=42&aid=1`)

  await phone.page.evaluate(() => (location.hash = '#/pages/nowhere?head_id=7'))
  await phone.page.getByText('页面不存在').waitFor()
  expect(await phone.page.evaluate(() => localStorage.head_id)).toBe('"7"')
  await phone.page.reload()
  await phone.page.getByText('页面不存在').waitFor()
  await phone.back()
  await phone.at(SEARCH)
})

test('a page that cannot be fetched offers another try', async () => {
  await phone.open()
  const search = phone.page.getByPlaceholder('搜商家、好物、帖子')
  await search.waitFor()
  await phone.page.route(/assets\/SearchPage-.*\.js/, route => route.abort())
  await search.click()
  await phone.page.getByText('页面没有打开，请检查网络').waitFor()
  await phone.page.unrouteAll()
  await phone.tap('重试')
  await phone.page.getByPlaceholder('商品/头条/店铺').waitFor()
  await phone.page.goBack()
  await phone.at(HOME)
})

test('the phone’s back closes what lies over a page before the page', async () => {
  await phone.open()
  await phone.tap('附近好店')
  await phone.at(STORES)
  await phone.top().getByLabel('分享').click()
  const menu = phone.page.getByText('发送给朋友')
  await menu.waitFor()
  await phone.page.goBack()
  await menu.waitFor({ state: 'hidden' })
  await phone.at(STORES)
  await phone.page.goBack()
  await phone.at(HOME)
})
