import { HOME } from '@/app/links'
import type { RedPacketItem } from '@/app/records'
import type { Amount, Flag, Id, List } from '@/app/wire'
import { orderDetailsLink } from '@/links'
import { plugins } from './plugins'

/** The server's result of a payment. */
export interface PayOverResult {
  plugin: string
  orderid: Id
  price: string
  /** The price in points, for goods that are bought with points. */
  usecredit?: Amount
  paytype?: string
  vipdiscount?: Amount
  integral?: Id
  balance?: Amount
  balancetype?: Flag
  code?: string
  halfname?: string
  cardday?: Id
  disname?: string
  couponlist?: List<string>
  getcouflag?: Flag
  paidprid?: Id
  redpacklist?: List<RedPacketItem>
  /** An empty list if there is none. */
  advinfo?: { thumb?: string; link?: string } | readonly []
  advs?: List<{ thumb: string; thumburl?: string }>
  thumb?: string
  thumburl?: string
  tieziid?: Id
  gopocket?: Flag
  fightstatus?: Flag
  fightgoodsid?: Id
  couponid?: Id
  type?: Id
  house_id?: Id
  demandid?: Id
  masid?: Id
  noticeurl?: string
  recruit_id?: Id
  release_sid?: Id
}

declare module '@/app/events' {
  interface AppEvents {
    /** The server has confirmed the payment. */
    paid: PayOverResult
  }
}

interface ReturnButton {
  text: string
  url: string
}

/** The button that leads back to the feature of the order. `below` is the link of the page on which the order was placed. */
export function returnButton(result: PayOverResult, state = '1', below = ''): ReturnButton | undefined {
  const { back = ['查看订单', orderDetailsLink(result.orderid, result.plugin)] } = plugins[result.plugin] ?? {}
  const button = typeof back === 'function' ? back(result, state, below) : back
  return button ? { text: button[0], url: button[1] } : undefined
}

/** The button that leads to the home page of the feature. */
export function homeButton(plugin = '', aid: Id = ''): ReturnButton {
  const [text, url] = plugins[plugin]?.home?.(aid) ?? ['返回首页', HOME]
  return { text, url }
}

/** A page that opens by itself after the payment. */
export const nextPage = (result: PayOverResult) => plugins[result.plugin]?.next?.(result)
