import { big } from '@/app/money'
import { isGiven, isOn, type Amount, type Flag, type Id, type List } from '@/app/wire'

export interface BargainDetail {
  id: Id
  goods_id: Id
  name: string
  thumbs: List<string>
  bar_image?: string
  bar_bgc?: string
  /** In Unix seconds. */
  endtime: Id
  avatar?: string
  nickname: string
  price: Amount
  oldprice: Amount
  /** The lowest possible price. */
  goods_price: Amount
  /** Progress towards the lowest price, from 0 to 1. */
  proportion: Id
  is_originator: Flag
  /** 1: the viewer has already cut the price. */
  is_bargain: Flag
  /** "1": running, "3": failed. */
  status: Flag
  /** "0": not ordered yet. */
  orderid: Id
  /** Above 0: the goods can be bought now. */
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

export type BargainAction = 'play' | 'cut' | 'invite' | 'buy' | 'order'

const isOff = (flag: Flag | undefined) => flag != null && Number(flag) === 0

/** The buttons of a bargain. A button without an `action` only shows a status. */
export function bargainButtons(bargain: BargainDetail, hasHelped: boolean): { text: string; action?: BargainAction }[] {
  const { is_originator, is_bargain, status, orderid, buytip } = bargain
  const isOwn = isOn(is_originator)
  const isFriend = isOff(is_originator)
  const failed = String(status) === '3'
  const isBought = isGiven(orderid)
  const atFloor = big(bargain.price).eq(big(bargain.goods_price))
  const buttons: [shown: boolean, text: string, action?: BargainAction][] = [
    [hasHelped && isFriend && !failed, '砍价成功'],
    [isFriend && !failed, '我也要玩', 'play'],
    [isOff(is_bargain) && !hasHelped && !failed && !atFloor, isOwn ? '砍一刀' : '帮他砍价', 'cut'],
    [isOwn && isOn(is_bargain) && !atFloor && String(status) === '1' && !isBought, '找人帮忙', 'invite'],
    [Number(buytip) > 0, '立即购买', 'buy'],
    [isBought && isOwn && !failed, '查看订单', 'order'],
    [failed, '砍价失败']
  ]
  return buttons.filter(([shown]) => shown).map(([, text, action]) => ({ text, action }))
}

/** The CSS aspect ratio of the picture, from the lengths in the link. Accepts only pixels. */
export function pictureRatio(width = '', height = '') {
  const [wide, high] = [width, height].map(length => Number(/^(\d+(?:\.\d+)?)px$/.exec(length)?.[1]))
  return wide && high ? `${wide} / ${high}` : '1'
}
