/** How the server sends a flag: 1, "1" or missing. */
export type Flag = string | number | boolean | null
export type Id = string | number
/** A sum as the server sends it, in yuan. */
export type Amount = string | number | null | undefined
/** A list as the server sends it: one with gaps comes as a numbered record, an empty one as empty text or not at all. */
export type List<T> = readonly T[] | { readonly [position: string]: T } | '' | null

/** Reads a server flag loosely. */
export const isOn = (flag: Flag | undefined) => Number(flag) === 1

/** Whether an id, a sum or a number is there at all: nothing, 0 and "0" say that there is none. */
export const isGiven = <T extends Flag | undefined>(value: T): value is NonNullable<T> => !!value && Number(value) !== 0

/** The server sends ids as numbers or as text. */
export const isSame = (one: Flag | undefined, other: Flag | undefined) => String(one) === String(other)

/** Entries that are null hold nothing to show. */
export const listOf = <T>(list: List<T> | undefined): T[] => Object.values(list || {}).filter(entry => entry != null)

/** A record that has something in it. An absent one comes as an empty list, as empty text or not at all. */
export const recordOf = <T extends object>(record: T | readonly [] | '' | null | undefined): T | undefined =>
  record && Object.keys(record).length ? (record as T) : undefined
