/*
 * Checks how an order's total, its price lines, the delivery options and the ticket buyers' data
 * are worked out. The price cases lay small changes over one preview and one set of choices: three
 * units at 9.90 with express delivery, so most totals start from 29.70.
 */
import { describe, expect, test } from 'vitest'
import { consumeMode, deliveryButtons, firstChoice, type DeliveryChoice } from './delivery'
import { fullReduction, orderTotal, priceLines, type OrderChoices } from './orderTotal'
import type { OrderPreview } from './records'
import { buyerFault, isTicket } from './tickets'

const preview: OrderPreview = {
  plugin: 'rush',
  sid: '1',
  goodsimg: '',
  goodsname: '',
  goodsprice: '9.90',
  expressprice: '0',
  usestatus: '0',
  address: ''
}
const choices: OrderChoices = { num: 3, choice: 1, groupId: '', isClaim: false, isPointsGoods: false, points: false, storeRed: false }
const tiers = {
  title: '满减',
  list: [
    { full_money: '200', cut_money: '30' },
    { full_money: '100', cut_money: '10' }
  ]
}
const card = { id: '5', name: '年卡', price: '20', days: '365', levelid: '2' }
const packet = { id: '1', title: '', cut_money: '5.5', full_money: '0' }

// The card cases differ in what is multiplied. A card bought with the order adds its price and
// saves on each unit, with the saving looked up by the card's `levelid`: 29.70 + 20 - 3 × 2 =
// 43.70. An owned card saves 4 once. The combined case is 29.70 - 1 - 2 - 3 - 5.50 = 18.20.
// Freight is added after the goods have been limited to zero, so 6.00 remains.
test.each<[string, Partial<OrderPreview>, Partial<OrderChoices>, string]>([
  ['exact cents', {}, {}, '29.70'],
  ['express freight', { expressprice: '6' }, {}, '35.70'],
  ['no express freight at the store', { expressprice: '6', usestatus: '2' }, { choice: 0 }, '29.70'],
  ['same-city freight with a quote', { usestatus: '4' }, { choice: 4, freight: { deliverymoney: '3.2' } }, '32.90'],
  ['a card bought with the order saves on each unit', { is_openvip: '1', carddiscount: { 2: { vipprice: '2' } } }, { card }, '43.70'],
  ['a card that the buyer already has saves once per order', { halfcardflag: '1', vipdiscount: '4' }, {}, '25.70'],
  ['a member without a card gets no card discount', { halfcardflag: '0', vipdiscount: '4' }, {}, '29.70'],
  [
    'points, store packet, first order and red packet add up',
    { creditdiscount: '1', storeredmoney: '2', firstdiscount: '3' },
    { points: true, storeRed: true, redPacket: packet },
    '18.20'
  ],
  ['the team leader’s discount does not apply to members who join', { is_com_dis: '1', com_dis_price: '2' }, { groupId: '8' }, '29.70'],
  ['discounts never reduce the delivery fee', { firstdiscount: '99', expressprice: '6' }, {}, '6.00'],
  ['the reached tier of "spend X, save Y"', { goodsprice: '50', fullreducelist: tiers }, {}, '140.00'],
  ['nothing to pay', { goodsprice: '0' }, {}, '0']
])('total: %s', (_, change, chosen, total) => {
  expect(orderTotal({ ...preview, ...change }, { ...choices, ...chosen })).toBe(total)
})

// With one unit, the price is the whole amount. Exactly 200 already reaches the tier for 200.
test.each([
  ['150', '10'],
  ['250', '30'],
  ['90', undefined],
  ['200', '30']
])('goods for %s reach the tier that saves %s', (goodsprice, saved) => {
  expect(fullReduction({ ...preview, goodsprice, fullreducelist: tiers }, { num: 1 })?.cut_money).toBe(saved)
})

test('claiming a prize shows no prices', () => {
  expect(priceLines(preview, { ...choices, isClaim: true }, { points: '积分' })).toEqual([])
})

describe('delivery', () => {
  // The default can't be read off the order of the buttons: delivery wins over pickup when only
  // one kind of delivery is offered, but pickup (3) is the default when all three are. A single
  // option shows no buttons, since there is nothing to choose. With no option, the result is the 1
  // that is passed in.
  test.each<[number, number, number, DeliveryChoice, string[]]>([
    [1, 1, 0, 5, ['平台配送', '到店核销']],
    [1, 0, 1, 4, ['商家配送', '平台配送']],
    [0, 1, 1, 4, ['商家配送', '到店核销']],
    [1, 0, 0, 5, []],
    [0, 0, 1, 4, []],
    [0, 1, 0, 3, []],
    [1, 1, 1, 3, ['商家配送', '平台配送', '到店核销']],
    [0, 0, 0, 1, []]
  ])('with platform %i, pickup %i, merchant %i the default choice is %i', (use_make, use_own, use_store, first, texts) => {
    const delevery = { use_make: String(use_make), use_own: String(use_own), use_store: String(use_store) }
    expect(firstChoice(delevery, 1)).toBe(first)
    expect(deliveryButtons({ usestatus: '4', delevery }).map(({ text }) => text)).toEqual(texts)
  })

  // The number sent with the order is not the number of the choice. For kind 4, merchant delivery
  // (4) becomes 2, platform delivery (5) becomes 3, and the other choices become 0.
  test.each<[string, DeliveryChoice, number]>([
    ['0', 1, 0],
    ['1', 1, 1],
    ['2', 1, 1],
    ['2', 0, 0],
    ['4', 4, 2],
    ['4', 5, 3],
    ['4', 3, 0],
    ['4', 1, 0]
  ])('goods of kind %s with choice %i are ordered as %i', (usestatus, choice, mode) => {
    expect(consumeMode(usestatus, choice)).toBe(mode)
  })
})

test("the first error in the ticket buyers' data is reported", () => {
  const good = { name: '林', phone: '13800000000', cradId: '11010519491231002X' }
  // The first buyer is valid, so the fault comes from the second one's phone number. The same list
  // passes when the second argument is false.
  expect(buyerFault([good, { ...good, phone: '16600000000' }], true)?.text).toBe('手机号码格式不正确')
  expect(buyerFault([good, { ...good, phone: '16600000000' }], false)).toBeUndefined()
})

// The string '0' is truthy, so a plain check for a value would take it for a supplier.
test('0 or no supplier means that the goods are no tickets', () =>
  expect(['0', '', undefined, 'P7'].map(pftid => isTicket({ ...preview, pftid }))).toEqual([false, false, false, true]))
