import { isGiven } from './wire'
import { topPage, type Page } from '@/platform/pages'
import { chooseShareTarget, type ShareTarget } from '@/platform/shareMenu'
import { share } from '@/platform/sharing'
import { getStored, removeStored, setStored } from '@/platform/storage'
import { events } from './events'
import { HOME, urlEncode } from './links'
import type { ShareInfo, TransferShareCard } from './records'
import { ask } from './request'
import { settings } from './settings'
import { state } from './store'

declare module '@/platform/pages' {
  interface Page {
    /** The page's share card from the server. */
    shareDataInfo?: ShareInfo
    /** Returns a card that replaces the server's. */
    sharesAs?: (target: ShareTarget) => Partial<ShareInfo> | undefined
  }
}

const DRAW_GAME = 'pages/subPages2/drawGame/drawGame'
const DRAW_GAME_POINTS = 'pages/subPages2/drawGame/gameIntegral'
const MY_CARD = 'pages/subPages/businesscard/mycard/mycard'
const CARD = 'pages/subPages/businesscard/carddetail/carddetail'
const RENEW_CARD = 'pages/subPages/businesscard/carddetail/renewcarddetail'
const LOGISTICS = 'pages/subPages2/phoneBook/logistics/logistics'

/** These pages show private content. Sharing them shares the platform's card and the home page instead. */
const privatePages = new Set([
  'pages/subPages/myPost/myPost',
  'pages/subPages/dealer/apply/apply',
  'pages/subPages/bargin/barginlist/barginlist',
  'pages/mainPages/userCenter/userCenter',
  'pages/subPages/attestationCenter/index',
  'pages/subPages/city/city',
  'pages/subPages/dealer/setshop/setshop',
  'pages/subPages/postRelease/postRelease',
  'pages/mainPages/Settled/Settled',
  'pages/subPages2/redClothes/redClothes',
  'pages/subPages/coupon/coupon',
  'pages/subPages/redpacket/myredpacket',
  'pages/mainPages/poster/poster',
  'pages/mainPages/notOpen/notOpen',
  'pages/subPages/businesscard/formcard/editformcard',
  'pages/subPages2/blindDate/extension',
  'pagesA/Sendexpress/AgentEvaluate/AgentEvaluate'
])

const routeOf = (link?: string | null) => link?.split('?')[0]
const append = (link: string, query: string) => `${link}${link.includes('?') ? '&' : '?'}${query}`

/** The page's link without the sharer, the area and the gift. */
function ownLink({ route, query }: Page): string {
  const ownQuery = Object.entries(query).filter(([key]) => !['head_id', 'aid', 'isred'].includes(key))
  return ownQuery.length ? `${route}?${urlEncode(Object.fromEntries(ownQuery))}` : route
}

/** Fetches the share card of the page on screen. */
export async function loadShareCard(cardId: string | number = '') {
  const page = topPage()
  if (!page) return
  let pageinfo = Object.keys(page.query).length ? `${page.route}?${urlEncode(page.query)}` : page.route
  if (page.route === MY_CARD || page.route === RENEW_CARD) page.window.canShare = false
  if (cardId) pageinfo = `${CARD}?cardid=${cardId}`
  const head_id = getStored('head_id')
  const answer = await ask('&do=Shareinfo', { pageinfo, ...(head_id && { head_id }) }, { quiet: true, needsData: true })
  if (!answer) return
  const { data } = answer
  const route = routeOf(data.mpurl)
  page.shareDataInfo = route === DRAW_GAME_POINTS ? getStored('drawGameShareData') : data
  if (route === DRAW_GAME) setStored('drawGameShareData', data)
  if (isGiven(data.cleanheadid)) removeStored('head_id')
}

interface SharedCard {
  title: string
  desc?: string
  imageUrl: string
  /** The page link that the card opens. */
  path: string
}

/**
 * Builds the share card of a page. On the timeline, the card links to the page from which it was shared.
 * With a `gift`, the card offers a coupon or red packet to whoever opens the link first.
 */
export function shareCard(page: Page, target: ShareTarget, gift?: TransferShareCard): SharedCard {
  const toChat = target === 'chat'
  const sharer = `head_id=${settings.user.mid ?? ''}&aid=${settings.area.aid ?? ''}`
  const ownCard = page.sharesAs?.(target)
  const isPrivate = !ownCard && privatePages.has(page.route)
  const card = ownCard ?? (isPrivate ? state.shareCard : page.shareDataInfo) ?? {}
  // If the card hasn't loaded yet, the link leads to the page itself.
  let path = append(isPrivate ? HOME : card.mpurl || ownLink(page), sharer)
  const route = routeOf(path)
  if (!isPrivate && route === LOGISTICS) path += '&share=1'
  if (!isPrivate && (route === DRAW_GAME || route === DRAW_GAME_POINTS) && !/[?&]id=/.test(path))
    path += `&id=${getStored('Dparameterid') ?? ''}`
  if (!toChat && !isPrivate && !ownCard) path = `${page.route}${path.slice(path.indexOf('?'))}`

  return {
    title: gift?.title ?? card.title ?? '',
    desc: toChat ? (gift?.desc ?? card.desc ?? '') : undefined,
    imageUrl: gift?.shareimg ?? card[toChat ? 'wxapp_img' : 'img'] ?? '',
    path: gift ? `${path}&isred=${gift.recordid}` : path
  }
}

/** Notifies listeners of the share. */
function afterSharing(page: Page, target: ShareTarget, path: string) {
  page.events.emit('shared', target)
  if (page.route === CARD) state.cardShares++
  if (routeOf(path) === LOGISTICS) events.emit('listingShared')
}

/** The URL that opens a page from outside the app. */
export const webLink = (path: string) => `${location.origin}${location.pathname}#/${path}`

/** Shares a page. Without `chosen`, asks the user for the target. Resolves with whether the user has shared the page. */
export async function sharePage(page: Page, chosen?: ShareTarget, gift?: TransferShareCard): Promise<boolean> {
  const target = chosen ?? (await chooseShareTarget())
  if (!target) return false
  const { title, desc, path } = shareCard(page, target, gift)
  const isShared = await share({ title: title || page.window.title, desc, url: webLink(path) })
  if (isShared) afterSharing(page, target, path)
  return isShared
}
