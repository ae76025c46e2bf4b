/** Prints the compressed size of the home page's first load, and how long a slow phone waits for its blocks. */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import buildDemo from './build'
import { openPhone, serve } from './phone'

const BUDGET = 150
const RUNS = 5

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

let total = 0
for (const path of [...loaded].sort()) {
  const size = gzipSync(readFileSync(join('node_modules/.demo', path))).length / 1000
  total += size
  console.log(`${size.toFixed(1).padStart(8)} kB  ${path}`)
}
times.sort((one, other) => one - other)
console.log(`${total.toFixed(1).padStart(8)} kB  script and style of the first load, compressed (budget ${BUDGET} kB)`)
console.log(`${times[RUNS >> 1]!.toFixed(0).padStart(8)} ms  until the home page shows its blocks, on a processor slowed four times (middle of ${RUNS} runs, ${times[0]!.toFixed(0)} to ${times[RUNS - 1]!.toFixed(0)})`)

await browser.close()
await server.close()
process.exit(total > BUDGET ? 1 : 0)
