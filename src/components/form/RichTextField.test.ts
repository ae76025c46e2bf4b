/*
 * Checks that text in an open rich text editor reaches the model when the page emits `hide`,
 * without the editor being closed first. The test provides its own page object, so it can emit
 * that event itself.
 */
import { mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { pageKey } from '@/platform/pageKey'
import RichTextField from './RichTextField.vue'

test('the form has the text while its editor is still open, in case the phone ends the app', async () => {
  const page = { shown: true, events: mitt(), query: {} }
  const field = mount(RichTextField, {
    props: { label: '详情', modelValue: '', 'onUpdate:modelValue': (html: string) => void field.setProps({ modelValue: html }) },
    global: { provide: { [pageKey as symbol]: page }, stubs: { teleport: true } }
  })
  await field.get('button').trigger('click')
  // The editor is not there at once after the tap, so the test waits for it.
  const area = await vi.waitFor(() => field.get('.rich-text [contenteditable]'))
  area.element.innerHTML = '<p>手冲咖啡，现磨现冲</p>'
  // The editor may notice the changed DOM late, so each retry emits `hide` again.
  await vi.waitFor(() => {
    page.events.emit('hide')
    expect(field.props('modelValue')).toContain('手冲咖啡')
  })
})
