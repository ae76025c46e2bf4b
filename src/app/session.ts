import { watch } from 'vue'
import { getPages, renewPages, topPage, type Page } from '@/platform/pages'
import { getStored, onStoredElsewhere, removeStored, setStored, type StoredKey } from '@/platform/storage'
import { forgetDrafts } from './drafts'
import { HOME, navigationTo } from './links'
import { builtInSite, site } from './site'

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
/** Whose session ended last, until it is known who came after; empty where nobody knows it. */
let formerMember: string | undefined
let isMerging = false

/** Empties what is personal once a session has ended or given way to another. */
export function watchSession() {
  watch(
    session,
    (_, former) => {
      if (!former) return
      formerMember = String(getStored('userinfo')?.mid ?? '')
      personal.forEach(removeStored)
      if (!isMerging) forgetDrafts()
      // What concerns this member alone is there again once they come back; whoever goes back as a guest passes over it.
      for (const page of getPages()) if (page.entry?.isPrivate && page !== topPage()) page.needs ??= session
    },
    { flush: 'sync' }
  )
  // Another window has logged in or out: what stands here belongs to nobody any more.
  onStoredElsewhere('norvak_user_token', () => {
    if (session()) forgetDrafts()
    location.reload()
  })
}

/** The member goes on under another account of their own: what was typed into forms stays theirs. */
export function goOnAs(token: string) {
  isMerging = true
  setStored('norvak_user_token', token)
  isMerging = false
}

/** The member is known now. If it is another than before, no page keeps what the former one loaded or typed. */
export function welcome(mid: string | number | undefined) {
  if (!mid) return
  if (formerMember !== undefined && String(mid) !== formerMember) renewPages()
  formerMember = undefined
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
  if (token) setStored('norvak_user_token', token)
}

/** Opens the login page, which comes back to the page remembered here. */
export function doLogin() {
  const page = topPage()
  // Several answers may ask for it; what is typed there already stays.
  if (page?.route === LOGIN) return
  if (page) setStored('currentPage', { route: page.route, options: { ...page.query } })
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
  const asked = getStored('currentPage')
  if (top?.route === LOGIN && asked?.demanded && asker!.route === asked.route) asker!.needs = session
}

/** Keeps what a launch link brings: the sharer, and the area for who has none yet. */
export function onStartupScene(query: Record<string, string>) {
  if (query.aid && !getStored('agencyData')) {
    setStored('agencyData', { aid: query.aid })
    setAppRoot(query.aid)
  }
  if (!query.head_id) return
  setStored('head_id', query.head_id)
  setStored('dating_head_id', query.head_id)
}

export const removeCurrentPage = () => removeStored('currentPage')
