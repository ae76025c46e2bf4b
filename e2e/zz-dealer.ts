/*
 * Opens the pages given on the command line, performs the steps of each and saves a screenshot of
 * how it ends. Jobs share one browser, but each gets its own context, so a login does not carry
 * over to the next. Console and page errors are printed with the job's name.
 */
import { logIn, openPhone, serve, named, topOf } from './phone'
const jobs = process.argv.slice(2)  // name|token|route|steps;...
const server = await serve()
const { browser } = await openPhone()
for (const job of jobs) {
  const [name, token, route, steps = ''] = job.split('|')
  const { page, context } = await openPhone(browser, 1.5)
  page.on('console', m => m.type() === 'error' && console.log(name, 'console:', m.text().slice(0, 300)))
  page.on('pageerror', e => console.log(name, 'error:', e.message))
  if (token) await logIn(page, token)
  await page.goto(`${server.url}#/${route}`)
  await page.waitForTimeout(jobs[0] === job ? 6000 : 2800)
  for (const step of steps.split(';').filter(Boolean)) {
    // Only the first colon separates the kind, so `click:a:hover` gives `click` and `a:hover`.
    const [kind, ...rest] = step.split(':'); const what = rest.join(':')
    // A step that fails is printed and the remaining steps still run, so the job's last screenshot
    // shows the page as far as it got.
    try {
      if (kind === 'tap') await named(page, what).click({ timeout: 4000 })
      else if (kind === 'click') await page.locator(what).locator('visible=true').last().click({ timeout: 4000 })
      else if (kind === 'type') await topOf(page).locator(what.split('=')[0]).first().fill(what.split('=')[1])
      else if (kind === 'scroll') await topOf(page).locator('[data-page-scroll]').last().evaluate((a, p) => a.scrollBy(0, p), Number(what))
      else if (kind === 'wait') await page.waitForTimeout(Number(what))
      else if (kind === 'full') { const h = await topOf(page).locator('[data-page-scroll]').last().evaluate(a => a.scrollHeight + 60); await page.setViewportSize({ width: 390, height: Math.min(h, 4000) }) }
      else if (kind === 'shot') await page.screenshot({ path: `shots/dealer-${what}.png` })
    } catch (e) { console.log(name, step, String(e).slice(0, 200)) }
    await page.waitForTimeout(700)
  }
  await page.screenshot({ path: `shots/dealer-${name}.png` })
  console.log(name, page.url().split('#')[1])
  await context.close()
}
await browser.close(); await server.close(); process.exit(0)
