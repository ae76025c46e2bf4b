/*
 * Takes a screenshot of each listed block on one page, as a logged-in user, and prints page
 * errors, console errors and blocks that are absent.
 */
import { openPhone, serve } from './phone'
const server = await serve()
const { browser, page } = await openPhone()
page.on('pageerror', e => console.log('page error', e.message)); page.on('console', m => m.type() === 'error' && console.log(m.text()))
// An init script runs before the page's own scripts, so the app finds the token at its first
// start.
await page.addInitScript(() => localStorage.setItem('norvak_user_token', '"local-token"'))
await page.setViewportSize({ width: 390, height: 2600 })
await page.goto(`${server.url}#/pages/mainPages/index/diypage?type=99`)
await page.waitForTimeout(4000)
for (const id of ['headline', 'headline2', 'latestrelease', 'Suprapalmar_posts', 'Suprapalmar_posts2', 'Suprapalmar_posts3', 'suprapalmar_statistics', 'suprapalmar_statistics2', 'videolist_waterfallflow']) {
  const el = page.locator(`[data-block="${id}"]`).first()
  if (!await el.count()) { console.log('none', id); continue }
  await el.scrollIntoViewIfNeeded(); await page.waitForTimeout(700)
  // A failed screenshot is only logged, so the remaining blocks still get theirs.
  await el.screenshot({ path: `shots/b-${id}.png`, timeout: 10000 }).catch(e => console.log(id, String(e).slice(0, 100)))
}
await browser.close(); await server.close(); process.exit(0)
