/*
 * Mounts the specs field with an unedited draft and presses its main button. The table varies
 * whether the specs are outdated or switched off, which decides if the combinations are requested
 * from the server and handed on through `take`.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { Base64 } from 'js-base64'
import { expect, test, vi } from 'vitest'
import { ask } from '@/app/request'
import { editableSpecs } from './goodsSpecs'
import GoodsSpecsField from './GoodsSpecsField.vue'

const titles = ['小', '大']
const blank = { price: '', stock: '' }
vi.mock('@/app/request', () => ({ ask: vi.fn(async () => ({ data: titles.map(title => ({ title, ...blank })) })) }))

const spec = [{ id: '1', title: '尺寸', items: titles.map((title, at) => ({ id: String(at + 2), title })) }]
/**
 * Covers only one of the two sizes, so a result with both titles must come from the mocked
 * response.
 */
const options = [{ title: '小', price: '9', stock: '3' }]

test.each([
  ['unchanged specs need no request', {}, undefined],
  ['specs that another phone has changed too get all combinations', { isOutdated: true }, titles],
  ['specs that were switched off get all combinations', { hasSpecs: false, options: [] }, titles]
])('%s', async (_, more, expected) => {
  // Calls add up across the rows, and the check below reads the first one.
  vi.mocked(ask).mockClear()
  const field = mount(GoodsSpecsField, {
    props: { draft: editableSpecs(spec), spec, options, hasSpecs: true, isOutdated: false, ...more },
    global: { stubs: { GoodsSheet: { template: '<div><slot /><slot name="foot" /></div>' } } }
  })
  await field.get('.van-button--primary').trigger('click')
  await flushPromises()
  expect(field.emitted('update:draft')).toEqual([[null]])
  const taken = field.emitted<[{ options: { title: string }[] }]>('take')?.[0]?.[0]
  expect(taken?.options.map(({ title }) => title)).toEqual(expected)
  const sent = vi.mocked(ask).mock.calls[0]?.[1] as { spec: string } | undefined
  // The specs travel as JSON in Base64. Without a request, both sides are undefined.
  expect(sent && JSON.parse(Base64.decode(sent.spec))).toEqual(expected && spec)
})
