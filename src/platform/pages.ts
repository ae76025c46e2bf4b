import mitt from 'mitt'
import { markRaw, nextTick, reactive, shallowReactive, shallowRef } from 'vue'
import type { ShareTarget } from './shareMenu'
import { appConfig, routes, type RouteEntry } from '@/routes'

export type PageQuery = Record<string, string>

/** What one page in the stack hears about itself, once each time. */
export type PageEvents = {
  show: void
  hide: void
  unload: void
  pullDownRefresh: void
  reachBottom: void
  /** It went out to somebody. */
  shared: ShareTarget
}

export interface Page {
  key: string
  /** The route without a leading slash, as other pages compare it. */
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
    /** It shows somebody else's page, which must not seem to be the platform's. */
    isForeign: boolean
  }
  /** Fields that a page opened from here may write its result into. */
  data: Record<string, unknown>
  /** A page restored by a reload sleeps below the top until it is shown. */
  awake: boolean
  shown: boolean
  ready: boolean
  /** The user has touched it since it was shown. */
  touched: boolean
  /** It closes in place of being shown again while this does not hold. */
  needs?: () => unknown
  /** The link of the page that the user left for this one, where it took its place. */
  instead?: string
  /** Rises when the page is to be built anew in its place. */
  edition: number
}

type PageAddress = Pick<Page, 'key' | 'url' | 'instead'>

const routeTable = new Map<string, RouteEntry>(routes.map(entry => [entry.path, entry]))
const stack = shallowReactive<Page[]>([])

/** How the last change of the stack is to be drawn. */
export const movement = shallowRef<'push' | 'pop' | 'none'>('none')
/** Stands small under the title of each page. */
export const platformName = shallowRef('')
/** Hears the lifecycle of every page, for what all pages have in common. */
export const everyPage = mitt<{ load: Page; show: Page; share: Page }>()

/** The pages from the bottom to the one on screen. */
export const getPages = () => stack as readonly Page[]
export const topPage = (): Page | undefined => stack[stack.length - 1]
export const pageExists = (route: string) => routeTable.has(route)
export const titleOfRoute = (route: string) => routeTable.get(route)?.title

/** Splits a query at "&" and each piece at its first "=". Nothing is decoded: a page decodes what it knows to be encoded. */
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
  if (isMissing) return giveWay(page)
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

/** The page's component calls this once it stands. */
export function pageReady(page: Page) {
  page.ready = true
  if (page === topPage()) show(page)
}

/** Builds all open pages anew, with nothing in them of what was loaded or typed. Those below the top wait until they are shown. */
export function renewPages() {
  movement.value = 'none'
  for (const page of stack) {
    page.ready = page.shown = false
    page.awake = page === topPage()
    page.data = reactive({})
    page.edition++
  }
}

function settle(addresses: PageAddress[], how: typeof movement.value) {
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
  for (const page of gone.reverse()) page.events.emit('unload')
  if (top && before !== top) show(top)
}

// The stack is the truth and the browser's history follows it: entry n of the history belongs to a stack of n + 1 pages.
interface HistoryState {
  pages: PageAddress[]
  guard?: true
}

let work: Promise<void> = Promise.resolve()
let arrived: (() => void) | undefined

const addresses = (): PageAddress[] => stack.map(({ key, url, instead }) => ({ key, url, instead }))
const write = (how: 'pushState' | 'replaceState', pages: PageAddress[]) =>
  history[how]({ pages } satisfies HistoryState, '', `#/${pages[pages.length - 1]!.url}`)

function travel(distance: number): Promise<void> {
  if (!distance) return Promise.resolve()
  return new Promise(resolve => {
    const give = setTimeout(() => arrived?.(), 1000)
    arrived = () => {
      clearTimeout(give)
      arrived = undefined
      resolve()
    }
    history.go(distance)
  })
}

let waiting = 0

function later(step: () => Promise<void> | void) {
  waiting++
  work = work
    .then(removeGuard)
    .then(step)
    .catch(error => console.error(error))
    .then(() => {
      waiting--
      if (waiting) return
      // An entry that a relaunch left behind may stand here: it belongs to the page on screen now.
      if ((history.state as HistoryState | null)?.pages.at(-1)?.key !== topPage()?.key) write('replaceState', addresses())
      return followLayers()
    })
}

const layers: (() => void)[] = []
/** Below the lowest page the browser leaves the app. An entry of its own takes the phone's back while that has something to do there. */
let guarded = false
let homeWasOpen = false
/** From the home page people change to another of the bar's pages; back takes them home again. */
const leadsHome = () => homeWasOpen && topPage()?.route !== appConfig.entryPagePath

function removeGuard(): Promise<void> | void {
  if (!guarded) return
  guarded = false
  return travel(-1)
}

function followLayers(): Promise<void> | void {
  if (stack.length > 1 || !(layers.length || leadsHome())) return removeGuard()
  if (guarded) return
  guarded = true
  history.pushState({ pages: addresses(), guard: true } satisfies HistoryState, '')
}

