/*
 * Checks that the first error of a form is shown as a toast and marked on its row, and that the
 * mark disappears once the error is corrected or the next check runs. The form is reactive,
 * because `showFirstError` watches the check until its result changes.
 */
import { nextTick, reactive } from 'vue'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { dialogState } from '@/platform/dialogs'
import { findFirstError, isReversed, showFirstError } from './faults'

const form = reactive({ name: '', phone: '' })
const fault = () =>
  findFirstError([
    [!form.name, '请输入姓名', 'name'],
    [!form.phone, '请输入电话', 'phone']
  ])
/**
 * Reads the marks of the whole document, so a mark on the wrong page or a second mark fails the
 * test.
 */
const marked = () => [...document.querySelectorAll<HTMLElement>('[data-fault]')].map(({ dataset }) => [dataset.field, dataset.fault])

beforeEach(() => {
  Object.assign(form, { name: '', phone: '' })
  Element.prototype.scrollIntoView = () => {}
  const rows = '<i data-field="name"></i><i data-field="phone"></i>'
  // Both pages have the same rows and the covered one comes first, so a search by field name alone
  // would find the wrong row.
  document.body.innerHTML = `<div class="page covered">${rows}</div><div class="page">${rows}</div>`
})
afterEach(() => (document.body.innerHTML = ''))

test('the first field with an error is marked on the open page until it is corrected', async () => {
  expect(showFirstError(fault)).toBe(true)
  expect(dialogState.toast.value?.text).toBe('请输入姓名')
  expect(marked()).toEqual([['name', '请输入姓名']])
  expect(document.querySelector('.covered [data-fault]')).toBeNull()
  form.name = '林'
  // The watcher runs after the change, not during it, so the mark is still there until the next
  // tick.
  await nextTick()
  expect(marked()).toEqual([])
})

test('the next check marks only the next error, and a valid form has no marks', () => {
  showFirstError(fault)
  form.name = '林'
  // There is no tick in between, so the call itself must remove the old mark.
  showFirstError(fault)
  expect(marked()).toEqual([['phone', '请输入电话']])
  form.phone = '1'
  expect(showFirstError(fault)).toBe(false)
  expect(marked()).toEqual([])
})

// Equal times count as reversed, since a span needs some length. A missing end does not.
test.each([
  ['2026-05-01 08:00', '2026-05-01 08:00', true],
  ['2026-05-01 08:00', '2026-05-01 09:00', false],
  ['2026-05-01 08:00', '', false]
])('a time span from "%s" to "%s" is reversed: %s', (start, end, is) => expect(isReversed(start, end)).toBe(is))
