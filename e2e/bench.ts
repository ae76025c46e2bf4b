/**
 * Measures the app on a slow phone: the compressed size of the home page's first load, the time until its blocks appear (for new
 * and for returning users), and how smoothly a long list scrolls.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import type { Page } from 'playwright-core'
import { preview } from 'vite'
import buildDemo, { demoFolder } from './build'
import { openPhone } from './phone'

const BUDGET = 150
const GOAL = 1400
const RUNS = 5
const ENTRIES = 500
/** 1.6 Mbit/s down, 750 kbit/s up, 100 ms latency. */
const network = { offline: false, latency: 100, downloadThroughput: 1_600_000 / 8, uploadThroughput: 750_000 / 8 }

await buildDemo()
// The preview server compresses its responses, as web servers do.
const server = await preview({
  mode: 'demo',
  logLevel: 'error',
  build: { outDir: demoFolder },
  preview: { port: 0, host: '127.0.0.1' }
})
const url = server.resolvedUrls!.local[0]!
const { browser } = await openPhone()

async function slowDown(page: Page, withNetwork = true) {
  const devtools = await page.context().newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  if (withNetwork) await devtools.send('Network.emulateNetworkConditions', network)
}

/** The page records the time itself, because a busy page answers questions from outside too late. */
const noteBlocks = (page: Page) =>
  page.addInitScript(() =>
    new MutationObserver((_, observer) => {
      if (!document.querySelector('[data-block="menu"] img')) return
      document.documentElement.dataset.blocksAt = String(performance.now())
      observer.disconnect()
    }).observe(document, { childList: true, subtree: true })
  )

/** Milliseconds from the start until the first icons are visible. */
async function untilBlocks(page: Page) {
  const root = page.locator('[data-blocks-at]')
  await root.waitFor({ state: 'attached' })
  return Number(await root.getAttribute('data-blocks-at'))
}

const loaded = new Set<string>()
const first: number[] = []
const again: number[] = []
for (let run = 0; run < RUNS; run++) {
  const { context, page } = await openPhone(browser)
  await slowDown(page)
  await noteBlocks(page)
  page.on('response', response => {
    const { pathname } = new URL(response.url())
    if (/\.(js|css)$|^\/$/.test(pathname)) loaded.add(pathname.replace(/^\/$/, '/index.html'))
  })
  await page.goto(url, { waitUntil: 'commit' })
  first.push(await untilBlocks(page))
  await page.waitForTimeout(300)
  page.removeAllListeners('response')
  // The app stores the home page once it is complete.
  await page.waitForFunction(() => localStorage.getItem('lastHome'))
  await page.reload({ waitUntil: 'commit' })
  again.push(await untilBlocks(page))
  await context.close()
}

/** Milliseconds between frames while a finger scrolls through a tabbed list of 500 stores. */
async function scrollLongList(): Promise<number[]> {
  const { context, page } = await openPhone(browser)
  await page.route(/p=store&do=homeList/, async route => {
    const response = await route.fetch()
    const answer = await response.json()
    const stores = answer.data.list as { id: string }[]
    answer.data = { list: Array.from({ length: ENTRIES }, (_, index) => ({ ...stores[index % stores.length]!, id: `${index}` })), total: 1 }
    await route.fulfill({ response, json: answer })
  })
  await page.goto(`${url}#/pages/mainPages/index/diypage?type=14`)
  await page
    .locator('.store-cards > *')
    .nth(ENTRIES - 1)
    .waitFor({ state: 'attached' })
  await slowDown(page, false)
  await page.waitForTimeout(500)
  const frames = await page
    .locator('[data-page-scroll]')
    .last()
    .evaluate(async area => {
      const times: number[] = []
      for (let frame = 0; frame < 400; frame++) {
        times.push(await new Promise<number>(requestAnimationFrame))
        area.scrollBy(0, 80)
      }
      return times.slice(1).map((time, index) => time - times[index]!)
    })
  await context.close()
  return frames.sort((one, other) => one - other)
}

const frames = await scrollLongList()

const print = (value: number, unit: string, text: string, digits = 0) =>
  console.log(`${value.toFixed(digits).padStart(8)} ${unit.padEnd(3)} ${text}`)

let total = 0
for (const path of [...loaded].sort()) {
  const size = gzipSync(readFileSync(join(demoFolder, path))).length / 1000
  total += size
  print(size, 'kB', path, 1)
}
print(total, 'kB', `page, script and style of the first load, compressed (budget ${BUDGET} kB)`, 1)

function printWait(times: number[], who: string) {
  times.sort((one, other) => one - other)
  const range = `${times[0]!.toFixed(0)} to ${times.at(-1)!.toFixed(0)}`
  print(times[RUNS >> 1]!, 'ms', `until the home page shows its blocks to ${who} (middle of ${RUNS} runs, ${range})`)
}
console.log('On a processor slowed four times, with 1.6 Mbit/s and 100 ms a request:')
printWait(first, `a newcomer (goal ${GOAL} ms)`)
printWait(again, 'somebody who comes back')

const frame = (part: number) => frames[Math.floor(frames.length * part)]!
const range = `95 of 100 within ${frame(0.95).toFixed(0)}, slowest ${frames.at(-1)!.toFixed(0)}`
print(frame(0.5), 'ms', `a frame while a tabbed list of ${ENTRIES} entries scrolls, on the same processor (${range})`)

await browser.close()
await server.close()
process.exit(total > BUDGET ? 1 : 0)
