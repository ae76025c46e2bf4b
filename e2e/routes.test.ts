/*
 * A crawler opens the app's routes in four tabs and collects everything that goes wrong as text,
 * so a test passes when the list of faults is empty. `openAll` hands out the addresses, `fault`
 * judges each page once it has settled, and `deadLinks` searches the server's answers for pages
 * that aren't built. One browser and one server are started before the tests and shared by both.
 * The first test crawls as a member with a store, the second as a guest.
 */
import type { Browser, Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { routes, type Route } from '../src/routes'
import { logIn, openPhone, serveBuilt } from './phone'
import { coded, queries } from './queries'

let browser: Browser
let server: Awaited<ReturnType<typeof serveBuilt>>
beforeAll(async () => {
  server = await serveBuilt()
  browser = (await openPhone()).browser
})
afterAll(async () => {
  // If the setup failed halfway, one of these may never have been assigned.
  await browser?.close()
  await server?.close()
})

const HOME = 'pages/mainPages/index/index'
const RESULT = 'pages/subPages/paySuccess/paySuccess'
const WALLET = 'pagesA/payment/pay'
/**
 * True for a route with a `page`, false for one that is only listed. An unknown path gives
 * undefined, and `deadLinks` counts both false and undefined as dead.
 */
const built = new Map<string, boolean>(routes.map(route => [route.path, 'page' in route]))
/** This page needs a fresh QR code of a merchant, so it shows an error here. */
const refusing = ['pages/subPages/merchant/bindingClerk/bindingClerk']

/** Links in a response to pages that don't exist. The share card repeats the requesting page, so it is left out. */
const deadLinks = (answer: string) =>
  [...answer.matchAll(/"(\w+)":"\/?(pages(?:A|\/)[^"?]*)/g)]
    .filter(([, key, route]) => key !== 'mpurl' && !built.get(route!))
    .map(([, , route]) => route)

/** Waits for the top page to settle and returns what is wrong with it, if anything. */
async function fault(page: Page, route: string) {
  // A page has settled when its `main` shows no loading sign and holds some text or a picture,
  // frame or canvas. A page marked as `seen` doesn't count, so right after a change of address the
  // previous page can't be mistaken for the new one.
  const settled = page.waitForFunction(
    () => {
      const top = [...document.querySelectorAll<HTMLElement>('.page:not(.covered)')].at(-1)
      const body = top?.querySelector('main')
      if (!body || 'seen' in top!.dataset || body.querySelector('.load-logo, .page-waiting, .part-loading')) return false
      return !!body.innerText.trim() || !!body.querySelector('img, iframe, canvas')
    },
    undefined,
    { timeout: 60_000, polling: 100 }
  )
  // A timeout becomes a fault instead of an exception, so the tab can go on with the next address.
  if (!(await settled.catch(() => undefined))) return 'stays empty or loading'
  const top = page.locator('.page:not(.covered)').last()
  const failed = !refusing.includes(route) && (await top.getByRole('button', { name: '重试' }).or(top.locator('.van-empty.failed')).count())
  // This mark is what makes the next call wait for a different page.
  await top.evaluate(element => (element.dataset.seen = ''))
  return failed ? 'was not loaded' : undefined
}

const link = (route: Route) => `${route}?${queries[route] ?? ''}`

