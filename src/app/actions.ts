import type { Fields } from './formBody'
import type { Id } from './wire'

/**
 * The server's actions, each with the fields it takes and the record it answers. Every feature declares its own:
 * `declare module '@/app/actions' { interface ServerActions extends PostActions {} }`
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface ServerActions {}

export type ActionName = keyof ServerActions
type Signature<A extends ActionName> = ServerActions[A] extends (...fields: infer F) => infer R
  ? { fields: F extends [infer One, ...unknown[]] ? One : object; record: R }
  : never
/** All fields travel as text, so the app's own numbers and flags may be sent as they are. */
export type Sendable<F> = { [Name in keyof F]: string extends F[Name] ? F[Name] | number | boolean : F[Name] }
export type ActionFields<A extends ActionName> = Signature<A>['fields']
export type ActionRecord<A extends ActionName> = Signature<A>['record']

/** Fields may be left out where none is needed. */
export type AskArguments<A extends ActionName, Options> =
  object extends ActionFields<A>
    ? [fields?: (Sendable<ActionFields<A>> & Fields) | null, options?: Options]
    : [fields: Sendable<ActionFields<A>>, options?: Options]

/** What every list takes that a tabbed list of designed pages can show. */
export interface ListFields {
  page: number
  cate_id?: Id
  sort?: Id
  status?: Id
  /** "1": the answer tells the number of pages. */
  is_total?: string
  lat?: Id
  lng?: Id
}
