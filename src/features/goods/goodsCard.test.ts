/*
 * Checks how raw goods records become what a card displays, and which links and prices related
 * cards get. Most cases pass a small record through `cardView` with a named style, and some add a
 * host, which carries the page designer's settings. The rest call the helpers for activities,
 * member discounts and partner prices directly. Records hold just the fields that matter to a
 * case, so the views must also cope with missing ones.
 */
import { describe, expect, it } from 'vitest'
import { activityPrices } from './activityCard'
import { discountStoreLink, discountUseLink } from './benefits'
import { cardView, goodsStyles, pointsGoods, publicGoods, type CardHost, type GoodsCard } from './goodsCard'
import { yuanOfCents } from './partnerGoods'

const view = (style: string, card: GoodsCard, host?: CardHost, index?: number) => cardView(goodsStyles[style]!, card, host, index)

describe('buttons of goods cards', () => {
  // The designer's own button text replaces the offer to buy or claim, but not a state such as
  // sold out or ended. The bargain and delivery styles keep their own text as well.
  const renamed: CardHost = { params: { battext: '冲' } }
  it.each<[string, GoodsCard, string | undefined, CardHost?]>([
    ['rush', { status: '1', is_follow: '0', is_show: '1' }, '提醒我'],
    ['rush', { status: '1', is_follow: '1', is_show: '1' }, '已关注'],
    ['rush', { status: '1', is_follow: '1', is_show: '0' }, '提醒我'],
    ['rush', { status: '2', stk: '3' }, '马上抢'],
    ['rush', { status: '2', stk: '3' }, '冲', renamed],
    ['rush', { status: '2', stk: '0' }, '已售罄', renamed],
    ['rush', { status: '2', stk: '0' }, '已售罄'],
    ['rush', { status: '3', stk: '3' }, '已结束', renamed],
    ['rush', {}, undefined],
    ['groupon', { stk: '3' }, '冲', renamed],
    ['fight', { stk: '3' }, '冲', renamed],
    ['bargain', { stk: '3' }, '去砍价', renamed],
    ['delivery', { stk: '3' }, '立即购买', renamed],
    ['delivery', { stk: '0' }, '已售罄'],
    ['coupon', { is_charge: '1' }, '去购买'],
    ['coupon', { is_charge: '0' }, '去领取'],
    ['coupon', { is_charge: '0' }, '冲', renamed],
    ['goodsStyle3', { stk: '0' }, '已售罄'],
    ['goodsStyle3', { stk: '2' }, '购买'],
    ['goodsStyle3', { stk: '2', goods_state: '2' }, '已结束'],
    ['goodsStyle3', { stk: '2', plugin: 'rush', status: '1' }, '未开始']
  ])('in style %s, the button for %o says %s', (style, card, text, host) => expect(view(style, card, host).button?.text).toBe(text))
})

// Being sold out takes precedence over having ended: with `stk` 0 and `goods_state` 2, the mask is
// `soldOut`. Coupons get no mask for a stock of 0, and among public goods the ended mask appears
// for `rush` but not for `groupon`.
it('marks goods that are sold out or no longer on sale', () => {
  expect(view('rush', { stk: '0' }).mask).toBe('soldOut')
  expect(view('rush', { stk: '0' }).mask).toBe('soldOut')
  expect(view('coupon', { stk: '0' }).mask).toBeUndefined()
  expect(view('goodsStyle3', { stk: '0' }).mask).toBe('soldOut')
  expect(view('goodsStyle3', { stk: '4', goods_state: '2' }).mask).toBe('ended')
  expect(view('goodsStyle3', { stk: '0', goods_state: '2' }).mask).toBe('soldOut')
  expect(cardView(publicGoods, { plugin: 'rush', stk: '4', goods_state: '2' }).mask).toBe('ended')
  expect(cardView(publicGoods, { plugin: 'groupon', stk: '4', goods_state: '2' }).mask).toBeUndefined()
})

// Outside a designed page, the rush style shows its marker by default. On a designed page it needs
// `marker_set`, and then takes the designer's colors. Delivery keeps its marker without that
// setting, and coupons show one that depends on `vipstatus`.
it('shows the sale kind in the way that the page designer has chosen', () => {
  expect(view('rush', {}).marker).toEqual({ text: '抢购' })
  expect(view('rush', {}, { designed: true }).marker).toBeUndefined()
  expect(
    view('rush', {}, { designed: true, params: { marker_set: '1' }, style: { marker_bg: 'red', marker_color: 'white' } }).marker
  ).toEqual({ text: '抢购', background: 'red', color: 'white' })
  expect(view('delivery', {}, { designed: true }).marker?.text).toBe('配送')
  expect(['1', '2', '0'].map(vipstatus => view('coupon', { vipstatus }, { designed: true }).marker?.text)).toEqual([
    '会员特价',
    '会员专享',
    undefined
  ])
})

