import type { Amount, Flag, Id, List } from '@/app/wire'
import { recordOf } from '@/app/wire'

interface VipRecord {
  /** 1 until a date, 2 so many uses, 3 over. */
  type?: Id
  end_time_text?: string
  surplus_number?: Id
}

/** What a member finds in the dating platform's personal centre. */
export interface DatingCentre {
  avatar?: string
  nickname?: string
  is_vip?: Flag
  /** Unread messages. */
  im?: Id
  my_collection?: Id
  collection_my?: Id
  my_browse?: Id
  browse_my?: Id
  university?: Flag
  vip?: VipRecord | readonly [] | null
  /** 1: not on top of the lists; 2: there until `top_end_time`. */
  is_top?: Id
  top_end_time?: string
  top_rule?: List<{ day: Id; price: Amount }>
  /** 2: the profile was refused, for this `reason`. */
  examine?: Id
  reason?: string
  /** The member's own profile, 0 without one. */
  member_id?: Id
  /** How far the member is as a matchmaker; 3: approved. */
  redstatus?: Id
}

export function vipText(vip: DatingCentre['vip']) {
  const record = recordOf(vip)
  if (!record) return ''
  const { type, end_time_text, surplus_number } = record
  return { 1: `到期日期：${end_time_text}`, 2: `剩余次数：${surplus_number}`, 3: '已过期' }[Number(type)] ?? '已失效'
}

/** How many profiles can still be opened; nothing where they aren't counted. */
export function usesLeft(vip: DatingCentre['vip']) {
  const record = recordOf(vip)
  return Number(record?.type) === 2 ? Number(record?.surplus_number) || 0 : 0
}

/** Who has kept or looked at whom, in the order of their codes. */
export const recordKinds = [
  { type: 1, text: '收藏', title: '我收藏的人', count: 'my_collection' },
  { type: 2, text: '收藏我', title: '收藏我的人', count: 'collection_my' },
  { type: 3, text: '我看过谁', title: '我看过谁', count: 'my_browse' },
  { type: 4, text: '谁看过我', title: '谁看过我', count: 'browse_my' }
] as const
