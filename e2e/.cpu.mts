/*
 * Profiles the main thread while a list of 500 entries scrolls for 300 frames. Answers are
 * inflated on their way to the page, then a trace and two readings of the browser's counters
 * enclose the scrolling. It prints the 25 costliest trace events and the average cost of a frame.
 */
import { openPhone, serve } from '/work/main/e2e/phone'
const server = await serve(true)
const { browser, context, page } = await openPhone()
const kind = process.argv[2] ?? 'store'
await page.route(/p=(store&do=homeList|pocket&do=infoList|rush&do=homeList)/, async route => {
  const response = await route.fetch(); const answer = await response.json(); const l = answer.data.list
  // Repeats the real entries in turn but gives each its own id, so that the 500 entries stay
  // distinct.
  answer.data = { ...answer.data, adv: [], children: [], list: Array.from({ length: 500 }, (_, i) => ({ ...l[i % l.length], id: `${i}` })), total: 1 }
  await route.fulfill({ response, json: answer })
})
await page.goto(`${server.url}#/pages/mainPages/index/diypage?type=14`)
await page.locator('.store-cards > *').nth(499).waitFor({ state: 'attached' })
if (kind !== 'store') { await page.locator('.van-tab', { hasText: kind === 'post' ? '街坊消息' : '限时抢购' }).click(); await page.waitForTimeout(6000) }
const cdp = await context.newCDPSession(page)
// Thread ticks count processor time, not the time spent waiting.
await cdp.send('Performance.enable', { timeDomain: 'threadTicks' })
const m = async () => Object.fromEntries((await cdp.send('Performance.getMetrics')).metrics.map((x: any) => [x.name, x.value]))
const a = await m(); await browser.startTracing(page, { categories: ['devtools.timeline', 'blink', 'cc', 'toplevel'] })
/**
 * 300 timestamps give 299 gaps; sorted, index 150 is about the median and 285 about the 95th
 * percentile.
 */
const frames = await page.locator('[data-page-scroll]').last().evaluate(async area => { const t: number[] = []; for (let i = 0; i < 300; i++) { t.push(await new Promise<number>(requestAnimationFrame)); area.scrollBy(0, 80) } return t.slice(1).map((x, i) => x - t[i]!).sort((p, q) => p - q) })
const b = await m()
const tr = JSON.parse((await browser.stopTracing()).toString()).traceEvents
const main = tr.find((e: any) => e.name === 'FunctionCall' || e.name === 'FireAnimationFrame')
const sum: any = {}
// Trace durations are microseconds: dividing by 1000 and by 300 frames gives milliseconds a frame,
// so 600000 becomes 2.
for (const e of tr) if (e.ph === 'X' && e.tid === main.tid && e.pid === main.pid) sum[e.name] = (sum[e.name] ?? 0) + (e.tdur ?? e.dur) / 300000
console.log(Object.entries(sum).sort((x: any, y: any) => y[1] - x[1]).slice(0, 25).map(([k, v]: any) => `${k} ${v.toFixed(2)}`).join('\n'))
// The counters accumulate seconds, so only the difference counts: 0.6 s over 300 frames prints
// 2.00.
console.log(kind, 'cpu ms/frame', ['TaskDuration', 'LayoutDuration', 'RecalcStyleDuration', 'ScriptDuration'].map(k => `${k} ${((b[k] - a[k]) / 300 * 1000).toFixed(2)}`).join(' '), 'wall median', frames[150], 'p95', frames[285], 'nodes', b.Nodes)
await browser.close(); await server.close(); process.exit(0)
