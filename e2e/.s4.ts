/*
 * Photographs pages at full length from the server whose address .g4.ts left behind, so that
 * script has to be running. The arguments name the pages, and the word login among them stores a
 * token first.
 */
import { openPhone } from './phone'
import { readFileSync } from 'node:fs'
const url = readFileSync('/tmp/g4.url','utf8')
const { browser, page, context } = await openPhone()
const login = process.argv.includes('login')
if (login) await context.addInitScript(() => localStorage.setItem('norvak_user_token', '"local-token"'))
page.on('console', m => m.type()==='error' && console.log('console:', m.text().slice(0,300)))
page.on('pageerror', e => console.log('page error:', e.message))
for (const arg of process.argv.slice(2).filter(a => a!=='login')) {
  // "shop=pages/a?id=3" splits at the first equals sign into shop and pages/a?id=3, while a plain
  // "7" becomes g-7 and the page with id 7.
  const [name, route] = arg.includes('=') && arg.includes('/') ? [arg.slice(0,arg.indexOf('=')), arg.slice(arg.indexOf('=')+1)] : ['g-'+arg, 'pages/mainPages/index/diypage?type=99&id='+arg]
  await page.setViewportSize({width:390,height:844})
  // Addresses that differ only after the # wouldn't load the document anew.
  await page.goto('about:blank')
  await page.goto(`${url}#/${route}`, {timeout: 120000})
  await page.locator('.page:not(.covered) .diy-pages, .page:not(.covered) [data-page-scroll]').first().waitFor({timeout:60000}).catch(()=>{})
  await page.waitForTimeout(2500)
  const h = await page.locator('.page:not(.covered)').last().locator('[data-page-scroll]').last().evaluate(a => a.scrollHeight+60)
  await page.setViewportSize({width:390,height:Math.min(h,12000)})
  await page.waitForTimeout(1200)
  await page.screenshot({path:`shots/${name}.png`})
  console.log(name,h)
}
await browser.close()
