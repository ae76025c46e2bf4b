/**
 * Takes a picture of a page as a phone shows it, after optional steps:
 *   npm run look -- "pages/mainPages/index/index" home.png [step …]
 * Steps: `tap:<text>`, `click:<css>`, `type:<css>=<text>`, `scroll:<pixels>`, `wait:<ms>`, `shot:<file.png>`,
 * `login` (before all others: as the seeded member), `full` (the whole page instead of a screenful).
 * Saves the pictures in shots/ and prints the errors that the page logs.
 */
import { mkdirSync } from 'node:fs'
import { logIn, named, openPhone, serve, topOf } from './phone'

const [route = 'pages/mainPages/index/index', file = 'page.png', ...steps] = process.argv.slice(2)
mkdirSync('shots', { recursive: true })

const server = process.env.LOOK_URL ? { url: process.env.LOOK_URL, close: async () => {} } : await serve()
const { browser, page } = await openPhone()
page.on('console', message => message.type() === 'error' && console.log('console:', message.text()))
page.on('pageerror', error => console.log('page error:', error.message))
if (steps.includes('login')) await logIn(page)

await page.goto(`${server.url}#/${route}`)
await page.waitForTimeout(3000)

const shoot = async (name: string) => {
  await page.screenshot({ path: `shots/${name}` })
  console.log(`shots/${name} ${page.url().split('#')[1]}`)
}

for (const step of steps) {
  const at = step.indexOf(':')
  const kind = at < 0 ? step : step.slice(0, at)
  const what = step.slice(at + 1)
  const top = topOf(page)
  if (kind === 'tap') await named(page, what).click({ timeout: 5000 })
  else if (kind === 'click') await page.locator(what).locator('visible=true').last().click({ timeout: 5000 })
  else if (kind === 'type') await top.locator(what.slice(0, what.lastIndexOf('='))).fill(what.slice(what.lastIndexOf('=') + 1))
  else if (kind === 'scroll')
    await top
      .locator('[data-page-scroll]')
      .last()
      .evaluate((area, pixels) => area.scrollBy(0, pixels), Number(what))
  else if (kind === 'wait') await page.waitForTimeout(Number(what))
  else if (kind === 'shot') await shoot(what)
  else if (kind === 'full') {
    const height = await top
      .locator('[data-page-scroll]')
      .last()
      .evaluate(area => area.scrollHeight + 60)
    await page.setViewportSize({ width: 390, height: Math.min(height, 40000) })
  }
  await page.waitForTimeout(500)
}
await shoot(file)
await browser.close()
await server.close()
process.exit(0)
