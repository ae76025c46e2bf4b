import { refuse } from '../feature'
import type { Goods } from './goods'
import type { World } from './index'
import { hasRest, openCodes, proceed, type Order } from './orders'
import type { Member } from './people'
import { simulate, HOUR, SECOND } from './time'

/** Buyers who order together. Their orders proceed when the team is full, and are refunded if it doesn't fill in time. */
export interface Team {
  id: string
  of: Goods
  need: number
  until: number
  joined: { who: Member; order?: Order; at: number }[]
}

/** Whether a member has joined. */
export const includes = (joined: { who: Member }[], one: Member | undefined) => joined.some(({ who }) => who === one)

export const isFull = ({ joined, need }: Team) => joined.length >= need

/** 1 while a team forms. 2 once it is full, and for team goods that were bought alone. Other orders have none. */
export const teamStatus = ({ plugin, team }: Order) => (plugin === 'nkfightgroup' ? (team && !isFull(team) ? 1 : 2) : undefined)

/** Whether friends can join a team for these goods without buying. */
export const takesHelp = ({ id }: Goods) => id === '303'

/** After ten seconds, a simulated member who hasn't joined yet joins. */
export function joinLater(world: World, isThere: (one: Member) => boolean, join: (neighbour: Member) => void) {
  simulate(world, undefined, 10 * SECOND, () => {
    const neighbour = world.members.find(one => !one.played && !isThere(one))
    if (neighbour) join(neighbour)
  })
}

/** How many members a team needs. */
export const teamSize = ({ id, team }: Goods) => team?.size ?? (Number(id) % 2 ? 2 : 3)

/** The teams that still look for members. */
export const openTeams = ({ teams, clock }: World, of: Goods) =>
  teams.filter(team => team.of === of && !isFull(team) && team.until > clock.now)

/** Refuses members who are already in the team, and teams that are full or expired. */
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

/** Continues an order whose team is full. An earlier refund request still waits for the store's answer. */
function goAhead(world: World, order: Order) {
  const { after } = order
  proceed(world, order)
  if (!after) return
  Object.assign(after, { from: order.status, codes: openCodes(order).slice(0, after.pieces) })
  order.status = hasRest(order) ? after.from : 10
}

/** Removes a refunded order from a team that is still forming. An empty team closes. */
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
    joinLater(
      world,
      one => includes(team.joined, one),
      neighbour => isFull(team) || joinTeam(world, team, neighbour)
    )
}
