import { big } from '@/app/money'
import { isGiven, isOn, type Amount, type Flag, type Id, type List } from '@/app/wire'

/** One member's bargain over one goods, and how far friends have brought it down. */
export interface BargainDetail {
  id: Id
  goods_id: Id
  name: string
  thumbs: List<string>
  bar_image?: string
  bar_bgc?: string
  /** Unix seconds. */
  endtime: Id
  avatar?: string
  nickname: string
  price: Amount
  oldprice: Amount
  /** The lowest that it can come to. */
  goods_price: Amount
  /** How far it has come, from 0 to 1. */
  proportion: Id
  is_originator: Flag
  /** Whether the viewer has had a cut. */
  is_bargain: Flag
  /** "1" running, "3" failed. */
  status: Flag
  /** "0": not bought yet. */
  orderid: Id
  /** Above 0: it can be bought. */
  buytip?: Id
  stock: Id
  stk: Id
  storename: string
  address: string
  location?: { lat: Id; lng: Id }
  mobile?: string
  rank?: List<{ avatar?: string; nickname: string; price: Amount; updatetime: string }>
  list?: List<{ avatar?: string; nickname: string; price: Amount }>
}

export type BargainDeed = 'play' | 'cut' | 'invite' | 'buy' | 'order'

const isOff = (flag: Flag | undefined) => flag != null && Number(flag) === 0

/** What can be done with a bargain. Each button stands for itself, so there may be several; one without a deed only tells how it went. */
export function bargainButtons(bargain: BargainDetail, hasHelped: boolean): { text: string; deed?: BargainDeed }[] {
  const { is_originator, is_bargain, status, orderid, buytip } = bargain
  const isOwn = isOn(is_originator)
  const isFriend = isOff(is_originator)
  const failed = String(status) === '3'
  const isBought = isGiven(orderid)
  const atFloor = big(bargain.price).eq(big(bargain.goods_price))
  const buttons: [shown: boolean, text: string, deed?: BargainDeed][] = [
    [hasHelped && isFriend && !failed, '砍价成功'],
    [isFriend && !failed, '我也要玩', 'play'],
    [isOff(is_bargain) && !hasHelped && !failed && !atFloor, isOwn ? '砍一刀' : '帮他砍价', 'cut'],
    [isOwn && isOn(is_bargain) && !atFloor && String(status) === '1' && !isBought, '找人帮忙', 'invite'],
    [Number(buytip) > 0, '立即购买', 'buy'],
    [isBought && isOwn && !failed, '查看订单', 'order'],
    [failed, '砍价失败']
  ]
  return buttons.filter(([shown]) => shown).map(([, text, deed]) => ({ text, deed }))
}

/** The picture's shape, as the link gives it: lengths in pixels and nothing else. */
export function pictureRatio(width = '', height = '') {
  const [wide, high] = [width, height].map(length => Number(/^(\d+(?:\.\d+)?)px$/.exec(length)?.[1]))
  return wide && high ? `${wide} / ${high}` : '1'
}
