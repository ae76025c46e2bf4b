import { listOf, type Amount, type Flag, type Id, type List } from '@/app/wire'
import type { ClassifiedPost } from './posts'

/** A post as its own page has it. */
export interface PostDetail extends ClassifiedPost {
  /** Names of the first-level and the second-level category. */
  one_name?: string | null
  two_name?: string | null
  /** "0" normal text, "1" larger, anything else largest. */
  fontSize?: Id
  remark?: string | null
  remarkcolor?: string
  /** The answers of the category's own form. */
  diylist?: List<{ id: string; data: { title?: string; value?: string | List<string> } }>
  /** How many posts the author has published. */
  info_total?: Id
  address?: string | null
  location?: { lat?: Id; lng?: Id } | null
  distance?: string | null
  /** What the item in it cost before. */
  transferom?: string | null
  /** The reader's address, for what is sold in it. */
  addressid?: Id
  /** Avatars of those who like it. */
  likeids?: List<string>
  /** Above 0: the reader keeps it. */
  is_collection?: Id
  comment_total?: Id
  commentStatus?: Flag
  replyStatus?: Flag
  /** Anything but 0: it can be reported. */
  reportstatus?: Id
  /** Yuan in its red packet. */
  redpack?: Amount
  /** 1: the reader may take a part of it; 2: shows who did. */
  res_status?: Id
  /** 1: only after sharing the post. */
  geredstatus?: Flag
  /** 0: what was taken is in the balance; 1: it has to be withdrawn. */
  tocash?: Id
  /** Without tips it is 0. */
  reward?: TipSettings | Id | null
  /** 1: the fifth picture and all after it, and the video, are locked until paid for; 2: until one has the member card. */
  hidevideo?: Id
  videoprice?: Amount
  /** 1: writing to the author takes the member card. */
  vipimstatus?: Flag
}

export interface TipSettings {
  rewardmoney?: List<Id>
  /** "0" the author gets it, "1" the platform, "2" the reader chooses. */
  rewardobj?: Id
  /** 1: any amount will do. */
  rewardself?: Flag
}

/** Who took a part of a post's red packet. */
export interface GrabRecord {
  avatar?: string
  nickname?: string
  /** 1: nobody got more. */
  is_optimum?: Flag
  gettime?: string
  money?: Amount
}

/** The pictures that this reader may see sharply. */
export const openPictures = ({ img, hidevideo }: PostDetail): string[] => listOf(img).slice(0, Number(hidevideo) ? 4 : undefined)

/** Whether a red packet hangs on it that the reader can have a part of, or only read about. */
export const packetState = ({ res_status }: PostDetail) => (({ 1: 'open', 2: 'told' }) as const)[Number(res_status)]

/** Who may be tipped here; with both the giver chooses. Their positions are the codes of the order. */
export const tipReceivers = ({ rewardobj }: TipSettings): ('作者' | '平台')[] =>
  String(rewardobj) === '2' ? ['作者', '平台'] : [String(rewardobj) === '1' ? '平台' : '作者']
