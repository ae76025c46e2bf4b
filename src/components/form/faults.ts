import { watch } from 'vue'
import { showToast } from '@/platform/dialogs'
import { focusQuietly } from '@/platform/focus'

/** What keeps a form from being sent, and the field where that shows. */
export interface Fault {
  text: string
  /** The `data-field` of its row. */
  field?: string
}

/** The first thing that is wrong, in the order of the list: `[!form.name, '请输入姓名', 'name']`. */
export function firstFault(checks: readonly (readonly [isWrong: unknown, text: string, field?: string])[]): Fault | undefined {
  const found = checks.find(([isWrong]) => isWrong)
  return found && { text: found[1], field: found[2] }
}

/** Whether a span ends no later than it begins: moments like "2026-05-01 08:00", both of which are given. */
export const isReversed = (start: string, end: string) => !!start && !!end && end <= start

let settle = () => {}

/**
 * Says what is wrong with a form, brings that field into view with the focus and marks it until it is mended:
 *   <FormRow v-model="form.name" data-field="name" label="姓名" />
 *   if (tellFault(() => personFault(form))) return
 */
export function tellFault(find: () => Fault | undefined): boolean {
  settle()
  const fault = find()
  if (!fault) return false
  showToast(fault.text, { duration: 2000 })
  const row = fault.field && document.querySelector<HTMLElement>(`.page:not(.covered) [data-field="${fault.field}"]`)
  if (!row) return true
  row.dataset.fault = fault.text
  row.scrollIntoView({ behavior: 'smooth' })
  // The row, as its input would open the phone's keyboard.
  focusQuietly(row)
  const stop = watch(
    () => find()?.text === fault.text,
    () => settle()
  )
  settle = () => {
    stop()
    delete row.dataset.fault
    settle = () => {}
  }
  return true
}
