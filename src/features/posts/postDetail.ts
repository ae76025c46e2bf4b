import { listOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import type { ClassifiedPost } from './posts'

/** A post with all its details. */
export interface PostDetail extends ClassifiedPost {
  /** Names of the first-level and second-level category. */
  one_name?: string | null
  two_name?: string | null
  /** Text size: "0" normal, "1" larger, anything else largest. */
  fontSize?: Id
  remark?: string | null
  remarkcolor?: string
  /** Answers to the category's custom form. */
  diylist?: List<{ id: string; data: { title?: string; value?: string | List<string> } }>
  /** Number of posts published by the author. */
  info_total?: Id
  address?: string | null
  location?: { lat?: Id; lng?: Id } | null
  distance?: string | null
  /** Original price of the item for sale. */
  transferom?: string | null
  /** The reader's delivery address for the item for sale. */
  addressid?: Id
  /** Avatars of members who like the post. */
  likeids?: List<string>
  /** Above 0: in the reader's favourites. */
  is_collection?: Id
  comment_total?: Id
  commentStatus?: Flag
  replyStatus?: Flag
  /** Any value except 0: the post can be reported. */
  reportstatus?: Id
  /** Amount in the red packet, in yuan. */
  redpack?: Amount
  /** 1: the reader can take a part, 2: only shows who did. */
  res_status?: Id
  /** 1: requires sharing the post first. */
  geredstatus?: Flag
  /** 0: the money is in the balance, 1: it must be withdrawn. */
  tocash?: Id
  /** 0 if tips are disabled. */
  reward?: TipSettings | Id | null
  /** Locks the video and all pictures after the fourth. 1: unlocked by payment, 2: by the member card. */
  hidevideo?: Id
  videoprice?: Amount
  /** 1: messages to the author require the member card. */
  vipimstatus?: Flag
}

interface TipSettings {
  rewardmoney?: List<Id>
  /** Who receives tips: "0" the author, "1" the platform, "2" the reader chooses. */
  rewardobj?: Id
  /** 1: any amount is allowed. */
  rewardself?: Flag
}

/** A member who took a part of a red packet. */
export interface GrabRecord {
  avatar?: string
  nickname?: string
  /** 1: the largest part. */
  is_optimum?: Flag
  gettime?: string
  money?: Amount
}

/** The pictures that are not locked for this reader. */
export const openPictures = ({ img, hidevideo }: PostDetail): string[] => listOf(img).slice(0, Number(hidevideo) ? 4 : undefined)

/** Whether the reader can open the post's red packet ("open"), or only see who did ("told"). */
export const packetState = ({ res_status }: PostDetail) => (({ 1: 'open', 2: 'told' }) as const)[Number(res_status)]

/** The possible receivers of a tip. If there are two, the reader chooses. */
export const tipReceivers = ({ rewardobj }: TipSettings): ('作者' | '平台')[] =>
  String(rewardobj) === '2' ? ['作者', '平台'] : [String(rewardobj) === '1' ? '平台' : '作者']
