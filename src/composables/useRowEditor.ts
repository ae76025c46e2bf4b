import { computed, ref, type Ref } from 'vue'
import { confirmed } from '@/app/feedback'
import { isEqual } from './mergeChanges'
import { useKept } from './useKept'

/**
 * Edits the rows of a list in a popup, one at a time:
 *   const { row, isNew, isOpen, edit, save, discard, remove } = useRowEditor('dish-sort', sorts, emptySort)
 * A tap beside the popup doesn't discard what was typed without a question, and after a reload of the app the popup is open again.
 */
export function useRowEditor<T extends object>(name: string, rows: Ref<T[]>, createRow: () => T) {
  /** The row as the user is changing it. */
  const row = ref() as Ref<T | undefined>
  /** Its index. A new row is added at the end. */
  const at = ref(0)
  useKept(name, { row, at })
  const original = () => rows.value[at.value] ?? createRow()

  async function discard() {
    if (isEqual(row.value, original()) || (await confirmed('内容还没有保存，确定放弃吗？'))) row.value = undefined
  }
  return {
    row,
    isNew: computed(() => at.value >= rows.value.length),
    isOpen: computed({ get: () => !!row.value, set: () => void discard() }),
    edit(index = rows.value.length) {
      at.value = index
      row.value = { ...original() }
    },
    save() {
      rows.value = Object.assign([...rows.value], { [at.value]: row.value! })
      row.value = undefined
    },
    discard,
    remove: (removed: T) => void (rows.value = rows.value.filter(one => one !== removed))
  }
}
