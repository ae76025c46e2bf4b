import { refuse, type Fields } from '../feature'
import type { Goods } from './goods'
import type { World } from './index'
import { isOver, type Order } from './orders'
import type { Member } from './people'

/** Goods that a member has won. The member claims them with a free order. */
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

/** The prize that an order claims. Each game sends the prize's id in a different field. */
export function claimedPrize({ prizes }: World, by: Member, { drawid, callid, luckydrawid }: Fields): Prize | undefined {
  const id = drawid || callid || luckydrawid
  if (!id) return undefined
  const prize = prizes.find(one => one.id === id && one.by === by)
  if (!prize) throw refuse('没有找到这个奖品')
  if (isClaimed(prize)) throw refuse('奖品已经领取过了')
  return prize
}
