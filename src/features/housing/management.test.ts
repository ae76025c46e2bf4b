/*
 * Checks what publishers, agencies and visitors see when they manage listings: states, available
 * actions, visit lengths and prices. The cases are tables of plain records passed to pure
 * functions, so they share no state and can run in any order.
 */
import { expect, test } from 'vitest'
import { listingStatus, visitLength, viewingActions, viewingPrice } from './management'

// Status '9' is unknown: its text is empty, but editing and deleting stay possible.
test.each([
  ['1', '未上架', ['编辑', '上架', '删除']],
  ['2', '已上架', ['编辑', '下架', '删除']],
  ['4', '审核中', ['编辑', '删除']],
  ['5', '未通过', ['编辑', '删除']],
  ['6', '未支付', ['编辑', '去付款', '删除']],
  ['9', '', ['编辑', '删除']]
])('a listing with status %s shows its state and actions', (status, text, actions) =>
  expect(listingStatus({ id: '1', status })).toEqual({ text, actions })
)

// The reader is member '8' in each case, so `user_id` '8' means an own request and '7' one from
// somebody else.
test.each<[string, string, string, boolean, string[]]>([
  ['an agency can answer open requests', '1', '7', true, ['联系客户', '驳回', '同意']],
  ['an agency can call a visitor after accepting', '2', '7', true, ['联系客户']],
  ['an agency has no actions for expired requests', '4', '7', true, []],
  ['an agency has no actions for its own requests', '1', '8', true, []],
  ['a visitor can cancel an open request', '1', '8', false, ['取消预约']],
  ["a visitor can't cancel an accepted request", '2', '8', false, []]
])('%s', (_, status, user_id, isAgency, actions) => expect(viewingActions({ id: '1', status, user_id }, '8', isAgency)).toEqual(actions))

// Zero minutes are dropped, but zero seconds stay once there are minutes.
test.each([
  [{ min: '0', sec: '' }, []],
  [{ min: '0', sec: '12' }, [[12, '秒']]],
  [
    { min: '2', sec: '0' },
    [
      [2, '分钟'],
      [0, '秒']
    ]
  ]
])('the length of a visit of %o is shown in units', (stay, told) => expect(visitLength({ mid: '1', ...stay })).toEqual(told))

test.each([
  ['1', { title: '', average_price: '32800' }, '32800元/平'],
  ['2', { title: '', price: '268' }, '268万'],
  ['3', { title: '', rent: '1850' }, '1850元/月'],
  ['3', [] as const, '']
])('an appointment shows the price of a home of kind %s', (type, house, text) => expect(viewingPrice({ id: '1', type, house })).toBe(text))
