import { watch } from 'vue'
import { keepDraft, keptDraft } from '@/app/drafts'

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
  const kept = keptDraft(key)
  if (kept) Object.assign(form, JSON.parse(kept))

  /** The form as nobody has touched it. */
  let untouched = kept ? '' : text()
  let loaded = false
  watch(text, now => keepDraft(key, now === untouched ? undefined : now))

  return {
    key,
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
