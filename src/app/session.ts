import { shallowReactive, watch } from 'vue'
import { getPages, rebuildPages, topPage, type Page } from '@/platform/pages'
import { getStored, onStoredElsewhere, removeStored, setStored, type StoredKey } from '@/platform/storage'
import { draftOwner, setDraftOwner, switchDrafts } from './drafts'
import { HOME, navigationTo } from './links'
import type { UserInfo } from './records'
import { builtInSite, site } from './site'
import type { Id } from './wire'

export const LOGIN = 'pages/mainPages/login/login'

/** Stored records of the member. They are deleted when the session ends. */
const personalRecords: StoredKey[] = [
  'userinfo',
  'informationtitme',
  'addsti',
  'orderInfos',
  'spid',
  'rameck',
  'checkStoreid',
  'storeItem',
  'myuse'
]

const session = () => getStored('norvak_user_token')

/** The owner of the drafts if the session ended before the member's id was known. */
const UNKNOWN = 'unknown'
const member = shallowReactive({ changes: 0 })

/** How often the current member has changed since the app started. Compare two values to detect a change. */
export const memberChanges = () => member.changes

/** The pages in which the user has tapped or typed, each with its edition at that time. `page.touched` only covers the latest visit. */
const used = new WeakMap<Page, number>()

function markAsUsed() {
  const page = topPage()
  if (page) used.set(page, page.edition)
}

/**
 * Sets the member whose session this is. If the member has changed, all open pages are rebuilt, without the former member's data.
 * If a guest has logged in, pages with the guest's input stay as they are.
 */
export function setMember(mid: Id | undefined) {
  const former = draftOwner()
  const current = String(mid ?? '')
  const hasDrafts = switchDrafts(current)
  if (former && former !== current) {
    member.changes++
    rebuildPages()
    // Forms without input read the drafts of the member who has logged in.
  } else if (hasDrafts) rebuildPages(getPages().filter(page => used.get(page) !== page.edition))
}

/** Starts a session. If `member` is unknown, the session counts as another member's. */
export function openSession(token: string, member?: UserInfo) {
  setStored('norvak_user_token', token)
  setStored('userinfo', member)
  setMember(member?.mid)
}

/** Ends the session at the member's request. Their drafts come back when they log in again. */
export function logOut() {
  removeStored('norvak_user_token')
  setMember(undefined)
}

/** Switches to the account into which the member's account was merged. Drafts are kept. */
export function switchToMergedAccount(token: string) {
  setStored('norvak_user_token', token)
  setDraftOwner('')
  rebuildPages()
}

function keepDraftOwner() {
  if (!draftOwner()) setDraftOwner(UNKNOWN)
}

/** Makes private pages of an ended session close when a guest returns to them. */
function closeForGuests(pages: readonly Page[]) {
  for (const page of pages) if (page.entry?.isPrivate) page.needs ??= session
}

/** Clears personal records when a session ends or is replaced. */
export function watchSession() {
  // Another member may have logged in, in another window, while the browser had unloaded this one.
  if (session()) setMember(getStored('userinfo')?.mid)
  watch(
    session,
    (token, former) => {
      if (!former) return
      keepDraftOwner()
      personalRecords.forEach(removeStored)
      // A session from the site settings starts without a login, so its member is unknown.
      if (token && token === site.siteInfo.token) setMember(undefined)
      closeForGuests(getPages().filter(page => page !== topPage()))
    },
    { flush: 'sync' }
  )
  for (const event of ['click', 'input']) addEventListener(event, markAsUsed, true)
  // Another window has logged in or out. The reload takes over its session.
  onStoredElsewhere('norvak_user_token', () => {
    if (session()) keepDraftOwner()
    // Open forms can write drafts until the page unloads.
    addEventListener('pagehide', () => switchDrafts(''))
    location.reload()
  })
}

export function setSiteInfo() {
  site.siteInfo = builtInSite
  site.base = builtInSite.base
  site.routers = builtInSite.routers
  site.imgfix = getStored('imgPrefix') ?? ''
}

/** Sets the server's URLs and the current area. */
export function setAppRoot(aid?: string | number) {
  const { siteroot, routers, base, token } = site.siteInfo
  site.aid = String(aid ?? '').replaceAll(',', '')
  site.api_root = `${siteroot}${routers}uniapp.php?i=2${token ? `&token=${token}` : ''}`
  site.img_root = `${siteroot}${base}resource/image/`
  // On the first start, pages show pictures before the server has sent their base URL.
  site.imgfix ||= site.img_root
  if (!token || token === session()) return
  removeStored('userinfo')
  setStored('norvak_user_token', token)
}

/** Opens the login page. After the login, the user returns to the current page. */
export function doLogin() {
  const page = topPage()
  // Several responses may demand a login. A second login page would lose what the user has typed.
  if (page?.route === LOGIN) return
  if (page) setStored('currentPage', { route: page.route, options: { ...page.query } })
  if (draftOwner()) closeForGuests(getPages())
  navigationTo({ url: LOGIN })
}

/** Opens the login page for a request that needs a member. A page that shows nothing to guests closes if the user doesn't log in. */
export function demandLogin(asker?: Page) {
  // On a page that the user has touched, a tap sent the request. Such a page has content.
  const isEmpty = asker && asker === topPage() && !asker.touched && ![HOME, LOGIN].includes(asker.route)
  doLogin()
  if (isEmpty) closeWithoutLogin(asker)
}

/** Opens the login page after something could not be loaded because the session had expired. */
export function openLoginAfterExpiry() {
  const page = topPage()
  doLogin()
  // For a guest, the page would only demand a login again.
  if (page?.entry?.isPrivate) closeWithoutLogin(page)
}

/** Closes the page if the user leaves the login page without logging in. */
function closeWithoutLogin(page: Page) {
  page.needs = session
  setStored('currentPage', { ...getStored('currentPage')!, demanded: true })
}

/** Restores after a reload which pages close if the user doesn't log in. */
export function resumeLogin() {
  const [asker, top] = getPages().slice(-2)
  if (draftOwner()) closeForGuests(getPages().slice(0, -1))
  const asked = getStored('currentPage')
  if (top?.route === LOGIN && asked?.demanded && asker!.route === asked.route) asker!.needs = session
}

/** Stores who shared the launch link, and its area if the user has none yet. */
export function readLaunchLink(query: Record<string, string>) {
  if (query.aid && !getStored('agencyData')) {
    setStored('agencyData', { aid: query.aid })
    setAppRoot(query.aid)
  }
  if (!query.head_id) return
  setStored('head_id', query.head_id)
  setStored('dating_head_id', query.head_id)
}

export const removeCurrentPage = () => removeStored('currentPage')
