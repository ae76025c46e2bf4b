import { Base64 } from 'js-base64'
import { expect, test } from 'vitest'
import { demandFault, demandForm, sentDemand } from './demandForm'
import { providerFault, providerForm, sentProvider } from './providerForm'
import { sentService, serviceFault, serviceForm } from './serviceForm'

const decode = (text: string) => JSON.parse(Base64.decode(text)) as Record<string, unknown>

test('a provider goes back whole: records of categories as ids, and what the form does not know as it came', () => {
  const stored = {
    id: '5',
    name: '小满',
    gender: '7',
    region: { 1: '330104' },
    catearray: [{ id: '41', title: '烘焙课' }],
    thumbs: '' as const
  }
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

test('what a provider lacks is told in the order of the form, areas before categories', () => {
  const full = { ...providerForm({ name: '小满', mobile: '13800000000', address: '文三路', region: ['1'], catearray: ['2'] }) }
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

test.each([
  [{ pricetype: '0' }, undefined],
  [{ pricetype: '1', price: '50' }, '请输入服务计量单位'],
  [{ pricetype: '2', unit: '次' }, '请输入支付金额'],
  [{ pricetype: '2', price: '60', unit: '次' }, undefined]
])('a service with %j lacks %s', (price, fault) =>
  expect(serviceFault(serviceForm({ title: '保洁', catearray: ['11'], ...price }))?.text).toBe(fault)
)

test('a service without its video sends none, and keeps the choices that the form does not know', () => {
  const stored = { title: '保洁', videourl: 'rain.webm', choices: [{ id: '1' }] }
  expect(decode(sentService({ ...serviceForm(stored), video: undefined }, stored))).toMatchObject({ videourl: '', choices: [{ id: '1' }] })
})

test('a demand that was not changed sends the same moment, with eight keys in their order', () => {
  const visitingtime = String(Date.parse('2024-03-05T09:05+08:00') / 1000)
  const form = demandForm({ type: '12', visitingtime, address: '文三路', lat: '30.2', lng: '120.1', mobile: '0' })
  expect(form).toMatchObject({ time: '2024-03-05 09:05', mobile: '' })
  const sent = decode(sentDemand(form))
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

test('a new demand begins with the first kind there is, also behind a category without any', () => {
  const tree = [
    { id: '1', title: '保洁', list: [] },
    { id: '2', title: '维修', list: [{ id: '21', title: '水电' }] }
  ]
  expect(demandForm({}, tree).type).toEqual(['21'])
  expect(demandFault({ ...demandForm(), address: '' })?.text).toBe('上门时间不能为空')
  expect(demandFault({ ...demandForm(), time: '2024-03-05 09:05', address: '文三路' })?.text).toBe('请选择需求类型')
})
