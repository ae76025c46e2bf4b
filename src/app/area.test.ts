/*
 * Checks which position distances start from, and how a late answer about the area treats the open
 * pages. The HTTP module stays real except for `sendHttp`, so a test decides when the server
 * answers. Stored positions and areas are removed before each test.
 */
import { flushPromises } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { sendHttp } from '@/platform/http'
import { backPage, getPages, pageReady, pushPage, startPages, topPage } from '@/platform/pages'
import { removeStored, setStored } from '@/platform/storage'
import { findArea, placeFields } from './area'

vi.mock('@/platform/http', async original => ({ ...(await original<object>()), sendHttp: vi.fn() }))

beforeEach(() => {
  removeStored('curLoction')
  removeStored('agencyData')
})

test('distances start from the user, or from the middle of the area while the position is unknown', () => {
  expect(placeFields()).toEqual({ lat: undefined, lng: undefined })
  setStored('agencyData', { lat: '30.2', lng: '120.1' })
  expect(placeFields()).toEqual({ lat: '30.2', lng: '120.1' })
  // An empty position counts as unknown, so the area's coordinates still apply.
  setStored('curLoction', { latitude: '', longitude: '' })
  expect(placeFields()).toEqual({ lat: '30.2', lng: '120.1' })
  setStored('curLoction', { latitude: 30.3, longitude: 120.2 })
  expect(placeFields()).toEqual({ lat: 30.3, lng: 120.2 })
})

test('if an area is not served, a form opened meanwhile stays, and the user learns of the area after closing the form', async () => {
  // Keeps the resolver, so the answer can arrive after the form was opened.
  let answer!: (response: never) => void
  vi.mocked(sendHttp).mockReturnValue(new Promise(resolve => (answer = resolve)))
  startPages()
  pageReady(topPage()!)
  findArea()
  pushPage('pages/subPages/search/search')
  answer({ statusCode: 200, data: { errno: 0, message: '', data: { status: 1 } } } as never)
  await flushPromises()
  // The search form is still on top. `findArea` waits for the first page's `show` event, which
  // `backPage` causes.
  expect(getPages()).toHaveLength(2)
  backPage()
  await vi.waitFor(() => expect(topPage()!.route).toBe('pages/mainPages/notOpen/notOpen'))
})
