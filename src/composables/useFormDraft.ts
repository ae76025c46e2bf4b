import {
  computed,
  getCurrentInstance,
  hasInjectionContext,
  inject,
  nextTick,
  provide,
  shallowRef,
  watch,
  type InjectionKey,
  type Ref
} from 'vue'
import { storeDraft, readDraft } from '@/app/drafts'
import { showFirstError } from '@/components/form/faults'
import { showToast } from '@/platform/dialogs'
import { pageKey } from '@/platform/pageKey'
import { getStored } from '@/platform/storage'
import { isEqual, mergeChanges, type MergeRules } from './mergeChanges'
import { useEvent } from './useEvent'
import type { UnpaidListing } from './usePublishing'
import type { useRecord } from './useRecord'

export interface DraftOptions<T> extends MergeRules<T> {
  /** The form edits a record that the server already has. */
  isStored?: boolean
  /**
   * Fields that are never stored in the draft, also in the rows of a list. If the phone ends the app while the user is filling in such a
   * field, the field is empty afterwards and has to be filled in again.
   */
  secret?: readonly string[]
}

/** A draft as it is stored. Secret fields are empty in all versions of the form. */
interface StoredDraft<T> {
  form: Partial<T>
  /** Missing in the draft of a new record: it comes back whole. */
  shown?: Partial<T>
  sent?: Partial<T>
  unpaid?: UnpaidListing
  /** The page that the form was on, and the secrets that the user had filled in there. */
  page?: string
  typedSecrets?: (keyof T & string)[]
}

export interface RestoredDraft {
  /** The form contains unsaved changes from an earlier visit. */
  isRestored: Readonly<Ref<boolean>>
  /** A secret field that the user had filled in is empty, or has its former value again. */
  lacksSecret: Readonly<Ref<boolean>>
  forget: () => void
}
/** Lets `RecordState` show that a draft was restored. */
export const draftKey: InjectionKey<RestoredDraft> = Symbol('draft')

const SECRETS_LOST = '为了安全，密码和证件号、卡号没有保留，请重新填写'

/** Deep copy that keeps `undefined` fields, such as a removed video. */
const deepCopy = <T extends object>(values: T) =>
  Object.fromEntries(
    Object.entries(values).map(([name, value]) => [name, value === undefined ? value : (JSON.parse(JSON.stringify(value)) as unknown)])
  ) as T
const pick = <T extends object>(values: T, isWanted: (name: keyof T & string) => boolean) =>
  Object.fromEntries(Object.entries(values).filter(([name]) => isWanted(name as keyof T & string))) as Partial<T>

/**
 * Keeps the user's input in a long form when the app is reloaded or the user leaves the page and comes back:
 *   const draft = useFormDraft('store-application', form)
 *   watch(stored.record, record => record && draft.load(record))
 *   … sent: draft.forget()
 * Data that loads later doesn't overwrite the input. A form that edits a stored record needs `isStored`. Then only the user's changes
 * are kept, and they are applied to the latest record before it is sent:
 *   const draft = useFormDraft(`dish-${id}`, form, { isStored: !!id })
 *   … before sending: if (!(await draft.renew(stored, isFaulty))) return
 */
