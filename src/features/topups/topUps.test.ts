/*
 * Checks the pure functions behind the top-up pages with tables of inputs and expected results,
 * without mounting a page or sending a request. The cases follow the data: a typed number becomes
 * digits and an operator, server price lists become offers and speeds, and orders become list
 * texts. The last two tests cover the bill form, first its faults and then the values restored
 * from the last order.
 */
import { expect, test } from 'vitest'
import { billFault, lastBill, phoneSpeeds, type BillForm } from './bills'
import { offeredSpeeds, operatorOf, orderLine, ownOffers, supplierOffers, normalizeMobile, type TopUpOrderItem } from './topUps'

// 149 has 11 digits but fits no pattern, so it stays undefined. In the last row, 10 and 12 digits
// fail the length check before a pattern is tried.
test.each([
  ['13300000000 14900000000 17700000000 18000000000 19900000000', ['1', undefined, '1', '1', '1']],
  ['13400000000 14700000000 15900000000 17800000000 19800000000', ['2', '2', '2', '2', '2']],
  ['13000000000 14500000000 16600000000 17600000000 19600000000', ['3', '3', '3', '3', '3']],
  ['1380000000 138000000001 10000000000 02800000000', [undefined, undefined, undefined, undefined]]
])('the numbers %s belong to the operators %j', (numbers, ids) => {
  expect(numbers.split(' ').map(operatorOf)).toEqual(ids)
})

// Non-digits go first, so "+86 138-0013-8000" is 8613800138000 when the country code is cut.
// Cutting to 11 digits comes last, or the code would use up two of them.
test.each([
  ['138 0013 8000', '13800138000'],
  ['+86 138-0013-8000', '13800138000'],
  ['1380013800099', '13800138000'],
  ['8613', '13']
])('the input %s becomes %s', (typed, number) => {
  expect(normalizeMobile(typed)).toBe(number)
})

test('members pay the member price only if there is one', () => {
  // The list arrives as an object with a gap in its keys, and both entries must survive. The
  // member price "0.00" counts as none, so 49.90 is due and no usual price is shown.
  const amounts = { 0: { money: '100', prcie: '99.80', vipprice: '98.00' }, 2: { money: '50', prcie: '49.90', vipprice: '0.00' } }
  const due = (vipflag?: string) => ownOffers({ vipflag }, amounts).map(offer => [offer.due, offer.usual])
  expect(due('1')).toEqual([
    ['98.00', '99.80'],
    ['49.90', undefined]
  ])
  expect(due('0')[0]).toEqual(['99.80', undefined])
  expect(due()[0]).toEqual(['99.80', undefined])

  // The three products differ only in `vipstatus`. Just status 1 uses the 48, because the others
  // pass "0" as the member price; status 2 changes the tag but not the price.
  const products = ['0', '1', '2'].map(vipstatus => ({ id: vipstatus, name: '', norprice: '50', vipprice: '48', vipstatus, discount: '2' }))
  expect(supplierOffers({ vipflag: '1', list: products }).map(offer => [offer.due, offer.tag])).toEqual([
    ['50', ''],
    ['48', '会员减¥2.00'],
    ['50', '会员特供']
  ])
})

// `pricediv: []` has no entry for a speed, which must give an empty list of amounts. `phoneSpeeds`
// puts type 2 before type 1 and drops type 3, which has no tab.
test('leaves out speeds that are not offered, and accepts speeds without amounts', () => {
  expect(offeredSpeeds({ slowre: '0', fastre: '1', mostre: '1', pricediv: [] }).map(({ type, amounts }) => [type, amounts])).toEqual([
    [2, []],
    [3, []]
  ])
  expect(phoneSpeeds({ slowre: '1', fastre: '1', mostre: '1' }).map(({ tab, title }) => [tab, title])).toEqual([
    [0, '快充'],
    [1, '慢充']
  ])
})

// Operator 9 is unknown and falls back to the general logo. The supplier's order in the last row
// has a title but no subtitle, so only its tag is built from the grid.
test.each<[Partial<TopUpOrderItem>, string[]]>([
  [{ status: '1', classification: '0', operator: '1', type: '2' }, ['充值中', 'zgdx.png', '手机话费充值50元', '快充']],
  [{ status: '2', classification: '0', operator: '9', type: '3' }, ['已到账', 'hfcz.png', '手机话费充值50元', '特快充']],
  [{ status: '3', classification: '1', eletype: 'gw' }, ['已退款', 'dianfeigj.png', '电费充值50元', '国网']],
  [{ status: '2', classification: '1', eletype: 'nw', channel: '3', title: '南网直充' }, ['已到账', 'dianfeinf.png', '南网直充', '南网']]
])('the order %j shows the texts %j', (order, texts) => {
  const { state, logo, title, tag } = orderLine({
    orderno: '',
    classification: '0',
    money: '50',
    price: '49',
    mobile: '',
    status: '1',
    ...order
  })
  expect([state, logo, title, tag]).toEqual(texts)
})

const complete: BillForm = { tab: 1, account: '0312', region: [{ name: '广东省' }], cardtype: '2', cardnum: '12345X', offer: '' }
const power = { kind: 'electricitybill', isChosen: true, mayPay: true } as const
// Rows with two faults fix the order of the checks: a card number of 5 characters is reported
// before the missing amount, and that before the notice. Only the length of the card number
// counts, so "12345X" passes.
test.each([
  [complete, power, undefined],
  [{ ...complete, account: '' }, power, '请输入户号'],
  [{ ...complete, account: '' }, { ...power, kind: 'phonebill' as const }, '请输入手机号'],
  [{ ...complete, region: [] }, power, '请选择地区'],
  [{ ...complete, account: '138 0013-8000', region: [], cardnum: '' }, { ...power, kind: 'phonebill' as const }, undefined],
  [{ ...complete, account: '12345' }, { ...power, kind: 'phonebill' as const }, '请填写正确的手机号码'],
  [{ ...complete, cardnum: '12345' }, { ...power, isChosen: false }, '银行卡输入有误'],
  [{ ...complete, cardnum: '', tab: 0 }, power, undefined],
  [complete, { ...power, isChosen: false, mayPay: false }, '请选择要充值的金额'],
  [complete, { ...power, mayPay: false }, '请先阅读并同意充值须知后再提交']
])('the bill %j with %j gets the error %s', (form, state, fault) => {
  expect(billFault(form, state)?.text).toBe(fault)
})

test('the last bill fills the form, except for regions no longer served', () => {
  const arealist = [{ city_name: '广东省', city: [{ city_name: '深圳市' }] }]
  // 汕头市 is not in `arealist`, so the region ends at the province instead of naming a city that
  // can't be picked.
  const latsorder = { account: '0312', province: '广东省', city: '汕头市', eletype: 'nw', cardtype: '3', cardnum: '123456', goodsid: '7' }
  expect(lastBill({ rechargePlatform: '3', arealist, latsorder })).toEqual({
    tab: 1,
    account: '0312',
    region: [{ id: '广东省', name: '广东省' }],
    cardtype: '3',
    cardnum: '123456',
    offer: '7'
  })
  expect(lastBill({ rechargePlatform: '3', latsorder: [] })).toEqual({})
})
