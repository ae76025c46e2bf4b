import { appConfig, type Route } from '@/routes'
import { showToast } from '@/platform/dialogs'
import { pageExists, pushPage, relaunchPage, replacePage } from '@/platform/pages'
import { dial, openMiniProgram } from '@/platform/phone'
import { scanCode } from '@/platform/scanner'
import { getStored } from '@/platform/storage'

export type NavType = 'navigate' | 'rediRect' | 'reLaunch'
export interface LinkOptions {
  url: string
  navType?: NavType
  success?: () => void
}

export const HOME = appConfig.entryPagePath

const tabBarLinks: string[] = [
  HOME,
  'pages/mainPages/headline/index',
  'pages/mainPages/userCenter/userCenter',
  ...[1, 2, 3, 4, 5, 6, 7].map(type => `pages/mainPages/index/diypage?type=${type}`)
]
const isWebAddress = (link: string) => /^\s*https?:\/\//i.test(link)

/** Opens a link: an app page, a web address, another mini program, a phone number or the code scanner. */
export function navigationTo({ url, navType = 'navigate', success }: LinkOptions) {
  if (!url) return
  if (!isWebAddress(url)) {
    if (url.includes('appid') || url.includes('appurl')) {
      const [app, path] = url.split(',')
      const appId = app?.split('appid:')[1]?.trim()
      const appPath = path?.split('appurl:')[1]?.trim()
      if (appId && appPath) openMiniProgram(appId, appPath)
      return
    }
    if (url.includes('tel:')) return dial(url.split('tel:')[1]!)
    if (url.includes('ScanWeChat')) return void openScanned()
  }
  if (url.includes('http') || url.includes('./index')) {
    replacePage(`pages/subPages/webview/webview?urlsrc=${encodeURIComponent(url)}`)
    return
  }
  open(url, navType, success)
}

async function openScanned() {
  const text = await scanCode()
  if (text !== undefined && !openCode(text)) showToast('这个二维码不能在这里打开')
}

/** Opens the app page that a scanned code links to. Returns false for all other codes: they may come from strangers and open nothing. */
export function openCode(text: string): boolean {
  // Codes with a web address have the page path after "#/".
  const link = text.includes('#/') ? text.slice(text.indexOf('#/') + 2) : text.replace(/^\//, '')
  if (!pageExists(link.split('?')[0]!)) return false
  open(link, 'navigate')
  return true
}

function withArea(link: string) {
  // Any key that contains "aid" names the area. Values that contain "aid" don't.
  if (/[?&][^=&]*aid/.test(link)) return link
  return `${link}${link.includes('?') ? '&' : '?'}aid=${getStored('agencyData')?.aid ?? ''}`
}

const openers = { navigate: pushPage, rediRect: replacePage, reLaunch: relaunchPage }

/** Tells the user that the linked page doesn't exist. */
export const showPageNotFound = () => showToast('页面不存在')

function open(link: string, navType: NavType, success?: () => void) {
  const opener = openers[navType === 'navigate' && tabBarLinks.includes(link) ? 'rediRect' : navType]
  if (!opener) return
  if (opener(withArea(link).replace(/^\/+/, ''))) success?.()
  else showPageNotFound()
}

type QueryValue = string | number | boolean | null | undefined

/** Builds a query string without escaping. A list repeats its key. */
export function urlEncode(record: Record<string, QueryValue | QueryValue[]>): string {
  return Object.entries(record)
    .flatMap(([key, value]) => (Array.isArray(value) ? value : [value]).map(one => `${key}=${one ?? ''}`))
    .join('&')
}

/** Reads a query value. Links that were built from missing values contain the text "undefined", which counts as missing. */
export const given = (value: string | undefined) => (value && value !== 'undefined' ? value : undefined)

/** Decodes a query value. Returns the text unchanged if it isn't correctly encoded. */
export function decoded(text = ''): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** Leaves commas, colons and slashes unencoded, because pages read lists of ids and web addresses without decoding them. */
const encoded = (value: QueryValue) => encodeURIComponent(value ?? '').replace(/%2C|%3A|%2F/g, decodeURIComponent)

/** Builds a link to an app page, with encoded query values. Pages decode text values once, with `decoded`. */
export function pageLink(route: Route, query: Record<string, QueryValue> = {}): string {
  const pairs = Object.entries(query).map(([key, value]) => `${key}=${encoded(value)}`)
  return pairs.length ? `${route}?${pairs.join('&')}` : route
}

/** Opens an app page. For links from the server, use `navigationTo`. */
export const openPage = (route: Route, query?: Record<string, QueryValue>, navType: NavType = 'navigate') =>
  open(pageLink(route, query), navType)
