/*
 * Feeds hand-made payment results to the result page's functions and compares the labels and links
 * they give. Nothing is mocked, so each case also runs through the real plugin table and link
 * helpers, and a changed route or label there fails here.
 */
import { expect, test } from 'vitest'
import { homeButton, nextPage, returnButton, type PayOverResult } from './payResult'

const result = (plugin: string, more: Partial<PayOverResult> = {}): PayOverResult => ({ plugin, orderid: '7', price: '1', ...more })

// `rush` has no table entry and gets the default button, whereas the explicit null of `storesale`
// suppresses it, because a destructuring default replaces only undefined. The `release_sid` of '0'
// counts as none, so that link has no query. The state '2' shows up only in the `citydelivery`
// link.
test.each<[string, Partial<PayOverResult>, string | undefined, string | undefined]>([
  ['rush', {}, '查看订单', 'pages/subPages/orderList/orderDetails/orderDetails?orderid=7&plugin=rush'],
  [
    'nkfightgroup',
    { fightstatus: '1', fightgoodsid: '3' },
    '返回组团',
    'pages/subPages/group/assemble/assemble?orderid=7&plugin=nkfightgroup&id=3'
  ],
  ['nkfightgroup', { fightstatus: '2' }, '返回详情', 'pages/subPages/orderList/orderDetails/orderDetails?orderid=7&plugin=nkfightgroup'],
  [
    'house',
    { type: '2', house_id: '5' },
    '查看信息',
    'pages/subPages2/houseproperty/secondhanddetails/secondhanddetails?house_id=5&type=2'
  ],
  ['recruit', { release_sid: '0' }, '返回列表', 'pages/subPages2/hirePlatform/recruitmentEnter/recruitmentEnter'],
  ['citydelivery', {}, '查看订单', 'pages/subPages/orderList/orderTakeout/orderTakeout?orderid=7&plugin=citydelivery&state=2'],
  ['storesale', {}, undefined, undefined]
])('the result of a %s order with %j has the button %s', (plugin, more, text, url) => {
  const button = returnButton(result(plugin, more), '2')
  expect([button?.text, button?.url]).toEqual([text, url])
})

test('after paying for a phone number, the user returns to that business', () => {
  const business = 'pages/subPages2/phoneBook/logistics/logistics?id=5'
  expect(returnButton(result('yellowpage'), '1', business)).toEqual({ text: '返回商户详情', url: business })
  // Without a third argument `below` is empty and can't start with the listing's route, so the
  // other button appears.
  expect(returnButton(result('yellowpage'))?.text).toBe('返回商户管理')
})

test('a paid post replaces the result page, an incomplete team opens on top of it, other orders stay there', () => {
  expect(nextPage(result('pocket', { gopocket: '1', tieziid: '4' }))).toEqual({
    url: 'pages/subPages/postDetails/postDetails?id=4',
    replaces: true
  })
  expect(nextPage(result('nkfightgroup', { fightstatus: '1' }))?.replaces).toBe(false)
  expect(nextPage(result('rush'))).toBeUndefined()
  expect(homeButton('dating', '3').url).toContain('type=16')
})
