/*
 * Checks the way of a business card from stored record to form, through validation, and back to
 * the fields that are sent.
 */
import { expect, test } from 'vitest'
import { cardFault, cardForm, sentCard, tradeTree } from './cardForm'

/**
 * Passes the checks for a new card. It has no coordinates, so it needs no region.
 */
const whole = {
  ...cardForm({
    id: '7',
    name: '林小满',
    mobile: '13800000000',
    wechat: 'xm',
    company: '麦田',
    branch: '门店',
    position: '店主',
    address: '文三路',
    one_class: '6',
    two_class: '601',
    desc: '现烤'
  }),
  meal_id: '2'
}

// Only the first fault counts: a blank form fails several checks, and skipping the phone check
// moves the result on to the WeChat id.
test.each([
  ['terms not accepted', cardForm(), { agreed: false }, '请先同意协议'],
  ['no phone number', cardForm(), { agreed: true }, '请输入正确手机号'],
  ['no phone number, on a platform that does not check it', cardForm(), { agreed: true, anyPhone: true }, '请输入微信号'],
  ['a place on the map without a region', { ...whole, lat: '30' }, { agreed: true }, '请选择省市'],
  ['no package', { ...whole, meal_id: '' }, { agreed: true }, '请选择入驻套餐'],
  ['a long name is valid', { ...whole, name: '欧阳慕云·亚历山大', company: '' }, { agreed: true }, undefined]
])('checks a new business card: %s', (_, form, options, fault) => expect(cardFault(form, { isNew: true, ...options })?.text).toBe(fault))

test('editing a card needs no terms and no package', () => {
  const student = { ...whole, name: '欧阳慕云·亚历山大', company: '', branch: '', position: '', desc: '', trade: [], meal_id: '' }
  expect(cardFault(student, {})).toBeUndefined()
  expect(cardFault({ ...student, wechat: '' }, {})?.text).toBe('请输入微信号')
})

test('saving a card keeps its fields, also with a category that has no subcategories', () => {
  // The form holds the category as `6/601`, which is split again here. Switches become "1" or "0",
  // also when the stored card lacked them.
  expect(sentCard({ ...whole, show_mobile: true }, '7')).toMatchObject({
    id: '7',
    one_class: '6',
    two_class: '601',
    show_mobile: '1',
    show_addr: '0'
  })
  // An empty `childrens` yields a single leaf with the id `9/`, so the category can still be
  // chosen.
  const [lone] = tradeTree([{ id: '9', name: '其他', childrens: '' }])
  const [leaf] = lone!.list as { id: string }[]
  // Splitting `9/` gives "9" and an empty subcategory. Without a card id, the package is sent
  // instead.
  expect(sentCard({ ...whole, trade: [leaf!.id] })).toMatchObject({ one_class: '9', two_class: '', meal_id: '2' })
})
