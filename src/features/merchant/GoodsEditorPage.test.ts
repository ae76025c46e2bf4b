/*
 * Fills in the editor for new goods and saves twice while the mocked server loses each response.
 * Both requests must carry the chosen category and way of delivery, so a failed save must not
 * reset the form.
 */
import { flushPromises, mount } from '@vue/test-utils'
import mitt from 'mitt'
import { expect, test, vi } from 'vitest'
import { ask, type AskOptions } from '@/app/request'
import SelectField from '@/components/form/SelectField.vue'
import { pageKey } from '@/platform/pageKey'
import { setStored } from '@/platform/storage'
import GoodsEditorPage from './GoodsEditorPage.vue'

const settings = { type: ['rush'], cate: [1, 2].map(id => ({ id: String(id), title: `分类${id}` })) }
vi.mock('@/app/request', () => ({
  ask: vi.fn(async (action: string, _: object, { lost }: AskOptions = {}) => {
    // Requests other than saving get a fresh copy of the settings, so top-level changes by the
    // page don't reach later answers.
    if (!action.endsWith('saveGoods')) return { data: { ...settings } }
    lost?.()
    return undefined
  })
}))

test('new goods keep their category and way of delivery after a lost response', async () => {
  setStored('checkStoreid', '2')
  const page = mount(GoodsEditorPage, {
    global: { provide: { [pageKey as symbol]: { shown: true, events: mitt(), query: {} } }, stubs: { FarBottom: true } }
  })
  await flushPromises()
  // Emits the field's update directly, which skips the picker's own interface. Fields are found by
  // their label.
  const choose = (label: string, id: string) =>
    page
      .findAllComponents(SelectField)
      .find(field => field.props('label') === label)!
      .vm.$emit('update:modelValue', id)
  for (const name of ['name', 'price', 'oldprice', 'num']) await page.get(`[data-field=${name}] input`).setValue('12')
  choose('商品分类', '2')
  choose('消费方式', '1')
  const save = async () => {
    await page.get('.van-button--primary').trigger('click')
    await flushPromises()
  }
  await save()
  await save()
  const sent = vi.mocked(ask).mock.calls.filter(([action]) => action.endsWith('saveGoods'))
  // Filling an array of two also fixes the number of requests: each press sends exactly one.
  expect(sent.map(([, fields]) => fields)).toEqual(Array(2).fill(expect.objectContaining({ cateid: '2', usestatus: '1' })))
})
