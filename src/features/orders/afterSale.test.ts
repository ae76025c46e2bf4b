/*
 * Checks the calculations behind after-sale requests, reviews and appointments with tables of
 * inputs and results. The functions only depend on their arguments, so no page or server is
 * needed.
 */
import { expect, test } from 'vitest'
import { refundOf, servicesOf, choicesFault, type AfterSaleInfo, type AfterSaleChoices } from './afterSale'
import { startTimes } from './appointments'
import { reviewSubject } from './review'

/**
 * Together the codes cost 10.20, more than the total of 9.99 used below, so choosing all of them
 * shows that the refund is capped.
 */
const codes = [
  { checkcode: 'a', orderprice: '0.10' },
  { checkcode: 'b', orderprice: '0.20' },
  { checkcode: 'c', orderprice: '9.90' }
]
test.each<[Partial<AfterSaleInfo>, string[], string]>([
  [{ usestatus: '1' }, [], '0.00'],
  [{ usestatus: '1' }, ['a', 'b'], '0.30'],
  [{ usestatus: '1' }, ['a', 'b', 'c'], '9.99'],
  [{ usestatus: '2' }, [], '9.99'],
  [{ usestatus: '3', surplusnum: '1' }, [], '9.99'],
  [{ usestatus: '3', surplusnum: '3' }, [], '3.33'],
  [{ usestatus: '3' }, [], '9.99']
])('%j with the codes %j refunds %s', (info, chosen, refund) =>
  expect(refundOf({ allprice: '9.99', checkcodes: codes, ...info }, chosen)).toBe(refund)
)

// The services appear in the fixed order of the form, not in the server's. Same-city orders offer
// a refund whatever the server lists.
test.each<[Partial<AfterSaleInfo>, string | undefined, string]>([
  [{ type: ['3', '1'] }, 'rush', '退款 退货退款'],
  [{ type: ['2'] }, 'rush', '换货'],
  [{ type: ['2', '3'] }, 'citydelivery', '退款'],
  [{}, 'rush', '']
])('%j of %s offers “%s”', (info, plugin, texts) =>
  expect(
    servicesOf({ allprice: '0', ...info }, plugin)
      .map(({ text }) => text)
      .join(' ')
  ).toBe(texts)
)

// Only the first fault counts: the second case lacks both a code and a description, but reports
// the code.
test.each<[usestatus: string, Partial<AfterSaleChoices>, string | undefined]>([
  ['1', { type: '' }, '请选择服务类型'],
  ['1', {}, '请选择核销码'],
  ['1', { codes: ['a'] }, '请输入问题描述'],
  ['2', { detail: '坏了' }, undefined],
  ['3', { detail: '坏了' }, undefined]
])('checking a request for usage %s with %j: %s', (usestatus, wish, fault) =>
  expect(choicesFault({ allprice: '1', usestatus }, { type: 1, codes: [], num: 1, detail: '', ...wish })?.text).toBe(fault)
)

test('a review shows its order’s details from the matching record', () => {
  const part = { id: '1', orderid: '1', status: '2', storename: '面馆', orderno: '', createtime: '', allmoney: '12.00' }
  const takeout = { storelist: [{ ...part, goodlist: [{ thumb: 'noodles', name: '面', num: '1', price: '12' }] }] }
  expect(reviewSubject('citydelivery', { oldprice: '20' }, takeout)).toEqual({
    picture: 'noodles',
    name: '面馆',
    price: '12.00',
    old: undefined
  })
  // Only the kind of order differs between these two lines, and it decides whether the old price
  // is shown.
  expect(reviewSubject('8', { price: '5', oldprice: '9' }).old).toBeUndefined()
  expect(reviewSubject('1', { price: '5', oldprice: '9' }).old).toBe('9')
})

// Times are half an hour apart and end an hour before closing: 10:00 to 20:30 makes 22. A break
// splits the day into 5 and 6 times. Hours past midnight end at 23:00.
test.each([
  ['10:00-21:30', '10:00', '20:30', 22],
  ['09:00-12:00、14:00-17:30', '09:00', '16:30', 11],
  ['17:00-02:00', '17:00', '23:00', 13],
  ['全天', '00:00', '23:30', 48]
])('a store open %s takes appointments from %s to %s', (hours, first, last, count) => {
  const starts = startTimes(hours)
  expect([starts[0], starts.at(-1), starts.length]).toEqual([first, last, count])
})
