import { reactive } from 'vue'
import type { Flag } from './wire'

export interface SiteInfo {
  siteroot: string
  uniacid: string
  base: string
  routers: string
  name: string
  norvakv: string
  token?: string
}

const setting = import.meta.env

/** The site information record, built into the app. Without a server address it is the one that serves the app. */
export const builtInSite: SiteInfo = {
  siteroot: setting.VITE_SITE_ROOT || location.origin,
  uniacid: setting.VITE_SITE_NUMBER || '1',
  base: setting.VITE_SITE_BASE || '/addons/norvak_velquorin/h5/',
  routers: setting.VITE_SITE_ROUTERS || '/addons/norvak_velquorin/core/common/',
  name: 'norvak_velquorin',
  norvakv: '1.0.0'
}

/** Where the app is pointed at now. These are members of `app`. */
export const site = reactive({
  siteInfo: builtInSite,
  base: '',
  routers: '',
  api_root: '',
  img_root: '',
  /** Image prefix from the server; files named in the code stand below it. */
  imgfix: '',
  /** Id of the current city-agent area, empty for none. */
  aid: '',
  /** 1: screens show their Korean texts where they have them. */
  languageStatus: undefined as Flag | undefined,
  /** True for a second after the login page was opened by a request. */
  loginstate: false
})
