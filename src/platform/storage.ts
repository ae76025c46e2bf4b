import { shallowReactive } from 'vue'

/**
 * Key-value storage that outlives the run. Each module declares the keys it owns:
 * `declare module '@/platform/storage' { interface StoredRecords { someKey: SomeRecord } }`
 *
 * Reading is reactive, and a record read is shared: to change it, store a new one.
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
    // A private window may keep nothing; the record then lives as long as the run.
    console.warn(`${key} is not kept`, error)
  }
}

export const removeStored = (key: StoredKey) => setStored(key, undefined)

/** Hears when another window of the app has changed this record. What was read here stays as it was. */
export const onStoredElsewhere = (key: StoredKey, run: () => void) =>
  addEventListener('storage', event => (event.key === key || event.key === null) && event.oldValue !== event.newValue && run())
