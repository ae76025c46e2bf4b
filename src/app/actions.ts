import type { Fields } from './formBody'
import type { Id } from './wire'

/**
 * The server's actions, each with its request fields and its response record. Every feature declares its own:
 * `declare module '@/app/actions' { interface ServerActions extends PostActions {} }`
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface ServerActions {}

export type ActionName = keyof ServerActions
type Signature<A extends ActionName> = ServerActions[A] extends (...fields: infer F) => infer R
  ? { fields: F extends [infer One, ...unknown[]] ? One : object; record: R }
  : never
/** Request fields are sent as text, so numbers and booleans are accepted too. */
export type Sendable<F> = { [Name in keyof F]: string extends F[Name] ? F[Name] | number | boolean : F[Name] }
export type ActionFields<A extends ActionName> = Signature<A>['fields']
export type ActionRecord<A extends ActionName> = Signature<A>['record']

/** `fields` is optional if the action has no required fields. */
export type AskArguments<A extends ActionName, Options> =
  object extends ActionFields<A>
    ? [fields?: (Sendable<ActionFields<A>> & Fields) | null, options?: Options]
    : [fields: Sendable<ActionFields<A>>, options?: Options]

/** Request fields of list actions that the tabbed lists on designed pages use. */
export interface ListFields {
  page: number
  cate_id?: Id
  sort?: Id
  status?: Id
  /** "1": the response includes the number of pages. */
  is_total?: string
  lat?: Id
  lng?: Id
}
