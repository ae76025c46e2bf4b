import { refuse, type Fields } from '../feature'
import type { Goods } from './goods'
import type { World } from './index'
import { isOver, type Order } from './orders'
import type { Member } from './people'

/** Goods that somebody has won. They are claimed by an order that costs nothing. */
export interface Prize {
  id: string
  by: Member
  of: Goods
  order?: Order
}

export function win(world: World, by: Member, of: Goods, id = world.nextId()): Prize {
  const prize = { id, by, of }
  world.prizes.push(prize)
  return prize
}

export const isClaimed = ({ order }: Prize) => !!order && !isOver(order)

/** The prize that an order claims; each game has a field of its own for it. */
export function claimedPrize({ prizes }: World, by: Member, { drawid, callid, luckydrawid }: Fields): Prize | undefined {
  const id = drawid || callid || luckydrawid
  if (!id) return undefined
  const prize = prizes.find(one => one.id === id && one.by === by)
  if (!prize) throw refuse('没有找到这个奖品')
  if (isClaimed(prize)) throw refuse('奖品已经领取过了')
  return prize
}
