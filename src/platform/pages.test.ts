import { expect, test, vi } from 'vitest'
import { backPage, closeOnBack, getPages, pushPage, relaunchPage, startPages, topPage } from './pages'

const CITY = 'pages/subPages/city/city'
const SEARCH = 'pages/subPages/search/search'
const routesOpen = () => getPages().map(page => page.route)

/** Waits until the address bar tells of the page on screen. */
const settled = () => vi.waitFor(() => expect([location.hash, history.state.pages.at(-1).key]).toEqual([`#/${topPage()!.url}`, topPage()!.key]))

test('the address follows the stack, also over what a relaunch left behind', async () => {
  startPages()
  const home = topPage()!.route
  pushPage(CITY)
  backPage()
  pushPage(SEARCH)
  await settled()
  expect(routesOpen()).toEqual([home, SEARCH])

  relaunchPage(CITY)
  await settled()
  history.forward()
  await vi.waitFor(() => expect(routesOpen()).toEqual([home, SEARCH]))
  backPage()
  await settled()
  expect(routesOpen()).toEqual([home])

  pushPage(CITY)
  await settled()
  const close = vi.fn(() => release())
  const release = closeOnBack(close)
  history.back()
  await vi.waitFor(() => expect(close).toHaveBeenCalledOnce())
  await settled()
  expect(routesOpen()).toEqual([home, CITY])
  history.back()
  await vi.waitFor(() => expect(routesOpen()).toEqual([home]))
})
