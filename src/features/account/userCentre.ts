import { pageLink } from '@/app/links'
import { isGiven, isOn, type Flag, type Id, type List } from '@/app/wire'
import type { UserInfo } from '@/app/records'
import { orderListLink } from '@/links'
import { say } from '@/app/say'

type Count = Id | null

interface MemberTool {
  icon: string
  title: string
  link?: string
  kefuflag?: Flag
}

/** The data of the user centre: the member's figures and the operator's settings. */
export interface MemberRecord extends UserInfo {
  bgimg?: string
  mobile?: string
  /** 1: there may be more orders for a phone number that isn't bound yet. */
  mobilediv?: Flag
  /** Balance, points, collections and messages. */
  credit2?: Count
  credit1?: Count
  collectnum?: Count
  news_total?: Count
  hideyue?: Flag
  hidejifen?: Flag
  halfcardstatus?: Flag
  ellipsismoney?: string
  signstatus?: Flag
  balancecode?: Flag
  /** Points that expire soon. */
  rdcredit?: Count
  hideOrder?: Flag
  ordernum1?: Count
  ordernum2?: Count
  ordernum3?: Count
  ordernum4?: Count
  changeflag?: Flag
  user_set?: List<MemberTool>
  /** 1: the member has a store. */
  storeTextStatus?: Flag
  /** Link to the platform's licences. */
  mmlink?: string
  diy_userInfo?: { dhurl?: string } | null
}

/** The server sends an empty member if the user isn't logged in. */
export const isGuest = ({ nickname, avatar, mid }: MemberRecord) => !nickname && !avatar && !isGiven(mid)

/** Keeps the operator's settings and removes the member's data. */
export const guestRecord = ({
  bgimg,
  hideyue,
  hidejifen,
  halfcardstatus,
  hideOrder,
  changeflag,
  user_set
}: MemberRecord): MemberRecord => ({
  bgimg,
  hideyue,
  hidejifen,
  halfcardstatus,
  hideOrder,
  changeflag,
  user_set,
  credit2: '--',
  credit1: '--',
  collectnum: '--',
  news_total: '--',
  halfcardflag: '0'
})

/** The order statuses with their icons and counts. Note that `ordernum4` is the third count and `ordernum3` the fourth. */
export const orderCells = ({ ordernum1, ordernum2, ordernum3, ordernum4, changeflag }: MemberRecord) =>
  [
    { text: say('待付款', '미지불'), icon: 'paymentNo', link: orderListLink(0), count: ordernum1 },
    { text: say(isOn(changeflag) ? '待发货' : '待使用', '미사용'), icon: 'useNo', link: orderListLink(1), count: ordernum2 },
    { text: say('待收货', '미수납'), icon: 'dsh', link: orderListLink(4), count: ordernum4 },
    { text: say('待评价', '미평가'), icon: 'evaluateNo', link: orderListLink(2), count: ordernum3 },
    { text: say('退款/售后', '환불/A/S'), icon: 'refunNo', link: 'pages/subPages/afterSale/index', count: undefined }
  ].map(({ count, ...cell }) => ({ ...cell, badge: isGiven(count) ? count : undefined }))

const namedByTool = ['pages/subPages/redpacket/myredpacket', 'pages/subPages/coupon/coupon']

/** The link of a tool. Empty for the messaging platform's customer service, which isn't a page. */
export function toolLink({ link = '', title, kefuflag }: MemberTool): string {
  if (isOn(kefuflag)) return 'pages/subPages/customer/customer'
  if (Number(kefuflag) === 2) return ''
  if (!namedByTool.some(page => link.includes(page))) return link
  return `${link}${link.includes('?') ? '&' : '?'}title=${encodeURIComponent(title)}`
}

/** The operator's external balance page, with a link back to the user centre. */
export function outsideBalance(address: string, { i = '', aid = '' }: { i?: string; aid?: string }): string {
  const back = `pages/mainPages/userCenter/userCenter?i=${i}&aid=${aid}`
  return pageLink('pages/subPages/webview/webview', { urlsrc: `${address}&backurl=${back}` })
}
