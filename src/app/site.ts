import { reactive } from 'vue'
import type { Flag } from './wire'

interface SiteInfo {
  siteroot: string
  uniacid: string
  base: string
  routers: string
  name: string
  norvakv: string
  token?: string
}

const setting = import.meta.env

/** The server's address and site id, set at build time. By default, the server is the one that delivers the app. */
export const builtInSite: SiteInfo = {
  siteroot: setting.VITE_SITE_ROOT || location.origin,
  uniacid: setting.VITE_SITE_NUMBER || '1',
  base: setting.VITE_SITE_BASE || '/addons/norvak_velquorin/h5/',
  routers: setting.VITE_SITE_ROUTERS || '/addons/norvak_velquorin/core/common/',
  name: 'norvak_velquorin',
  norvakv: '1.0.0'
}

/** The server and the area that the app currently uses. */
export const site = reactive({
  siteInfo: builtInSite,
  base: '',
  routers: '',
  api_root: '',
  img_root: '',
  /** Base URL of the images that the app's code names. The server provides it. */
  imgfix: '',
  /** Id of the current area, or empty text. */
  aid: '',
  /** 1: pages show Korean texts where they have them. */
  languageStatus: undefined as Flag | undefined,
  /** True for a second after a request has opened the login page, so that other requests don't open it again. */
  loginstate: false
})
