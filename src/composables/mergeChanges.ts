import { isGiven, listOf, type Id, type List } from '@/app/wire'

/** The versions of a record, or of one of its fields, that are merged when a user saves a form. */
interface Versions<T = unknown> {
  /** The current value on the server. Another phone may have changed it. */
  stored: T
  /** The value in the form, with the user's changes. */
  typed: T
  /** The value in the form before the user's changes. */
  shown: T
  /** The value that was sent last, if no response came: the server may have saved it. Otherwise equal to `shown`. */
  sent: T
}

export interface MergeRules<T = Fields> {
  /** Names of numbers that sales reduce, such as the stock, also in list rows. The user's change is applied as a difference. */
  counted?: readonly string[]
  /**
   * Groups of fields that are valid only together, such as an address and its coordinates. Also lists that hold a single choice,
   * such as a region. If the user changed any part of a group, the whole group is taken from the form.
   */
  whole?: readonly (readonly (keyof T & string)[])[]
  /** Names of records that are merged field by field, such as the answers to a form. Other records count as one value. */
  records?: readonly string[]
}

type Fields = Record<string, unknown>
const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null

/** Servers send numbers as text, and empty values in several ways. */
const textOf = (value: unknown) => (value === false ? '' : String(value ?? ''))
export function isEqual(one: unknown, other: unknown): boolean {
  if (!isRecord(one) || !isRecord(other)) return textOf(one) === textOf(other)
  return Object.keys({ ...one, ...other }).every(name => isEqual(one[name], other[name]))
}

const hasChanged = ({ typed, shown, sent }: Versions) => !isEqual(typed, shown) || !isEqual(typed, sent)

/** An entry of a list. The wrapper keeps equal texts apart. */
interface Row {
  value: unknown
  place: number
}
const rowsOf = (list: unknown): Row[] => listOf(list as List<unknown>).map((value, place) => ({ value, place }))

const idOf = ({ value }: Row) => (isRecord(value) && isGiven(value.id as Id) ? String(value.id) : '')
const nameOf = ({ value }: Row) => textOf(isRecord(value) ? value.title || value.name || value.school || value.image || value.img : value)
/** Texts, ids and pictures are known by their value alone. */
const isPlain = ({ value }: Row) => !isRecord(value) || 'img' in value

type Comparison = (one: Row, other: Row) => boolean
const hasSameId: Comparison = (one, other) => !!idOf(one) && idOf(one) === idOf(other)
// Many records contain only the URLs of pictures, but a new picture also has a path.
const hasSameUrl: Comparison = ({ value: one }, { value: other }) => isRecord(one) && isRecord(other) && !!one.img && one.img === other.img
// Some servers give rows new ids whenever the record is saved.
const hasSameName: Comparison = (one, other) => (!!nameOf(one) && nameOf(one) === nameOf(other)) || hasSameUrl(one, other)
/** The server may have added fields to the other row. */
const hasSameContent =
  (...ignored: string[]): Comparison =>
  (one, other) =>
    !isPlain(one) &&
    !isPlain(other) &&
    Object.entries(one.value as Fields).every(([name, part]) => ignored.includes(name) || isEqual(part, (other.value as Fields)[name]))
/** Only rows without an id and a name, such as opening hours, are known by their place. */
const isAnonymous = (row: Row) => !isPlain(row) && !idOf(row) && !nameOf(row)

/** Comparisons that hold for any two lists. */
const SAME: readonly Comparison[] = [hasSameId, hasSameName, hasSameContent('id')]
/** Comparisons for two versions of one list. */
const SAME_OR_CHANGED: readonly Comparison[] = [
  ...SAME,
  hasSameContent('id', 'title', 'name', 'school'),
  (one, other) => isAnonymous(one) && isAnonymous(other) && one.place === other.place
]

/** Maps each row to the matching row of the other list, if there is one. */
function matchRows(rows: readonly Row[], others: readonly Row[], comparisons = SAME_OR_CHANGED): Map<Row, Row> {
  const found = new Map<Row, Row>()
  const free = new Set(others)
  for (const isSame of comparisons)
    for (const row of rows) {
      const other = found.has(row) ? undefined : [...free].find(one => isSame(row, one))
      if (!other) continue
      found.set(row, other)
      free.delete(other)
    }
  return found
}

/** Merges two lists. Rows that only `others` contains are inserted before the row that follows them there. */
function interleave(rows: readonly Row[], others: readonly Row[]): Row[] {
  const all = [...rows]
  for (const [at, row] of [...others.entries()].reverse()) {
    if (all.includes(row)) continue
    const next = others[at + 1]
    all.splice(next ? all.indexOf(next) : all.length, 0, row)
  }
  return all
}

