import { nowAndOnReturn } from '@/platform/updates'
import './serverActions'
import { refreshPosition } from './area'
import { setAppRoot, setSiteInfo, watchSession } from './session'
import { refreshPictures, refreshChatSettings, settings, offerUpdate, refreshPlatform, refreshService, refreshShareCard } from './settings'

/** Readies the app before the first page opens. */
export function launchApp() {
  setSiteInfo()
  watchSession()
  setAppRoot(settings.area.aid)
}

/** Asks for what may have changed since the last run. */
export function refreshApp() {
  refreshPlatform()
  refreshService()
  refreshPictures()
  refreshChatSettings()
  refreshShareCard()
  void refreshPosition()
  nowAndOnReturn(offerUpdate)
}
