import type { World } from './world'
import type { Member } from './world/people'
import type { Place } from './world/places'
import type { ClerkRole, Store } from './world/stores'

/** Fields of a request. Each is text, or a list or record made from `key[…]=` pairs. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- the actions read what their page sends
export type Fields = Record<string, any>

type KeysOf<F> = F extends unknown ? keyof F : never
type ValueOf<F, K> = F extends unknown ? (K extends keyof F ? F[K] : never) : never
/** The fields that an action receives. All are optional, and numbers and flags arrive as text. */
export type Sent<F> = { [K in KeysOf<F>]?: [Extract<ValueOf<F, K>, object>] extends [never] ? string : ValueOf<F, K> }

export interface Call<F = Fields> {
  /** Fields of the request's body and query. */
  fields: F
  /** The id of the area that the app shows. */
  aid: string
  /** Address of this server, for links and pictures. */
  origin: string
  /** The user's position, if the request contains one. */
  at?: Place
  /** The request has no session. */
  isGuest: boolean
  /** The logged-in member. Refuses guests, and with `phone` also members without a phone number. */
  member(needs?: { phone: true }): Member
  /** The logged-in member, or undefined for a guest. */
  visitor(): Member | undefined
  /** The store that the request names. Refuses members who don't work there in one of the roles. */
  store(roles?: ClerkRole[]): Store
}

/** A record in a response. Text fields may also be numbers or booleans, because the app accepts all of them. */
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

/** Returns the response's `data`, or a whole response made by `answer`. */
export type Action = (call: Call) => unknown
export type Actions = Record<string, Action>
/**
 * The actions of one feature, by "&p=<plugin>&do=<action>". `Feature<PostActions>` must implement all actions that the app
 * declares in `PostActions`, and return the records that the app reads.
 */
export type Feature<Declared = Record<string, (fields: Fields) => unknown>> = (world: World) => {
  [Name in keyof Declared]: Handler<Declared[Name]>
}

export class Reply<T = unknown> {
  constructor(readonly body: { errno: number; message?: string; data?: T; [flag: string]: unknown }) {}
}

/** A successful response with a message or additional flags. */
export const answer = <T>(data: T, message = '', flags: object = {}) => new Reply<T>({ errno: 0, message, data, ...flags })

/** `throw refuse('…')` ends an action with a message to the user. */
export const refuse = (message: string, data: unknown = {}, flags: object = {}) => new Reply({ errno: 1, message, data, ...flags })

/** One page of a list, in the response format of most list actions. */
export function paged<T>(list: T[], { page, page_index }: { page?: unknown; page_index?: unknown }) {
  const size = Number(page_index) || 10
  const from = (Math.max(1, Number(page) || 1) - 1) * size
  return { list: list.slice(from, from + size), total: Math.ceil(list.length / size) }
}
