/*
 * Opens the app in a tall, narrow window, evaluates a script from a temporary file in the page and
 * prints its result.
 */
import { readFileSync } from 'node:fs'
import { openPhone } from './phone'
const { browser, page } = await openPhone()
await page.setViewportSize({width:390,height:6500})
// Waits a fixed six seconds, so whatever loads later is missing from the result.
await page.goto('http://127.0.0.1:20777/'); await page.waitForTimeout(6000)
console.log(await page.evaluate(readFileSync('/tmp/designed-gap.js','utf8')))
await browser.close(); process.exit(0)
