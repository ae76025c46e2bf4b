/*
 * Swipes the deck of hotel cards back and forth, clicks it, and then tries to book as a guest. The
 * printed card names and page addresses show whether a swipe changed the deck and whether it was
 * mistaken for a tap. The second phone has no login, so its booking and the way back from there
 * can be looked at.
 */
import { logIn, openPhone, serve, topOf } from './phone'
const server = await serve()
const { browser, page } = await openPhone()
page.on('pageerror', e => console.log('pageerror', e.message))
page.on('console', m => m.type() === 'error' && console.log('console', m.text()))
await logIn(page)
await page.goto(`${server.url}#/pagesA/hotelhomepage/hotelhomepage`)
await page.waitForTimeout(3000)
await topOf(page).locator('.deck').scrollIntoViewIfNeeded()
/**
 * Each entry is the card's other classes followed by the first four characters of its title, in
 * document order.
 */
const names = () => topOf(page).locator('.deck .card').evaluateAll(cards => cards.map(c => c.className.replace('card','').trim() + c.querySelector('h3')!.textContent!.slice(0, 4)))
for (let i = 0; i < 5; i++) {
  const box = (await topOf(page).locator('.deck').boundingBox())!
  const [x, y] = [box.x + 150, box.y + 80]
  // Even rounds drag 60 px left and odd ones 60 px right, in five moves, so the page sees a drag
  // and not a jump.
  await page.mouse.move(x, y); await page.mouse.down(); await page.mouse.move(x + (i % 2 ? 60 : -60), y, { steps: 5 })
  if (i === 1) await page.screenshot({ path: 'shots/hotel-swipe.png' })
  await page.mouse.up(); await page.waitForTimeout(200)
  console.log(await names(), page.url().slice(-30)); await page.waitForTimeout(600)
}
const box = (await topOf(page).locator('.deck').boundingBox())!
await page.mouse.click(box.x + 100, box.y + 60); await page.waitForTimeout(1500)
console.log(page.url())
// A guest who won't log in.
const guest = await openPhone(browser)
await guest.page.goto(`${server.url}#/pagesA/hotelhomepage/Hoteldetails/Hoteldetails?hotelid=25&starttas=2020-01-01&endtas=2020-01-02`)
await guest.page.waitForTimeout(3000)
await topOf(guest.page).getByRole('button', { name: '订', exact: true }).first().click()
await guest.page.waitForTimeout(2000)
console.log('guest', guest.page.url())
await guest.page.screenshot({ path: 'shots/hotel-g0.png' })
await topOf(guest.page).getByLabel('返回').click().catch(e => console.log(e.message.slice(0, 80)))
await guest.page.waitForTimeout(1500)
console.log('guest', guest.page.url())
await guest.page.screenshot({ path: 'shots/hotel-g1.png' })
await browser.close(); await server.close(); process.exit(0)
