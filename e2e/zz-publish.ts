/*
 * Walks through publishing a paid housing post with a video: pressing publish during the upload,
 * stopping the upload, leaving the cashier, paying from the balance and going back from the
 * finished post. Each stage is saved as a picture and its route is printed. A step that throws
 * ends the walk with one last picture.
 */
import { logIn, named, openPhone, serve, topOf } from './phone'
const server = await serve(); const { browser, page } = await openPhone()
page.on('console', m => m.type()==='error' && console.log('console:', m.text())); page.on('pageerror', e => console.log('error', e.message))
await logIn(page)
await page.goto(`${server.url}#/pages/mainPages/sendInformation/sendInformation`)
const tap = (t:string) => named(page, t).click()
const shot = async (n:string) => { await page.waitForTimeout(900); await page.screenshot({path:`/work/main/shots/${n}.png`}); console.log(n, await topOf(page).getAttribute('data-route')) }
page.setDefaultTimeout(15000)
try {
await tap('房屋租售'); await tap('整租合租')
await topOf(page).locator('textarea').first().fill('一室一厅'); await topOf(page).getByLabel('面积').fill('46'); await tap('填入')
// The wait for the file chooser starts before the click that opens it, or the event could be
// missed.
const c = page.waitForEvent('filechooser'); 
// Holds an upload for 4 seconds, which leaves time to press publish and then stop while it is
// still running.
await page.route('**/*uploadFiles*', async r => { await new Promise(x=>setTimeout(x,4000)); await r.continue() })
await topOf(page).getByLabel('上传视频').click(); await (await c).setFiles({name:'a.mp4',mimeType:'video/mp4',buffer:Buffer.alloc(5e6)})
await topOf(page).locator('[data-page-scroll]').last().evaluate(a=>a.scrollBy(0,350)); await shot('pub-w-uploading')
await tap('付费发布 ¥5.00'); await shot('pub-w-wait')
await topOf(page).getByLabel('停止上传').click(); await page.waitForTimeout(2500); await shot('pub-w-stopped')
await tap('付费发布 ¥5.00'); await page.waitForTimeout(1500); await shot('pub-w-cashier')
await topOf(page).getByLabel('返回').click(); await shot('pub-w-back')
await tap('付费发布 ¥5.00'); await page.waitForTimeout(1500)
await tap('余额支付'); await tap('确认支付'); await page.waitForTimeout(800); await page.locator('.van-dialog__confirm').click(); await page.waitForTimeout(3500)
await shot('pub-w-done'); await tap('查看帖子'); await page.waitForTimeout(1500); await shot('pub-w-post')
for (const n of [1,2,3]) { await topOf(page).getByLabel('返回').click(); await page.waitForTimeout(800); await shot('pub-w-b'+n); if (n===2) break }
} catch(e) { console.log(String(e).slice(0,600)); await shot('pub-w-fail') }
await browser.close(); await server.close(); process.exit(0)
