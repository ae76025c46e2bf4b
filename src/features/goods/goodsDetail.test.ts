/*
 * Checks the goods page logic and the spec selection with small records, without rendering a page.
 * Most records start in `goods`, which runs them through `normalizeGoods`, so the button and
 * reward tests see lists and records already filled in. Sale periods are built by hand for the
 * buttons, while `saleWindow` has its own test with a fixed clock. The last group covers choosing
 * a combination and keeping the quantity within its limits.
 */
import { describe, expect, test } from 'vitest'
import { splitSeconds } from '@/app/countdown'
import {
  buyButtons,
  rewardsText,
  normalizeGoods,
  pageKind,
  rewardAmounts,
  saleWindow,
  type GoodsDetail,
  type GoodsRecord,
  type SaleWindow
} from './goodsDetail'
import { checkCount, decrease, firstChoice, isComplete, increase, offerOf, type SheetGoods } from './specs'

/**
 * The defaults describe goods on sale with stock left. `more` is spread last, so a case names just
 * the fields that differ.
 */
const goods = (more: Partial<GoodsRecord>) =>
  normalizeGoods({ id: '1', type: '1', status: '2', sales_status: '2', stk: '5', price: '10.00', ...more })
/** The matching sale period: running, or not started yet. */
const windowOf = ({ sales_status }: Partial<GoodsDetail>): SaleWindow => ({
  state: sales_status === '1' ? 'coming' : 'running',
  left: splitSeconds(9)
})

// The second column is the page kind given to `buyButtons`; the record's own `type` stays "1" in
// these cases. The bargain rows show why order matters: with stock 0, a buyer who has joined still
// gets 查看砍价, and others get 已售罄.
test.each<[string, string, Partial<GoodsDetail>, boolean, string]>([
  ['a flash sale', '1', {}, false, '立即抢购/active'],
  ['a flash sale that has not started', '1', { status: '1', sales_status: '1', is_follow: '0' }, false, '提醒我/remind'],
  ['a flash sale with a reminder', '1', { status: '1', sales_status: '1', is_follow: '1' }, false, '已关注/inactive'],
  ['a sold-out flash sale', '1', { stk: '0' }, false, '已售罄/inactive'],
  ['goods that are off sale', '2', { status: '4' }, false, '已下架/inactive'],
  ['an open purchase notice', '2', {}, true, '同意并且购买/active'],
  ['a bought coupon', '5', { is_charge: '1' }, false, '立即购买/active'],
  ['a free coupon', '5', { is_charge: '0' }, false, '立即领取/active'],
  ['a coupon for gifts', '5', { is_charge: '0', onlygift: '1' }, false, '此商品仅用于赠礼或奖励/ended'],
  ['an ended coupon', '5', { sales_status: '3' }, false, '活动已结束/inactive'],
  ['a team buy', '3', { aloneprice_switch: '0', aloneprice: '15', peoplenum: '3' }, false, '直接购买/active 3人团/active'],
  ['a team buy that cannot be bought alone', '3', { aloneprice_switch: '1', peoplenum: '3' }, false, '3人团/active'],
  ['a running bargain', '7', { is_participate: '3', stk: '0' }, false, '查看砍价/active'],
  ['a sold-out bargain', '7', { stk: '0' }, false, '已售罄/inactive'],
  ['points goods', 'integral', { sales_status: '3' }, false, '立即兑换/active'],
  ['an unknown kind', '8', {}, false, '']
])('the purchase buttons for %s', (_, kind, more, notice, buttons) => {
  // Joining text and look of all buttons into one string also checks their number and order. An
  // empty string means no buttons.
  expect(
    buyButtons(goods(more), kind, { notice, alone: false, window: windowOf(more) })
      .map(({ text, look }) => `${text}/${look}`)
      .join(' ')
  ).toBe(buttons)
})

test('rewards are calculated exactly, in proportion to the price or per full step', () => {
  const paid = (paidinfo: object, price = '25') => rewardAmounts({ price, paidinfo })
  // In proportion: 25 / 10 × 3 = 7.5. The next case counts full steps: 2.5 becomes 2, and 2 × 3 =
  // 6.
  expect(paid({ ratestatus: '0', integralrate: '10', integral: '3' }).points).toBe('7.5')
  expect(paid({ ratestatus: '1', integralrate: '10', integral: '3' }).points).toBe('6')
  // With plain numbers, 0.3 / 0.1 is slightly below 3 and would round down to 2 steps. This case
  // fails if the decimal arithmetic is replaced.
  expect(paid({ ratestatus: '1', balancerate: '0.1', balance: '1' }, '0.3').balance).toBe('3')
  // A price of 25 does not exceed the required 100, so there is no reward at all.
  expect(paid({ ratestatus: '0', integralrate: '10', integral: '3', orderprice: '100.00' }).points).toBe('0')
  expect(paid({ ratestatus: '0', integralrate: '0', integral: '3' }).points).toBe('0')
})

test('describes all rewards for buying, and stays empty without any', () => {
  const gains = (paidinfo: GoodsRecord['paidinfo']) => rewardsText(goods({ price: '25', paidinfo }), '积分', '余额')
  expect(gains({ ratestatus: '1', integralrate: '10', integral: '3', giftstatus: '1', gifttitle: ['早餐券'] })).toBe('6积分，卡券[早餐券]')
  // A `giftstatus` of "0" suppresses the gift even though a title is sent.
  expect(gains({ timetype: '0', giftstatus: '0', gifttitle: ['无'] })).toBe('')
  expect(gains([])).toBe('')
})

