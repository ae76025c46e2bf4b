import { refuse } from '../feature'
import type { Goods } from './goods'
import type { World } from './index'
import { isOver, type Order } from './orders'
import type { Member } from './people'
import { joinLater, includes } from './teams'

/** A member's bargain for one product. Friends cut the price, and the member can buy at the price reached. */
export interface Bargain {
  id: string
  by: Member
  of: Goods
  /** The end of the sale during which the bargain was started. */
  until: number
  /** Each friend's price cut, in cents. */
  cuts: { who: Member; amount: number; at: number }[]
  order?: Order
}

/** The share of the whole price reduction that each cut takes. The cut after these takes the rest. */
const steps = [0.35, 0.2, 0.15, 0.12, 0.1]

export const bargainPrice = ({ of, cuts }: Bargain) =>
  Math.max(
    of.price,
    cuts.reduce((price, { amount }) => price - amount, of.old)
  )

export const isBought = ({ order }: Bargain) => !!order && !isOver(order)

/** Whether the bargain expired or the product sold out before the member bought it. */
export const hasFailed = ({ clock }: World, bargain: Bargain) => !isBought(bargain) && (bargain.until <= clock.now || !bargain.of.stock)

/** Starts a bargain, or returns the member's existing one for this product. A failed bargain starts again. */
export function launchBargain(world: World, by: Member, of: Goods, id = world.nextId()): Bargain {
  const known = world.bargains.find(one => one.by === by && one.of === of)
  if (known && !hasFailed(world, known)) return known
  if (of.type !== '7' || !of.stock) throw refuse('商品已被抢光')
  if (known) return Object.assign(known, { until: of.until, cuts: [], order: undefined })
  const bargain = { id, by, of, until: of.until, cuts: [] }
  world.bargains.push(bargain)
  return bargain
}

/** Cuts the price, once per friend, and returns the amount in cents. */
export function cutPrice(world: World, bargain: Bargain, who: Member): number {
  const { of, cuts } = bargain
  const left = bargainPrice(bargain) - of.price
  if (includes(cuts, who)) throw refuse('您已经砍过了')
  if (isBought(bargain)) throw refuse('商品已经买下，不用再砍了')
  if (hasFailed(world, bargain)) throw refuse('砍价已结束')
  if (!left) throw refuse('已经砍到底价了')
  // If the merchant has rules but none fits the present price, a small cut applies.
  const rule = of.cuts && (of.cuts.find(({ above }) => bargainPrice(bargain) > above) ?? { least: 50, most: 100 })
  const usual = cuts.length < steps.length ? Math.round((of.old - of.price) * steps[cuts.length]!) : left
  const amount = Math.min(left, rule ? rule.least + Math.round(Math.random() * (rule.most - rule.least)) : usual)
  cuts.push({ who, amount, at: world.clock.now })
  joinLater(
    world,
    one => one === bargain.by || includes(cuts, one),
    neighbour => {
      if (!isBought(bargain) && !hasFailed(world, bargain) && bargainPrice(bargain) > of.price) cutPrice(world, bargain, neighbour)
    }
  )
  return amount
}
