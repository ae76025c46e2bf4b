import type { Amount, Flag, Id, List } from '@/app/wire'
import { recordOf } from '@/app/wire'

interface VipRecord {
  /** 1 valid until a date, 2 a limited number of uses, 3 expired. */
  type?: Id
  end_time_text?: string
  surplus_number?: Id
}

/** The data of the dating platform's personal centre. */
export interface DatingCentre {
  avatar?: string
  nickname?: string
  is_vip?: Flag
  /** Number of unread messages. */
  im?: Id
  my_collection?: Id
  collection_my?: Id
  my_browse?: Id
  browse_my?: Id
  university?: Flag
  vip?: VipRecord | readonly [] | null
  /** 1: not pinned to the top of the lists. 2: pinned until `top_end_time`. */
  is_top?: Id
  top_end_time?: string
  top_rule?: List<{ day: Id; price: Amount }>
  /** 2: the profile was rejected because of `reason`. */
  examine?: Id
  reason?: string
  /** The id of the member's own profile, or 0. */
  member_id?: Id
  /** State of the member's application as a matchmaker. 3: approved. */
  redstatus?: Id
}

export function vipText(vip: DatingCentre['vip']) {
  const record = recordOf(vip)
  if (!record) return ''
  const { type, end_time_text, surplus_number } = record
  return { 1: `到期日期：${end_time_text ?? ''}`, 2: `剩余次数：${surplus_number ?? 0}`, 3: '已过期' }[Number(type)] ?? '已失效'
}

/** How many profiles the member can still unlock, or 0 if the plan has no such limit. */
export function remainingViews(vip: DatingCentre['vip']) {
  const record = recordOf(vip)
  return Number(record?.type) === 2 ? Number(record?.surplus_number) || 0 : 0
}

/** The lists of saved and viewed members, in the order of their codes. */
export const recordKinds = [
  { type: 1, text: '收藏', title: '我收藏的人', count: 'my_collection' },
  { type: 2, text: '收藏我', title: '收藏我的人', count: 'collection_my' },
  { type: 3, text: '我看过谁', title: '我看过谁', count: 'my_browse' },
  { type: 4, text: '谁看过我', title: '谁看过我', count: 'browse_my' }
] as const