/** Once the views have followed: a layer often makes room for the next one. */
const layersChanged = () => void nextTick(() => (work = work.then(() => (waiting ? undefined : followLayers()))))

/** Opens a page above those that stay, then lets the history follow. */
function open(
  page: Omit<PageAddress, 'key'>,
  staying: PageAddress[],
  how: typeof movement.value,
  follow: (pages: PageAddress[]) => Promise<void> | void
) {
  if (!pageExists(page.url.split('?')[0]!)) return false
  const pages = [...staying, { key: newKey(), ...page }]
  settle(pages, how)
  later(() => follow(pages))
  return true
}

let pushedAt = -Infinity

/** Each of these takes a route with its query and tells whether such a page exists. */
export function pushPage(url: string) {
  // Two fast taps on a link open one page.
  if (topPage()?.url === url && performance.now() - pushedAt < 700) return true
  pushedAt = performance.now()
  return open({ url }, addresses(), 'push', pages => write('pushState', pages))
}

const replaceTop = (url: string, instead?: string) =>
  open({ url, instead }, addresses().slice(0, -1), 'none', pages => write('replaceState', pages))

export function replacePage(url: string) {
  const left = topPage()
  // A page that only led on is not worth coming back to.
  return replaceTop(url, left?.touched ? left.url : left?.instead)
}

/** A page that can't show anything makes room for the one where the user chose it. */
const giveWay = ({ instead }: Page) => void (instead ? replaceTop(instead) : backPage())

export function relaunchPage(url: string) {
  const depth = stack.length - 1
  return open({ url }, [], 'none', async pages => {
    await travel(-depth)
    write('replaceState', pages)
  })
}

/** Closes pages from the top. A page that was opened by an outside link has nothing below it and leads home. */
export function backPage(count = 1) {
  const steps = Math.min(count, stack.length - 1)
  if (steps < 1) {
    if (topPage()?.route !== appConfig.entryPagePath) relaunchPage(appConfig.entryPagePath)
    return
  }
  settle(addresses().slice(0, -steps), 'pop')
  later(() => travel(-steps))
}

/** While something lies over the pages, the phone's back closes it and not the page below. Call what this returns when it has closed. */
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

/** Browsers write other alphabets, spaces and quotes as percent escapes into the address; the page gets them back as they were. */
function addressedPage(hash: string): string {
  return hash.replace(/^#\/?/, '').replace(/(?:%(?:[89a-f][0-9a-f]|2[02]|3[ce]|60))+/gi, escapes => {
    try {
      return decodeURIComponent(escapes)
    } catch {
      return escapes
    }
  })
}

/** The bar's own back does what the phone's does: it closes what lies over the page, or goes back one step in it. */
export const pressBack = () => (layers.at(-1) ?? backPage)()

let swipedAt = -Infinity
/** Browsers that draw the swipe back themselves would show it twice. */
const isDrawn = (event: PopStateEvent) =>
  (event as { hasUAVisualTransition?: boolean }).hasUAVisualTransition || performance.now() - swipedAt < 1000

/** Opens the page of the address bar or, after a reload, the stack as it was. `arrive` hears the query of every link from outside. */
export function startPages(arrive: (query: PageQuery) => void = () => {}) {
  history.scrollRestoration = 'manual'
  const state = history.state as HistoryState | null
  const saved = state?.pages
  const url = addressedPage(location.hash)
  settle(saved ?? [{ key: newKey(), url: url || appConfig.entryPagePath }], 'none')
  guarded = !!state?.guard
  homeWasOpen ||= guarded
  write('replaceState', addresses())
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
    if (arrived) return arrived()
    const { pages, guard } = (event.state as HistoryState | null) ?? {}
    if (guard || guarded) {
      const stays = pages?.at(-1)!.key === topPage()?.key
      guarded = !!guard
      if (stays && !guard) {
        if (layers.length) layers.at(-1)!()
        else if (leadsHome()) backPage()
      }
      layersChanged()
      if (stays) return
    }
    if (pages) {
      const layer = pages.length < stack.length ? layers.at(-1) : undefined
      if (!layer) return settle(pages, isDrawn(event) ? 'none' : pages.length > stack.length ? 'push' : 'pop')
      const distance = stack.length - pages.length
      later(() => travel(distance))
      return layer()
    }
    // An address typed by hand is a new entry above the current one.
    settle([...addresses(), { key: newKey(), url: addressedPage(location.hash) || appConfig.entryPagePath }], 'push')
    write('replaceState', addresses())
    arrive(topPage()!.query)
  })
  addEventListener('keydown', event => {
    if (event.key === 'Escape' && !event.defaultPrevented) layers.at(-1)?.()
  })
  if (guarded) layersChanged()
  document.addEventListener('visibilitychange', () => (document.hidden ? hide : show)(topPage()))
}
