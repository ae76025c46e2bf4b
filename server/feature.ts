import type { World } from './world'
import type { Member } from './world/people'
import type { Place } from './world/places'
import type { ClerkRole, Store } from './world/stores'

/** A form field: text, or the list or record that `key[…]=` made. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- the actions read what their page sends
export type Fields = Record<string, any>

type KeysOf<F> = F extends unknown ? keyof F : never
type ValueOf<F, K> = F extends unknown ? (K extends keyof F ? F[K] : never) : never
/** All values arrive as text, lists and records as such, and any of them may be missing. */
export type Sent<F> = { [K in KeysOf<F>]?: [Extract<ValueOf<F, K>, object>] extends [never] ? string : ValueOf<F, K> }

export interface Call<F = Fields> {
  /** The fields of the body, and further pairs of the request's address. */
  fields: F
  /** The id of the area that the app shows. */
  aid: string
  /** Address of this server, for links and pictures. */
  origin: string
  /** Where the reader is, if the request tells. */
  at?: Place
  /** The member who asks; without one the app is sent to its login page, and without a phone that is needed to its form. */
  member(needs?: { phone: true }): Member
  /** The same where a visitor is welcome too. */
  visitor(): Member | undefined
  /** The store at whose back-office the member works. */
  store(roles?: ClerkRole[]): Store
}

/** A record as this server keeps and answers it. The app reads numbers, flags and text alike. */
export type Served<T> = T extends string
  ? string extends T
    ? T | number | boolean
    : T
  : T extends object
    ? { [Name in keyof T]: Served<T[Name]> }
    : T

type Answered<T> = unknown extends T ? unknown : Served<T> | Reply<Served<T>>
type Handler<Signature> = Signature extends (...fields: infer F) => infer T
  ? (call: Call<F extends [infer One, ...unknown[]] ? Sent<One> : Fields>) => Answered<T>
  : never

/** The answer's `data`, or a whole answer made by `answer`. */
export type Action = (call: Call) => unknown
export type Actions = Record<string, Action>
/**
 * Actions of one feature, by "&p=<plugin>&do=<action>". Those that the app has declared are checked against it:
 * `Feature<PostActions>` needs all of them, with the records that the app reads.
 */
export type Feature<Declared = Record<string, (fields: Fields) => unknown>> = (world: World) => {
  [Name in keyof Declared]: Handler<Declared[Name]>
}

export class Reply<T = unknown> {
  constructor(readonly body: { errno: number; message?: string; data?: T; [flag: string]: unknown }) {}
}

/** A success with a message or flags beside its data. */
export const answer = <T>(data: T, message = '', flags: object = {}) => new Reply<T>({ errno: 0, message, data, ...flags })

/** `throw refuse('…')` ends an action with a message to the user. */
export const refuse = (message: string, data: unknown = {}, flags: object = {}) => new Reply({ errno: 1, message, data, ...flags })

/** One page of a list, as most list actions answer it. */
export function paged<T>(list: T[], { page, page_index }: { page?: unknown; page_index?: unknown }) {
  const size = Number(page_index) || 10
  const from = (Math.max(1, Number(page) || 1) - 1) * size
  return { list: list.slice(from, from + size), total: Math.ceil(list.length / size) }
}
