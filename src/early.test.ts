import { beforeEach, expect, test, vi } from 'vitest'

/** What the server was asked, by action with what it was about. */
let asked: string[]
/** Answers by action; the others are answered as below. */
let replies: Record<string, (fields: URLSearchParams) => unknown>
/** Milliseconds that each answer takes. */
let latency: number

const data: typeof replies = {
  GetAid: () => ({ aid: '2', areaname: '湖畔', status: 0 }),
  newHomePage: fields => ({ page: { title: `页面${fields.get('aid')}` }, item: ['a', 'b', 'c', 'd', 'e'] }),
  getItemParams: fields => ({ id: 'title', params: { title: fields.get('item_key') } })
}

vi.stubGlobal('fetch', async (url: string, { body }: { body: string }) => {
  const action = url.split('&do=')[1]!
  const fields = new URLSearchParams(body)
  asked.push([action, action === 'newHomePage' && fields.get('aid'), fields.get('item_key'), fields.get('token')].filter(Boolean).join(' '))
  await new Promise(resolve => setTimeout(resolve, latency))
  return new Response(JSON.stringify(replies[action]?.(fields) ?? { errno: 0, data: data[action]?.(fields) ?? {} }))
})

const store = (key: string, value: unknown) => localStorage.setItem(key, JSON.stringify(value))
const pause = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds))

/** Runs the script in the head of the page; it shares no record with the app. */
async function openPage(hash = '') {
  location.hash = hash
  vi.resetModules()
  await import('./early')
  vi.resetModules()
}

/** The app arrives and loads its home page. */
async function startApp() {
  const { launchApp } = await import('@/app')
  const { startPages } = await import('@/platform/pages')
  const { useHomePage } = await import('@/features/home/useHomePage')
  launchApp()
  startPages()
  const home = useHomePage()
  await home.load()
  await vi.waitFor(() => expect(home.whole.value).toBe(true))
  return [home.record.value.title, home.blocks.value.length]
}

beforeEach(() => {
  localStorage.clear()
  store('privacyConsent', 1)
  window.early = undefined
  asked = []
  replies = {}
  latency = 1
})

const BLOCKS = ['a', 'b', 'c', 'd', 'e'].map(key => `getItemParams ${key}`)
const FIRST = ['GetAid', 'newHomePage 2', ...BLOCKS]

test.each([
  ['all answers are there', 1, 100],
  ['answers are still on their way', 60, 0]
])('the app asks nothing again: %s', async (_, answersTake, appTakes) => {
  latency = answersTake
  await openPage()
  await pause(appTakes)
  expect(asked).toEqual(appTakes ? FIRST.slice(0, -1) : ['GetAid'])
  expect(await startApp()).toEqual(['页面2', 5])
  expect(asked).toEqual(FIRST)
  expect(window.early!.size).toBe(0)
})

test('who has moved on gets the page of the new area', async () => {
  store('agencyData', { aid: '1', areaname: '山前' })
  await openPage()
  await pause(100)
  expect(await startApp()).toEqual(['页面2', 5])
  expect(asked).toEqual(['newHomePage 1', ...FIRST])
})

test('an ended session costs a visitor nothing', async () => {
  store('norvak_user_token', 'old')
  store('agencyData', { aid: '2', areaname: '湖畔' })
  replies.newHomePage = fields => (fields.get('token') ? { errno: 2 } : undefined)
  await openPage()
  await pause(100)
  expect(await startApp()).toEqual(['页面2', 5])
  expect(asked.filter(one => one.startsWith('newHomePage'))).toEqual(['newHomePage 2 old', 'newHomePage 2'])
})

test('a refusal is taken for an answer, a lost one is asked for again', async () => {
  replies.newHomePage = () => ({ errno: 1, message: '维护中' })
  await openPage()
  await pause(50)
  expect(await startApp()).toEqual([undefined, 0])
  expect(asked).toEqual(['GetAid', 'newHomePage 2'])

  localStorage.removeItem('agencyData')
  asked = []
  replies.GetAid = () => {
    throw new TypeError('offline')
  }
  await openPage()
  await pause(50)
  replies = {}
  expect(await startApp()).toEqual(['页面2', 5])
  expect(asked).toEqual(['GetAid', ...FIRST])
})

test('nothing is asked before the terms are accepted, nor for another page', async () => {
  await openPage('#/pages/mainPages/store/list')
  localStorage.removeItem('privacyConsent')
  await openPage()
  expect(asked).toEqual([])
})
