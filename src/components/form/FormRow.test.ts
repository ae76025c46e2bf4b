/*
 * Checks that the rules of a form row limit what is typed but leave a stored value alone. `open`
 * mounts the row with a working two-way binding and records each emitted value, so the tests can
 * compare both the visible text and the emitted changes.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import FormRow from './FormRow.vue'

const typedAmount = (text: string) => text.replace(/[^\d.]/g, '')

/** A row with a value, and a function that types a new one. */
function open(modelValue: string | number | null, rules: object) {
  const changes: unknown[] = []
  // The row must be in the document, because elements outside it can't take the focus.
  const row = mount(FormRow, {
    attachTo: document.body,
    props: {
      label: '',
      modelValue,
      'onUpdate:modelValue': (value: unknown) => {
        changes.push(value)
        // Passes the value back as a parent with `v-model` would.
        return row.setProps({ modelValue: value as string })
      },
      ...rules
    }
  })
  const box = row.get('input')
  return { changes, box, type: (text: string) => box.setValue(text) }
}

test.each([
  ['0571-86666651', { type: 'digit', maxlength: 11 }],
  ['057186666651', { type: 'digit', maxlength: 11 }],
  ['10.5', { type: 'digit' }],
  ['1,200', { type: 'number' }],
  ['面议200', { type: 'number', formatter: typedAmount }],
  ['一家名字很长的店', { maxlength: '5' }],
  [5, {}],
  [null, {}]
])('the stored value %s stays as it is in a field with %o, and its end can be corrected', async (stored, rules) => {
  const { changes, box, type } = open(stored, rules)
  const text = String(stored ?? '')
  await box.trigger('focus')
  await box.trigger('blur')
  // Focus and blur alone must emit nothing, even if the stored value breaks the rules.
  expect([box.element.value, changes]).toEqual([text, []])
  const shorter = text.slice(0, -1)
  await type(shorter)
  // The first phone number has 13 characters with a limit of 11. Its 12 remaining characters, and
  // 13 again after the 9, must still be accepted.
  await type(`${shorter}9`)
  expect([box.element.value, changes.at(-1)]).toEqual([`${shorter}9`, `${shorter}9`])
})

test.each([
  ['1a2.5', { type: 'digit' }, '12'],
  ['1a2.5', { type: 'number' }, '12.5'],
  ['¥12.5', { formatter: typedAmount }, '12.5'],
  ['123456', { maxlength: 5 }, '12345']
])('%s, typed into a field with %o, becomes %s', async (typed, rules, accepted) => {
  const { changes, box, type } = open('', rules)
  await type(typed)
  // Exactly one change is expected, so the unfiltered text must not be emitted first.
  expect([box.element.value, changes]).toEqual([accepted, [accepted]])
})
