import { refuse } from '../feature'
import type { World } from './index'
import type { Listing } from './listings'
import { post as enter } from './money'
import type { Member } from './people'
import { simulate, SECOND } from './time'

/** The red packet of a post: `total` cents, shared by the first `num` readers who take a part. */
export interface Purse {
  total: number
  num: number
  /** Splits the money evenly, not at random. */
  even: boolean
  /** Readers must share the post before they can take a part. */
  afterShare: boolean
  taken: { by: Member; amount: number; at: number }[]
}

export const purseLeft = ({ total, taken }: Purse) => taken.reduce((rest, { amount }) => rest - amount, total)

/** The next reader's share. A random share is below twice the average and leaves at least a cent for each later reader. */
function nextShare(purse: Purse): number {
  const parts = purse.num - purse.taken.length
  const rest = purseLeft(purse)
  if (parts === 1) return rest
  const average = rest / parts
  return Math.max(1, Math.min(rest - parts + 1, Math.floor(purse.even ? average : average * 2 * Math.random())))
}

export function take(world: World, { form: { purse } }: Listing<'post'>, by: Member): number {
  if (!purse || purse.taken.length >= purse.num) throw refuse('手慢了，红包已经被抢光了')
  if (purse.taken.some(one => one.by === by)) throw refuse('您已经领过这个红包了')
  const amount = nextShare(purse)
  purse.taken.push({ by, amount, at: world.clock.now })
  enter(world, by, 'balance', amount, '帖子红包')
  return amount
}

/** Adds a red packet to a post. Simulated members take their shares one after the other. */
export function fillPurse(world: World, post: Listing<'post'>, purse: Omit<Purse, 'taken'>) {
  const filled = { ...purse, taken: [] }
  post.form.purse = filled
  const comeBy = () =>
    simulate(world, undefined, 30 * SECOND, () => {
      const neighbour = world.members.find(one => !one.played && one !== post.by && !filled.taken.some(({ by }) => by === one))
      if (!neighbour || filled.taken.length >= filled.num) return
      take(world, post, neighbour)
      comeBy()
    })
  comeBy()
}

/** Pays the money that nobody has taken back to the post's author. */
export function returnPurse(world: World, { by, form: { purse } }: Listing<'post'>) {
  if (!purse || !by) return
  enter(world, by, 'balance', purseLeft(purse), '帖子红包退回')
  purse.num = purse.taken.length
}
