/*
 * Checks the three homemaking forms, for providers, services and requests, without mounting a
 * component. Stored records pass through the form builder and then either the fault check or the
 * encoder. Encoded results are decoded again, so the assertions see the fields that would be sent.
 */
import { Base64 } from 'js-base64'
import { expect, test } from 'vitest'
import { demandFault, demandForm, sentDemand } from './demandForm'
import { providerFault, providerForm, sentProvider } from './providerForm'
import { sentService, serviceFault, serviceForm } from './serviceForm'

const decode = (text: string) => JSON.parse(Base64.decode(text)) as Record<string, unknown>

test('saving a provider sends categories as ids and keeps unknown fields', () => {
  // The record mixes awkward shapes: an unknown gender, a list as an object with numeric keys,
  // categories as records, and an empty string in place of a list.
  const stored = {
    id: '5',
    name: '小满',
    gender: '7',
    region: { 1: '330104' },
    catearray: [{ id: '41', title: '烘焙课' }],
    thumbs: '' as const
  }
  // `tagarray` isn't a field of the form, so it can reach the result only through the stored
  // record passed as the second argument.
  const more = { ...stored, tagarray: ['零基础'] }
  expect(decode(sentProvider(providerForm(more), more))).toMatchObject({
    id: '5',
    gender: '1',
    region: ['330104'],
    catearray: ['41'],
    thumb: '',
    thumbs: [],
    tagarray: ['零基础']
  })
})

test('the provider form shows its errors from top to bottom', () => {
  const full = { ...providerForm({ name: '小满', mobile: '13800000000', address: '文三路', region: ['1'], catearray: ['2'] }) }
  // Each case lacks less than the one before or fails further down. When `name` and `mobile` are
  // both empty, the name is reported. The terms are refused throughout, so the complete form still
  // ends with their error.
  const faults = [{ name: '', mobile: '' }, { mobile: '' }, { address: '' }, { region: [], catearray: [] }, { catearray: [] }, {}].map(
    lack => providerFault({ ...full, ...lack }, false)?.text
  )
  expect(faults).toEqual([
    '联系人不能为空',
    '手机号不能为空',
    '详细地址不能为空',
    '请至少选择一个服务区域',
    '请至少选择一个服务类型',
    '请同意入驻协议'
  ])
  expect(providerFault(full, true)).toBeUndefined()
})

// Price type '0' needs neither price nor unit. For the others, a price of '50' without a unit and
// a unit without a price each give their own error.
test.each([
  [{ pricetype: '0' }, undefined],
  [{ pricetype: '1', price: '50' }, '请输入服务计量单位'],
  [{ pricetype: '2', unit: '次' }, '请输入支付金额'],
  [{ pricetype: '2', price: '60', unit: '次' }, undefined]
])('a service with %j shows the error %s', (price, fault) =>
  expect(serviceFault(serviceForm({ title: '保洁', catearray: ['11'], ...price }))?.text).toBe(fault)
)

test("removing a service's video keeps unknown fields", () => {
  // `choices` stands for data the form doesn't edit; it must survive while `videourl` is emptied.
  const stored = { title: '保洁', videourl: 'rain.webm', choices: [{ id: '1' }] }
  expect(decode(sentService({ ...serviceForm(stored), video: undefined }, stored))).toMatchObject({ videourl: '', choices: [{ id: '1' }] })
})

test('an unchanged request sends the same appointment, and its eight fields in a fixed order', () => {
  // The offset fixes the moment at 1709600700 seconds, whatever the machine's time zone. The form
  // must show it as 09:05, the clock time at UTC+8.
  const visitingtime = String(Date.parse('2024-03-05T09:05+08:00') / 1000)
  const form = demandForm({ type: '12', visitingtime, address: '文三路', lat: '30.2', lng: '120.1', mobile: '0' })
  expect(form).toMatchObject({ time: '2024-03-05 09:05', mobile: '' })
  expect(demandForm({ mobile: '0571-86651202' }).mobile).toBe('0571-86651202')
  const sent = decode(sentDemand(form))
  // Comparing entries as lists also checks the order of the fields, which `toEqual` ignores on
  // plain objects.
  expect(Object.entries(sent)).toEqual(
    Object.entries({
      visitingtime: Number(visitingtime),
      thumbs: [],
      detail: '',
      lng: '120.1',
      lat: '30.2',
      type: '12',
      address: '文三路',
      mobile: ''
    })
  )
})

test('a new request starts with the first subcategory, even if the first category has none', () => {
  const tree = [
    { id: '1', title: '保洁', list: [] },
    { id: '2', title: '维修', list: [{ id: '21', title: '水电' }] }
  ]
  expect(demandForm({}, tree).type).toEqual(['21'])
  // Without a tree the type is missing too, but the time comes first in the list of errors.
  expect(demandFault({ ...demandForm(), address: '' })?.text).toBe('上门时间不能为空')
  expect(demandFault({ ...demandForm(), time: '2024-03-05 09:05', address: '文三路' })?.text).toBe('请选择需求类型')
})
