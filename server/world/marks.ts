import type { World } from './index'
import type { Member } from './people'

export type MarkKind = 'like' | 'collect' | 'remind' | 'share' | 'report' | 'unlock' | 'call' | 'invite' | 'visit' | 'claim' | 'recommend'

/** A member's like, bookmark, visit or other mark on a post, comment, card, goods … */
export interface Mark {
  kind: MarkKind
  by: Member
  on: object
  at: number
  /** Length of a visit. */
  seconds?: number
  /** The dating profile that the recommendation is for. */
  to?: object
}

export const marksOf = ({ marks }: World, kind: MarkKind, on: object) => marks.filter(one => one.on === on && one.kind === kind)

export const isMarked = (world: World, kind: MarkKind, by: Member | undefined, on: object) =>
  !!by && marksOf(world, kind, on).some(one => one.by === by)

/** Sets a mark, or removes it if it is set. Returns whether it is set now. */
export function mark(world: World, kind: MarkKind, by: Member, on: object): boolean {
  const standing = world.marks.findIndex(one => one.on === on && one.by === by && one.kind === kind)
  if (standing >= 0) world.marks.splice(standing, 1)
  else world.marks.push({ kind, by, on, at: world.clock.now })
  return standing < 0
}

/** Records a visit. A repeated visit only updates the time. */
export function visit(world: World, by: Member | undefined, on: object) {
  if (!by || by === on) return
  const known = marksOf(world, 'visit', on).find(one => one.by === by)
  if (known) known.at = world.clock.now
  else mark(world, 'visit', by, on)
}
