/*
 * Checks how askLiveList turns a server answer into a list or an error message, and what request
 * it sends, by replacing the global fetch.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { setStored } from '@/platform/storage'
import { askLiveList } from './live'

afterEach(() => void vi.unstubAllGlobals())

/**
 * Creates a new Response for each call, because a body can be read only once and one test asks
 * twice. The returned mock records the calls.
 */
const answering = (body: unknown, status = 200) => {
  const fetch = vi.fn<(url: string, options: RequestInit) => Promise<Response>>(async () => new Response(JSON.stringify(body), { status }))
  vi.stubGlobal('fetch', fetch)
  return fetch
}

// The numeric id 1 is expected back as text. The last two rows show that errno must be the number
// 0 and the HTTP status 200.
test.each([
  ['the list of broadcasts is returned', { errno: 0, data: [{ id: 1 }] }, 200, [{ id: '1' }]],
  ['a response without broadcasts is an empty list', { errno: 0 }, 200, []],
  ['a status code sent as text counts as a failure', { errno: '0', data: [{ id: '1' }] }, 200, '获取直播列表失败'],
  ['an HTTP error counts as a failure', { errno: 0, data: [] }, 502, '获取直播列表失败']
])('%s', async (_, body, status, found) => {
  answering(body, status)
  expect(await askLiveList()).toEqual(found)
})

test('the request is a plain GET and contains the session token of a logged-in user', async () => {
  const fetch = answering({ errno: 0 })
  await askLiveList()
  setStored('norvak_user_token', 'a&b')
  await askLiveList()
  // The guest's request has no token part, hence undefined. Unencoded, the "&" in the token would
  // end the parameter early.
  expect(fetch.mock.calls.map(([url]) => url.split('&token=')[1])).toEqual([undefined, 'a%26b'])
  expect(fetch.mock.calls[0]![1].method).toBe('GET')
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('offline')))
  expect(await askLiveList()).toBe('网络请求失败')
})
