import type { Amount, Id } from '@/app/wire'
import type { ClassifiedPost } from './posts'
import { offersChannels, packetOffers, topOffers, type PocketExtension } from './postOffers'

/** A post as its author's own list brings it. A collected one has no `status`. */
export interface OwnPost extends ClassifiedPost {
  status?: Id | null
  /** Why it was refused. */
  reason?: string | null
  /** Of its unpaid fee. */
  orderid?: Id
  /** Anything but 0: promoted in all channels. */
  fullchnnel?: Id
  /** 0: it may still get a red packet. */
  redpackstatus?: Id
  share_title?: string | null
  shareimg?: string
  /** Who bought what was for sale in it, and where it goes. */
  buynickname?: string
  buymobile?: string
  address?: string
}

/** What the server asks for a deed; nothing to pay means that it is done. */
export interface DeedPrice {
  prcie?: Amount
}

export const isManaged = ({ status }: OwnPost) => status != null && status !== ''
const isSold = ({ transferstatus }: OwnPost) => Number(transferstatus) === 2

const states = { 0: '显示中', 1: '审核中', 2: '未通过' } as const
export const stateOf = (post: OwnPost) => (isSold(post) ? '已卖出' : (states[Number(post.status) as 0] ?? '未支付'))

/** The tabs above one's own posts, by the status that the server filters by. */
export const ownPostTabs = [
  { value: '-1', text: '全部' },
  { value: '0', text: '显示中' },
  { value: '1', text: '审核中' },
  { value: '2', text: '未通过' },
  { value: '5', text: '未支付' }
]

export type Deed = '置顶' | '分享' | '发红包' | '去支付' | '全局推广' | '刷新' | '编辑' | '删除'

/** What can be done to one's own post: on its card, and behind "more". */
export function deedsOf(post: OwnPost, offers: PocketExtension | undefined): { shown: Deed[]; more: Deed[] } {
  const status = Number(post.status)
  // Nobody can buy any more what was sold: readers brought to it would be paid for in vain.
  const isAlive = (status === 0 || status === 1) && !isSold(post)
  const isPromoted = !!Number(post.fullchnnel)
  const choose = (deeds: [Deed, boolean][]) => deeds.filter(([, offered]) => offered).map(([deed]) => deed)
  return {
    shown: choose([
      ['置顶', isAlive && !isPromoted && topOffers(offers).length > 0],
      ['分享', true],
      ['发红包', isAlive && !Number(post.redpackstatus) && packetOffers(offers).length > 0],
      ['去支付', status === 5]
    ]),
    more: choose([
      ['全局推广', offersChannels(offers) && !isSold(post) && !Number(post.top) && !isPromoted],
      ['刷新', status === 0 && !isSold(post)],
      ['编辑', true],
      ['删除', true]
    ])
  }
}
