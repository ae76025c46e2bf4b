/*
 * Runs the page stack against a real history object. The stack changes at once, while history
 * steps are queued and arrive later, so the tests wait before they go back or compare. Both tests
 * share one stack and history, and each ends with only the home page open.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { backPage, closeOnBack, getPages, pushPage, relaunchPage, replacePage, startPages, topPage } from './pages'

const CITY = 'pages/subPages/city/city'
const SEARCH = 'pages/subPages/search/search'
const routesOpen = () => getPages().map(page => page.route)

/** Waits until the browser's history matches the page on screen. */
const settled = () =>
  vi.waitFor(() => expect([location.hash, history.state.pages.at(-1).key]).toEqual([`#/${topPage()!.url}`, topPage()!.key]))

beforeAll(() => startPages())

test('the browser’s history follows the page stack, even after a relaunch', async () => {
  const home = topPage()!.route
  pushPage(CITY)
  backPage()
  pushPage(SEARCH)
  await settled()
  expect(routesOpen()).toEqual([home, SEARCH])

  relaunchPage(home)
  await settled()
  // The relaunch replaced only the lowest entry. The one ahead still lists the old pages, and
  // reaching it restores them under their old keys.
  history.forward()
  await vi.waitFor(() => expect(routesOpen()).toEqual([home, SEARCH]))
  backPage()
  // The lowest entry holds the relaunched page's key, not the restored one's, so this settles only
  // once the entry is overwritten.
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

test('the back button closes a layer above the lowest page without leaving the app', async () => {
  const home = topPage()!.route
  relaunchPage(home)
  await settled()
  const close = vi.fn(() => release())
  const release = closeOnBack(close)
  // The guard entry is pushed after the next render. Going back before that would leave the page's
  // own entry.
  await vi.waitFor(() => expect(history.state.guard).toBe(true))
  history.back()
  await vi.waitFor(() => expect(close).toHaveBeenCalledOnce())
  await vi.waitFor(() => expect(history.state.guard).toBeUndefined())
  expect(routesOpen()).toEqual([home])

  // If a tap closes the layer and opens a page, one step back returns to the page below.
  const releaseSecond = closeOnBack(() => {})
  await vi.waitFor(() => expect(history.state.guard).toBe(true))
  // The queued push removes the guard first, so the search entry lies directly above the home
  // entry.
  releaseSecond()
  pushPage(SEARCH)
  await settled()
  history.back()
  await vi.waitFor(() => expect(routesOpen()).toEqual([home]))
  expect(history.state.guard).toBeUndefined()

  // The stack still has one page, but the home page was open before, so a guard is needed for the
  // way back.
  replacePage(CITY)
  await vi.waitFor(() => expect(history.state.guard).toBe(true))
  history.back()
  await vi.waitFor(() => expect(routesOpen()).toEqual([home]))
})
