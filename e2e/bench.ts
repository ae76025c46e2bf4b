/** Prints the compressed size of the home page's first load, how long a slow phone waits for its blocks, and how smoothly it scrolls a long list. */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import buildDemo, { demoFolder } from './build'
import { openPhone, serve } from './phone'

const BUDGET = 150
const RUNS = 5
const ENTRIES = 500

await buildDemo()
const server = await serve(true)
const { browser } = await openPhone()
const loaded = new Set<string>()
const times: number[] = []

for (let run = 0; run < RUNS; run++) {
  const { context, page } = await openPhone(browser)
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  page.on('response', response => /\.(js|css)(\?|$)/.test(response.url()) && loaded.add(new URL(response.url()).pathname))
  await page.goto(server.url)
  await page.locator('[data-block="menu"] img').first().waitFor()
  times.push(await page.evaluate(() => performance.now()))
  await page.waitForTimeout(300)
  await context.close()
}

/** Milliseconds between the frames while a finger pulls a tabbed list of 500 stores past. */
async function scrollLongList(): Promise<number[]> {
  const { context, page } = await openPhone(browser)
  await page.route(/p=store&do=homeList/, async route => {
    const response = await route.fetch()
    const answer = await response.json()
    const stores = answer.data.list as { id: string }[]
    answer.data = { list: Array.from({ length: ENTRIES }, (_, index) => ({ ...stores[index % stores.length]!, id: `${index}` })), total: 1 }
    await route.fulfill({ response, json: answer })
  })
  await page.goto(`${server.url}#/pages/mainPages/index/diypage?type=14`)
  await page
    .locator('.store-cards > *')
    .nth(ENTRIES - 1)
    .waitFor({ state: 'attached' })
  await (await context.newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: 4 })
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

let total = 0
for (const path of [...loaded].sort()) {
  const size = gzipSync(readFileSync(join(demoFolder, path))).length / 1000
  total += size
  console.log(`${size.toFixed(1).padStart(8)} kB  ${path}`)
}
times.sort((one, other) => one - other)
console.log(`${total.toFixed(1).padStart(8)} kB  script and style of the first load, compressed (budget ${BUDGET} kB)`)
console.log(
  `${times[RUNS >> 1]!.toFixed(0).padStart(8)} ms  until the home page shows its blocks, on a processor slowed four times (middle of ${RUNS} runs, ${times[0]!.toFixed(0)} to ${times[RUNS - 1]!.toFixed(0)})`
)
const frame = (part: number) => frames[Math.floor(frames.length * part)]!.toFixed(0)
console.log(
  `${frame(0.5).padStart(8)} ms  a frame while a tabbed list of ${ENTRIES} entries scrolls, on the same processor (95 of 100 within ${frame(0.95)}, slowest ${frames.at(-1)!.toFixed(0)})`
)

await browser.close()
await server.close()
process.exit(total > BUDGET ? 1 : 0)
