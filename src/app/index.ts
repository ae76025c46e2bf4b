import './records'
import { getAreaId, getLocation, openLocation, wxApiCallback } from './area'
import { showError, showSuccess } from './feedback'
import { getTabBarLinks, navigationTo, urlEncode, urlToObj } from './links'
import { phopck } from './phoneRelay'
import { _post_form, ask, transformUrl } from './request'
import { doLogin, onStartupScene, removeCurrentPage, setAppRoot, setSiteInfo } from './session'
import { getImgUrl, getInt, getSetInfo, navgatetoLink, settings, up, updateAppInfo, userSettings, wxShareInfo } from './settings'
import { site } from './site'
import { saveFormId } from './subscriptions'
import { showhtml } from './text'
import { _upLoad } from './upload'

/** The service object that every page uses. */
export const app = Object.assign(site, {
  _post_form,
  ask,
  transformUrl,
  showError,
  showSuccess,
  setSiteInfo,
  setAppRoot,
  doLogin,
  onStartupScene,
  removeCurrentPage,
  navigationTo,
  getTabBarLinks,
  urlEncode,
  urlToObj,
  updateAppInfo,
  userSettings,
  getImgUrl,
  getSetInfo,
  wxShareInfo,
  navgatetoLink,
  getInt,
  up,
  getAreaId,
  getLocation,
  openLocation,
  wxApiCallback,
  _upLoad,
  saveFormId,
  phopck,
  showhtml
})

/** Readies the app object before the first page opens. */
export function launchApp() {
  app.setSiteInfo()
  app.setAppRoot(settings.area.aid)
  app.updateAppInfo()
  app.userSettings()
  app.getImgUrl()
  app.getSetInfo()
  app.wxShareInfo()
  app.navgatetoLink()
}
