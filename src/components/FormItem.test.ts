/*
 * Mounts a custom form from a record with a required text field and a picture field, and checks
 * validation, later records and the upload limit. Choosing and uploading pictures are mocked, so
 * the paths `a`, `b` and `c` stand for picked files, and the mocked upload derives both of its
 * results from the path. Answers are read through the exposed `collect`, and complaints to the
 * user through the shared toast state.
 */
import { mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { uploadPicture } from '@/app/upload'
import { hideToast, dialogState } from '@/platform/dialogs'
import { chooseImages } from '@/platform/media'
import FormItem from './FormItem.vue'

vi.mock('@/platform/media', () => ({ chooseImages: vi.fn(), previewImages: vi.fn() }))
vi.mock('@/app/upload', () => ({
  uploadPicture: vi.fn(async (path: string) => ({ data: { img: `shown/${path}`, image: `stored/${path}` } }))
}))
// The toast is shared by all tests in the file, so a message from one could satisfy the next.
afterEach(hideToast)

const record = {
  diyform: {
    list: [
      { id: 'text', data: { title: '姓名', is_required: '1' } },
      { id: 'img', data: { title: '照片', number: '3', value: ['1.png', '2.png'] } }
    ]
  }
}

test('`collect` reports a missing field, and returns the answers once the field is filled in', async () => {
  const page = document.body.appendChild(document.createElement('div'))
  page.className = 'page'
  const form = mount(FormItem, { props: { record }, attachTo: page })
  // Replaces the method on this one element, so the test sees that the missing field itself is
  // scrolled to.
  const comesIntoView = (form.find('.van-cell').element.scrollIntoView = vi.fn())
  expect(form.vm.collect()).toBeUndefined()
  expect(comesIntoView).toHaveBeenCalled()
  expect(dialogState.toast.value?.text).toBe('请填写姓名')
  await form.find('input').setValue('林小满')
  expect(form.vm.collect()![0]).toEqual({ id: 'text', data: '林小满', count: 0, key: '0', title: '姓名' })
})

test('the form appears when its record arrives, and a second record keeps what was typed', async () => {
  const form = mount(FormItem, { props: { record: {} as typeof record } })
  await form.setProps({ record })
  await form.find('input').setValue('林小满')
  // The clone is a new object with equal content, so the prop does change, and the form must not
  // start over because of it.
  await form.setProps({ record: structuredClone(record) })
  expect(form.find('input').element.value).toBe('林小满')
})

test('pictures can be added to a field without a title', () => {
  const form = mount(FormItem, { props: { record: { diyform: { list: [{ id: 'img', data: { title: null, number: '1' } }] } } as never } })
  expect(form.find('.upload-tile').exists()).toBe(true)
})

test('pictures beyond the limit are not uploaded', async () => {
  vi.mocked(chooseImages).mockResolvedValue(['a', 'b', 'c'])
  const form = mount(FormItem, { props: { record } })
  await form.find('.upload-tile').trigger('click')
  await vi.waitFor(() => expect(dialogState.toast.value?.text).toBe('最多上传3张图片'))
  // The limit is 3 and 2 pictures exist, so only `a` is taken, and `b` and `c` lead to the toast.
  // The new picture is shown by its `img`, not by the `image` path.
  await vi.waitFor(() => expect(form.findAll('figure img').map(image => image.attributes('src'))).toEqual(['1.png', '2.png', 'shown/a']))
  expect(uploadPicture).toHaveBeenCalledTimes(1)
})
