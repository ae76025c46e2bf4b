import { refuse } from '../feature'
import type { Goods } from './goods'
import type { World } from './index'
import { hasRest, openCodes, proceed, type Order } from './orders'
import type { Member } from './people'
import { byItself, HOUR, SECOND } from './time'

/** People who buy together. Its orders go on once it is full, and are refunded if it never is. */
export interface Team {
  id: string
  of: Goods
  need: number
  until: number
  joined: { who: Member; order?: Order; at: number }[]
}

/** Whether somebody is among those who have come. */
export const includes = (joined: { who: Member }[], one: Member | undefined) => joined.some(({ who }) => who === one)

export const isFull = ({ joined, need }: Team) => joined.length >= need

/** Friends may help such a team to form without buying. */
export const takesHelp = ({ id }: Goods) => id === '303'

/** A neighbour who isn't among them yet comes along a little later. */
export function comeAlong(world: World, isThere: (one: Member) => boolean, join: (neighbour: Member) => void) {
  byItself(world, undefined, 10 * SECOND, () => {
    const neighbour = world.members.find(one => !one.played && !isThere(one))
    if (neighbour) join(neighbour)
  })
}

/** How many buy together. */
export const teamSize = ({ id, team }: Goods) => team?.size ?? (Number(id) % 2 ? 2 : 3)

/** The teams that somebody else may still join. */
export const openTeams = ({ teams, clock }: World, of: Goods) =>
  teams.filter(team => team.of === of && !isFull(team) && team.until > clock.now)

/** Whoever wants to buy with a team can do so as long as it looks for people. */
export function checkTeam(world: World, team: Team, who: Member) {
  if (includes(team.joined, who)) throw refuse('您已经在这个团里了')
  if (isFull(team) || team.until <= world.clock.now) throw refuse('该团已结束，请重新开团')
}

export function openTeam(world: World, of: Goods, who: Member, order?: Order): Team {
  const wait = (of.team?.hours ?? 24) * HOUR
  const team: Team = { id: world.nextId(), of, need: teamSize(of), until: world.clock.now + wait, joined: [] }
  world.teams.push(team)
  joinTeam(world, team, who, order)
  return team
}

/** An order whose team has formed. What was asked back meanwhile still waits for the store's answer. */
function goAhead(world: World, order: Order) {
  const { after } = order
  proceed(world, order)
  if (!after) return
  Object.assign(after, { from: order.status, codes: openCodes(order).slice(0, after.pieces) })
  order.status = hasRest(order) ? after.from : 10
}

/** Who got the money back is not waited for any more, unless the team has formed or failed. */
export function leaveTeam({ clock }: World, team: Team, order: Order) {
  if (isFull(team) || team.until <= clock.now) return
  team.joined = team.joined.filter(one => one.order !== order)
  if (!team.joined.length) team.until = clock.now
}

export function joinTeam(world: World, team: Team, who: Member, order?: Order) {
  team.joined.push({ who, order, at: world.clock.now })
  if (order) order.team = team
  if (isFull(team)) for (const { order: waiting } of team.joined) waiting && waiting !== order && goAhead(world, waiting)
  else
    comeAlong(
      world,
      one => includes(team.joined, one),
      neighbour => isFull(team) || joinTeam(world, team, neighbour)
    )
}
