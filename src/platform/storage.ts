import { shallowReactive } from 'vue'

/**
 * Persistent key-value storage. Each module declares its own keys:
 * `declare module '@/platform/storage' { interface StoredRecords { someKey: SomeRecord } }`
 *
 * Reading is reactive. Don't change a record that was read, because it is shared: store a new one.
 */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface StoredRecords {}

export type StoredKey = keyof StoredRecords

const records = new Map<string, unknown>()
const versions = shallowReactive<Record<string, number>>({})

export function getStored<K extends StoredKey>(key: K): StoredRecords[K] | undefined {
  void versions[key]
  if (!records.has(key)) records.set(key, read(key))
  return records.get(key) as StoredRecords[K] | undefined
}

function read(key: string): unknown {
  try {
    return JSON.parse(localStorage.getItem(key) ?? 'null') ?? undefined
  } catch {
    return undefined
  }
}

export function setStored<K extends StoredKey>(key: K, value: StoredRecords[K] | undefined) {
  records.set(key, value)
  versions[key] = (versions[key] ?? 0) + 1
  try {
    if (value === undefined) localStorage.removeItem(key)
    else localStorage.setItem(key, JSON.stringify(value))
  } catch (error) {
    // Private windows may refuse to store anything. The record is then lost on a reload.
    console.warn(`${key} is not kept`, error)
  }
}

export const removeStored = (key: StoredKey) => setStored(key, undefined)

/** Runs a callback when another window has changed a record. `getStored` still returns the old record in this window. */
export const onStoredElsewhere = (key: StoredKey, run: () => void) =>
  addEventListener('storage', event => (event.key === key || event.key === null) && event.oldValue !== event.newValue && run())
