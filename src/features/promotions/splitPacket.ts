import { hoursText, splitSeconds } from '@/app/countdown'
import { isOn, recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'

export interface SplitActivity {
  title: string
  money: Amount
  /** How many packets are left. */
  allnum: Id
  /** What stands for the amount: 0 the money, 1 how many are left. */
  showstatus: Flag
  /** How many more teams the member may start. */
  lunchnum: Id
  hidelunchnum?: Flag
  hideallnum?: Flag
  starttime: string
  endtime: string
  detail?: string
  /** 1: a pass phrase is asked for. */
  codewordstatus?: Flag
  share_wxapp_image?: string
}

export interface SplitTeam {
  id: Id
  lacknum: Id
  /** 1: the viewer came by a friend's invitation. */
  invite?: Flag
  invitename?: string
  aljoin: Flag
  /** Unix seconds. */
  failtime: Id
}

/** An activity in which friends share a sum, and the viewer's team. */
export interface SplitPageRecord {
  partition: SplitActivity
  /** An empty list where there is no team. */
  recordinfo?: SplitTeam | readonly [] | null
  joinlist?: List<{ avatar?: string; nickname: string }>
  prizeinfo?: { money: Amount; addprize?: Amount } | readonly [] | null
  /** 1 no team yet, 2 waiting for friends, 3 complete, 4 the share was received, 5 failed. */
  status: Flag
  barrage?: List<{ avatar?: string; nickname: string; money: Amount }>
}

/** What stands for the sum in all panels. */
export function sumOf({ showstatus, money, allnum }: SplitActivity): { money: Amount } | { text: string } | undefined {
  if (Number(showstatus ?? 0) === 0) return { money }
  return isOn(showstatus) ? { text: `剩余${allnum}个` } : undefined
}

/** "1天 02:03:04", or without whole days "02:03:04". */
export function leftText(seconds: number) {
  const { tt, hh, mm, ss } = splitSeconds(seconds)
  return seconds < 86_400 ? hoursText(seconds) : `${Number(tt)}天 ${hh}:${mm}:${ss}`
}

/** The team that is shown; without one the server sends an empty list. */
export const teamOf = ({ recordinfo }: SplitPageRecord) => recordOf(recordinfo)

export type SplitDeed = 'join' | 'own' | 'invite' | 'claim' | 'again'

/** What the viewer can do for the team. A friend may join while there is time; one without a deed only tells how it went. */
export function splitButtons(record: SplitPageRecord, hasTime: boolean): { text: string; deed?: SplitDeed }[] {
  const isOutside = Number(teamOf(record)?.aljoin ?? 1) === 0
  const status = Number(record.status)
  if (isOutside && status === 2 && hasTime)
    return [
      { text: '自己组队', deed: 'own' },
      { text: '加入队伍', deed: 'join' }
    ]
  // What a full team shares is for its members.
  if (isOutside && status === 3) return [{ text: '自己组队', deed: 'own' }]
  switch (status) {
    case 2:
      return [{ text: '邀请好友瓜分', deed: 'invite' }]
    case 3:
      return [{ text: '完成邀请，立即领取', deed: 'claim' }]
    case 4:
      return [{ text: '自己组队', deed: 'again' }]
    case 5:
      return [{ text: '组团失败' }]
    default:
      return []
  }
}
