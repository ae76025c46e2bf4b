import { watch } from 'vue'
import { getPages, renewPages, topPage, type Page } from '@/platform/pages'
import { getStored, onStoredElsewhere, removeStored, setStored, type StoredKey } from '@/platform/storage'
import { draftOwner, setDraftOwner, switchDrafts } from './drafts'
import { HOME, navigationTo } from './links'
import type { UserInfo } from './records'
import { builtInSite, site } from './site'
import type { Id } from './wire'

export const LOGIN = 'pages/mainPages/login/login'

/** Records of the member, not of the phone: they end with the session. */
const personal: StoredKey[] = [
  'userinfo',
  'informationtitme',
  'redItem',
  'addsti',
  'orderInfos',
  'spid',
  'rameck',
  'checkStoreid',
  'storeItem',
  'myuse'
]

const session = () => getStored('norvak_user_token')

/** Stands for a member whose session ended before the server had said whose it was. */
const UNKNOWN = 'unknown'
let changes = 0

/** How often the phone has passed to another member or to a guest since the app started. Compare it to learn whether that happened. */
export const memberChanges = () => changes

/** Tells whose session this is; nothing where nobody knows. Another member finds no open page with what the former one loaded or typed. */
export function setMember(mid: Id | undefined) {
  const former = draftOwner()
  const member = String(mid ?? '')
  const hasDrafts = switchDrafts(member)
  const isOther = !!former && former !== member
  if (isOther) changes++
  if (isOther || hasDrafts) renewPages()
}

/** Starts the session of a member. Without a `member` it counts as somebody else's until the server has named one. */
export function openSession(token: string, member?: UserInfo) {
  setStored('norvak_user_token', token)
  setStored('userinfo', member)
  setMember(member?.mid)
}

/** Ends the session because its member wants that. Their drafts wait until they log in again. */
export function logOut() {
  removeStored('norvak_user_token')
  setMember(undefined)
}

/** Goes on with the account that the member's own was merged into. Drafts stay. */
export function switchToMergedAccount(token: string) {
  setStored('norvak_user_token', token)
  setDraftOwner('')
  renewPages()
}

function keepDraftOwner() {
  if (!draftOwner()) setDraftOwner(UNKNOWN)
}

/** Private pages that an ended session left behind close when a guest comes back to them. */
function closeForGuests(pages: readonly Page[]) {
  for (const page of pages) if (page.entry?.isPrivate) page.needs ??= session
}

/** Empties what is personal once a session has ended or given way to another. */
export function watchSession() {
  // Another member may have logged in while this window was asleep.
  if (session()) setMember(getStored('userinfo')?.mid)
  watch(
    session,
    (token, former) => {
      if (!former) return
      keepDraftOwner()
      personal.forEach(removeStored)
      // Nobody has logged in for a session that comes with the site's settings.
      if (token && token === site.siteInfo.token) setMember(undefined)
      closeForGuests(getPages().filter(page => page !== topPage()))
    },
    { flush: 'sync' }
  )
  // Another window has logged in or out. This one starts anew, and learns by that who is there.
  onStoredElsewhere('norvak_user_token', () => {
    if (session()) keepDraftOwner()
    // Until the reload is there, open forms still write their drafts.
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

/** Points the app at the server for an area. */
export function setAppRoot(aid?: string | number) {
  const { siteroot, routers, base, token } = site.siteInfo
  site.aid = String(aid ?? '').replaceAll(',', '')
  site.api_root = `${siteroot}${routers}uniapp.php?i=2${token ? `&token=${token}` : ''}`
  site.img_root = `${siteroot}${base}resource/image/`
  if (!token || token === session()) return
  removeStored('userinfo')
  setStored('norvak_user_token', token)
}

/** Opens the login page, which comes back to the page remembered here. */
export function doLogin() {
  const page = topPage()
  // Several answers may ask for it; what is typed there already stays.
  if (page?.route === LOGIN) return
  if (page) setStored('currentPage', { route: page.route, options: { ...page.query } })
  if (draftOwner()) closeForGuests(getPages())
  navigationTo({ url: LOGIN })
}

/** What a request does that needs a member. Whoever then leaves the login page as a guest also leaves a page that shows nothing to guests. */
export function demandLogin(asker?: Page) {
  // A page that was touched asked because of that, and has more to show.
  const isEmpty = asker && asker === topPage() && !asker.touched && ![HOME, LOGIN].includes(asker.route)
  doLogin()
  if (!isEmpty) return
  asker.needs = session
  setStored('currentPage', { ...getStored('currentPage')!, demanded: true })
}

/** The same for a login page that was reloaded. */
export function resumeLogin() {
  const [asker, top] = getPages().slice(-2)
  if (draftOwner()) closeForGuests(getPages().slice(0, -1))
  const asked = getStored('currentPage')
  if (top?.route === LOGIN && asked?.demanded && asker!.route === asked.route) asker!.needs = session
}

/** Keeps what a launch link brings: the sharer, and the area for who has none yet. */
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
