/*
 * Follows a post through publishing: choosing a category, arranging the sections of the form,
 * finding the first fault, and turning the form into the fields to send. The functions are called
 * directly, with settings shaped like server answers, where flags are strings and lists may be
 * objects with numeric keys. Filling and sending are tested as a round trip, so a change to
 * `postForm` usually needs a matching one in `postFields`.
 */
import { expect, test } from 'vitest'
import { contactLines, formSections, postFault, postFields, postForm, type PostForm, type PostFormSettings } from './postForm'
import { categoryStep, type PostCategory } from './publishing'

/**
 * The content is filled in by default, as an empty one would be reported before the faults that
 * most rows look for.
 */
const form = (changes: Partial<PostForm> = {}) => ({ ...postForm(), content: '旧沙发', ...changes })
/**
 * The last key belongs to no section of the form. It checks that an unknown key from the platform
 * is skipped.
 */
const sections = ['qtxxorder', 'nrmsorder', 'imgorder', 'txxxorder', 'qxzorder', 'later'].map(key => ({ key }))

// The rows fix the priority: the restriction to card holders comes first, then the category's own
// page, then its subcategories. Without any of these, the form opens with the category's id as
// both levels, here 3 and 3.
test.each<[string, Partial<PostCategory>, object]>([
  ['without subcategories', { list: [] }, { url: 'pages/subPages/postRelease/postRelease?onetype=3&type=3' }],
  ['with subcategories', { list: { 1: { id: '31', title: '整租' } } }, { choices: [{ id: '31', title: '整租' }] }],
  ['with a page of its own', { url: 'pages/a', list: [{ id: '31', title: '整租' }] }, { url: 'pages/a' }],
  ['for card holders only, even with its own page', { noflag: '1', url: 'pages/a' }, { members: true }]
])('choosing a category %s', (_, category, step) => {
  expect(categoryStep({ id: '3', title: '房屋', ...category })).toEqual(step)
})

const needed: PostFormSettings = { set: { mobileSwitch: '1' } }
// The last column is the message of the first fault, or undefined if the form can be sent. Several
// rows contain two faults on purpose: the price without an original price also lacks a phone
// number, and the empty form lacks content as well as a phone number. The sold item has status 2
// and no prices, so the price checks must apply to status 1 but not to 2.
test.each<[string, Partial<PostForm>, PostFormSettings, string | undefined]>([
  ['a mobile', { phone: '13812345678' }, needed, undefined],
  ['a landline with an area code', { phone: '010-12345678' }, needed, undefined],
  ['a landline', { phone: '8812345' }, needed, undefined],
  ['five digits', { phone: '12345' }, needed, '电话格式不正确'],
  ['a mobile number with a missing digit', { phone: '1381234567' }, needed, '电话格式不正确'],
  ['no phone', {}, needed, '请填写手机号'],
  ['no phone if none is required', {}, { set: { mobileSwitch: '0' } }, undefined],
  ['a price without the original price, reported before the phone', { transferstatus: 1, transfermoney: '5' }, needed, '请填写原价'],
  ['an original price without a price', { transferstatus: 1, transferom: '10' }, needed, '请填写转让费'],
  ['an empty form', { content: '' }, { ...needed, orderlist: sections }, '请填写内容描述'],
  ['an item that is already sold', { transferstatus: 2, phone: '13812345678' }, needed, undefined]
])('checking the form: %s', (_, changes, settings, fault) => {
  expect(postFault(form(changes), settings)?.text).toBe(fault)
})

test('a phone number is optional if the platform doesn’t check it', () => {
  // The third argument "1" turns the phone check off, although `mobileSwitch` still asks for a
  // number. `contactLines` needs the same argument, or the form would show a line that `postFault`
  // doesn't require.
  expect(postFault(form(), needed, '1')).toBeUndefined()
  expect(contactLines({ set: { mobileSwitch: '1', hidetel: '1' } }, false, '1').phone).toBe(false)
  // A required phone number can't be hidden.
  expect(contactLines({ set: { mobileSwitch: '1', hidetel: '1' } }, false).phone).toBe(true)
})

test('sections use the platform’s order and titles, and empty sections are hidden', () => {
  // The custom title replaces the default one for the description, while the empty `imgtitle` must
  // fall back to the default. Six keys give five titles, because the unknown key adds no section.
  const settings: PostFormSettings = { orderlist: sections, diyinfo: { nrmstitle: '房源描述', imgtitle: '' }, set: { linkstatus: '1' } }
  expect(formSections(settings, true).map(({ title }) => title)).toEqual([
    '其他信息',
    '房源描述',
    '有图有真相',
    '填写信息',
    '选择关联商品或商户'
  ])
  const hidden = { hideimg: '1', hidevideo: '1', hidecontacts: '1', hidetel: '1', hidetitle: '1' }
  // With all these parts hidden, just the description is left. `diyinfo` is an empty list here
  // instead of an object, which must not break the titles.
  expect(formSections({ orderlist: sections, diyinfo: [], set: hidden }, false).map(({ key }) => key)).toEqual(['nrmsorder'])
})

test('fields that the author did not edit are sent back as stored', () => {
  // Contains the awkward forms of stored values: keywords as an object whose key doesn't start at
  // 0, the text "null" as a share title, and numbers as strings.
  const stored = {
    content: '旧沙发',
    keyword: { 2: '自提' },
    img_url: ['/a.png'],
    video_link: 'videos/1.mp4',
    video_url: '/play/1.mp4',
    nickname: '李姐',
    phone: '13812345678',
    share_title: 'null',
    locastatus: '1',
    address: '信义坊',
    location: { lat: '30.1', lng: '120.1' },
    anonystatus: '1',
    transferstatus: '2',
    transfermoney: '50.00',
    transferom: '300',
    linkid: '7',
    linkplugin: '6',
    linkname: '麦田烘焙'
  }
  // The member's own nickname differs from the stored one, which shows that the stored one wins
  // when a post is edited.
  const filled = postForm({ user: { nickname: '林小满' } }, stored)
  // The video keeps two addresses: the stored path, which is sent back, and the playable one,
  // which isn't.
  expect(filled.video).toEqual({ image: 'videos/1.mp4', img: '/play/1.mp4' })
  // The coordinates go out under two pairs of names, and `linkname` is left out. `toEqual` ignores
  // undefined values, so `invitflag` may be undefined or absent.
  expect(postFields(filled, {}, { id: '9', onetype: '1', type: '11' })).toEqual({
    id: '9',
    onetype: '1',
    type: '11',
    content: '旧沙发',
    keyword: ['自提'],
    img: ['/a.png'],
    video_link: 'videos/1.mp4',
    nickname: '李姐',
    phone: '13812345678',
    share_title: '',
    locastatus: '1',
    address: '信义坊',
    lat: '30.1',
    lng: '120.1',
    latitude: '30.1',
    longitude: '120.1',
    anonystatus: '1',
    transferstatus: '2',
    transfermoney: '50.00',
    transferom: '300',
    linkid: '7',
    linkplugin: '6',
    invitflag: undefined
  })
})
