/*
 * Checks how settings and a stored store become a form, which fault a form reports first, and how
 * its fields are encoded for sending. Applications, stalls and profiles build on the same
 * settings. Each row spreads its changes over a form that is valid by itself, so a reported fault
 * comes from the row. The city list must be stored before the shared application is built from its
 * region ids.
 */
import { setStored } from '@/platform/storage'
import { Base64 } from 'js-base64'
import { expect, test } from 'vitest'
import {
  applicationFault,
  applicationFields,
  applicationForm,
  profileFault,
  profileFields,
  profileForm,
  stallFault,
  stallFields,
  type ProfileForm
} from './storeForm'

/**
 * Nested values are sent as Base64 of their JSON, so they are decoded before comparing.
 */
const decode = (text: unknown) => JSON.parse(Base64.decode(String(text))) as unknown
const settings = {
  is_housekeep: '1',
  is_hotel: '1',
  is_delivery: '1',
  nature: [{ id: '7', title: '民营' }],
  typelist: [
    {
      id: '1',
      name: '美食',
      twotype: [
        { id: '11', name: '面馆', selectflag: '1' },
        { id: '12', name: '烧烤' }
      ]
    }
  ],
  hotellabel: [
    { id: '3', title: '含早' },
    { id: '4', title: '停车' }
  ]
}

const region = { provinceid: '330000', areaid: '330100' }
setStored('cityList', [{ id: '330000', name: '浙江省', area: [{ id: '330100', name: '杭州市' }] }])
/**
 * Passes the checks of an application, so a row names just what it breaks. Category 12 is chosen
 * by its own id, without its parent.
 */
const application = {
  ...applicationForm({ ...settings, ...region }),
  storename: '小店',
  name: '小满',
  mobile: '13800000000',
  address: '文三路 1 号',
  lat: '30.28',
  categories: ['12'],
  introduction: '好店',
  agreed: true
}

test.each([
  ['a complete form has no fault', {}, {}, undefined],
  ['only the first fault is shown', { name: '', introduction: '' }, {}, '姓名不能为空'],
  ['a landline number is valid', { mobile: '0571-8666666' }, {}, undefined],
  ['a number of five digits is invalid', { mobile: '12345' }, {}, '电话号码格式不正确'],
  ['a province without a city is not enough', { region: [{ id: '330000' }] }, {}, '请选择所在地区'],
  ['the terms are checked before homemaking', { agreed: false, comesHome: true }, {}, '请先阅读《商家入职相关条款》'],
  ['homemaking needs a category', { comesHome: true }, {}, '请至少选择一个家政类目'],
  ['an address needs a point on the map', { lat: '' }, {}, '请点“定位”，在地图上选择店铺地址'],
  ['a typed address needs coordinates', { lat: '', lng: '120' }, { diylat: '1' }, '纬度不能为空']
])('application: %s', (_, changes, more, fault) => {
  // `more` changes the settings, not the form: with `diylat` 1 the missing point is reported as a
  // missing latitude.
  expect(applicationFault({ ...application, ...changes }, { ...settings, ...more })?.text).toBe(fault)
})

test('an empty phone number is valid if the platform checks no numbers', () => {
  setStored('platformInfor', { nocheckmobile: '1' })
  expect(applicationFault({ ...application, mobile: '' }, settings)).toBeUndefined()
  // The setting outlives this test, and later rows expect a fault for a wrong number, so it is
  // cleared again.
  setStored('platformInfor', {})
})

test('an application is encoded for the server, and a retry sends the same fields', () => {
  const logo = [{ img: '/x/logo.png', image: 'images/logo.png' }]
  const form = { ...application, logo, adv: logo, homemaking: ['21'] }
  expect(applicationFields(form, settings)).toEqual(applicationFields(form, settings))
  const sent = applicationFields(form, settings)
  // The same picture goes out in two ways: `logo` as the path in `image`, `adv` as a list of URLs
  // from `img`.
  expect(sent).toMatchObject({ ...region, distid: '', logo: 'images/logo.png', adv: ['/x/logo.png'], startTime: '00:00', examine: [] })
  // The form holds just 12. Its parent 1 comes from `typelist`.
  expect(decode(sent.cateidArray)).toEqual([{ onelevel: '1', twolevel: '12' }])
  expect(decode(sent.storehours)).toEqual([{ startTime: '00:00', endTime: '00:00' }])
  expect(decode(sent.store_housekeep_cate)).toEqual(['21'])
  expect(sent).not.toHaveProperty('recruit_switch')
})

