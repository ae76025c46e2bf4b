import { hoursText, splitSeconds } from '@/app/countdown'
import { isOn, recordOf, type Amount, type Flag, type Id, type List } from '@/app/wire'

export interface SplitActivity {
  title: string
  money: Amount
  /** Number of packets left. */
  allnum: Id
  /** What to show as the amount. 0: the money, 1: the number of packets left, else nothing. */
  showstatus: Flag
  /** Number of teams the member may still start. */
  lunchnum: Id
  hidelunchnum?: Flag
  hideallnum?: Flag
  starttime: string
  endtime: string
  detail?: string
  /** 1: claiming needs a passphrase. */
  codewordstatus?: Flag
  share_wxapp_image?: string
}

interface SplitTeam {
  id: Id
  lacknum: Id
  /** 1: the viewer opened a friend's invitation. */
  invite?: Flag
  invitename?: string
  aljoin: Flag
  /** When the team expires, in Unix seconds. */
  failtime: Id
}

/** The activity and the viewer's team. */
export interface SplitPageRecord {
  partition: SplitActivity
  /** An empty array if there is no team. */
  recordinfo?: SplitTeam | readonly [] | null
  joinlist?: List<{ avatar?: string; nickname: string }>
  prizeinfo?: { money: Amount; addprize?: Amount } | readonly [] | null
  /** 1: no team yet, 2: waiting for friends, 3: complete, 4: share received, 5: failed. */
  status: Flag
  barrage?: List<{ avatar?: string; nickname: string; money: Amount }>
}

/** The amount or text that all panels show as the sum. */
export function amountToShow({ showstatus, money, allnum }: SplitActivity): { money: Amount } | { text: string } | undefined {
  if (Number(showstatus ?? 0) === 0) return { money }
  return isOn(showstatus) ? { text: `剩余${allnum}个` } : undefined
}

/** "1天 02:03:04", or "02:03:04" for less than a day. */
export function countdownText(seconds: number) {
  const { tt, hh, mm, ss } = splitSeconds(seconds)
  return seconds < 86_400 ? hoursText(seconds) : `${Number(tt)}天 ${hh}:${mm}:${ss}`
}

export const teamOf = ({ recordinfo }: SplitPageRecord) => recordOf(recordinfo)

export type SplitAction = 'join' | 'own' | 'invite' | 'claim' | 'again'

/** The viewer's buttons. `hasTime`: the team can still be joined. A button without an `action` only shows a status. */
export function splitButtons(record: SplitPageRecord, hasTime: boolean): { text: string; action?: SplitAction }[] {
  const isOutside = Number(teamOf(record)?.aljoin ?? 1) === 0
  const status = Number(record.status)
  if (isOutside && status === 2 && hasTime)
    return [
      { text: '自己组队', action: 'own' },
      { text: '加入队伍', action: 'join' }
    ]
  // Only the members of a complete team can claim money.
  if (isOutside && status === 3) return [{ text: '自己组队', action: 'own' }]
  switch (status) {
    case 2:
      return [{ text: '邀请好友瓜分', action: 'invite' }]
    case 3:
      return [{ text: '完成邀请，立即领取', action: 'claim' }]
    case 4:
      return [{ text: '自己组队', action: 'again' }]
    case 5:
      return [{ text: '组团失败' }]
    default:
      return []
  }
}
