import { getCurrentInstance, nextTick, provide, shallowRef, watch, type InjectionKey, type ShallowRef } from 'vue'
import { keepDraft, keptDraft } from '@/app/drafts'
import type { Id } from '@/app/wire'
import { showToast } from '@/platform/dialogs'
import { getStored } from '@/platform/storage'
import type { useRecord } from './useRecord'

/** The listing that was made of a form and waits for its fee. */
export interface Unpaid {
  /** What was sent of it. */
  sent: string
  /** Some servers name only the order. */
  id?: Id
  orderid?: Id
  /** Whose order it is, where the server says so. */
  plugin?: string
}

interface DraftOptions<T> {
  /** The form changes something that the server has. */
  isStored?: boolean
  /** Fields, also of rows, that others count down meanwhile, such as a stock: a change of them is the difference to what was shown. */
  counted?: readonly string[]
  /** Fields that are not kept. */
  secret?: readonly (keyof T & string)[]
}

export interface RestoredDraft {
  /** Changes of an earlier visit stand in the form. */
  isRestored: ShallowRef<boolean>
  forget: () => void
}
/** By it `RecordState` tells the user of them. */
export const draftKey: InjectionKey<RestoredDraft> = Symbol('draft')

// Servers send as text what a field of the form may put back as a number.
const compared = (value: unknown) => JSON.stringify(value, (_, part: unknown) => (typeof part === 'number' ? String(part) : part))
const isEqual = (one: unknown, other: unknown) => compared(one) === compared(other)
const copied = <T>(value: T) => JSON.parse(JSON.stringify(value)) as T

type Row = Record<string, unknown>
const nameOf = (row: Row) => row.id || row.title || row.name

/**
 * What a field holds over the record of now: what its user changed since it was `shown`, else what the record says.
 * `sent` is there while nobody knows whether it has arrived.
 */
function laidOver([now, mine, shown, sent = shown]: unknown[], name: string, counted: readonly string[]): unknown {
  if (isEqual(mine, shown) && isEqual(mine, sent)) return now
  if (counted.includes(name)) {
    // Where the record says the same, the change has arrived already.
    const canCount = [now, mine, shown].every(value => value !== '' && Number(value) >= 0) && !isEqual(now, mine)
    if (!canCount) return mine
    const [is, wanted, was, asked] = [now, mine, shown, sent].map(Number) as [number, number, number, number]
    // Orders only ever lower it: what stands beyond the change tells of one that has arrived.
    const hasArrived = asked > was ? is > was : is <= asked
    return String(Math.max(0, is + wanted - (hasArrived ? asked : was)))
  }
  const rows = [now, mine, shown, sent] as Row[][]
  if (!rows.every(Array.isArray) || !rows[1]!.some(row => counted.some(field => field in Object(row)))) return mine
  return rows[1]!.map(row => {
    const [current, before, asked] = [rows[0]!, rows[2]!, rows[3]!].map(list => list.find(one => nameOf(one) === nameOf(row)))
    if (!current || !before) return row
    return Object.fromEntries(
      Object.keys(row).map(field => [field, laidOver([current[field], row[field], before[field], asked?.[field]], field, counted)])
    )
  })
}

/**
 * Keeps what is typed into a long form over a reload, and lets nothing be loaded over it:
 *   const draft = useFormDraft('store-application', form)
 *   watch(stored.record, record => record && draft.load(record))
 *   … sent: draft.forget()
 * Whoever leaves the page and comes back finds it again. A form that changes something stored keeps and sends only what its user
 * changed, over the record as it is at that moment:
 *   const draft = useFormDraft(`dish-${id}`, form, { isStored: !!id })
 *   … before sending: if (id && !(await draft.renew(stored))) return
 */
export function useFormDraft<T extends object>(
  key: string,
  form: T,
  { isStored = false, counted = [], secret = [] }: DraftOptions<T> = {}
) {
  const text = (value: unknown) =>
    JSON.stringify(value, (name, part: unknown) => ((secret as readonly string[]).includes(name) ? undefined : part))
  const found = JSON.parse(keptDraft(key) ?? 'null') as {
    form: Partial<T>
    shown?: Partial<T>
    unpaid?: Unpaid
    sent?: Partial<T>
  } | null
  // Nobody knows what was changed where it isn't known what was shown.
  const kept = isStored && !found?.shown ? null : found

  /** The form as nobody has touched it. Of something new, all that was kept counts as typed. */
  let shown: Partial<T> = copied(form)
  if (kept) {
    Object.assign(form, kept.form)
    const unkept = Object.fromEntries(secret.map(name => [name, shown[name]])) as Partial<T>
    shown = isStored ? { ...shown, ...kept.shown } : unkept
  }
  let sent = kept?.sent
  /** For `usePublishing`. It is kept as long as the form that it was made of. */
  const unpaid = shallowRef(kept?.unpaid)

  const names = () => Object.keys(form) as (keyof T & string)[]
  const isChanged = () => names().some(name => !isEqual(form[name], shown[name]))
  const keep = () => keepDraft(key, isChanged() ? text({ form, unpaid: unpaid.value, ...(isStored && { shown, sent }) }) : undefined)
  watch([() => text(form), unpaid], keep)

  let loaded = false
  const isRestored = shallowRef(false)
  const draft = {
    key,
    unpaid,
    /** Fills the form with what the server has, below what the user changed. Something new is only begun once. */
    load(values: Partial<T>) {
      if (loaded && !isStored) return
      const fields = Object.entries(values).map(([name, now]) => {
        const field = name as keyof T
        return [name, laidOver([now, form[field], shown[field], sent?.[field]], name, counted)]
      })
      Object.assign(form, Object.fromEntries(fields))
      if (isStored || !kept) shown = { ...shown, ...copied(values) }
      sent = undefined
      if (!loaded) isRestored.value = isStored && !!kept && isChanged()
      loaded = true
      keep()
    },
    /**
     * Brings the record up to date below the changes, to send them. Resolves with false where it didn't come: then nothing may be
     * saved over it.
     */
    async renew(stored: Pick<ReturnType<typeof useRecord>, 'record' | 'reload'>) {
      const before = stored.record.value
      const session = getStored('norvak_user_token')
      await stored.reload()
      // The page hands it to `load`.
      await nextTick()
      const isNew = stored.record.value !== before
      if (isNew) {
        sent = copied(form)
        keep()
      } else if (session === getStored('norvak_user_token')) {
        // Whose session has ended was told so.
        showToast('没有读到最新内容，还没有保存', { duration: 2000 })
      }
      return isNew
    },
    /** Call it once the form has been sent. */
    forget() {
      shown = copied(form)
      isRestored.value = false
      keep()
    }
  }
  if (getCurrentInstance()) provide(draftKey, { isRestored, forget: draft.forget })
  return draft
}
