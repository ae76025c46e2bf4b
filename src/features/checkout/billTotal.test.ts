/*
 * Checks the preview of a bill, its reward text and the amounts that are sent to the server. Each
 * case lays a few changes over a plain bill of 100 yuan without discounts, and the bill cases
 * compare only the fields they list. A new default in the shared records therefore affects many
 * cases at once.
 */
import { expect, test } from 'vitest'
import { billTotal, rewardText, sentAmounts, type BillChoices, type BillPayInfo, type BillTotal } from './billTotal'

const info: BillPayInfo = { name: '', payonline: '1', discount: '10' }
/**
 * `points` is on by default, but has no effect until a case adds `payintegral`, because without a
 * rate the points are worth 0.
 */
const choices: BillChoices = { amount: '100', exempt: '', points: true, storeRed: false }
/**
 * The highest tier must come first, because the first one that is reached wins. In ascending
 * order, a bill of 250 would stop at the tier for 100 and save 10 instead of 30.
 */
const tiers = {
  title: '满减',
  list: [
    { full_money: '200', cut_money: '30' },
    { full_money: '100', cut_money: '10' }
  ]
}
const packet = { id: '1', title: '', cut_money: '5', full_money: '50' }
/**
 * Points can pay a tenth of the amount due, at 100 points per yuan. For a bill of 90 the limit is
 * 9.00, so 500 points pay 5.00, and 5000 points, worth 50.00, pay only 9.00.
 */
const nineTenths = { payinrate: '0.1', payintegral: '100' }

// The order of the steps decides the results. The excluded part is taken out before the discount
// and added back after it: (100 - 30) × 0.8 + 30 = 86. A discount packet works on the discounted
// price: 100 × 0.9 × 0.85 = 76.50, so it saves 13.50. Exact cents round half up: 0.7 × 0.85 =
// 0.595 becomes 0.60.
test.each<[string, Partial<BillPayInfo>, Partial<BillChoices>, Partial<BillTotal>]>([
  ['the card’s discount', { discount: '9' }, {}, { total: '90.00', member: '10.00' }],
  ['exact cents', { discount: '8.5' }, { amount: '0.7' }, { total: '0.60', member: '0.10' }],
  ['no discount', { discount: '' }, {}, { total: '100.00' }],
  ['a part that is excluded from discounts', { discount: '8' }, { exempt: '30' }, { total: '86.00', member: '14.00' }],
  ['an excluded part larger than the whole amount', { discount: '8' }, { exempt: '130' }, { total: '100.00', member: '0.00' }],
  ['the second tier', { fullreducelist: tiers }, { amount: '150' }, { total: '140.00', tier: '10.00' }],
  ['the first tier', { fullreducelist: tiers }, { amount: '250' }, { total: '220.00', tier: '30.00' }],
  ['no tier', { fullreducelist: tiers }, { amount: '90' }, { total: '90.00', tier: '0.00' }],
  ['a tier in place of the first-order discount', { fullreducelist: tiers, firstdiscount: '15' }, {}, { total: '90.00', first: '0.00' }],
  ['discounts larger than the amount', { discount: '5', firstdiscount: '15' }, { amount: '20' }, { total: '0.00', first: '15.00' }],
  ['a first order smaller than its discount', { firstdiscount: '15' }, { amount: '14' }, { total: '14.00', first: '0.00' }],
  ['points limited by the member’s points', { ...nineTenths, memberintegral: '500' }, { amount: '90' }, { total: '85.00', points: '5.00' }],
  [
    'points limited by their allowed share',
    { ...nineTenths, memberintegral: '5000' },
    { amount: '90' },
    { total: '81.00', points: '9.00' }
  ],
  [
    'points that the member does not use',
    { ...nineTenths, memberintegral: '500' },
    { amount: '90', points: false },
    { total: '90.00', points: '5.00' }
  ],
  [
    'store red-packet money limited by its allowed share',
    { storeredinfo: { reddismoney: '20', balance: '50' } },
    { storeRed: true },
    { total: '80.00', storeRed: '20.00' }
  ],
  [
    'store red-packet money limited by its balance',
    { storeredinfo: { reddismoney: '20', balance: '8' } },
    { storeRed: true },
    { total: '92.00', storeRed: '8.00' }
  ],
  ['no store red-packet money', { storeredinfo: [] }, { storeRed: true }, { total: '100.00', storeRed: '0.00' }],
  ['a red packet', {}, { packet }, { total: '95.00', packet: '5.00' }],
  ['a red packet with a higher minimum price', {}, { amount: '45', packet }, { total: '45.00', packet: '0.00' }],
  [
    'a discount packet',
    { discount: '9' },
    { packet: { ...packet, cut_money: '8.5折', cut_discount: '8.5' } },
    { total: '76.50', packet: '13.50' }
  ],
  ['nothing typed', { discount: '9', fullreducelist: tiers }, { amount: '' }, { total: '0.00' }]
])('bill: %s', (_, change, chosen, expected) => {
  expect(billTotal({ ...info, ...change }, { ...choices, ...chosen })).toMatchObject(expected)
})

test('a clerk’s bill applies the card’s discount, but not the clerk’s own points and red-packet money', () => {
  // Without the clerk flag, this bill would lose 9.00 in points and 20.00 in red-packet money
  // after the discount, and end at 61.00.
  const record = { ...info, ...nineTenths, discount: '9', memberintegral: '5000', storeredinfo: { reddismoney: '20', balance: '50' } }
  expect(billTotal(record, { ...choices, storeRed: true }, true)).toMatchObject({ total: '90.00', points: '0.00', storeRed: '0.00' })
})

// The bill is 95 yuan. Steps of 10 give 9.5, which is cut to 9 where only full steps count. The
// balance is 95 / 100 × 2 = 1.90. A minimum of 95 gives nothing, because the total must be above
// it, and a step size of 0 earns no points instead of dividing by zero.
test.each([
  ['for each full step', { ratestatus: '1', integralrate: '10', integral: '1' }, '9积分'],
  ['in proportion', { ratestatus: '0', integralrate: '10', integral: '1', balancerate: '100', balance: '2' }, '9.5积分，¥1.90余额'],
  ['only for larger bills', { orderprice: '95', integralrate: '1', integral: '1' }, ''],
  ['gifts', { integralrate: '0', integral: '1', giftstatus: '1', gifttitle: ['咖啡券'] }, '卡券[咖啡券]'],
  ['nothing', [] as [], '']
])('reward: %s', (_, paidinfo, text) => {
  const typed = { ...choices, amount: '95' }
  const record = { ...info, paidinfo }
  expect(rewardText(record, typed, billTotal(record, typed), { points: '积分', money: '余额' })).toBe(text)
})

test('the excluded part is limited to the whole amount when it is sent', () => {
  // An empty excluded part stays empty and is not turned into 0.
  expect(sentAmounts({ amount: '30', exempt: '50' })).toEqual({ money: '30', no_money: '30' })
  expect(sentAmounts({ amount: '30', exempt: '' })).toEqual({ money: '30', no_money: '' })
})