test('an empty list means a missing record, and lists may come as objects with numeric keys', () => {
  // The keys 1 and 3 leave a gap that must not show up in the resulting list.
  const record = goods({ diy_userInfo: [], barset: [], community: [], spec: [], imgstyle: [], thumbs: { 1: 'a', 3: 'b' }, shop: '' })
  expect(record).toMatchObject({ thumbs: ['a', 'b'], shop: [], imgstyle: { width: 750 } })
  expect([record.diy_userInfo, record.barset, record.community, record.spec]).toEqual([undefined, undefined, undefined, undefined])
})

test('links from orders open points goods by their type number', () => {
  expect(pageKind({ type: '8' })).toBe('integral')
  // `goodsType` wins when both parameters are present, so the 8 is ignored here.
  expect(pageKind({ goodsType: '1', type: '8' })).toBe('1')
  expect(pageKind({})).toBe('3')
})

// The first row has 90071 - 10 = 90061 seconds left: one day, one hour, one minute and one second.
// The last row ends in the future, but starts after its end, so it counts as over.
test.each([
  ['10', '90071', 'running', '01:01:01:01'],
  ['69', '200', 'coming', '00:00:00:59'],
  ['1', '9', 'over', undefined],
  ['300', '200', 'over', undefined]
])('at second 10, a sale from %i to %i is %s', (start, end, state, left) => {
  const window = saleWindow(start, end, 10_000)
  expect(window.state).toBe(state)
  expect('left' in window ? Object.values(window.left).join(':') : undefined).toBe(left)
})

describe('specs', () => {
  // Each key in `specs` joins one item id per row with an underscore, in row order. Only the
  // second combination has its own picture.
  const cake: SheetGoods = {
    type: '3',
    optionstatus: '1',
    price: '99',
    aloneprice: '120',
    stk: '9',
    logo: 'cake',
    spec: {
      list: [
        {
          title: '尺寸',
          item: [
            { id: '12', title: '6寸' },
            { id: '13', title: '8寸' }
          ]
        },
        { title: '口味', item: [{ id: '31', title: '草莓' }] }
      ],
      info: [
        { id: 'a', specs: '12_31', price: '99', aloneprice: '120', stock: '4' },
        { id: 'b', specs: '13_31', price: '139', aloneprice: '160', stock: '2', thumb: 'big' }
      ]
    }
  }

  test('an offer takes all its data from one combination, and needs a choice in every row', () => {
    expect(offerOf(cake, firstChoice(cake), false)).toMatchObject({ skuId: 'a', price: '99', stock: 4, picture: 'cake' })
    // Buying alone takes `aloneprice`, 160 instead of 139. The first combination has no `thumb`,
    // so its offer falls back to the goods' `logo`.
    expect(offerOf(cake, ['13', '31'], true)).toMatchObject({ skuId: 'b', price: '160', stock: 2, picture: 'big' })
    expect(offerOf(cake, ['13', undefined], false)).toBeUndefined()
    expect(isComplete(cake, ['13', undefined])).toBe(false)
    // Goods without options need no choice. Here the stock is 3 although `stk` is 0, because of
    // `user_limit_num`.
    expect(offerOf({ type: '1', price: '5', stk: '0', user_limit_num: '3' }, [], false)).toMatchObject({ skuId: '', stock: 3 })
  })

  test('a combination with a single row can have a number as its key', () => {
    const tea: SheetGoods = {
      type: '1',
      optionstatus: '1',
      spec: { list: [{ title: '杯型', item: [{ id: '12', title: '大杯' }] }], info: [{ id: '5', specs: '12', price: '18', stock: '3' }] }
    }
    // The key is just "12", without an underscore, and must still lead to combination 5.
    expect(offerOf(tea, ['12'], false)).toMatchObject({ skuId: '5', stock: 3 })
  })

  // The minimum and the limit per buyer are both 2, so 1 is too few and 3 is too many. The stock
  // of 5 plays no part in those two cases.
  const limited: SheetGoods = { type: '1', buy_limit: '2', user_limit_num: '2', lostnum: '2', lp_now_stk: '3' }
  test.each([
    ['above the stock', { type: '1' }, 6, 5, '购买数量不能超过库存'],
    ['above the limit per buyer', limited, 3, 5, '您最多可购买2件商品'],
    ['below the minimum', limited, 1, 5, '您至少要购买2件商品'],
    ['above the stock at the current ladder price', { type: '1', lp_now_stk: '3' }, 4, 5, '抢购数量已达上限'],
    ['valid', { type: '1' }, 2, 5, undefined]
  ])('checks the quantity: %s', (_, record, num, stock, message) => expect(checkCount(record, num, stock)?.message).toBe(message))

  test('the plus and minus buttons stop at the limits', () => {
    expect(increase(limited, 2, 9).message).toBe('您最多可购买2件商品')
    // `user_limit_num` at "0" refuses the step from 1 to 2, although `buy_limit` is 2.
    expect(increase({ type: '1', buy_limit: '2', user_limit_num: '0' }, 1, 9).message).toBe('购买数量已达上限')
    expect(increase({ type: '1' }, 5, 5).num).toBe(5)
    expect(decrease(limited, 2).message).toBe('您至少要购买2件商品')
  })
})