it('labels prices according to the sale kind', () => {
  // A coupon with `is_charge` 0 is free even if its record has a price, so the 9.00 must not
  // appear.
  expect(view('rush2', { plugin: 'coupon', is_charge: '0', price: '9.00' }).price).toEqual({ free: true })
  expect(view('rush2', { plugin: 'rush', price: '9.00' }).price).toEqual({ amount: '9.00' })
  // A bargain's `price` is its lowest possible price, so every style must label it.
  for (const style of ['bargain', 'bargain2', 'rush2', 'goodsStyle3'])
    expect(view(style, { plugin: 'bargain', price: '9.00' }).price).toEqual({ lead: '可砍至', amount: '9.00' })
  // A free coupon shows no saving, even with a `discount_price`. Neither does a discount of 0.00,
  // which is a non-empty string and so has to be compared as a number.
  expect(view('coupon', { is_charge: '0', discount_price: '3.00' }).saving).toBeUndefined()
  expect(view('groupon', { discount_price: '3.00' }).saving).toBe('优惠¥3.00')
  expect(view('groupon', { discount_price: '0.00' }).saving).toBeUndefined()
  expect(['0', '1', '2'].map(vipstatus => view('coupon4', { vipstatus }).facts[0])).toEqual(['无限制', '会员减免', '会员特供'])
  // Goods for points can cost points and money together, here 300 points plus 5.
  expect(cardView(pointsGoods(), { use_credit1: '300', use_credit2: '5' } as GoodsCard).price).toEqual({ points: '300', amount: '5' })
})

it('limits the progress bar to 100 percent and starts ranks at 1', () => {
  // The bar stops at 100 for a percentage of 150, while the text still gives the real number sold.
  // The rank is the index plus one, so index 2 becomes TOP 3.
  expect(view('rush', { buy_percentage: '150', buy_num: '3' }).progress).toEqual({ percent: 100, text: '已抢3份' })
  expect(view('goodsStyle3', {}, { params: { sort_icon: '1' } }, 2).rank).toBe('TOP 3')
})

// A range needs both ends. With an empty `maxprice`, the single price of 15 is used instead, and
// 0.00 counts as free, which gives an empty list.
it.each([
  [{ minprice: '10', maxprice: '20', price: '15' }, ['10', '20']],
  [{ minprice: '10', maxprice: '', price: '15' }, ['15']],
  [{ price: '0.00' }, []]
])('an activity with %o shows the prices %o', (card, prices) => expect(activityPrices(card)).toEqual(prices))

// With the flag on, even a visitor without a card gets a link, because the target page does the
// check. With the flag off, the visitor gets undefined rather than an empty link.
it('only lets holders of the member card use a discount, unless the linked page checks that', () => {
  const card = { id: '3', sid: '9', type: '6', url: 'pages/x' }
  const visitor = { hasCard: false, newpayonline: '1' }
  const member = { hasCard: true, newpayonline: '0' }
  expect(discountStoreLink('9', card, visitor)).toBeUndefined()
  expect(discountStoreLink('9', card, member)).toContain('merchantcustomization?sid=9')
  // Without a store id, the link falls back to the card's own `url`.
  expect(discountStoreLink('', card, member)).toBe('pages/x')
  expect(discountUseLink('0', 'pages/x', card, visitor)).toBeUndefined()
  // `payonline` leads to the bill payment page, and the viewer's `newpayonline` selects which one:
  // 1 gives `newBuyOrder`, 0 gives `buyOrder`. Without `payonline`, the link goes to the member
  // card page with the discount's id and type.
  expect(discountUseLink('1', '', { ...card, payonline: '1' }, visitor)).toBe('pages/subPages2/newBuyOrder/newBuyOrder?sid=9')
  expect(discountUseLink('1', '', { ...card, payonline: '1' }, member)).toBe('pages/subPages2/newBuyOrder/buyOrder?sid=9')
  expect(discountUseLink('1', '', card, visitor)).toBe('pages/mainPages/memberCard/memberCard?id=3&type=6')
})

// Amounts below one yuan need leading zeros, so 5 cents become 0.05 and not 0.5. A missing amount
// counts as zero.
it.each([
  ['5', '0.05'],
  ['250', '2.50'],
  [undefined, '0.00'],
  ['1999', '19.99']
])('%s cents are %s yuan', (cents, yuan) => expect(yuanOfCents(cents)).toBe(yuan))
