/*
 * Photographs the voucher centre with `vipflag` turned from 0 to 1 in the PageInfo response, which
 * shows that state without changing the server's data.
 */
import { logIn, openPhone, serve } from './phone'
const server = await serve(); const { browser, page } = await openPhone(); await logIn(page)
await page.route(u => u.href.includes('PageInfo'), async r => { const x = await r.fetch(); await r.fulfill({ body: (await x.text()).replace('"vipflag":"0"','"vipflag":"1"') }) })
await page.goto(server.url+'#/pages/subPages2/voucherCenter/voucherCenter'); await page.waitForTimeout(4000)
await page.screenshot({path:'shots/tz-2.png'})
await browser.close(); await server.close(); process.exit(0)
