/*
 * Runs the early script and then the app against a fake server, and compares the exact requests
 * that both have sent. `openPage` plays the script's part and `startApp` the app's. Responses pass
 * between them through `window.early`, while `asked` collects the requests of both in order. A
 * request that the app repeats therefore shows up as an extra entry.
 */
import { beforeEach, expect, test, vi } from 'vitest'

/** The requests that the server has received: action, area or block, and token. */
let asked: string[]
/** Responses by action. Other actions return `data`. */
let replies: Record<string, (fields: URLSearchParams) => unknown>
/** Responses wait for this promise until the app loads its home page. */
let held: Promise<void> | undefined
let release: () => void

const data: typeof replies = {
  GetAid: () => ({ aid: '2', areaname: '湖畔', status: 0 }),
  newHomePage: fields => ({ page: { title: `页面${fields.get('aid')}` }, item: ['a', 'b', 'c', 'd', 'e'] }),
  getItemParams: fields => ({ id: 'title', params: { title: fields.get('item_key') } })
}

vi.stubGlobal('fetch', async (url: string, { body }: { body: string }) => {
  const action = url.split('&do=')[1]!
  const fields = new URLSearchParams(body)
  // Empty parts are dropped, so an entry reads 'GetAid' without a token and 'newHomePage 2 old'
  // with one. It is added before the wait for `held`, so requests still pending are listed too.
  asked.push([action, action === 'newHomePage' && fields.get('aid'), fields.get('item_key'), fields.get('token')].filter(Boolean).join(' '))
  await held
  return new Response(JSON.stringify(replies[action]?.(fields) ?? { errno: 0, data: data[action]?.(fields) ?? {} }))
})

const store = (key: string, value: unknown) => localStorage.setItem(key, JSON.stringify(value))
const sentEarly = (...requests: string[]) => vi.waitFor(() => expect(asked).toEqual(requests))

/** Runs the inline script. It shares no modules with the app. */
async function openPage(hash = '') {
  location.hash = hash
  // Without a reset, a second import of the script would not run it again. The reset after it
  // gives the app fresh modules, so that only `window` and the storage carry anything over.
  vi.resetModules()
  await import('./early')
  vi.resetModules()
}

/** Starts the app and loads its home page. Returns the title and the number of blocks. */
async function startApp() {
  const { launchApp } = await import('@/app')
  const { startPages } = await import('@/platform/pages')
  const { useHomePage } = await import('@/features/home/useHomePage')
  launchApp()
  startPages()
  const home = useHomePage()
  const loading = home.load()
  // Held responses arrive only now, after the app has started loading, so it has to join requests
  // that are still pending.
  release()
  await loading
  await vi.waitFor(() => expect(home.whole.value).toBe(true))
  return [home.record.value.title, home.blocks.value.length]
}

beforeEach(() => {
  localStorage.clear()
  store('privacyConsent', 1)
  window.early = undefined
  asked = []
  replies = {}
  held = undefined
  release = () => {}
})

const BLOCKS = ['a', 'b', 'c', 'd', 'e'].map(key => `getItemParams ${key}`)
const FIRST = ['GetAid', 'newHomePage 2', ...BLOCKS]
/**
 * The script requests just the first four of the five blocks. Block 'e' is left to the app.
 */
const EARLY = FIRST.slice(0, -1)

test.each([
  ['all responses have arrived', false],
  ['responses are still pending', true]
])('the app repeats no request when %s', async (_, isPending) => {
  if (isPending) held = new Promise(resolve => (release = resolve))
  await openPage()
  // With no stored area, the page request needs the answer to 'GetAid', so nothing else can be
  // sent while that is held.
  await sentEarly(...(isPending ? ['GetAid'] : EARLY))
  expect(await startApp()).toEqual(['页面2', 5])
  expect(asked).toEqual(FIRST)
  expect(window.early!.size).toBe(0)
})

test('a user who has moved to another area gets the page of the new area', async () => {
  store('agencyData', { aid: '1', areaname: '山前' })
  await openPage()
  // The page of the stored area 1 is requested before 'GetAid' has answered with 2. Its blocks are
  // never requested.
  await sentEarly('newHomePage 1', ...EARLY)
  expect(await startApp()).toEqual(['页面2', 5])
  expect(asked).toEqual(['newHomePage 1', ...FIRST])
})

test('a user whose session has expired still gets the home page', async () => {
  store('norvak_user_token', 'old')
  store('agencyData', { aid: '2', areaname: '湖畔' })
  replies.newHomePage = fields => (fields.get('token') ? { errno: 2 } : undefined)
  await openPage()
  await sentEarly('newHomePage 2 old', 'GetAid old')
  expect(await startApp()).toEqual(['页面2', 5])
  // The early request carried the old token and was refused. The app gets the page by asking once
  // more without a token.
  expect(asked.filter(one => one.startsWith('newHomePage'))).toEqual(['newHomePage 2 old', 'newHomePage 2'])
})

test('the app uses an early refusal, and repeats a request that was lost', async () => {
  replies.newHomePage = () => ({ errno: 1, message: '维护中' })
  await openPage()
  await sentEarly('GetAid', 'newHomePage 2')
  expect(await startApp()).toEqual([undefined, 0])
  expect(asked).toEqual(['GetAid', 'newHomePage 2'])

  // The script has to start without a known area again, so that it sends nothing but the 'GetAid'
  // that gets lost.
  localStorage.removeItem('agencyData')
  asked = []
  replies.GetAid = () => {
    throw new TypeError('offline')
  }
  await openPage()
  await sentEarly('GetAid')
  replies = {}
  expect(await startApp()).toEqual(['页面2', 5])
  expect(asked).toEqual(['GetAid', ...FIRST])
})

test('no early requests are sent before the terms are accepted or for other pages', async () => {
  await openPage('#/pages/mainPages/store/list')
  // The first page had consent but another address. This one has the home address but no consent,
  // so each condition is tested alone.
  localStorage.removeItem('privacyConsent')
  await openPage()
  expect(asked).toEqual([])
})
