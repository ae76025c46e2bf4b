import type { Amount, Id } from '@/app/wire'
import type { ClassifiedPost } from './posts'
import { offersPromotion, packetOffers, topOffers, type PocketExtension } from './postOffers'

/** A post in its author's list. Favourites have no `status`. */
export interface OwnPost extends ClassifiedPost {
  status?: Id | null
  /** Reason for the rejection. */
  reason?: string | null
  /** The unpaid order for the publishing fee. */
  orderid?: Id
  /** Any value except 0: promoted in all channels. */
  fullchnnel?: Id
  /** 0: a red packet can be added. */
  redpackstatus?: Id
  share_title?: string | null
  shareimg?: string
  /** The buyer of the post's item, and the delivery address. */
  buynickname?: string
  buymobile?: string
  address?: string
}

/** The price of an action. If it is 0, the action is already done. */
export interface ActionPrice {
  prcie?: Amount
}

export const isManaged = ({ status }: OwnPost) => status != null && status !== ''
const isSold = ({ transferstatus }: OwnPost) => Number(transferstatus) === 2

const states = { 0: '显示中', 1: '审核中', 2: '未通过' } as const
export const stateOf = (post: OwnPost) => (isSold(post) ? '已卖出' : (states[Number(post.status) as 0] ?? '未支付'))

/** Tabs above the member's own posts, by the server's status filter. */
export const ownPostTabs = [
  { value: '-1', text: '全部' },
  { value: '0', text: '显示中' },
  { value: '1', text: '审核中' },
  { value: '2', text: '未通过' },
  { value: '5', text: '未支付' }
]

export type PostAction = '置顶' | '分享' | '发红包' | '去支付' | '全局推广' | '刷新' | '编辑' | '删除'

/** The author's actions for a post: buttons on the card (`shown`) and in the menu (`more`). */
export function actionsOf(post: OwnPost, offers: PocketExtension | undefined): { shown: PostAction[]; more: PostAction[] } {
  const status = Number(post.status)
  // Promoting a post is pointless once its item is sold.
  const isAlive = (status === 0 || status === 1) && !isSold(post)
  const isPromoted = !!Number(post.fullchnnel)
  const choose = (actions: [PostAction, boolean][]) => actions.filter(([, offered]) => offered).map(([action]) => action)
  return {
    shown: choose([
      ['置顶', isAlive && !isPromoted && topOffers(offers).length > 0],
      ['分享', true],
      ['发红包', isAlive && !Number(post.redpackstatus) && packetOffers(offers).length > 0],
      ['去支付', status === 5]
    ]),
    more: choose([
      ['全局推广', offersPromotion(offers) && !isSold(post) && !Number(post.top) && !isPromoted],
      ['刷新', status === 0 && !isSold(post)],
      ['编辑', true],
      ['删除', true]
    ])
  }
}
