import { topPage } from '@/platform/pages'
import { getStored, removeStored, setStored } from '@/platform/storage'
import { navigationTo } from './links'
import { builtInSite, site } from './site'

export const LOGIN = 'pages/mainPages/login/login'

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

/** Keeps the referrer of a launch link. */
export function onStartupScene(query: Record<string, string>) {
  if (!query.head_id) return
  setStored('head_id', query.head_id)
  setStored('dating_head_id', query.head_id)
}

export const removeCurrentPage = () => removeStored('currentPage')
