import { isOn, isSame, type Flag, type Id, type List } from '@/app/wire'

/** A cell of this month's calendar; the server sends them in the order in which they stand. */
export interface SignInDay {
  date?: Id
  /** 1 signed, 0 missed, all else is still open. */
  is_sign?: Flag
  /** What a reward waits for, and what it is. Either may be empty. */
  times?: Id | null
  reward?: Id | null
}

export interface SignInRecord {
  is_sign: Flag
  /** "1": whoever opens the page is signed in. */
  is_auto?: Flag
  member?: { avatar?: string; nickname?: string; totaltimes?: Id; times?: Id; integral?: Id }
  today?: Id
  yesterday?: Id
  adv_list?: List<{ thumb: string; link?: string }>
  detail?: string | null
  sign_info?: List<SignInDay>
}

/** A past sign-in, and what it brought. */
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

export const signsInByItself = ({ is_auto, is_sign }: SignInRecord) => isOn(is_auto) && isSame(is_sign, 0)

/** What waits on a day, as its tap tells; nothing on ordinary days. */
export const rewardText = ({ times, reward }: SignInDay) => [times, reward].filter(Boolean).join(',')

export const dayMark = ({ is_sign }: SignInDay) => (isOn(is_sign) ? 'signed' : isSame(is_sign, 0) ? 'missed' : undefined)
