/*
 * Calls the pure functions behind the membership pages directly with values shaped like the
 * server's, so nothing is mounted or mocked. In the largest table, `requestedDay` runs first and
 * its result goes into `benefitFields`, since the day decides whether the request carries `time`
 * at all. The other tests probe card prices, number lengths, discounts and switches, mostly at the
 * values where a rule flips.
 */
import { expect, test } from 'vitest'
import { requestedDay, benefitFields, benefitKinds, storeOffer, type LoadTrigger } from './benefitLists'
import { linesOfUse, pricesOfUse } from './cardUses'
import { isBankNumber, shownPrice } from './levels'
import { showsBalance, showsBenefits } from './memberCentre'

const DAY = 1_766_620_800

// `moreset` is in each row because it decides the day for tabs other than `zk` and `pr`: `zk`
// sends one even at '0', `pr` sends an empty one even at '1'. An empty `time` is not the same as
// none: only `lb` after a category leaves the key out.
test.each<[code: string, step: LoadTrigger, moreset: string, sent: object]>([
  ['zk', 'tab', '0', { type: 1, time: DAY, is_total: 1 }],
  ['zk', 'category', '0', { type: 1, time: DAY, is_total: 1, cate_id: '4', is_vip: 1 }],
  ['pr', 'tab', '0', { type: 2, time: '', is_total: 1 }],
  ['pr', 'category', '1', { type: 2, time: '', is_total: 1, cate_id: '4', is_vip: 1 }],
  ['lb', 'tab', '0', { status: 1, time: '', is_total: 1, cate_id: '4' }],
  ['lb', 'category', '0', { status: 1, is_total: 1, cate_id: '4', lng: '', lat: '' }],
  ['lb', 'day', '1', { type: 1, time: DAY, is_total: 1, cate_id: '4' }],
  ['qg', 'tab', '1', { status: '', time: DAY, is_total: 1, is_vip: 1 }],
  ['qg', 'day', '1', { time: DAY, is_total: 1, is_vip: 1, cate_id: '4' }],
  ['tg', 'category', '1', { status: 2, time: DAY, is_total: 1, is_vip: 1, cate_id: '4' }],
  ['kq', 'tab', '0', { time: '', is_total: 1, is_vip: 1 }],
  ['jf', 'category', '1', { time: DAY, is_vip: 1, cate_id: '4' }]
])('the tab %s sends its own fields after a change of "%s"', (code, step, moreset, sent) => {
  const time = requestedDay(code, step, { moreset }, DAY)
  const fields = benefitFields(code, step, { sort: '2', category: '4', time })
  expect(fields).toEqual({ sort: '2', page_index: code === 'lb' ? 15 : 5, ...sent })
})

test('later pages use the day of the first page, or none', () => {
  // The step 'more' counts as unfiltered, so `plain` applies instead of `filtered`, even with a
  // category: `qg` repeats its empty `status`, and `zk` drops `is_vip`.
  const more = (code: string, time?: number) => benefitFields(code, 'more', { sort: '', category: '4', time })
  expect(more('zk', DAY)).toMatchObject({ time: DAY, cate_id: '4' })
  expect(more('zk', DAY)).not.toHaveProperty('is_vip')
  expect(more('qg', DAY)).toMatchObject({ status: '', is_vip: 1, cate_id: '4' })
  expect(more('lb')).not.toHaveProperty('time')
})

test('a coupon that costs "0.00" must still be ordered', () => {
  const { isGift } = benefitKinds.kq!.goods!
  // `isGift` compares the price with '0' as text, so '0.00' fails although it is the same number.
  expect(['0', '0', '0.00', '5'].map(price => isGift!({ price }))).toEqual([true, true, false, false])
})

test.each([
  [{ tapped: false, points: false }, '9.99'],
  [{ tapped: true, points: false }, '8.49'],
  [{ tapped: true, points: true }, '7.39'],
  [{ tapped: false, points: true }, '8.89']
])('the price shown for a card level with %j', (choice, price) => {
  // With 15 % off, 9.99 × 85 / 100 = 8.4915, rounded to 8.49. Points then take off 1.10, which
  // leaves 7.39. Without a tap they come off the full price: 8.89. `dkcredit` must be above 0, or
  // `points` has no effect.
  const level = { id: '1', levelid: '1', name: '', days: '30', price: '9.99', dkcredit: '100', dkmoney: '1.10' }
  expect(shownPrice({ newreate: '15' }, level, choice).toFixed(2)).toBe(price)
})

test('purchases accept longer bank-card numbers than activations', () => {
  const fits = (action: 'buy' | 'activate') => [12, 13, 19, 20, 25, 26].filter(length => isBankNumber('6'.repeat(length), action))
  expect(fits('buy')).toEqual([13, 19, 20, 25])
  expect(fits('activate')).toEqual([13, 19])
})

// An empty `newpayonline` counts as 0 and puts `discount` on the badge. At 1 the badge takes
// `activediscount`, but only without a card, and `discount` moves to the bill.
test.each([
  ['', false, { badge: '会员立享8折', bill: undefined, pays: true }],
  ['1', false, { badge: '会员立享7.5折', bill: '8折', pays: true }],
  ['1', true, { badge: undefined, bill: '8折', pays: true }],
  ['2', false, { badge: undefined, bill: undefined, pays: false }]
])('discounts on a store’s card with bill page %j, card holder: %s', (newpayonline, hasCard, offer) => {
  expect(storeOffer({ id: '1', discount: '8', activediscount: '7.5' }, { hasCard, newpayonline })).toEqual(offer)
})

test('the server’s switches decide whether benefits and balance are shown', () => {
  expect(showsBenefits({ switch_set: { option_switch: '0' } })).toBe(false)
  expect(showsBenefits({ switch_set: { option_switch: '1' } })).toBe(true)
  expect(showsBenefits({ switch_set: { option_switch: '1' }, unshowtab: '1' })).toBe(false)
  const balance = (credit: string) => showsBalance({ info: { id: '3' }, payback: '1', credit })
  // The credit has to be compared as text: as a number, '' would be 0 too.
  expect([balance('0'), balance('0.00'), balance('')]).toEqual([true, true, false])
  expect(showsBalance({ info: { id: '' }, payback: '1', credit: '5' })).toBe(false)
})

test('a use of the card lists only discounts that were applied', () => {
  const titles = (use: object) => linesOfUse({ username: '林小满', ...use }).map(({ title, value }) => `${title} ${value ?? ''}`)
  // 9.9 is the limit itself, not below it, so it reads as no discount.
  expect(titles({ type: '1', discount: '9.9', cerditmoney: '0.00', redpackmoney: '5' })).toEqual(
    expect.arrayContaining(['买单折扣 无折扣', '红包抵扣 ¥5.00'])
  )
  expect(titles({ discount: '8.5', cerditmoney: '0.00' }).join()).toContain('8.5折')
  expect(titles({ discount: '8.5', cerditmoney: '0.00' }).join()).not.toContain('积分抵扣')
  expect(titles({ type: '2', discount: '8.5' }).join()).not.toContain('买单折扣')
})

// The first row hides the old price because `showsOld` is '0', the last because 12.00 is not above
// the 12.00 paid.
test.each([
  ['0.00', '0', { paid: '免费', before: undefined }],
  ['9.00', '1', { paid: '¥9.00', before: '12.00' }],
  ['12.00', '1', { paid: '¥12.00', before: undefined }]
])('a use of the card shows the paid price %s', (pay_price, showsOld, prices) => {
  expect(pricesOfUse({ id: '1', pay_price, old_price: '12.00' }, showsOld)).toEqual(prices)
})
