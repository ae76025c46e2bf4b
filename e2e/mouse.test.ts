/*
 * Checks in a desktop-sized window, without the phone helper, that dragging a banner isn't taken
 * for a click, while a real click still opens it.
 */
import { expect, test } from 'vitest'
import { chromium } from 'playwright-core'
import { ownBrowser, serveBuilt } from './phone'

test('on a desktop the mouse drags the banners, and a click still opens them', async () => {
  const server = await serveBuilt()
  const browser = await chromium.launch(ownBrowser())
  const page = await browser.newPage({ viewport: { width: 1000, height: 844 }, locale: 'zh-CN' })
  // Runs before the app's own scripts, so the app finds both entries at its first start.
  await page.addInitScript(() => {
    localStorage.privacyConsent = '1'
    localStorage.redPacketGetTime = String(Date.now())
  })
  await page.goto(server.url)
  const banners = page.locator('.van-swipe').first()
  await banners.waitFor()
  const { x, y } = (await banners.boundingBox())!
  const place = () => page.locator('.van-swipe__track').first().getAttribute('style')
  const before = await place()
  await page.mouse.move(x + 300, y + 60)
  await page.mouse.down()
  // Eight steps of 30 pixels give the app a series of moves, as a hand would.
  await page.mouse.move(x + 60, y + 60, { steps: 8 })
  expect(await place()).not.toBe(before)
  await page.mouse.up()
  await page.waitForTimeout(600)
  // Releasing the mouse after the drag must not have opened the banner.
  expect(page.url()).toContain('pages/mainPages/index/index')
  await banners.click()
  await expect.poll(() => page.url()).not.toContain('pages/mainPages/index/index')
  await browser.close()
  await server.close()
})
