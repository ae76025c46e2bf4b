/*
 * Walks through the lists of the home page, a designed page and the search on one shared phone.
 * The first three tests check which rows and pages a tap, a link or a query leads to. The last one
 * logs in and checks that an update in one block leaves the scroll position and another block's
 * loaded rows alone. Rows arrive after network requests, so the tests wait with polling or waitFor
 * before they read a count once.
 */
import { expect, test } from 'vitest'
import { onPhone } from './journey'

const phone = onPhone()
const DESIGNED = 'pages/mainPages/index/diypage'

/**
 * Jumps the last matching scroll area to its end. The lists load their next rows in response to
 * this.
 */
const toBottom = () =>
  phone
    .top()
    .locator('[data-page-scroll]')
    .last()
    .evaluate(area => area.scrollTo(0, area.scrollHeight))

test('the lists at the end of the home page load more while scrolling', async () => {
  await phone.open()
  const list = phone.page.locator('[data-block="options"]')
  await list.scrollIntoViewIfNeeded()
  const stores = list.locator('.store-cards > *')
  // At least ten stores must be there before the scroll. Otherwise the later check for more than
  // ten could pass on the first load alone.
  await expect.poll(() => stores.count()).toBeGreaterThanOrEqual(10)
  await toBottom()
  await expect.poll(() => stores.count()).toBeGreaterThan(10)

  await list.getByRole('tab', { name: '限时抢购' }).click()
  await list.getByText('招牌红烧肉双人餐').waitFor()
  // count() reads once without waiting, so the wait for an offer of the new tab has to come first.
  expect(await stores.count()).toBe(0)
  expect(phone.errors).toEqual([])
})

test('the lists of a designed page start with the category in the page’s link', async () => {
  await phone.open()
  // Sections and tabs further down have the same name.
  await phone.top().getByRole('button', { name: '超值团购' }).first().click()
  await phone.at(DESIGNED)
  await phone.top().getByText('四人火锅畅吃套餐').first().waitFor()
  expect(await phone.page.title()).toBe('超值团购')

  await phone.open(`${DESIGNED}?type=3&cate_id=2`)
  await phone.top().locator('[data-block="options2"]').getByRole('button', { name: '甜品饮品', pressed: true }).waitFor()
})

test('a search finds the city’s offers, and a result opens', async () => {
  await phone.open()
  await phone.page.getByPlaceholder('搜服务、商家、好物').click()
  await phone.at('pages/subPages/search/search')
  await phone.page.getByPlaceholder('商品/头条/店铺').fill('火锅')
  await phone.tap('确定')
  await phone.top().getByText('四人火锅畅吃套餐').waitFor()
  await phone.top().getByRole('tab', { name: '商家' }).click()
  await phone.tap('山城老灶火锅（湖滨店）')
  await phone.at('pagesA/merchantcustomization/merchantcustomization')
  expect(phone.page.url()).toContain('sid=3')
})

test('setting a reminder updates the page without scrolling it', async () => {
  await phone.open(`${DESIGNED}?type=3`, { login: true })
  const list = phone.top().locator('[data-block="options2"] .goods-line')
  const place = () =>
    phone
      .top()
      .locator('[data-page-scroll]')
      .last()
      .evaluate(area => area.scrollTop)
  await list.first().waitFor()
  await toBottom()
  await expect.poll(() => list.count()).toBeGreaterThan(10)
  // Counted after the extra rows have loaded, so a list that fell back to its first rows would
  // show a smaller number at the end.
  const before = await list.count()

  const remind = phone.top().locator('[data-block="rush_goods"]').getByText('提醒我').first()
  await remind.scrollIntoViewIfNeeded()
  const scrolled = await place()
  // The listener is set up before the click, because a fast response could otherwise pass
  // unnoticed and the wait would time out.
  const reloaded = phone.page.waitForResponse(response => response.request().url().includes('do=HomePage'))
  await remind.click()
  await reloaded
  await phone.top().locator('[data-block="rush_goods"]').getByText('已关注').first().waitFor()
  expect(await place()).toBe(scrolled)
  expect(await list.count()).toBe(before)
})
