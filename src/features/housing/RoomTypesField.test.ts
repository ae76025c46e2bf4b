/*
 * Checks the removal of one room type from a list of three, from the question in the dialog to the
 * emitted list. The list is then passed back as a parent would do, to show that each input still
 * edits its own entry.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { nextTick, reactive } from 'vue'
import { dialogState } from '@/platform/dialogs'
import { newRoomType } from './publishing'
import RoomTypesField from './RoomTypesField.vue'

test('removing a room type asks first and leaves the values of the others unchanged', async () => {
  // The rooms differ so that a value shown in the wrong row is noticed.
  const types = reactive(['1', '2', '3'].map(room => ({ ...newRoomType(), room })))
  const field = mount(RoomTypesField, { props: { modelValue: types } })
  await field.get('[aria-label="删除户型 2"]').trigger('click')
  expect(field.emitted('update:modelValue')).toBeUndefined()
  dialogState.modals[0]!.answer(true)
  await flushPromises()
  const [left] = field.emitted('update:modelValue')![0] as [typeof types]
  await field.setProps({ modelValue: left })
  await nextTick()
  const rooms = field.findAll<HTMLInputElement>('input[aria-label="户型室"]')
  expect(rooms.map(({ element }) => element.value)).toEqual(['1', '3'])
  // The second row now belongs to the former third entry.
  await rooms[1]!.setValue('4')
  expect(left.map(({ room }) => room)).toEqual(['1', '4'])
})