export function useFormDraft<T extends object>(key: string, form: T, { isStored = false, secret = [], ...rules }: DraftOptions<T> = {}) {
  const names = () => Object.keys(form) as (keyof T & string)[]
  const page = hasInjectionContext() ? inject(pageKey, undefined)?.key : undefined
  const found = JSON.parse(readDraft(key) ?? 'null') as StoredDraft<T> | null
  // Without `shown`, it is unknown which fields the user has changed.
  const kept = isStored && !found?.shown ? null : found

  /**
   * The form without the user's changes: a field is changed if the two differ. A new record that comes back from its draft counts as
   * changed as a whole, except for its secrets.
   */
  const shown = shallowRef<Partial<T>>(
    kept && !isStored ? pick(deepCopy(form), name => secret.includes(name)) : { ...deepCopy(form), ...kept?.shown }
  )
  /** The record that was sent last, if no response came. The server may have saved it. */
  const sent = shallowRef(kept?.sent)
  /** For `usePublishing`. Stored together with the form. */
  const unpaid = shallowRef(kept?.unpaid)
  const lost = kept?.typedSecrets ?? []
  /**
   * Secrets that have to be filled in again. Only if the phone has ended the app does the same page come back. Whoever opens the form anew
   * gets the secrets of the server.
   */
  const missing = shallowRef(kept?.page === page ? lost : [])
  Object.assign(form, kept?.form)
  // Once the user has typed in the field, they may also leave it empty.
  watch(
    () => missing.value.find(name => form[name]),
    filled => (missing.value = missing.value.filter(name => name !== filled)),
    { flush: 'sync' }
  )

  const isMissing = (name: keyof T & string) => missing.value.includes(name)
  const isChanged = (name: keyof T & string) => isMissing(name) || !(name in shown.value) || !isEqual(form[name], shown.value[name])
  const changed = () => names().filter(isChanged)
  function draftText() {
    const changes = changed()
    if (!changes.length) return undefined
    const draft: StoredDraft<T> = {
      form,
      unpaid: unpaid.value,
      page,
      typedSecrets: changes.filter(name => secret.includes(name) && (form[name] || isMissing(name))),
      ...(isStored && { shown: shown.value, sent: sent.value })
    }
    return JSON.stringify(draft, (name, part: unknown) => (secret.includes(name) ? '' : part))
  }
  watch(draftText, text => storeDraft(key, text), { immediate: true })

  // The server has refused the record, so it was not saved.
  useEvent('writeRefused', () => (sent.value = undefined))

  let loaded = false
  const isRestored = shallowRef(false)
  const draft = {
    key,
    unpaid,
    /** The form contains input from before a reload. */
    hadInput: !!kept,
    /** Fills the form with the server's values, except where the user has changed them. New records are filled only once. */
    load(record: Partial<T>) {
      if (loaded && !isStored) return
      const known = pick(record, name => name in shown.value || !(name in form))
      const versions = {
        stored: pick(known, name => !isMissing(name)),
        typed: form,
        shown: shown.value,
        sent: { ...shown.value, ...sent.value }
      }
      // The defaults of a new record are never merged into the user's lists.
      const whole = isStored ? rules.whole : [...(rules.whole ?? []), ...names().map(name => [name])]
      Object.assign(form, deepCopy(mergeChanges(versions, { ...rules, whole })))
      shown.value = { ...shown.value, ...deepCopy(known) }
      sent.value = undefined
      if (!loaded) isRestored.value = !!kept && (changed().length > 0 || lost.length > 0)
      loaded = true
    },
    /**
     * Call this before the form is sent. Resolves with whether it can be sent: `isFaulty` has found no error, and no secret has to be
     * filled in again. For a stored record, loads the latest version first and applies the user's changes. The result may be invalid, such
     * as an end before its start, so `isFaulty` checks that too.
     */
    async renew(stored: Pick<ReturnType<typeof useRecord>, 'record' | 'reload'>, isFaulty = () => false) {
      const [field] = missing.value
      if (field && showFirstError(() => (isMissing(field) ? { text: SECRETS_LOST, field } : undefined))) return false
      if (isFaulty()) return false
      if (!isStored) return true
      const before = stored.record.value
      const session = getStored('norvak_user_token')
      await stored.reload()
      // Wait until the page has passed the record to `load`.
      await nextTick()
      if (stored.record.value === before) {
        // If the session has expired, the user has already seen a message.
        if (session === getStored('norvak_user_token')) showToast('没有读到最新内容，还没有保存', { duration: 2000 })
        return false
      }
      if (isFaulty()) return false
      sent.value = deepCopy(form)
      return true
    },
    /** Deletes the draft. Call this once the form has been sent. */
    forget() {
      shown.value = deepCopy(form)
      sent.value = undefined
      missing.value = []
      isRestored.value = false
      // The page may close before the watcher runs.
      storeDraft(key, undefined)
    }
  }
  if (isStored && getCurrentInstance()) {
    const lacksSecret = computed(() => lost.some(name => !form[name] || !isChanged(name)))
    provide(draftKey, { isRestored, lacksSecret, forget: draft.forget })
  }
  return draft
}
