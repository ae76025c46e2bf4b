import { showModal } from '@/platform/dialogs'
import { getPages, topPage, type Page } from '@/platform/pages'
import { getStored, removeStored, setStored } from '@/platform/storage'
import { hasNewBuild, restartApp } from '@/platform/updates'
import { windowWidth } from '@/platform/window'
import { HOME, navigationTo } from './links'
import type { BoxSize, CustomerService, Province, RegionTree } from './records'
import { ask, type Answer } from './request'
import { setMember } from './session'
import { site } from './site'
import { state } from './store'
import { isGiven, isOn, listOf, type List } from './wire'

/** Cached settings from the server, empty before the first response. Reading them is reactive. */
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
  /** The aspect ratio of the platform's large pictures, as a CSS value. */
  get pictureShape() {
    const { width, height } = getStored('imgstyle') ?? { width: 750, height: 400 }
    return `${width} / ${height}`
  },
  get regions() {
    return getStored('cityList') ?? []
  }
}

/** After an outage, the old settings stay in use, so the user sees no message. */
const inBackground = { quiet: true, needsData: true }

const storeResponse = <T>(asked: Promise<Answer<T> | undefined>, store: (record: T) => void) =>
  void asked.then(answer => answer && store(answer.data))

export const refreshPlatform = () =>
  storeResponse(ask('&do=GetPlatformInfor', {}, inBackground), record => {
    setStored('phone', record.phone)
    setStored('platformInfor', record)
  })

/** Scales a picture box of a designed page to the width of the screen. */
function scaleBox(box: BoxSize | undefined): BoxSize | undefined {
  const width = windowWidth()
  return box && { width, height: (width * Number(box.height)) / Number(box.width) }
}

/** Stores the customer service settings and the picture size that comes with them. */
export function storeServiceSettings(record: CustomerService) {
  setStored('imgstyle', scaleBox(record.imgstyle))
  setStored('CustomerService', record)
}

export const refreshService = () =>
  storeResponse(ask('&do=CustomerService', {}, inBackground), record => {
    removeStored('btnleftAndbottom')
    storeServiceSettings(record)
  })

export const refreshPictures = () =>
  storeResponse(ask('&do=GetimgPrefix', {}, inBackground), ({ imgPrefix }) => {
    site.imgfix = imgPrefix
    setStored('imgPrefix', imgPrefix)
  })

export function refreshChatSettings() {
  setStored('getSetInfo', { type: '0' })
  storeResponse(ask('&p=Im&do=getSetInfo', {}, inBackground), record => setStored('getSetInfo', record))
}

export const refreshShareCard = () => storeResponse(ask('&do=Shareinfo', {}, inBackground), record => (state.shareCard = record))

// Pages that are closed while the platform is under review.
const postingPages = [
  'pages/mainPages/Settled/Settled',
  'pages/subPages/merchant/sendDynamic/sendDynamic',
  'pages/subPages/postRelease/postRelease',
  'pagesA/comment/comment'
]

const withArrays = (tree: List<Province>): RegionTree =>
  listOf(tree).map(province => ({ ...province, area: listOf(province.area).map(city => ({ ...city, dist: listOf(city.dist) })) }))

/** Refreshes the member's record and the platform's own wording and colours. Loads the region tree if it is missing. */
export function refreshMember() {
  const token = getStored('norvak_user_token')
  if (token)
    storeResponse(ask('&p=member&do=memberInfo', {}, inBackground), user => {
      // The member may have logged out before the response came.
      if (token !== getStored('norvak_user_token')) return
      setStored('userinfo', user)
      if (isGiven(user.mid)) setMember(user.mid)
    })
  if (!settings.regions.length) storeResponse(ask('&do=CityInfo', {}, inBackground), tree => setStored('cityList', withArrays(tree)))
  storeResponse(ask('&do=TextSubstitution', {}, inBackground), text => {
    setStored('TextSubstitution', text)
    const page = topPage()
    if (isOn(text.examineing)) {
      state.isUnderReview = true
      if (page && postingPages.includes(page.route)) navigationTo({ url: HOME, navType: 'reLaunch' })
    }
    for (const open of getPages()) applyPageColours(open)
  })
}

export function applyPageColours(page: Page) {
  const { textc, bgc } = settings.text
  if (textc) page.window.textColor = textc
  if (bgc) page.window.backgroundColor = bgc
}

/** Offers to restart the app if there is a newer build. */
export async function offerUpdate() {
  if (!(await hasNewBuild())) return
  const { confirm } = await showModal({ title: '更新提示', content: '新版本已经准备好，是否重启应用？' })
  if (confirm) await restartApp()
}
