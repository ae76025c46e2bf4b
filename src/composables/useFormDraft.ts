import { shallowRef, watch } from 'vue'
import { keepDraft, keptDraft } from '@/app/drafts'
import type { Id } from '@/app/wire'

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

/**
 * Keeps what is typed into a long form over a reload, and lets nothing be loaded over it:
 *   const draft = useFormDraft('store-application', form)
 *   watch(stored.record, record => record && draft.load(record))
 *   … sent: draft.forget()
 * Whoever leaves the page and comes back finds it again. Fields named as `secret` are not kept.
 */
export function useFormDraft<T extends object>(key: string, form: T, secret: readonly (keyof T & string)[] = []) {
  const text = () => JSON.stringify(form, (name, value: unknown) => ((secret as readonly string[]).includes(name) ? undefined : value))
  const typed = () => JSON.parse(text()) as Partial<T>
  const kept = JSON.parse(keptDraft(key) ?? 'null') as { form: Partial<T>; unpaid?: Unpaid } | null
  if (kept) Object.assign(form, kept.form)

  /** For `usePublishing`. It is kept as long as the form that it was made of. */
  const unpaid = shallowRef(kept?.unpaid)
  /** The form as nobody has touched it. */
  let untouched = kept ? '' : text()
  let loaded = false
  watch([text, unpaid], ([now]) =>
    keepDraft(key, now === untouched ? undefined : JSON.stringify({ form: JSON.parse(now) as unknown, unpaid: unpaid.value }))
  )

  return {
    key,
    unpaid,
    /** Fills the form with what the server has, the first time it is called. What was restored stays. */
    load(values: Partial<T>) {
      if (loaded) return
      loaded = true
      Object.assign(form, values, kept && typed())
      if (!kept) untouched = text()
    },
    /** Call it once the form has been sent. */
    forget() {
      untouched = text()
      keepDraft(key, undefined)
    }
  }
}
