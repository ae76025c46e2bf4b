import type { World } from './world'

/** A form field: text, or the list or record that `key[…]=` made. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- the actions read what their page sends
export type Fields = Record<string, any>

export interface Call {
  fields: Fields
  /** Further name and value pairs of the request's address. */
  query: Record<string, string>
  /** The id of the area that the app shows. */
  aid: string
  /** Address of this server, for links and pictures. */
  origin: string
  /** The member who asks; without one the app is sent to its login page. */
  member(): Member
  /** The same where a visitor is welcome too. */
  visitor(): Member | undefined
}

export interface Member {
  mid: string
  mobile: string
  password: string
  nickname: string
  avatar: string
  [more: string]: unknown
}

/** The answer's `data`, or a whole answer made by `answer`. */
export type Action = (call: Call) => unknown
export type Actions = Record<string, Action>
/** Actions of one feature, by "&p=<plugin>&do=<action>". What only this feature keeps lives in its closure. */
export type Feature = (world: World) => Actions

export class Reply {
  constructor(readonly body: { errno: number; message?: string; data?: unknown; [flag: string]: unknown }) {}
}

/** A success with a message or flags beside its data. */
export const answer = (data: unknown, message = '', flags: object = {}) => new Reply({ errno: 0, message, data, ...flags })

/** `throw refuse('…')` ends an action with a message to the user. */
export const refuse = (message: string, data: unknown = {}, flags: object = {}) => new Reply({ errno: 1, message, data, ...flags })

/** One page of a list, as most list actions answer it. */
export function paged<T>(list: T[], { page = 1, page_index = 10 }: Fields) {
  const size = Number(page_index) || 10
  const from = (Math.max(1, Number(page)) - 1) * size
  return { list: list.slice(from, from + size), total: Math.ceil(list.length / size) }
}
