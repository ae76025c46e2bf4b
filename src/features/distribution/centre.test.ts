/*
 * Checks the pure functions behind the distributor pages: which entries the centre shows, what the
 * application button says, which contact tabs appear, how orders are displayed and which sign a
 * number plate gets. Most tests are tables that pass server data in and compare the visible texts.
 * Flags appear as strings and as numbers because the server data allows both.
 */
import { describe, expect, test } from 'vitest'
import type { ApplyCondition, DealerInfo } from './actions'
import { applyButton, leaderOf } from './application'
import { customerCounts, needsRenewal, plateSign, promotions, teamCounts, tools, platformTerms } from './centre'
import { contactTabs } from './contacts'
import { dealerOrder } from './promotedOrders'

/**
 * Without terms from the platform the defaults apply, so the expected texts below contain words
 * such as 客户 and 分销商.
 */
const word = platformTerms({})

describe('the distributor centre', () => {
  // In the order in which `promotions` builds them, since the comparison is sensitive to order.
  // Goods come first, so `slice(1)` is the list without them.
  const promotion = ['推广商品', '我的海报', '邀请开店', '成为司机']
  // Switches on all four promotions. `hidegoods` is the string "0", which must not count as hidden
  // although it is a truthy string.
  const all = { hidegoods: '0', invitation_posters_link: 'pages/mainPages/poster/poster?type=20', salemerchant: '1', applytaxi: '1' }
  // Each row brings its own view function, so one test body covers the counters, the team, the
  // promotions and the tools.
  test.each<[string, DealerInfo, (info: DealerInfo) => { text: string }[], string[]]>([
    [
      'stores with a number and a count',
      { shop_switch: '1', shop_total: '2' },
      info => customerCounts(info, word),
      ['我的客户', '我的商户', '推广订单']
    ],
    ['no stores where they are off', { shop_switch: '0', shop_total: '2' }, info => customerCounts(info, word), ['我的客户', '推广订单']],
    [
      'no stores without any',
      { shop_switch: '1', shop_total: '0', cardflag: '1' },
      info => customerCounts(info, word),
      ['我的客户', '我的红包', '推广订单']
    ],
    ['a team', { groupflag: '1', shareholder: '0' }, teamCounts, ['我的团员', '团队订单']],
    ['no team without one', { groupflag: '0', shareholder: '1' }, teamCounts, []],
    ['all promotions', all, info => promotions(info, word), promotion],
    ['no goods where they are hidden', { ...all, hidegoods: '1' }, info => promotions(info, word), promotion.slice(1)],
    ['none once the time is over', { ...all, overtimeflag: '1' }, info => promotions(info, word), []],
    ['all tools', { taxiqr: '1', show_lv: '1' }, info => tools(info, word), ['收益明细', '排行榜', '帮助说明', '分销商等级', '收款二维码']],
    ['no ranking and levels', { rankshow: '0', show_lv: '0' }, info => tools(info, word), ['收益明细', '帮助说明']]
  ])('shows %s', (_, info, view, texts) => {
    expect(view(info).map(({ text }) => text)).toEqual(texts)
  })

  // Only a known zero for the card asks for renewal, as a number or as a string, and only together
  // with an `overtimeflag` of 1.
  test.each([
    ['1', 0, true],
    ['1', '0', true],
    ['1', 1, false],
    ['0', 0, false],
    // It isn't known yet whether the member has a card.
    ['1', undefined, false]
  ])('with overtimeflag %s and halfcardflag %s, asks to renew the member card: %s', (overtimeflag, card, asks) => {
    expect(needsRenewal({ overtimeflag }, card)).toBe(asks)
  })
})

// The last two columns are `grey` and `sends`. They differ for an applicant under review, whose
// button is grey but still sends. 99.99 of 100 is too little, while 100.00 equals 100 as an amount
// and is enough. With 0 needed, 0 spent is enough as well, and nothing gets divided by zero.
test.each<[ApplyCondition, string, boolean, boolean]>([
  [{ is_apply: '0' }, '申请分销商', false, true],
  // Applicants may apply again during the review.
  [{ is_apply: '1' }, '已申请，请等待审核', true, true],
  [{ appdis: '5', nowmoney: '99.99', totallmoney: '100' }, '累计消费(99.99元/100元),成为分销商', true, false],
  [{ appdis: '5', nowmoney: '100.00', totallmoney: '100', is_apply: '0' }, '成为分销商', false, true],
  [{ appdis: '5', nowmoney: '0', totallmoney: '0' }, '成为分销商', false, true]
])('with the conditions %o, the application button says %s', (condition, text, grey, sends) => {
  expect(applyButton(condition, '分销商')).toEqual({ text, grey, sends })
})

test('an empty list means no superior distributor', () => {
  expect(leaderOf({ leaduser: [] })).toBeUndefined()
  expect(leaderOf({ leaduser: { id: '7', nickname: '小鱼' } })?.nickname).toBe('小鱼')
})

// `hidehead` removes tab 1 and `hidecomm` removes tab 3. Tab 2 remains even if both are set.
test.each([
  [{}, ['1', '2', '3']],
  [{ head_info: { hidehead: '1' } }, ['2', '3']],
  [{ head_info: { hidehead: '1' }, comm_info: { hidecomm: '1' } }, ['2']]
])('the contacts %o are shown in the tabs %o', (contacts, tabs) => {
  expect(contactTabs(contacts).map(({ value }) => value)).toEqual(tabs)
})

test.each([
  ['1', '未结算'],
  ['2', '已结算'],
  ['0', '待付款'],
  ['3', '已退款'],
  ['1', '未结算']
])('an order with status %o is shown as %s', (status, state) => {
  expect(dealerOrder({ status }, '佣金').state).toBe(state)
})

test('an order lists all its goods, and the time of use only if it was used', () => {
  // The goods are keyed 0 and 2, so the names must be collected without relying on consecutive
  // keys. `consumption_type` 2 selects the label 核销时间 for the time of use.
  const order = { goods_name: { 0: '面包', 2: '咖啡' }, paytime: '昨天', use_time: ['今天'], consumption_type: '2' }
  expect(dealerOrder(order, '分红')).toMatchObject({
    names: ['面包', '咖啡'],
    times: [
      ['支付时间', '昨天'],
      ['核销时间', '今天']
    ]
  })
  expect(dealerOrder({ ...order, use_time: '' }, '分红').times).toHaveLength(1)
})

// 浙, 陕, 蒙 and 青 are found in the name of the province itself, while 晋, 赣, 琼 and 沪 need the list of
// exceptions. 别处 matches neither and gets the default 京.
test.each([
  ['浙江省', '浙'],
  ['山西省', '晋'],
  ['陕西省', '陕'],
  ['江西省', '赣'],
  ['内蒙古自治区', '蒙'],
  ['海南省', '琼'],
  ['青海省', '青'],
  ['上海市', '沪'],
  ['别处', '京']
])('a plate of %s begins with %s', (name, sign) => {
  // The current city is in the second region, so simply taking the first one would fail.
  const regions = [
    { id: '1', name: '北京市', area: [{ id: '10', name: '北京市' }] },
    { id: '2', name, area: [{ id: '20', name: '本市' }] }
  ]
  expect(plateSign(regions, { areaid: '20' })).toBe(sign)
})
