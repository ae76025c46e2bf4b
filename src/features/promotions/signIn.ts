import { isOn, isSame, type Flag, type Id, type List } from '@/app/wire'

/** A cell of the calendar. The server sends the cells in display order. */
export interface SignInDay {
  date?: Id
  /** 1: signed in, 0: missed, else not due yet. */
  is_sign?: Flag
  /** The condition of a reward (`times`) and the reward itself. Either may be empty. */
  times?: Id | null
  reward?: Id | null
}

export interface SignInRecord {
  is_sign: Flag
  /** "1": opening the page signs the member in. */
  is_auto?: Flag
  member?: { avatar?: string; nickname?: string; totaltimes?: Id; times?: Id; integral?: Id }
  today?: Id
  yesterday?: Id
  adv_list?: List<{ thumb: string; link?: string }>
  detail?: string | null
  sign_info?: List<SignInDay>
}

/** A past sign-in with the points earned. */
export interface SignInEntry {
  createtime: string
  remark: string
  num: Id
}

export interface SignInRank {
  avatar?: string
  nickname?: string
  times: Id
  totaltimes: Id
}

export const signsInAutomatically = ({ is_auto, is_sign }: SignInRecord) => isOn(is_auto) && isSame(is_sign, 0)

/** The text shown after a tap on a day. Empty for days without a reward. */
export const rewardText = ({ times, reward }: SignInDay) => [times, reward].filter(Boolean).join(',')

export const dayMark = ({ is_sign }: SignInDay) => (isOn(is_sign) ? 'signed' : isSame(is_sign, 0) ? 'missed' : undefined)
