import { watchEffect } from 'vue'
import { everyPage, platformName, topPage } from '@/platform/pages'
import { colourPage, refreshMember, settings } from './settings'
import { loadShareCard, sharePage } from './shareCards'
import { site } from './site'

const BIND_PHONE = 'pages/subPages2/cleanCustom/bindingPhone'

/** What all pages have in common: name, language and colours, fresh settings half a second after each show, the share card. */
export function startEveryPage() {
  watchEffect(() => (platformName.value = settings.text.sysname || settings.platform.name || ''))
  watchEffect(() => (site.languageStatus = settings.platform.languageStatus))
  everyPage.on('load', colourPage)
  everyPage.on('show', page => {
    setTimeout(() => {
      // A page that has covered this one meanwhile asks for itself.
      if (topPage() !== page) return
      // The page that binds a phone keeps its settings while it works.
      if (page.route !== BIND_PHONE) refreshMember()
      void loadShareCard()
    }, 500)
  })
  everyPage.on('share', page => void sharePage(page))
}