const pictures = (count: number) => Array.from({ length: count }, (_, index) => ({ img: `/x/${index}.png`, image: `images/${index}.png` }))
const [side] = pictures(1)
const stall = {
  ...application,
  address: '',
  businessthumb: pictures(1),
  proof: pictures(1),
  idFront: side,
  idBack: side,
  logo: pictures(1),
  album: pictures(4),
  adv: pictures(1)
}

test.each([
  ['a complete form has no fault, even without an address', {}, undefined],
  ['a letter is not a phone number', { mobile: 'a' }, '电话号码格式不正确'],
  ['a licence is required', { businessthumb: [] }, '请上传营业执照'],
  ['both sides of the identity card are required', { idBack: undefined }, '请上传身份证'],
  ['an album is required', { album: [] }, '请上传店铺相册'],
  ['an album of three pictures is too small', { album: pictures(3) }, '店铺相册至少四张']
])('stall: %s', (_, changes, fault) => {
  // Four pictures pass and three don't, while an empty album has its own message.
  expect(stallFault({ ...stall, ...changes })?.text).toBe(fault)
})

test("a stall's licence is sent as its stored path, the other pictures as URLs", () => {
  expect(stallFields(stall, settings)).toMatchObject({ businessthumb: 'images/0.png', logo: '/x/0.png', idcard: ['/x/0.png', '/x/0.png'] })
})

const stored = {
  ...region,
  distid: '330104',
  storename: '老店',
  name: '小满',
  mobile: '13800000000',
  address: '文三路 1 号',
  logo: 'images/old.png',
  adv: { 1: 'a.png' },
  hotelstatus: '1',
  hotellabel: ['4', '3'],
  recruit_switch: '1',
  levelid: '9'
}
const profile = { ...settings, store: stored }

test('an unchanged store is sent back unchanged, including fields that the form doesn’t show', () => {
  const form = profileForm(profile)
  expect(profileFault(form, profile)).toBeUndefined()
  const sent = profileFields(form, profile)
  const { hotellabel, hotelstatus, adv, ...same } = stored
  // `adv` arrives as an object with the key 1 and returns as a list, and the two flags return as
  // numbers. `distid` is kept although the city list has no such district. The missing nature
  // becomes 7, the one in the settings.
  expect(sent).toMatchObject({
    ...same,
    adv: Object.values(adv),
    hotelstatus: Number(hotelstatus),
    recruit_switch: 1,
    recruit_nature_id: '7'
  })
  // The labels return in the order of the settings, 3 before 4, not in the stored order.
  expect(decode(sent.hotellabel)).toEqual(hotellabel.toReversed())
  // The store names no categories, so 11 comes from its `selectflag` in `typelist`.
  expect(decode(sent.cateidArray)).toEqual([{ onelevel: '1', twolevel: '11' }])
})

test('a store that stops recruiting keeps its company details, but homemaking and hotel services are sent empty', () => {
  const company = { recruit_nature_id: '9', recruit_adv: ['a.png'] }
  const recruiting = { ...profile, store: { ...stored, ...company } }
  const form: ProfileForm = { ...profileForm(recruiting), recruits: false, hosts: false, homemaking: ['1'] }
  const sent = profileFields(form, recruiting)
  // Nature 9 is kept although the settings don't list it. The stored hotel labels and the
  // homemaking category 1 are dropped because their services are off.
  expect(sent).toMatchObject({ recruit_switch: 0, ...company, hotelstatus: 0, housekeepstatus: 0 })
  expect([sent.hotellabel, sent.store_housekeep_cate].map(decode)).toEqual([[], []])
})

test.each([
  ['a stall needs documents, but no address', { address: '', categories: [] }, { diy1699: '1' }, '请上传营业执照'],
  ['a store needs an address', { address: '' }, {}, '详细地址不能为空'],
  ['homemaking is checked before the categories', { comesHome: true, categories: [] }, {}, '请至少选择一个家政类目'],
  ['a hotel needs at least one service', { hostServices: [] }, {}, '请至少选择一个酒店服务'],
  ['deliveries need at least one delivery method', { delivers: true }, {}, '请至少选择一个配送方式'],
  ["services that the platform doesn't offer are not checked", { delivers: true }, { is_delivery: '0' }, undefined]
])('profile: %s', (_, changes, more, fault) => {
  // With `diy1699` 1 the missing licence is reported, not the empty address. With `is_delivery` 0
  // the missing delivery method is no fault, even though `delivers` is on.
  expect(profileFault({ ...profileForm(profile), ...changes }, { ...profile, ...more })?.text).toBe(fault)
})
