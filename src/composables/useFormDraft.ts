import { getCurrentInstance, nextTick, provide, shallowRef, watch, type InjectionKey, type ShallowRef } from 'vue'
import { keepDraft, keptDraft } from '@/app/drafts'
import type { Id } from '@/app/wire'
import { confirmed } from '@/app/feedback'
import { showToast } from '@/platform/dialogs'
import { getStored } from '@/platform/storage'
import { isEqual, mergeChanges, type MergeRules } from './mergeChanges'
import { useEvent } from './useEvent'
import type { useRecord } from './useRecord'

/** The listing that was made of a form and waits for its fee. */
export interface Unpaid {
  /** What was sent of it. */
  sent: string
  /** Some servers name only the order. */
  id?: Id
  /** 0: there is nothing to pay. */
  orderid?: Id | 0
  /** Whose order it is, where the server says so. */
  plugin?: string
}

interface DraftOptions<T> extends MergeRules<T> {
  /** The form changes something that the server has. */
  isStored?: boolean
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

const CONFLICT = '您修改的列表刚刚在别处也被修改过，还没有保存。要换成最新的内容，再重新修改吗？'

/** Keeps fields that are `undefined`: a video may have been taken out. */
const copied = <T extends object>(values: T) =>
  Object.fromEntries(
    Object.entries(values).map(([name, value]) => [name, value === undefined ? value : (JSON.parse(JSON.stringify(value)) as unknown)])
  ) as T
const pick = <T extends object>(values: T, isWanted: (name: keyof T & string) => boolean) =>
  Object.fromEntries(Object.entries(values).filter(([name]) => isWanted(name as keyof T & string))) as Partial<T>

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
export function useFormDraft<T extends object>(key: string, form: T, { isStored = false, secret = [], ...rules }: DraftOptions<T> = {}) {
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
  /** What was sent and not answered yet: it may have been saved. */
  let sent = kept?.sent
  /** Lists that another phone changed too, as the server has them now. They can't be merged. */
  let conflicts: Partial<T> = {}
  /** For `usePublishing`. It is kept as long as the form that it was made of. */
  const unpaid = shallowRef(kept?.unpaid)

  const names = () => Object.keys(form) as (keyof T & string)[]
  const isUntouched = (name: keyof T) => name in form === name in shown && isEqual(form[name], shown[name])
  const isChanged = () => names().some(name => !isEqual(form[name], shown[name]))
  const keep = () => keepDraft(key, isChanged() ? text({ form, unpaid: unpaid.value, ...(isStored && { shown, sent }) }) : undefined)
  watch([() => text(form), unpaid], keep)

  function takeStored() {
    Object.assign(form, copied(conflicts))
    shown = { ...shown, ...copied(conflicts) }
    conflicts = {}
    keep()
  }

  // A refusal is an answer: nothing was saved.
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
    /** Fills the form with what the server has, below what the user changed. Something new is only begun once. */
    load(values: Partial<T>) {
      if (loaded && !isStored) return
      const { merged, conflicting } = isStored
        ? mergeChanges<T>({ stored: values, typed: form, shown, sent: { ...shown, ...sent } }, rules)
        : { merged: pick(values, isUntouched), conflicting: [] }
      Object.assign(form, copied(merged))
      conflicts = pick(values, name => conflicting.includes(name))
      if (isStored || !kept) shown = { ...shown, ...copied(pick(values, name => !(name in conflicts))) }
      sent = undefined
      if (!loaded) isRestored.value = isStored && !!kept && isChanged()
      loaded = true
      keep()
    },
    /**
     * Loads the record again and puts the user's changes onto it, to send them. Resolves with false if the form must not be sent: no
     * record came, or another phone changed a list that can't be merged. Both changes together may also be `isFaulty`, such as an end
     * before its start.
     */
    async renew(stored: Pick<ReturnType<typeof useRecord>, 'record' | 'reload'>, isFaulty = () => false) {
      const before = stored.record.value
      const session = getStored('norvak_user_token')
      await stored.reload()
      // The page hands it to `load`.
      await nextTick()
      if (stored.record.value === before) {
        // Users whose session has ended were told so.
        if (session === getStored('norvak_user_token')) showToast('没有读到最新内容，还没有保存', { duration: 2000 })
        return false
      }
      if (Object.keys(conflicts).length) {
        if (await confirmed(CONFLICT)) takeStored()
        return false
      }
      if (isFaulty()) return false
      sent = copied(form)
      keep()
      return true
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
