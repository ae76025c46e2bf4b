import mitt from 'mitt'
import { markRaw, nextTick, reactive, shallowReactive, shallowRef, watch } from 'vue'
import type { ShareTarget } from './shareMenu'
import { isStill, stillness, stopWaiting } from './still'
import { appConfig, routes, type RouteEntry } from '@/routes'

export type PageQuery = Record<string, string>

/** Events of a single page. */
export type PageEvents = {
  show: void
  hide: void
  unload: void
  pullDownRefresh: void
  reachBottom: void
  /** The user has shared the page. */
  shared: ShareTarget
}

export interface Page {
  key: string
  /** The route without a leading slash. */
  route: string
  /** Route and query exactly as they stood in the link. */
  url: string
  query: PageQuery
  entry: RouteEntry | undefined
  events: ReturnType<typeof mitt<PageEvents>>
  window: {
    title: string
    textColor: string
    backgroundColor: string
    canShare: boolean
    /** The page shows another website, so the platform's name must not appear in its title. */
    isForeign: boolean
  }
  /** What pages pass to each other without storing it, such as a signed order. A reload empties this record. */
  data: Record<string, unknown>
  /** False for pages that a reload has restored below the top. They are rendered when they are first shown. */
  awake: boolean
  shown: boolean
  ready: boolean
  /** The user has touched the page since it was last shown. */
  touched: boolean
  /** If this returns a falsy value when the page would be shown again, the page closes instead. */
  needs?: () => unknown
  /** The link that opens if this page can't be shown: usually the page that this page has replaced. */
  instead?: string
  /** Increased to rebuild the page's component. */
  edition: number
}

type PageAddress = Pick<Page, 'key' | 'url' | 'instead'>

const routeTable = new Map<string, RouteEntry>(routes.map(entry => [entry.path, entry]))
const stack = shallowReactive<Page[]>([])

/** The transition for the last change of the stack. */
export const movement = shallowRef<'push' | 'pop' | 'none'>('none')
/** Shown in small text next to the title of each page. */
export const platformName = shallowRef('')
/** Lifecycle events of all pages. */
export const everyPage = mitt<{ load: Page; show: Page; share: Page; close: Page }>()

/** The open pages, with the visible one last. */
export const getPages = () => stack as readonly Page[]
export const topPage = (): Page | undefined => stack[stack.length - 1]
export const pageExists = (route: string) => routeTable.has(route)
export const titleOfRoute = (route: string) => routeTable.get(route)?.title

/** Parses a query string without decoding it. Pages decode the values that they know to be encoded. */
export function parseQuery(text: string): PageQuery {
  const query: PageQuery = {}
  for (const piece of text.split('&')) {
    if (!piece) continue
    const at = piece.indexOf('=')
    query[at < 0 ? piece : piece.slice(0, at)] = at < 0 ? '' : piece.slice(at + 1)
  }
  return query
}

let counter = 0
const newKey = () => `${Date.now().toString(36)}-${counter++}`

function createPage({ key, url, instead }: PageAddress): Page {
  const at = url.indexOf('?')
  const route = at < 0 ? url : url.slice(0, at)
  const entry = routeTable.get(route)
  return shallowReactive({
    key,
    url,
    instead,
    route,
    query: at < 0 ? {} : parseQuery(url.slice(at + 1)),
    entry: entry && markRaw(entry),
    events: markRaw(mitt<PageEvents>()),
    window: reactive({
      title: entry?.title ?? '',
      textColor: '#000000',
      backgroundColor: appConfig.window.navigationBarBackgroundColor as string,
      canShare: !entry?.isPrivate,
      isForeign: false
    }),
    data: reactive({}),
    awake: false,
    shown: false,
    ready: false,
    touched: false,
    edition: 0
  })
}

function show(page: Page | undefined) {
  if (!page?.ready || page.shown || document.hidden) return
  const isMissing = page.needs && !page.needs()
  page.needs = undefined
  if (isMissing) return closeUnavailable(page)
  page.shown = true
  page.touched = false
  everyPage.emit('show', page)
  page.events.emit('show')
}

function hide(page: Page | undefined) {
  if (!page?.shown) return
  page.shown = false
  page.events.emit('hide')
}

/** Call this when the page's component is mounted. */
export function pageReady(page: Page) {
  page.ready = true
  if (page === topPage()) show(page)
}

/** Rebuilds open pages without their data and the user's input. Pages below the top are rebuilt when they are shown. */
export function rebuildPages(pages: readonly Page[] = stack) {
  movement.value = 'none'
  for (const page of pages) {
    page.ready = page.shown = false
    page.awake = page === topPage()
    page.data = reactive({})
    page.edition++
  }
}

