import { everyPage, topPage, type Page } from '@/platform/pages'
import { events } from './events'
import { colourPage, getInt } from './settings'
import { mprequestShareInfo, sharePage } from './shareCards'
import { state } from './store'

const HOME = 'pages/mainPages/index/index'
const BIND_PHONE = 'pages/subPages2/cleanCustom/bindingPhone'

function titlePage(page: Page) {
  if (page.route === HOME || page.window.ownTitle || !state.appInfo.name) return
  page.window.title = page.route === 'pages/subPages2/redClothes/redClothes' ? '选择转赠对象' : state.appInfo.name
}

/** What all pages have in common: title and colours, fresh settings half a second after each show, the share card. */
export function startEveryPage() {
  everyPage.on('load', page => {
    colourPage(page)
    titlePage(page)
  })
  everyPage.on('show', page => {
    setTimeout(() => {
      // The page that binds a phone keeps its settings while it works.
      if (topPage()?.route !== BIND_PHONE) getInt()
      if (topPage() === page) mprequestShareInfo()
    }, 500)
  })
  everyPage.on('share', page => void sharePage(page))
  events.on('shareflow', () => setTimeout(mprequestShareInfo, 500))
}
