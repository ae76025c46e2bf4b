import type { Response } from '@/app/request'
import { listOf, type Flag, type Id, type List } from '@/app/wire'

export interface ThreadReply {
  id: Id
  smid: Id
  reply_name: string
  /** The name of the member replied to. */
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
  /** The replies to the comment and to each other. */
  list?: List<ThreadReply>
}

export interface Written {
  text: string
  anonystatus: '0' | '1'
}

/** The target of a reply: the comment that the reply belongs to (`below`) and, if it answers another reply, that reply (`to`). */
interface Answered {
  below: ThreadComment
  to?: ThreadReply
}

/** Called with the response if the server refuses. */
type Refused = (refusal: Response) => unknown

/** The server requests of a comment list. Each resolves with the created or changed item, or with undefined if it failed. */
export interface CommentRequests {
  /** What the comments are about, such as a post. */
  id: Id
  comment(written: Written, fail: Refused): Promise<ThreadComment | undefined>
  reply(written: Written, to: Answered, fail: Refused): Promise<ThreadReply | undefined>
  /** Without a text, the comment or reply is deleted. */
  change(kind: 'comment' | 'reply', id: Id, written: Written | undefined, fail: Refused): Promise<unknown>
}

/** Returns the list with one comment or reply changed. Without `written` it is removed. */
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
