/*
 * Photographs the village and stall pages as a logged-in member, from the top and after each
 * scroll listed for them. One page serves all the routes in turn. The server's address is also
 * written to a file.
 */
import { logIn, openPhone, serve, topOf } from './phone'
import { writeFileSync } from 'node:fs'
const server = await serve()
writeFileSync('/tmp/stall-url', server.url)
const { browser, page } = await openPhone()
page.on('console', m => m.type() === 'error' && console.log('console:', m.text()))
page.on('pageerror', e => console.log('page error:', e.message))
await logIn(page)
const H = 'pagesA/HomePageCustomization'
for (const [name, route, ...scrolls] of [
  ['village', `${H}/CustomIndex/CustomIndex`, 700, 700],
  ['goods', `${H}/ProductDetails/ProductDetails?type=2&id=253`, 500, 800],
  ['goodsfree', `${H}/ProductDetails/ProductDetails?type=2&id=255`, 500],
  ['goodslong', `${H}/ProductDetails/ProductDetails?type=2&id=254`, 500],
  ['list', `${H}/CommodityList/CommodityList`],
  ['class', `${H}/StallClassification/StallClassification`],
  ['stall', `${H}/BusinessDetails/BusinessDetails?sid=54`, 600],
  ['stallempty', `${H}/BusinessDetails/BusinessDetails?sid=55`],
  ['days', `${H}/ArticleHeadlines/ArticleHeadlines`],
  ['about', `${H}/CustomizedDetails/CustomizedDetails`, 500]
] as [string, string, ...number[]][]) {
  await page.goto(`${server.url}#/${route}`)
  // The routes differ only after the #, which doesn't load the document again, so the reload gives
  // each route a fresh start.
  await page.reload()
  await page.waitForTimeout(3500)
  await page.screenshot({ path: `shots/sa-${name}.png` })
  let n = 1
  // Distances add up: `village` is pictured at 0, 700 and, if it is long enough, 1400 px, as
  // `sa-village`, `sa-village2` and `sa-village3`.
  for (const by of scrolls) {
    await topOf(page).locator('[data-page-scroll]').last().evaluate((a, p) => a.scrollBy(0, p), by)
    await page.waitForTimeout(700)
    await page.screenshot({ path: `shots/sa-${name}${++n}.png` })
  }
  console.log(name)
}
await browser.close(); await server.close(); process.exit(0)
