/*
 * Checks the cashier's decisions as plain input and output: which method is preselected, what is
 * due, how a response is read and where the user goes next. Payment data comes from one small
 * builder, and the options under test come from the real `payOptions`, so the default method is
 * checked against the list that would be shown.
 */
import { expect, test } from 'vitest'
import {
  afterFailure,
  afterPaying,
  firstPayType,
  payOptions,
  payOutcome,
  timeLeft,
  voucherDue,
  type PayInfo,
  type PayType
} from './payment'

/**
 * Flags left out stay undefined, which `firstPayType` treats as not off, although `payOptions`
 * doesn't offer such a method. Cases that need a method off must therefore pass '0'.
 */
const info = (flags: Partial<PayInfo>): PayInfo => ({ tid: 'T1', goodname: '', price: '10.00', ...flags })
const voucher = { dkprice: '3.50' }

// Later rules override earlier ones: with credit off, `yltmpay` moves the choice from 2 to 6 even
// though `wechat` is on. The voucher case first prefers 5, which isn't offered, and falls back to
// 99. With no options at all the result is undefined.
test.each<[Partial<PayInfo>, PayType | undefined]>([
  [{ wechat: '1', credit: '1' }, 2],
  [{ wechat: '0', credit: '0', alipay: '1' }, 3],
  [{ wechat: '0', credit: '1' }, 1],
  [{ wechat: '0', credit: '0', alipay: '0', yunpay: '1' }, 5],
  [{ wechat: '1', credit: '0', yltmpay: '1' }, 6],
  // The default method isn't available here, so the first available one is chosen.
  [{ wechat: '0', credit: '0', alipay: '0', storevip: '1' }, 8],
  [{ diy_userInfo: voucher, yunpay: '0' }, 99],
  [{}, undefined]
])('an order with %j starts with payment method %s', (flags, type) => {
  const order = info(flags)
  expect(firstPayType(order, payOptions(order, {}))).toBe(type)
})

// 10.00 minus 3.50 is printed as 6.5, without padding. Method 2 takes no vouchers, so the price
// string comes back untouched as 10.00. A voucher of 12 would leave -2, which becomes 0.
test.each<[string, PayType, string]>([
  ['3.50', 99, '6.5'],
  ['3.50', 2, '10.00'],
  ['12', 99, '0']
])('vouchers worth %s with payment method %i leave %s to pay', (dkprice, type, due) => {
  expect(voucherDue(info({ diy_userInfo: { dkprice } }), type)).toBe(due)
})

// The `postDetails` page wins over the balance check, and a request without a plugin falls back to
// `nkfightgroup`.
test.each([
  [{ plugin: 'rush' }, true, 'pages/subPages/paySuccess/paySuccess?tid=T1&plugin=rush', 'replace'],
  [{}, false, 'pages/subPages/paySuccess/paySuccess?tid=T1&plugin=nkfightgroup', 'replace'],
  [{ plugin: 'pocket', types: '1' }, true, 'pagesA/successRelease/successRelease?id=9', 'push'],
  [{ plugin: 'pocket', types: '1' }, false, 'pages/subPages/paySuccess/paySuccess?tid=T1&plugin=pocket', 'replace'],
  [{ plugin: 'pocket', types: '1', page: 'postDetails' }, true, '', 'back'],
  [{ plugin: 'mobilerecharge', types: '1' }, false, 'pages/subPages2/voucherCenter/phoneOrders', 'replace']
])('after paying %j (by balance: %s) the user gets to %s', (request, byBalance, url, how) => {
  expect(afterPaying(request, { tid: 'T1', tieziid: '9', byBalance })).toEqual({ url, how })
})

test('a failed payment leads to the unpaid orders, a failed top-up leads back to its page', () => {
  expect(afterFailure('rush')).toEqual({ url: 'pages/subPages/orderList/orderList?type=0', how: 'relaunch' })
  expect(afterFailure('running').url).toBe('pagesA/Sendexpress/RiderOrderlist/RiderOrderlist')
  // Going back requires that the page below is one of those the plugin lists; otherwise
  // `housekeep` falls through to the unpaid orders.
  expect(afterFailure('housekeep', 'pages/subPages2/homemaking/myDemand/myDemand').how).toBe('back')
  expect(afterFailure('mobilerecharge').url).toBe('pages/subPages2/voucherCenter/voucherCenter')
  expect(afterFailure('mobilerecharge', 'pagesA/payment/Feerecharge').how).toBe('back')
})

// 3725 is 1 hour, 2 minutes and 5 seconds. Days start at 48 hours, and 2,591,997 is three seconds
// short of 30 days, which shows that partial hours are dropped, not rounded up.
test('the remaining time has no leading zeros, and long times are shown in days', () =>
  expect([3725, 0, 47 * 3600, 48 * 3600, 2_591_997].map(timeLeft)).toEqual(['1:2:5', '0:0:0', '47:0:0', '2天', '29天23小时']))

// The empty status needs its own check, since Number('') is 0 and would count as refused although
// the order may be paid.
test.each<[Parameters<typeof payOutcome>[0], string]>([
  [{ status: '1' }, 'paid'],
  [{ status: '2' }, 'partly'],
  [{ status: '0' }, 'refused'],
  [{}, 'unknown'],
  [{ status: '' }, 'unknown'],
  ['<html>', 'unknown']
])('a payment with the response %j counts as %s', (answer, outcome) => expect(payOutcome(answer)).toBe(outcome))

test('a balance that is too low is marked, and vouchers without an amount show none', () => {
  const texts = (flags: Partial<PayInfo>) => payOptions(info(flags), {}).map(({ title, text }) => title + text)
  expect(texts({ credit: '1', balance: '9.99' })).toEqual(['余额支付账户余额：¥9.99，余额不足'])
  expect(texts({ credit: '1', balance: '10' })).toEqual(['余额支付账户余额：¥10.00'])
  // An empty object still counts as a voucher, while the empty list in the next case means none
  // and leaves the balance method available.
  expect(texts({ diy_userInfo: {}, balance: '5' })).toEqual(['兑换券抵扣:可用兑换券金额¥5.00'])
  expect(texts({ diy_userInfo: [], credit: '1', balance: '20' })).toEqual(['余额支付账户余额：¥20.00'])
})
