import { runNowAndOnReturn } from '@/platform/updates'
import { getStored } from '@/platform/storage'
import './serverActions'
import { refreshPosition } from './area'
import { events } from './events'
import { setAppRoot, setSiteInfo, watchSession } from './session'
import {
  refreshPictures,
  refreshChatSettings,
  settings,
  offerUpdate,
  refreshMember,
  refreshPlatform,
  refreshService,
  refreshShareCard
} from './settings'

/** Prepares the app before the first page opens. */
export function launchApp() {
  setSiteInfo()
  watchSession()
  setAppRoot(settings.area.aid)
}

function refreshSettings() {
  refreshPlatform()
  refreshService()
  refreshPictures()
  refreshChatSettings()
  refreshShareCard()
}

/** Loads the settings that may have changed since the last run. */
export function refreshApp() {
  refreshSettings()
  events.on('retried', () => {
    if (getStored('platformInfor')) return
    // No settings have ever been loaded: the first attempt failed.
    refreshSettings()
    refreshMember()
  })
  void refreshPosition()
  runNowAndOnReturn(offerUpdate)
}
