import { showModal } from '@/platform/dialogs'
import { getPages, topPage, type Page } from '@/platform/pages'
import { getStored, removeStored, setStored, type StoredKey, type StoredRecords } from '@/platform/storage'
import { hasNewBuild } from '@/platform/updates'
import { windowWidth } from '@/platform/window'
import { HOME, navigationTo } from './links'
import type { BoxSize, CustomerService, PlatformInfo, TextSubstitution } from './records'
import { _post_form } from './request'
import { site } from './site'
import { commit } from './store'

/** The cached settings records, empty until the server has answered once. Reading them is reactive. */
export const settings = {
  get platform() {
    return getStored('platformInfor') ?? {}
  },
  get text() {
    return getStored('TextSubstitution') ?? {}
  },
  get service() {
    return getStored('CustomerService') ?? {}
  },
  get chat() {
    return getStored('getSetInfo') ?? {}
  },
  get user() {
    return getStored('userinfo') ?? {}
  },
  get area() {
    return getStored('agencyData') ?? {}
  },
  get regions() {
    return getStored('cityList') ?? []
  }
}

const load = <T>(action: string, keep: (record: T) => void) => _post_form<T>(action, {}, ({ data }) => keep(data))
const loadInto = <K extends StoredKey>(action: string, key: K) => load<StoredRecords[K]>(action, record => setStored(key, record))

export function updateAppInfo() {
  load<PlatformInfo>('&do=GetPlatformInfor', record => {
    commit('APPINFO', record)
    site.languageStatus = record.languageStatus as string | undefined
    setStored('phone', record.phone)
    setStored('platformInfor', record)
  })
}

/** The designer's box, as high as it is on this screen. */
function scaleBox(box: BoxSize | undefined): BoxSize | undefined {
  const width = windowWidth()
  return box && { width, height: (width * box.height) / box.width }
}

/** Keeps the service record and the picture boxes that come with it. */
export function keepService(record: CustomerService) {
  setStored('imgstyle', scaleBox(record.imgstyle))
  setStored('listimgstyle', scaleBox(record.listimgstyle))
  setStored('CustomerService', record)
}

export function userSettings() {
  load<CustomerService>('&do=CustomerService', record => {
    removeStored('btnleftAndbottom')
    keepService(record)
  })
}

export function getImgUrl() {
  load<{ imgPrefix: string }>('&do=GetimgPrefix', ({ imgPrefix }) => {
    site.imgfix = imgPrefix
    setStored('imgPrefix', imgPrefix)
  })
}

export function getSetInfo() {
  setStored('getSetInfo', { type: 0 })
  loadInto('&p=Im&do=getSetInfo', 'getSetInfo')
}

export const wxShareInfo = () => load<object>('&do=Shareinfo', record => commit('MPSHAREINFO', record))
export const navgatetoLink = () => loadInto('&do=TransformationLink', 'pagelinkList')

// Pages that a platform under review must not offer.
const postingPages = [
  'pages/mainPages/Settled/Settled',
  'pages/subPages/merchant/sendDynamic/sendDynamic',
  'pages/subPages/postRelease/postRelease',
  'pagesA/comment/comment'
]

/** Refreshes the member and the display words, and loads the region tree once. */
export function getInt() {
  const token = getStored('norvak_user_token')
  // A late answer must not bring back a member who has logged out meanwhile.
  if (token)
    load<StoredRecords['userinfo']>(
      '&p=member&do=memberInfo',
      user => token === getStored('norvak_user_token') && setStored('userinfo', user)
    )
  if (!settings.regions.length) loadInto('&do=CityInfo', 'cityList')
  load<TextSubstitution>('&do=TextSubstitution', text => {
    setStored('TextSubstitution', text)
    const page = topPage()
    if (text.examineing === '1') {
      commit('ISWXAUDIT', false)
      if (page && postingPages.includes(page.route)) navigationTo({ url: HOME, navType: 'reLaunch' })
    }
    for (const open of getPages()) colourPage(open)
    if (page) titlePage(page, text.sysname)
  })
}

export function colourPage(page: Page) {
  const { textc, bgc } = settings.text
  if (textc) page.window.textColor = textc
  if (bgc) page.window.backgroundColor = bgc
}

/** Pages bear the platform's name, but for the home page and those with a title of their own. */
export function titlePage(page: Page, name: string | undefined) {
  if (!name || page.window.ownTitle || page.route === HOME) return
  page.window.title = page.route === 'pages/subPages2/redClothes/redClothes' ? '选择转赠对象' : name
}

export async function up() {
  if (!(await hasNewBuild())) return
  const { confirm } = await showModal({ title: '更新提示', content: '新版本已经准备好，是否重启应用？' })
  if (confirm) location.reload()
}
