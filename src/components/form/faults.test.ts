import { nextTick, reactive } from 'vue'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { dialogState } from '@/platform/dialogs'
import { firstFault, isReversed, tellFault } from './faults'

const form = reactive({ name: '', phone: '' })
const fault = () =>
  firstFault([
    [!form.name, '请输入姓名', 'name'],
    [!form.phone, '请输入电话', 'phone']
  ])
const marked = () => [...document.querySelectorAll<HTMLElement>('[data-fault]')].map(({ dataset }) => [dataset.field, dataset.fault])

beforeEach(() => {
  Object.assign(form, { name: '', phone: '' })
  Element.prototype.scrollIntoView = () => {}
  const rows = '<i data-field="name"></i><i data-field="phone"></i>'
  document.body.innerHTML = `<div class="page covered">${rows}</div><div class="page">${rows}</div>`
})
afterEach(() => (document.body.innerHTML = ''))

test('the first field at fault is marked on the open page until it is mended', async () => {
  expect(tellFault(fault)).toBe(true)
  expect(dialogState.toast.value?.text).toBe('请输入姓名')
  expect(marked()).toEqual([['name', '请输入姓名']])
  expect(document.querySelector('.covered [data-fault]')).toBeNull()
  form.name = '林'
  await nextTick()
  expect(marked()).toEqual([])
})

test('a later try marks the next one alone, and a sound form none', () => {
  tellFault(fault)
  form.name = '林'
  tellFault(fault)
  expect(marked()).toEqual([['phone', '请输入电话']])
  form.phone = '1'
  expect(tellFault(fault)).toBe(false)
  expect(marked()).toEqual([])
})

test.each([
  ['2026-05-01 08:00', '2026-05-01 08:00', true],
  ['2026-05-01 08:00', '2026-05-01 09:00', false],
  ['2026-05-01 08:00', '', false]
])('from %s to %s', (start, end, is) => expect(isReversed(start, end)).toBe(is))
