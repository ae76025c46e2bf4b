// taps one of each kind of button and card of every block
import { openPhone } from './phone'
import { readFileSync } from 'node:fs'
const url = readFileSync('/tmp/g4.url','utf8')
const { browser, page, context } = await openPhone()
// The script also runs on about:blank, where access to the storage can throw.
await context.addInitScript(() => { try { localStorage.setItem('norvak_user_token', '"local-token"') } catch {} })
page.on('pageerror', e => console.log('  page error:', e.message))
const part = process.argv[2] ?? ''
const route = `${url}#/pages/mainPages/index/diypage?type=99&id=${part}`
await page.setViewportSize({ width: 390, height: 3000 })
/**
 * The detour over about:blank forces a real load, because the route differs from the current
 * address only after the #, if at all. Waiting for the second block shows that the list has begun
 * to render.
 */
const load = async () => { await page.goto('about:blank'); await page.goto(route); await page.locator('.diy-block').nth(1).waitFor({ timeout: 60000 }); await page.waitForTimeout(2000) }
await load()
const list = await page.evaluate(() => {
  const seen = new Set<string>(); const out: { key: string; text: string }[] = []
  document.querySelectorAll<HTMLElement>('.diy-block').forEach((block, at) => {
    block.querySelectorAll<HTMLElement>('button, article, [role=link], .card, img').forEach((el, n) => {
      // Skips hidden elements, and images inside a button, article or link, since the tap on their
      // parent covers them.
      if (!el.offsetParent || (el.tagName === 'IMG' && el.closest('button, article, [role=link]'))) return
      const key = `${block.dataset.block} ${el.tagName}.${el.className}`
      if (seen.has(key) || block.dataset.block === 'title') return
      // The key starts with the positions of the block and of the element in it. Both count
      // skipped elements too, so they fit the same selector later: "2/5/…" is the sixth match in
      // the third block.
      seen.add(key); el.dataset.tap = String(out.length); out.push({ key: `${at}/${n}/${key}`, text: el.innerText?.slice(0, 20).replace(/\n/g, ' ') ?? '' })
    })
  })
  return out
})
for (const { key, text } of list) {
  const [at, n] = key.split('/')
  const el = page.locator('.page:not(.covered) .diy-block').nth(Number(at)).locator('button, article, [role=link], .card, img').nth(Number(n))
  // The address and the length of the markup stand for the state of the page, to be compared with
  // the same sum after the tap.
  const before = await page.evaluate(() => location.hash + document.querySelector('#frame')!.innerHTML.length)
  // Sends the event straight to the element, so that something lying above it can't block the tap.
  try { await el.dispatchEvent('click', {}, { timeout: 3000 }) } catch { console.log('  cannot tap', key); continue }
  await page.waitForTimeout(700)
  const after = await page.evaluate(() => location.hash + document.querySelector('#frame')!.innerHTML.length)
  const hash = await page.evaluate(() => location.hash)
  if (before === after) console.log('NOTHING', key, '|', text)
  else if (process.argv[3]) console.log(key, '|', text, '→', hash.slice(0, 90))
  // The positions in the list hold for a freshly loaded page, so a tap that changed anything is
  // followed by a new load.
  if (!hash.includes('type=99') || before !== after) await load()
}
await browser.close()
