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
  /** Its index, or -1 for a new row. */
  const at = ref(-1)
  useKept(name, { row, at })
  const original = () => rows.value[at.value] ?? createRow()

  async function discard() {
    if (isEqual(row.value, original()) || (await confirmed('内容还没有保存，确定放弃吗？'))) row.value = undefined
  }
  return {
    row,
    isNew: computed(() => at.value < 0),
    isOpen: computed({ get: () => !!row.value, set: () => void discard() }),
    edit(index = -1) {
      at.value = index
      row.value = { ...original() }
    },
    save() {
      const edited = row.value!
      rows.value = at.value < 0 ? [...rows.value, edited] : rows.value.map((one, index) => (index === at.value ? edited : one))
      row.value = undefined
    },
    discard,
    remove: (removed: T) => void (rows.value = rows.value.filter(one => one !== removed))
  }
}