function changeStack(addresses: PageAddress[], how: typeof movement.value) {
  const before = topPage()
  let kept = 0
  while (kept < stack.length && kept < addresses.length && stack[kept]!.key === addresses[kept]!.key) kept++
  const gone = stack.slice(kept)
  const next = addresses.slice(kept).map(createPage)
  movement.value = how
  const top = next[next.length - 1] ?? stack[kept - 1]
  if (before !== top) hide(before)
  if (top) top.awake = true
  homeWasOpen ||= top?.route === appConfig.entryPagePath
  stack.splice(kept, stack.length, ...next)
  for (const page of gone.reverse()) {
    page.events.emit('unload')
    everyPage.emit('close', page)
  }
  if (top && before !== top) show(top)
}

// The browser's history follows the page stack: entry n of the history belongs to a stack of n + 1 pages.
interface HistoryState {
  pages: PageAddress[]
  guard?: true
}

let historySteps: Promise<void> = Promise.resolve()
let onArrival: (() => void) | undefined

const addresses = (): PageAddress[] => stack.map(({ key, url, instead }) => ({ key, url, instead }))
const writeHistory = (how: 'pushState' | 'replaceState', pages: PageAddress[]) =>
  history[how]({ pages } satisfies HistoryState, '', `#/${pages[pages.length - 1]!.url}`)

function goInHistory(distance: number): Promise<void> {
  if (!distance) return Promise.resolve()
  return new Promise(resolve => {
    const timeout = setTimeout(() => onArrival?.(), 1000)
    onArrival = () => {
      clearTimeout(timeout)
      onArrival = undefined
      resolve()
    }
    history.go(distance)
  })
}

let waiting = 0

function queueHistoryStep(step: () => Promise<void> | void) {
  waiting++
  historySteps = historySteps
    .then(removeGuard)
    .then(step)
    .catch(error => console.error(error))
    .then(() => {
      waiting--
      if (waiting) return
      // This may be an old entry from before a relaunch. Overwrite it with the current pages.
      if ((history.state as HistoryState | null)?.pages.at(-1)?.key !== topPage()?.key) writeHistory('replaceState', addresses())
      return updateGuard()
    })
}

const layers: (() => void)[] = []
/** What the back button does instead of closing the page. */
const topLayer = () => (isStill() ? stopWaiting : layers.at(-1))
/**
 * Whether there is an extra history entry above the lowest page. There, the back button would leave the app.
 * The extra entry catches the back button while it has to close a layer or open the home page.
 */
let guarded = false
let homeWasOpen = false
/** Whether the back button on the lowest page opens the home page, because the user came from there. */
const backOpensHome = () => homeWasOpen && topPage()?.route !== appConfig.entryPagePath

function removeGuard(): Promise<void> | void {
  if (!guarded) return
  guarded = false
  return goInHistory(-1)
}

function updateGuard(): Promise<void> | void {
  if (stack.length > 1 || !(layers.length || stillness.isHeld || backOpensHome())) return removeGuard()
  if (guarded) return
  guarded = true
  history.pushState({ pages: addresses(), guard: true } satisfies HistoryState, '')
}

/** Waits for the next render, because one layer often closes when the next one opens. */
const layersChanged = () => void nextTick(() => (historySteps = historySteps.then(() => (waiting ? undefined : updateGuard()))))

/** Opens a page above the `staying` pages, then updates the browser's history with `follow`. */
function open(
  page: Omit<PageAddress, 'key'>,
  staying: PageAddress[],
  how: typeof movement.value,
  follow: (pages: PageAddress[]) => Promise<void> | void
) {
  if (!pageExists(page.url.split('?')[0]!)) return false
  const pages = [...staying, { key: newKey(), ...page }]
  changeStack(pages, how)
  queueHistoryStep(() => follow(pages))
  return true
}

let pushedAt = -Infinity

/** Opens a page by its route and query. Returns false if there is no such page. */
export function pushPage(url: string) {
  // The second of two fast taps must not open the page again.
  if (topPage()?.url === url && performance.now() - pushedAt < 700) return true
  pushedAt = performance.now()
  return open({ url }, addresses(), 'push', pages => writeHistory('pushState', pages))
}

const replaceTopPage = (url: string, instead?: string) =>
  open({ url, instead }, addresses().slice(0, -1), 'none', pages => writeHistory('replaceState', pages))

export function replacePage(url: string) {
  const left = topPage()
  // If the user hasn't touched the replaced page, remember the page before it.
  return replaceTopPage(url, left?.touched ? left.url : left?.instead)
}

