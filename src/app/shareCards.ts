import { topPage, type Page } from '@/platform/pages'
import { chooseShareTarget, type ShareTarget } from '@/platform/shareMenu'
import { share } from '@/platform/sharing'
import { getStored, removeStored, setStored } from '@/platform/storage'
import { events } from './events'
import { isOn } from './wire'
import { HOME, urlEncode } from './links'
import type { ShareInfo } from './records'
import { _post_form } from './request'
import { settings } from './settings'
import { commit, state } from './store'

declare module '@/platform/pages' {
  interface Page {
    /** The page's share card, once the server has given it. */
    shareDataInfo?: ShareInfo
  }
}

const DRAW_GAME = 'pages/subPages2/drawGame/drawGame'
const DRAW_GAME_POINTS = 'pages/subPages2/drawGame/gameIntegral'
const MY_CARD = 'pages/subPages/businesscard/mycard/mycard'
const CARD = 'pages/subPages/businesscard/carddetail/carddetail'
const RENEW_CARD = 'pages/subPages/businesscard/carddetail/renewcarddetail'
const LOGISTICS = 'pages/subPages2/phoneBook/logistics/logistics'

/** These show their member's own matters: the platform's card and the home page are shared instead. */
const privatePages = new Set([
  'pages/subPages/orderList/orderList',
  'pages/subPages/consumptionRecords/consumptionRecords',
  'pages/subPages/myPost/myPost',
  'pages/subPages/dealer/apply/apply',
  'pages/subPages/bargin/barginlist/barginlist',
  'pages/subPages/receivingAddress/receivingAddress',
  'pages/mainPages/userCenter/userCenter',
  'pages/subPages/submitOrder/submitOrder',
  'pages/subPages/attestationCenter/index',
  'pages/mainPages/userset/userset',
  'pages/subPages/city/city',
  'pages/subPages/dealer/setshop/setshop',
  'pages/subPages/postRelease/postRelease',
  'pages/mainPages/Settled/Settled',
  'pages/subPages/receivingAddress/addReceivingAddress/addReceivingAddress',
  'pages/subPages/createCommodity/index',
  'pages/subPages2/management/addGoods/addGoods',
  'pages/subPages2/redClothes/redClothes',
  'pages/subPages/coupon/coupon',
  'pages/subPages/redpacket/myredpacket',
  'pages/mainPages/poster/poster'
])
const privateOnTimeline = new Set([...privatePages, 'pages/subPages/merchant/merchantHome/merchantHome'])

const routeOf = (link = '') => link.split('?')[0]!
const append = (link: string, query: string) => `${link}${link.includes('?') ? '&' : '?'}${query}`

/** Fetches the share card of the page on screen. */
export function mprequestShareInfo(cardId: string | number = '') {
  const page = topPage()
  if (!page) return
  let pageinfo = Object.keys(page.query).length ? `${page.route}?${urlEncode(page.query)}` : page.route
  if (page.route === MY_CARD || page.route === RENEW_CARD) page.window.canShare = false
  if (page.route === RENEW_CARD && cardId) pageinfo = `${CARD}?cardid=${cardId}`
  const head_id = getStored('head_id')
  _post_form<ShareInfo>('&do=Shareinfo', { pageinfo, ...(head_id && { head_id }) }, ({ data }) => {
    const route = routeOf(data.mpurl)
    page.shareDataInfo = route === DRAW_GAME_POINTS ? getStored('drawGameShareData') : data
    setStored('shareDataInfo', data)
    setStored('AppShareData', data)
    if (route === DRAW_GAME) setStored('drawGameShareData', data)
    if (data.cleanheadid) removeStored('head_id')
  })
}

interface BuiltCard {
  title: string
  desc: string
  imageUrl: string
  path: string
}

function buildCard(page: Page, secret: Set<string>, picture: 'img' | 'wxapp_img'): BuiltCard {
  const sharer = `head_id=${settings.user.mid ?? ''}&aid=${settings.area.aid ?? ''}`
  const hidden = secret.has(page.route)
  const card = (hidden ? state.mpshareInfo : page.shareDataInfo) ?? {}
  let path = hidden ? `${HOME}?${sharer}` : append(card.mpurl ?? '', sharer)
  const route = routeOf(card.mpurl)
  if (!hidden && route === LOGISTICS) {
    path += '&share=1'
    events.emit('shareLogistics')
  }
  if (!hidden && (route === DRAW_GAME || route === DRAW_GAME_POINTS) && !/[?&]id=/.test(path))
    path += `&id=${getStored('Dparameterid') ?? ''}`
  if (page.route === CARD) commit('ISCARDSHARE', state.isCardshare + 1)
  return { title: card.title ?? '', desc: card.desc ?? '', imageUrl: card[picture] ?? '', path }
}

/** A waiting gift goes out with exactly one share. */
function takeGift() {
  const gift = getStored('redItem')
  removeStored('redItem')
  return gift
}

/** The card that a chat gets. */
export function onShareAppMessage(page: Page): BuiltCard {
  let card = buildCard(page, privatePages, 'wxapp_img')
  const post = getStored('shareWaterfallflow')
  if (isOn(post?.is_shaer)) card = { ...card, title: post!.title ?? '', desc: post!.desc ?? '', imageUrl: post!.img ?? '' }
  removeStored('shareWaterfallflow')
  const gift = takeGift()
  if (!gift) return card
  return {
    title: gift.title ?? '',
    imageUrl: gift.shareimg ?? '',
    desc: gift.desc ?? '',
    path: append(card.path, `isred=${gift.recordid}`)
  }
}

/** The card that the timeline gets: it opens the page it was shared from, with this query. */
export function onShareTimeline(page: Page): { title: string; imageUrl: string; query: string } {
  const { title, imageUrl, path } = buildCard(page, privateOnTimeline, 'img')
  const query = path.slice(path.indexOf('?') + 1)
  const gift = takeGift()
  if (!gift) return { title, imageUrl, query }
  return { title: gift.title ?? '', imageUrl: gift.shareimg ?? '', query: `${query}&isred=${gift.recordid}` }
}

const webLink = (path: string) => `${location.origin}${location.pathname}#/${path}`

/** Lets the user share a page, by its own card. Without a target the user is asked for one. */
export async function sharePage(page: Page, chosen?: ShareTarget) {
  const target = chosen ?? (await chooseShareTarget())
  if (!target) return
  const card = target === 'chat' ? onShareAppMessage(page) : onShareTimeline(page)
  const path = 'path' in card ? card.path : `${privateOnTimeline.has(page.route) ? HOME : page.route}?${card.query}`
  // Without a card of the server the link still leads to this page.
  const url = webLink(path.startsWith('?') ? page.route + path : path)
  setStored('shareLinkurl', url)
  if (page.route === 'pages/subPages/redpacket/myredpacket') events.emit('myredpacketShare')
  if (page.route === 'pages/subPages/coupon/coupon') events.emit('couponShare')
  await share({ title: card.title || page.window.title, desc: 'desc' in card ? card.desc : undefined, url })
}
