import { isOn, type Amount, type Flag, type Id, type List } from '@/app/wire'

export interface TeamBuy {
  group_id: Id
  /** 1: running, 2: complete, 3: failed. */
  status: Flag
  goods: { name: string; logo?: string; peoplenum: Id; price: Amount; aloneprice: Amount; realsalenum: Id }
  user: List<{
    avatar?: string
    nickname: string
    createtime: string
    /** 1: the founder of the team. */
    kingimg?: Flag
  }>
  neednum: Id
  lacknum: Id
  /** When the team expires, in Unix seconds. */
  failtime: Id
  /** 1: friends can fill the team without buying. */
  helpjoin?: Flag
  is_participate: Flag
}

export type TeamAction = 'invite' | 'join' | 'help' | 'orders'

export const shortName = (name: string | null) => (name && name.length > 22 ? `${name.slice(0, 22)}...` : name)

/** The viewer's buttons. */
export function teamButtons({ helpjoin, is_participate, status }: TeamBuy): { text: string; action: TeamAction }[] {
  const isRunning = isOn(status)
  const takesHelp = isOn(helpjoin)
  if (isOn(is_participate)) return [isRunning ? { text: '邀请好友拼团', action: 'invite' } : { text: '查看我的订单', action: 'orders' }]
  if (!isRunning) return []
  if (!takesHelp) return [{ text: '我要参团', action: 'join' }]
  return [
    { text: '帮忙成团', action: 'help' },
    { text: '购买成团', action: 'join' }
  ]
}
