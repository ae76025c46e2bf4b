/*
 * Photographs chosen sets of blocks from one loaded page. Each argument names a picture and its
 * blocks: "top=menu,title" shows just those two and writes shots/top.png. The page isn't reloaded
 * between sets, so each one resets the visibility of all blocks.
 */
import { mkdirSync } from 'node:fs'
import { openPhone, serve } from '/work/main/e2e/phone'
const ids = process.argv.slice(2)
mkdirSync('shots', { recursive: true })
const server = await serve()
const { browser, page } = await openPhone()
page.on('pageerror', e => console.log('page error:', e.message))
page.on('response', r => r.status() === 404 && console.log(404, r.url()));page.on('console', m => m.type() === 'error' && console.log('console:', m.text().slice(0, 200), m.location().url))
await page.addInitScript(() => localStorage.setItem('norvak_user_token', '"local-token"'))
await page.goto(`${server.url}#/pages/mainPages/index/diypage?type=99`)
await page.waitForTimeout(6000)
const dump = async (name: string, list: string[]) => {
  await page.evaluate((list: string[]) => {
    document.querySelectorAll<HTMLElement>('.diy-block').forEach(b => { b.style.display = list.includes(b.dataset.block!) ? '' : 'none' })
  }, list)
  // Returns to a normal height before measuring, so that the tall window of the previous set
  // doesn't influence the result.
  await page.setViewportSize({ width: 390, height: 844 })
  await page.waitForTimeout(600)
  // Several .diy-pages elements can exist; the tallest decides, and 0 stands for none.
  const h = await page.locator('[data-page-scroll]').last().evaluate(a => [...a.querySelectorAll<HTMLElement>('.diy-pages')].reduce((s, x) => Math.max(s, x.offsetHeight), 0))
  await page.setViewportSize({ width: 390, height: Math.min(h + 200, 6000) })
  await page.waitForTimeout(1500)
  await page.screenshot({ path: `shots/${name}.png` })
}
for (const set of ids) { const [name, list] = set.split('='); await dump(name!, list!.split(',')) }
await browser.close(); await server.close(); process.exit(0)
