import { watchEffect } from 'vue'
import { everyPage, platformName, topPage } from '@/platform/pages'
import { forgetPage } from './drafts'
import { applyPageColours, refreshMember, settings } from './settings'
import { loadShareCard, sharePage } from './shareCards'
import { site } from './site'

const BIND_PHONE = 'pages/subPages2/cleanCustom/bindingPhone'

/**
 * Gives all pages the platform's name, language and colours, and a share card.
 * Refreshes the settings half a second after a page is shown.
 */
export function startEveryPage() {
  watchEffect(() => (platformName.value = settings.text.sysname || settings.platform.name || ''))
  watchEffect(() => (site.languageStatus = settings.platform.languageStatus))
  everyPage.on('load', applyPageColours)
  everyPage.on('show', page => {
    setTimeout(() => {
      // Another page has opened meanwhile and refreshes the settings itself.
      if (topPage() !== page) return
      // The settings must not change while the user binds a phone.
      if (page.route !== BIND_PHONE) refreshMember()
      void loadShareCard()
    }, 500)
  })
  everyPage.on('share', page => void sharePage(page))
  everyPage.on('close', ({ key }) => forgetPage(key))
}