/** Applies the user's deleted, changed and new rows to the stored list. */
function mergedList(lists: Versions, rules: MergeRules): unknown[] {
  const [stored, typed, shown, sent] = [lists.stored, lists.typed, lists.shown, lists.sent].map(rowsOf) as [Row[], Row[], Row[], Row[]]
  if (isEqual(lists.stored, lists.shown) || isEqual(lists.stored, lists.sent)) return typed.map(({ value }) => value)

  const sentOf = matchRows(shown, sent)
  const sentOnly = sent.filter(row => ![...sentOf.values()].includes(row))
  const known = [...shown, ...sentOnly]
  const knownOf = matchRows(typed, known)
  const storedOf = matchRows(known, stored)
  const addedElsewhere = stored.filter(row => ![...storedOf.values()].includes(row))
  const addedTwice = matchRows(
    typed.filter(row => !knownOf.has(row)),
    addedElsewhere,
    SAME
  )

  const kept = new Map(addedElsewhere.map(row => [row, row]))
  const ofUser = typed.flatMap(row => {
    const before = knownOf.get(row)
    const now = before ? storedOf.get(before) : addedTwice.get(row)
    // If the form had loaded the row from the server, another phone has deleted it. Otherwise it is new.
    if (!now) return before && shown.includes(before) ? [] : row
    const value = mergedRow(
      { stored: now.value, typed: row.value, shown: before?.value, sent: (sentOf.get(before!) ?? before)?.value },
      rules
    )
    kept.set(now, { ...now, value })
    return kept.get(now)!
  })
  const ofServer = stored.flatMap(row => kept.get(row) ?? [])

  const places = typed.map(row => known.indexOf(knownOf.get(row)!)).filter(place => place >= 0)
  const isReordered = places.some((place, at) => place < places[at - 1]!)
  return (isReordered ? interleave(ofUser, ofServer) : interleave(ofServer, ofUser)).map(({ value }) => value)
}

function mergedRow({ stored, typed, shown, sent }: Versions, rules: MergeRules) {
  if (!isRecord(stored) || !isRecord(typed)) return stored
  const [before, last] = [shown, sent].map(row => (isRecord(row) ? row : {})) as [Fields, Fields]
  const fields = Object.keys(typed).map(name => {
    const versions = { stored: stored[name], typed: typed[name], shown: before[name], sent: last[name] }
    return [name, mergedField(name, versions, rules)]
  })
  // The server assigns the ids.
  return { ...stored, ...Object.fromEntries(fields), ...('id' in stored && { id: stored.id }) }
}

function mergedCount({ stored, typed, shown, sent }: Versions) {
  const areNumbers = [stored, typed, shown].every(value => value !== '' && Number(value) >= 0)
  // If the server has the same value, the change was already saved.
  if (!areNumbers || isEqual(stored, typed)) return typed
  const [now, wanted, before, last] = [stored, typed, shown, sent].map(Number) as [number, number, number, number]
  // Sales only reduce the number, so its present value shows whether the last change was saved.
  const isLastSaved = last > before ? now > before : now <= last
  return String(Math.max(0, now + wanted - (isLastSaved ? last : before)))
}

function mergedField(name: string, versions: Versions, rules: MergeRules): unknown {
  if (!hasChanged(versions)) return versions.stored
  if (rules.counted?.includes(name)) return mergedCount(versions)
  if (rules.records?.includes(name)) return mergedRow(versions, rules)
  return Array.isArray(versions.typed) ? mergedList(versions, rules) : versions.typed
}

/**
 * Applies the user's changes to the record that the server has now, so that a form doesn't overwrite the changes of another phone. If
 * both sides have changed the same value, the user's counts.
 */
export function mergeChanges<T extends object>({ stored, typed, shown, sent }: Versions<Partial<T>>, rules: MergeRules<T> = {}) {
  const versionsOf = (name: keyof T) => ({ stored: stored[name], typed: typed[name], shown: shown[name], sent: sent[name] })
  const merge = (name: keyof T & string) => {
    const group = rules.whole?.find(names => names.includes(name))
    if (group) return (group.some(part => hasChanged(versionsOf(part))) ? typed : stored)[name]
    return mergedField(name, versionsOf(name), rules as MergeRules)
  }
  return Object.fromEntries((Object.keys(stored) as (keyof T & string)[]).map(name => [name, merge(name)])) as Partial<T>
}
