import { refuse } from '../feature'
import type { World } from './index'
import type { Member } from './people'

export interface Comment {
  id: string
  /** The commented object: a post, an article, a product … */
  on: object
  by: Member
  text: string
  /** The comment or answer that this one answers. */
  to?: Comment
  anonymous?: boolean
  /** The rating, if the comment is a review. */
  stars?: number
  pictures?: string[]
  /** The answer of the author or the store. */
  reply?: string
  /** Initial number of likes. Later likes are stored as marks. */
  likes?: number
  at: number
}

export function comment(world: World, on: object, by: Member, text: unknown, more: Partial<Comment> = {}): Comment {
  // A review may consist of stars alone.
  const written = String(text ?? '').trim() || (more.stars ? '此用户没有填写评价' : '')
  if (!written) throw refuse('请输入内容')
  const made = { id: world.nextId(), on, by, text: written, at: world.clock.now, ...more }
  world.comments.push(made)
  return made
}

/** The top-level comments on an object, newest first. */
export const commentsOn = ({ comments }: World, on: object) =>
  comments.filter(one => one.on === on && !one.to).sort((one, other) => other.at - one.at || Number(other.id) - Number(one.id))

const rootOf = ({ to, ...own }: Comment): string => (to ? rootOf(to) : own.id)

/** All direct and nested answers to a comment, oldest first. */
export const answersTo = ({ comments }: World, { id }: Comment) => comments.filter(one => one.to && rootOf(one) === id)

/** Changes a comment, or deletes it with its answers if no text is given. Only its author may do so. */
export function rewrite(world: World, by: Member, id: unknown, text?: string, anonymous?: boolean) {
  const written = world.comments.find(one => one.id === String(id))
  if (written?.by !== by) throw refuse('只能修改自己写的内容')
  if (text === undefined) {
    const gone = [written, ...answersTo(world, written)]
    world.comments = world.comments.filter(one => !gone.includes(one))
  } else if (!text.trim()) throw refuse('请输入内容')
  else Object.assign(written, { text: text.trim(), anonymous: anonymous ?? written.anonymous })
}
