import { everyPage, topPage } from '@/platform/pages'
import { events } from './events'
import { colourPage, getInt, titlePage } from './settings'
import { mprequestShareInfo, sharePage } from './shareCards'
import { state } from './store'

const BIND_PHONE = 'pages/subPages2/cleanCustom/bindingPhone'

/** What all pages have in common: title and colours, fresh settings half a second after each show, the share card. */
export function startEveryPage() {
  everyPage.on('load', page => {
    colourPage(page)
    titlePage(page, state.appInfo.name)
  })
  everyPage.on('show', page => {
    setTimeout(() => {
      // A page that has covered this one meanwhile asks for itself.
      if (topPage() !== page) return
      // The page that binds a phone keeps its settings while it works.
      if (page.route !== BIND_PHONE) getInt()
      mprequestShareInfo()
    }, 500)
  })
  everyPage.on('share', page => void sharePage(page))
  events.on('shareflow', () => setTimeout(mprequestShareInfo, 500))
}
