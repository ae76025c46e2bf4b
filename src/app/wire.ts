/** A switch: "1" is on. */
export type Flag = string | null
/** An id, a code or a count. "0" usually means that there is none, but it is truthy: check with `isGiven` or `Number`. */
export type Id = string
/** An amount of money in yuan. */
export type Amount = string | null | undefined
/** A list from the server. Lists with gaps come as records with numbers as keys. Empty lists may come as empty text or null. */
export type List<T> = readonly T[] | { readonly [position: string]: T } | '' | null

/** A value from the server, which is text, or from the app, which may also be a number or boolean. */
type Value = string | number | boolean | null | undefined

/** Whether a switch is on. */
export const isOn = (flag: Value) => Number(flag) === 1

/** Whether there is an id, amount or count. 0 and "0" mean that there is none. */
export const isGiven = <T extends Value>(value: T): value is NonNullable<T> => !!value && Number(value) !== 0

/** Compares ids as text. Constants of the app and ids stored by older versions may be numbers. */
export const isSame = (one: Value, other: Value) => String(one) === String(other)

/** Converts a list from the server to an array without null entries. */
export const listOf = <T>(list: List<T> | undefined): T[] => Object.values(list || {}).filter(entry => entry != null)

/** Returns a record from the server, or undefined if it is missing. Missing records may come as empty lists or empty text. */
export const recordOf = <T extends object>(record: T | readonly [] | '' | null | undefined): T | undefined =>
  record && Object.keys(record).length ? (record as T) : undefined