/** Replaces a page that can't be shown with the page from which the user opened it. */
const closeUnavailable = ({ instead }: Page) => void (instead ? replaceTopPage(instead) : backPage())

export function relaunchPage(url: string) {
  const depth = stack.length - 1
  return open({ url }, [], 'none', async pages => {
    await goInHistory(-depth)
    writeHistory('replaceState', pages)
  })
}

/** Closes the top pages. If the only open page isn't the home page, opens the home page. */
export function backPage(count = 1) {
  const steps = Math.min(count, stack.length - 1)
  if (steps < 1) {
    if (topPage()?.route !== appConfig.entryPagePath) relaunchPage(appConfig.entryPagePath)
    return
  }
  changeStack(addresses().slice(0, -steps), 'pop')
  queueHistoryStep(() => goInHistory(-steps))
}

/** Registers a layer that the back button closes instead of the page. Call the returned function when the layer has closed. */
export function closeOnBack(close: () => void): () => void {
  layers.push(close)
  layersChanged()
  return () => {
    const at = layers.indexOf(close)
    if (at < 0) return
    layers.splice(at, 1)
    layersChanged()
  }
}

/** Reads the page link from the address bar. Undoes the escaping that browsers add to non-ASCII characters, spaces and quotes. */
function linkInAddressBar(hash: string): string {
  return hash.replace(/^#\/?/, '').replace(/(?:%(?:[89a-f][0-9a-f]|2[02]|3[ce]|60))+/gi, escapes => {
    try {
      return decodeURIComponent(escapes)
    } catch {
      return escapes
    }
  })
}

/** For the back button in the navigation bar. Like the phone's back button, closes the top layer or else the page. */
export const goBackOrCloseLayer = () => (topLayer() ?? backPage)()

let swipedAt = -Infinity
/** Whether the browser has already animated the step back, after a swipe from the edge. */
const isAnimatedByBrowser = (event: PopStateEvent) =>
  (event as { hasUAVisualTransition?: boolean }).hasUAVisualTransition || performance.now() - swipedAt < 1000

/** Opens the page in the address bar or, after a reload, all former pages. `arrive` gets the query of every link from outside the app. */
export function startPages(arrive: (query: PageQuery) => void = () => {}) {
  history.scrollRestoration = 'manual'
  const state = history.state as HistoryState | null
  const saved = state?.pages
  const url = linkInAddressBar(location.hash)
  changeStack(saved ?? [{ key: newKey(), url: url || appConfig.entryPagePath }], 'none')
  guarded = !!state?.guard
  homeWasOpen ||= guarded
  writeHistory('replaceState', addresses())
  if (!saved) arrive(stack[0]!.query)

  addEventListener(
    'touchstart',
    ({ touches: [touch] }) => {
      if (touch && (touch.clientX < 24 || touch.clientX > innerWidth - 24)) swipedAt = performance.now()
    },
    { passive: true }
  )
  const touch = () => {
    const page = topPage()
    if (page) page.touched = true
  }
  addEventListener('pointerdown', touch, { capture: true, passive: true })
  addEventListener('keydown', touch, { capture: true, passive: true })
  addEventListener('popstate', event => {
    if (onArrival) return onArrival()
    const { pages, guard } = (event.state as HistoryState | null) ?? {}
    if (guard || guarded) {
      const stays = pages?.at(-1)!.key === topPage()?.key
      guarded = !!guard
      if (stays && !guard) {
        const layer = topLayer()
        if (layer) layer()
        else if (backOpensHome()) backPage()
      }
      layersChanged()
      if (stays) return
    }
    if (pages) {
      const layer = pages.length < stack.length ? topLayer() : undefined
      if (!layer) return changeStack(pages, isAnimatedByBrowser(event) ? 'none' : pages.length > stack.length ? 'push' : 'pop')
      const distance = stack.length - pages.length
      queueHistoryStep(() => goInHistory(distance))
      return layer()
    }
    // The user has typed an address, which adds a history entry.
    changeStack([...addresses(), { key: newKey(), url: linkInAddressBar(location.hash) || appConfig.entryPagePath }], 'push')
    writeHistory('replaceState', addresses())
    arrive(topPage()!.query)
  })
  addEventListener('keydown', event => {
    if (event.key === 'Escape' && !event.defaultPrevented) layers.at(-1)?.()
  })
  if (guarded) layersChanged()
  watch(() => stillness.isHeld, layersChanged)
  document.addEventListener('visibilitychange', () => (document.hidden ? hide : show)(topPage()))
}
