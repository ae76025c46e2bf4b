import { watch } from 'vue'
import { showToast } from '@/platform/dialogs'
import { focusQuietly } from '@/platform/focus'

/** An error in a form and the field that it belongs to. */
export interface Fault {
  text: string
  /** The `data-field` of the field's row. */
  field?: string
}

/** The first error in the list: `[!form.name, '请输入姓名', 'name']`. */
export function findFirstError(checks: readonly (readonly [isWrong: unknown, text: string, field?: string])[]): Fault | undefined {
  const found = checks.find(([isWrong]) => isWrong)
  return found && { text: found[1], field: found[2] }
}

/** Whether the end is not after the start. Times are strings like "2026-05-01 08:00". False if one of them is missing. */
export const isReversed = (start: string, end: string) => !!start && !!end && end <= start

let removeMark = () => {}

/**
 * Shows the first error of a form, scrolls to its field, and marks the field until the error is corrected:
 *   <FormRow v-model="form.name" data-field="name" label="姓名" />
 *   if (showFirstError(() => personFault(form))) return
 */
export function showFirstError(find: () => Fault | undefined): boolean {
  removeMark()
  const fault = find()
  if (!fault) return false
  showToast(fault.text, { duration: 2000 })
  const row = fault.field && document.querySelector<HTMLElement>(`.page:not(.covered) [data-field="${fault.field}"]`)
  if (!row) return true
  row.dataset.fault = fault.text
  row.scrollIntoView({ behavior: 'smooth' })
  // Focuses the row, because focusing its input would open the phone's keyboard.
  focusQuietly(row)
  const stop = watch(
    () => find()?.text === fault.text,
    () => removeMark()
  )
  removeMark = () => {
    stop()
    delete row.dataset.fault
    removeMark = () => {}
  }
  return true
}