/** Opens all pages, several in parallel, and returns their faults. */
async function openAll(urls: string[], prepare?: (page: Page) => Promise<unknown>) {
  const faults: string[] = []
  const { context, page: first } = await openPhone(browser, 1)
  // The four tabs share this copy as a queue. `shift` runs without interruption, so no address is
  // opened twice, and a fast tab simply takes more of them.
  const left = [...urls]
  async function open(page: Page) {
    let url = HOME
    // Reads `url` at the moment of the fault, so the listeners below can be attached once and
    // still name the current address.
    const blame = (what: string) => faults.push(`${url}: ${what}`)
    page.on('pageerror', error => blame(error.message))
    page.on('console', message => message.type() === 'error' && blame(`${message.text()} ${message.location().url}`))
    page.on('response', async response => {
      if (!response.url().includes('uniapp.php')) return
      // The body can be gone if the page has moved on, and then there is nothing to search.
      const answer = await response.text().catch(() => '')
      for (const route of deadLinks(answer)) blame(`${response.url().split('i=2')[1]} links to ${route}`)
    })
    // Must come before the first `goto`, because an init script only affects pages loaded after it
    // was added.
    await prepare?.(page)
    await page.goto(`${server.url}#/${HOME}`)
    await fault(page, HOME)
    // An empty queue gives undefined, which becomes '' and ends the loop.
    while ((url = left.shift() ?? '')) {
      // Changing only the hash opens the page inside the running app, without loading the app
      // again.
      await page.evaluate(address => void (location.hash = `/${address}`), url)
      const found = await fault(page, url.split('?')[0]!)
      if (found) blame(found)
    }
  }
  // Tabs of one context share its `localStorage`, and so also a login kept there.
  const others = await Promise.all(Array.from({ length: 3 }, () => context.newPage()))
  await Promise.all([first, ...others].map(open))
  await context.close()
  return faults
}

/** Logs in the seeded member and selects the member's store. */
async function asMerchant(page: Page) {
  await logIn(page)
  // Runs before the page's own scripts on each load. The values are JSON, so the store number 2 is
  // kept with its quotes, as '"2"'.
  await page.addInitScript(() => {
    localStorage.checkStoreid = '"2"'
    localStorage.storeItem = '{"storeid":"2","storename":"麦田烘焙","storelogo":""}'
  })
}

test('every page opens for a member, and no server link is dead', async () => {
  const answer = await fetch(`${server.url}addons/norvak_velquorin/core/common/uniapp.php?i=2&p=pay&do=orderDetail`, {
    method: 'POST',
    body: new URLSearchParams({ token: 'local-token', orderid: coded.id })
  })
  // The result page and the wallet page are opened with the number of a real order, which has to
  // be asked from the server first.
  const { orderno } = (await answer.json()).data
  const all = routes.map(({ path }) => ([RESULT, WALLET].includes(path) ? `${path}?tid=${orderno}&plugin=rush` : link(path)))
  expect(await openAll(all, asMerchant)).toEqual([])
}, 1_200_000)

/** Pages that guests can use. */
const open: Route[] = [
  'pages/mainPages/index/diypage',
  'pages/mainPages/userCenter/userCenter',
  'pages/mainPages/sendInformation/sendInformation',
  'pages/mainPages/memberCard/memberCard',
  'pages/mainPages/store/list',
  'pages/mainPages/store/index',
  'pages/mainPages/headline/headlineDetail',
  'pages/subPages/search/search',
  'pages/subPages/goods/index',
  'pages/subPages/postDetails/postDetails',
  'pages/subPages/redpacket/redsquare',
  'pages/subPages/homepage/homepage/homepage',
  'pages/subPages2/coursegoods/coursegoods',
  'pages/subPages2/businessCenter/foodList/foodList',
  'pages/subPages2/homemaking/homemakingDetails/homemakingDetails',
  'pages/subPages2/homemaking/homepersonalCenter/homepersonalCenter',
  'pages/subPages2/hitchRide/index/index',
  'pages/subPages2/phoneBook/phoneBook',
  'pages/subPages2/hirePlatform/recruitmentDetails/recruitmentDetails',
  'pages/subPages2/blindDate/member/all',
  'pages/subPages2/houseproperty/realestatedetails/realestatedetails',
  'pagesA/merchantcustomization/merchantcustomization',
  'pagesA/hotelhomepage/Hoteldetails/Hoteldetails',
  'pagesA/Sendexpress/AgentList/AgentList',
  'pagesA/HomePageCustomization/HomePageCustomization'
]
test('a guest can open the public pages', async () => {
  expect(await openAll(open.map(link))).toEqual([])
})
