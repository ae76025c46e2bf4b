/** A switch: "1" is on. */
export type Flag = string | null
/** An id, a code or a count. "0" mostly says that there is none, and it is truthy: read it with `isGiven` or `Number`. */
export type Id = string
/** A sum in yuan. */
export type Amount = string | null | undefined
/** A list as the server sends it: one with gaps comes as a numbered record, an empty one as empty text or not at all. */
export type List<T> = readonly T[] | { readonly [position: string]: T } | '' | null

/** A value from the server, or one of the app's own, which may be a number. */
type Value = string | number | boolean | null | undefined

/** Whether a switch is on. */
export const isOn = (flag: Value) => Number(flag) === 1

/** Whether an id, a sum or a number is there at all: nothing, 0 and "0" say that there is none. */
export const isGiven = <T extends Value>(value: T): value is NonNullable<T> => !!value && Number(value) !== 0

/** Compares ids where one side may be a number: a code of the app's own, or a value that an older version of the app stored. */
export const isSame = (one: Value, other: Value) => String(one) === String(other)

/** Entries that are null hold nothing to show. */
export const listOf = <T>(list: List<T> | undefined): T[] => Object.values(list || {}).filter(entry => entry != null)

/** A record that has something in it. An absent one comes as an empty list, as empty text or not at all. */
export const recordOf = <T extends object>(record: T | readonly [] | '' | null | undefined): T | undefined =>
  record && Object.keys(record).length ? (record as T) : undefined
