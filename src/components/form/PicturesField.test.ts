/*
 * Checks that a second tap opens the file chooser again. The mocked `click` fires neither a change
 * nor a cancel event, so the component gets no sign that the first choice has ended.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import PicturesField from './PicturesField.vue'

test('the upload button still works if the browser doesn’t report a cancelled choice', async () => {
  const choose = vi.spyOn(HTMLInputElement.prototype, 'click').mockReturnValue()
  const button = mount(PicturesField, { props: { label: '照片', modelValue: [] } }).find('button')
  await button.trigger('click')
  await button.trigger('click')
  expect(choose).toHaveBeenCalledTimes(2)
})
