import { getCurrentInstance, nextTick, provide, shallowRef, watch, type InjectionKey, type ShallowRef } from 'vue'
import { storeDraft, readDraft } from '@/app/drafts'
import type { Id } from '@/app/wire'
import { confirmed } from '@/app/feedback'
import { showFirstError } from '@/components/form/faults'
import { showToast } from '@/platform/dialogs'
import { getStored } from '@/platform/storage'
import { isEqual, mergeChanges, type MergeRules } from './mergeChanges'
import { useEvent } from './useEvent'
import type { useRecord } from './useRecord'

/** A listing that was created from the form and whose fee is not paid yet. */
export interface UnpaidListing {
  /** The content that was sent, as JSON. */
  sent: string
  /** Missing if the server returned only the order. */
  id?: Id
  /** 0: there is no fee. */
  orderid?: Id | 0
  /** The feature that the order belongs to, if the server names it. */
  plugin?: string
}

export interface DraftOptions<T> extends MergeRules<T> {
  /** The form edits a record that the server already has. */
  isStored?: boolean
  /**
   * Fields that are never stored in the draft, also in the rows of a list. If the user had filled in such a field, it is empty after a
   * reload and has to be typed again.
   */
  secret?: readonly string[]
}

export interface RestoredDraft {
  /** The form contains unsaved changes from an earlier visit. */
  isRestored: ShallowRef<boolean>
  forget: () => void
}
/** Lets `RecordState` show that a draft was restored. */
export const draftKey: InjectionKey<RestoredDraft> = Symbol('draft')

const CONFLICT = '您修改的列表刚刚在别处也被修改过，还没有保存。要换成最新的内容，再重新修改吗？'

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
 *   … before sending: if (id && !(await draft.renew(stored))) return
 */
export function useFormDraft<T extends object>(key: string, form: T, { isStored = false, secret = [], ...rules }: DraftOptions<T> = {}) {
  const text = (value: unknown) => JSON.stringify(value, (name, part: unknown) => (secret.includes(name) ? '' : part))
  const found = JSON.parse(readDraft(key) ?? 'null') as {
    form: Partial<T>
    shown?: Partial<T>
    unpaid?: UnpaidListing
    sent?: Partial<T>
    typedSecrets?: string[]
  } | null
  // Without `shown`, it is unknown which fields the user has changed.
  const kept = isStored && !found?.shown ? null : found

  /** The form without the user's changes. In a new record, everything from the draft counts as the user's input. */
  let shown: Partial<T> = deepCopy(form)
  /** Secret fields that the user had filled in before a reload. */
  const typedSecrets = kept?.typedSecrets ?? []
  if (kept) {
    Object.assign(
      form,
      pick(kept.form, name => !secret.includes(name) || typedSecrets.includes(name))
    )
    const unkept = pick(shown, name => secret.includes(name))
    shown = isStored ? { ...shown, ...kept.shown } : unkept
  }
  /** The record that was sent last, if no response came. The server may have saved it. */
  let sent = kept?.sent
  /** The server's version of lists that another phone has changed too, and that can't be merged. */
  let conflicts: Partial<T> = {}
  /** For `usePublishing`. Stored together with the form. */
  const unpaid = shallowRef(kept?.unpaid)

  const names = () => Object.keys(form) as (keyof T & string)[]
  const isUntouched = (name: keyof T) => name in form === name in shown && isEqual(form[name], shown[name])
  /** The user has to type this secret again. */
  const isMissing = (name: keyof T & string) => typedSecrets.includes(name) && !form[name]
  const changed = () => names().filter(name => isMissing(name) || !isEqual(form[name], shown[name]))
  const secretsToType = () => changed().filter(name => secret.includes(name) && (form[name] || isMissing(name)))
  function keep() {
    const draft = { form, unpaid: unpaid.value, typedSecrets: secretsToType(), ...(isStored && { shown, sent }) }
    storeDraft(key, changed().length ? text(draft) : undefined)
  }
  watch([() => text([form, secretsToType()]), unpaid], keep)

  function acceptStored() {
    Object.assign(form, deepCopy(conflicts))
    shown = { ...shown, ...deepCopy(conflicts) }
    conflicts = {}
    keep()
  }

  // The server has refused the record, so it was not saved.
  useEvent('writeRefused', () => {
    if (!sent) return
    sent = undefined
    keep()
  })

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
      const values = pick(record, name => !isMissing(name))
      const groupOf = (name: keyof T & string) => rules.whole?.find(group => group.includes(name)) ?? [name]
      const { merged, conflicting } = isStored
        ? mergeChanges<T>({ stored: values, typed: form, shown, sent: { ...shown, ...sent } }, rules)
        : { merged: pick(values, name => groupOf(name).every(isUntouched)), conflicting: [] }
      Object.assign(form, deepCopy(merged))
      conflicts = pick(values, name => conflicting.includes(name))
      if (isStored || !kept) shown = { ...shown, ...deepCopy(pick(values, name => !(name in conflicts))) }
      sent = undefined
      if (!loaded) isRestored.value = isStored && !!kept && changed().length > 0
      loaded = true
      keep()
    },
    /**
     * Reloads the record and applies the user's changes, before the form is sent. Resolves with false if the form must not be sent:
     * the reload failed, or another phone has changed a list that can't be merged. The merged form may also be invalid, such as an end
     * before its start: `isFaulty` checks that.
     */
    async renew(stored: Pick<ReturnType<typeof useRecord>, 'record' | 'reload'>, isFaulty = () => false) {
      const before = stored.record.value
      const session = getStored('norvak_user_token')
      const missing = names().find(isMissing)
      const text = '为了安全，密码和证件号、卡号没有保留，请重新填写'
      if (missing && showFirstError(() => (isMissing(missing) ? { text, field: missing } : undefined))) return false
      await stored.reload()
      // Wait until the page has passed the record to `load`.
      await nextTick()
      if (stored.record.value === before) {
        // If the session has expired, the user has already seen a message.
        if (session === getStored('norvak_user_token')) showToast('没有读到最新内容，还没有保存', { duration: 2000 })
        return false
      }
      if (Object.keys(conflicts).length) {
        if (await confirmed(CONFLICT)) acceptStored()
        return false
      }
      if (isFaulty()) return false
      sent = deepCopy(form)
      keep()
      return true
    },
    /** Deletes the draft. Call this once the form has been sent. */
    forget() {
      shown = deepCopy(form)
      isRestored.value = false
      keep()
    }
  }
  if (isStored && getCurrentInstance()) provide(draftKey, { isRestored, forget: draft.forget })
  return draft
}
