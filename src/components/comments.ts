import type { Response } from '@/app/request'
import { listOf, type Flag, type Id, type List } from '@/app/wire'

export interface ThreadReply {
  id: Id
  smid: Id
  reply_name: string
  /** The member answered. */
  name: string
  content: string
  anonystatus?: Flag
}

export interface ThreadComment {
  id: Id
  mid: Id
  nickname: string
  avatar?: string
  levelname?: string | null
  levelcolor?: string
  content: string
  createtime?: string
  anonystatus?: Flag
  /** The answers to it, and to each other. */
  list?: List<ThreadReply>
}

export interface Written {
  text: string
  anonystatus: '0' | '1'
}

/** An answer goes below a comment: to its writer, or to that of an answer there. */
export interface Answered {
  below: ThreadComment
  to?: ThreadReply
}

/** Hears why the server refused. */
export type Refused = (refusal: Response) => unknown

/** What a host's server does with its comments. Each resolves with what was made or changed, or with nothing. */
export interface CommentDeeds {
  comment(written: Written, fail: Refused): Promise<ThreadComment | undefined>
  reply(written: Written, to: Answered, fail: Refused): Promise<ThreadReply | undefined>
  /** Without a text it is deleted. */
  change(kind: 'comment' | 'reply', id: Id, written: Written | undefined, fail: Refused): Promise<unknown>
}

/** The list with one comment, or one answer below a comment, changed or (by nothing) taken out. */
export function withChange(
  comments: ThreadComment[],
  { comment, reply }: { comment: ThreadComment; reply?: ThreadReply },
  written?: Written
): ThreadComment[] {
  const change = <T extends { id: Id }>(list: T[], id: Id, make: (one: T) => T[]) =>
    list.flatMap(one => (one.id === id ? make(one) : [one]))
  const rewrite = <T extends object>(one: T): T[] => (written ? [{ ...one, content: written.text, anonystatus: written.anonystatus }] : [])
  return change(comments, comment.id, one => (reply ? [{ ...one, list: change(listOf(one.list), reply.id, rewrite) }] : rewrite(one)))
}
