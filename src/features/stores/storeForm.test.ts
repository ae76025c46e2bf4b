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
const application = {
  ...applicationForm({ ...settings, ...region }),
  storename: '小店',
  name: '小满',
  mobile: '13800000000',
  address: '文三路 1 号',
  categories: ['12'],
  introduction: '好店',
  agreed: true
}

test.each([
  ['nothing is wrong', {}, {}, undefined],
  ['the first fault is told', { name: '', introduction: '' }, {}, '姓名不能为空'],
  ['a landline will do', { mobile: '0571-8666666' }, {}, undefined],
  ['five digits are no number', { mobile: '12345' }, {}, '电话号码格式不正确'],
  ['a province alone is no region', { region: [{ id: '330000' }] }, {}, '请选择所在地区'],
  ['terms come before homemaking', { agreed: false, comesHome: true }, {}, '请先阅读《商家入职相关条款》'],
  ['homemaking needs a category', { comesHome: true }, {}, '请至少选择一个家政类目'],
  ['a typed place needs its coordinates', { lng: '120' }, { diylat: '1' }, '纬度不能为空']
])('application: %s', (_, changes, more, fault) => {
  expect(applicationFault({ ...application, ...changes }, { ...settings, ...more })?.text).toBe(fault)
})

test('where the platform takes any number, it also takes none', () => {
  setStored('platformInfor', { nocheckmobile: '1' })
  expect(applicationFault({ ...application, mobile: '' }, settings)).toBeUndefined()
  setStored('platformInfor', {})
})

test('an application goes out coded, again after a refusal, and keeps its lists', () => {
  const logo = [{ img: '/x/logo.png', image: 'images/logo.png' }]
  const form = { ...application, logo, adv: logo, homemaking: ['21'] }
  expect(applicationFields(form, settings)).toEqual(applicationFields(form, settings))
  const sent = applicationFields(form, settings)
  expect(sent).toMatchObject({ ...region, distid: '', logo: 'images/logo.png', adv: ['/x/logo.png'], startTime: '00:00', examine: [] })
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
  ['all is there, and no address is needed', {}, undefined],
  ['a letter is no number', { mobile: 'a' }, '电话号码格式不正确'],
  ['no licence', { businessthumb: [] }, '请上传营业执照'],
  ['one side of the identity card', { idBack: undefined }, '请上传身份证'],
  ['no album', { album: [] }, '请上传店铺相册'],
  ['three pictures in the album', { album: pictures(3) }, '店铺相册至少四张']
])('stall: %s', (_, changes, fault) => {
  expect(stallFault({ ...stall, ...changes })?.text).toBe(fault)
})

test('of the pictures of a stall, only its licence goes by its stored path', () => {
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

test('a store that was not touched goes back as it came, with what the form doesn’t show', () => {
  const form = profileForm(profile)
  expect(profileFault(form, profile)).toBeUndefined()
  const sent = profileFields(form, profile)
  const { hotellabel, hotelstatus, adv, ...same } = stored
  expect(sent).toMatchObject({
    ...same,
    adv: Object.values(adv),
    hotelstatus: Number(hotelstatus),
    recruit_switch: 1,
    recruit_nature_id: '7'
  })
  expect(decode(sent.hotellabel)).toEqual(hotellabel.toReversed())
  expect(decode(sent.cateidArray)).toEqual([{ onelevel: '1', twolevel: '11' }])
})

test('what is switched off goes out empty', () => {
  const pictures = [{ img: 'a', image: 'a' }]
  const form: ProfileForm = { ...profileForm(profile), recruits: false, recruit_adv: pictures, hosts: false, homemaking: ['1'] }
  const sent = profileFields(form, profile)
  expect(sent).toMatchObject({ recruit_switch: 0, recruit_nature_id: '', recruit_adv: [], hotelstatus: 0, housekeepstatus: 0 })
  expect([sent.hotellabel, sent.store_housekeep_cate].map(decode)).toEqual([[], []])
})

test.each([
  ['a stall needs papers, and no address', { address: '', categories: [] }, { diy1699: '1' }, '请上传营业执照'],
  ['a store needs its address', { address: '' }, {}, '详细地址不能为空'],
  ['homemaking is told before the trade', { comesHome: true, categories: [] }, {}, '请至少选择一个家政类目'],
  ['a hotel names its services', { hostServices: [] }, {}, '请至少选择一个酒店服务'],
  ['whoever delivers says how', { delivers: true }, {}, '请至少选择一个配送方式'],
  ['what is not offered is not asked for', { delivers: true }, { is_delivery: '0' }, undefined]
])('profile: %s', (_, changes, more, fault) => {
  expect(profileFault({ ...profileForm(profile), ...changes }, { ...profile, ...more })?.text).toBe(fault)
})
