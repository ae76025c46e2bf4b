/*
 * Follows an attestation record from its stored state to the screen and back to the server. The
 * first table maps states to the two labels, the second fills a form from a record and asks for
 * its first fault, and the last test turns a filled form into request fields. All of it runs on
 * plain objects, without mounting a component.
 */
import { expect, test } from 'vitest'
import { attestationFault, attestationFields, attestationForm, attestationStanding, depositStanding, kinds } from './attestation'

const { person, store } = kinds
const filled = { name: '林小满', cardnum: '1', phone: '13800000000', pic: ['front', 'back'] }

// State 7 has no entry of its own: the attestation falls back to rejected, while the deposit
// counts as paid because only 0 and 3 are special there.
test.each([
  ['0', '未认证', '未缴费'],
  ['1', '待审核', '已缴费'],
  ['2', '已审核', '已缴费'],
  ['3', '被驳回', '被驳回'],
  ['7', '被驳回', '已缴费'],
  [undefined, '未认证', '未缴费']
])('state %s is shown as %s, and the deposit as %s', (state, attestation, deposit) => {
  expect([attestationStanding(state).text, depositStanding(state).text]).toEqual([attestation, deposit])
})

// Faults follow the order of `faults` in `kinds`, so the phone is reported before the card number
// although the form shows it last. With two boxes, pictures under 1 and 2 are shifted to 0 and 1.
// A picture under 1 alone stays there and leaves box 0 blank.
test.each([
  [person, {}, '姓名不能为空'],
  [person, { ...filled, phone: '', cardnum: '' }, '联系电话不能为空'],
  [person, { ...filled, cardnum: '', pic: '' as const }, '身份证号不能为空'],
  [person, { ...filled, pic: { 1: 'back' } }, '请上传证件正反面'],
  [person, { ...filled, pic: { 1: 'front', 2: 'back' } }, undefined],
  [person, filled, undefined],
  [store, { ...filled, pic: null }, '请上传营业执照'],
  [store, { ...filled, pic: ['licence'] }, undefined]
])('case %#: the first missing field is reported', (kind, record, fault) => {
  expect(attestationFault(kind, attestationForm(kind, record))?.text).toBe(fault)
})

test('a person sends only the form, a store also sends the rest of its record', () => {
  const record = {
    ...filled,
    att_id: '5',
    agreement: '<p/>',
    moreinfo: 1,
    province: '33',
    moreset: [{ type: 'pics' }, { type: 'pic' }, { type: 'text', value: 'a' }]
  }
  expect(attestationFields(person, attestationForm(person, record), record)).toEqual({ ...filled, att_id: '5' })
  const form = attestationForm(store, record)
  // The two values differ to prove that `image` is sent and `img` is not.
  form.pictures[0] = { img: 'shown', image: 'stored' }
  expect(attestationFields(store, form, record, [])).toEqual({
    ...filled,
    pic: ['stored', 'back'],
    att_id: '5',
    province: '33',
    m0: [],
    m1: '',
    m2: 'a',
    datas: '[]'
  })
})
