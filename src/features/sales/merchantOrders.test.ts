/*
 * Checks which buttons and detail rows a store gets for an order. The helper `order` supplies a
 * basic order, so each case names only what differs. Both tables compare joined texts, so an
 * additional, absent or misplaced entry fails the test too.
 */
import { expect, test } from 'vitest'
import { managedOrderButtons, orderRows, type ManagedOrder, type OrderSwitches } from './merchantOrders'

/**
 * Neither food nor homemaking, with status 1: without overrides this order gets just the button
 * for redeeming.
 */
const order = (more: Partial<ManagedOrder>): ManagedOrder => ({ id: '1', status: '1', plugin: 'rush', ...more })
const food = { plugin: 'citydelivery' }
const home = { plugin: 'housekeep' }

// Number('') is 0 and would pass as a parcel by post, so `isByPost` excludes the empty delivery
// type explicitly. Among after-sales requests, `aftertype` 1 is answered through the refund
// button, and only higher types get the button to agree. A return shows its parcel button only
// once `afterExpresssn` has a value.
test.each<[what: string, order: Partial<ManagedOrder>, buttons: string, switches?: OrderSwitches]>([
  ['goods to redeem at the store', {}, '去核销'],
  ['a parcel to ship', { status: '8', deliverytype: '1' }, '去发货'],
  ['a shipped parcel', { status: '4', deliverytype: '0' }, '修改物流'],
  ['a new local delivery', { status: '8', deliverytype: '2' }, '接单'],
  ['a local delivery on its way', { status: '4', deliverytype: '2' }, '完成'],
  ['an order without a delivery type', { status: '8', deliverytype: '' }, ''],
  ['a new food order', { ...food, status: '8' }, '接单'],
  ['a food order in preparation', food, '完成'],
  ['a food order with a refund request', { ...food, statusname: '退款申请中', refundflag: '1' }, '退款'],
  ['a homemaking order', { ...home, status: '4' }, '完成'],
  ["a homemaking order that the store can't finish", home, '', { hkhidefish: '1' }],
  ['a local delivery, even if homemaking is finished by others', { ...home, status: '4', deliverytype: '2' }, '完成', { hkhidefish: '1' }],
  ['a requested exchange', { status: '10', afterstatus: '1', aftertype: '2' }, '同意售后'],
  ['a requested refund', { status: '10', afterstatus: '1', aftertype: '1', refundflag: '1' }, '退款'],
  ['a return without a parcel number', { status: '10', afterstatus: '5', afterExpresssn: '' }, ''],
  ['a return with a parcel number', { status: '10', afterstatus: '5', afterExpresssn: 'FY1' }, '回寄物流'],
  ['a finished order', { status: '3' }, '']
])('the buttons of %s', (_, more, buttons, switches = {}) => {
  const named = (mayChat: boolean) => managedOrderButtons(order(more), switches, mayChat).map(({ text }) => text)
  expect(named(false).join()).toBe(buttons)
  // Chat leads the row whenever it is allowed, even for orders that have no other button.
  expect(named(true)[0]).toBe('在线聊')
})

// Amounts are compared as numbers, so '0.00' gives no row although the text isn't empty. For
// homemaking, the receiver's rows are left out: the name is dropped, and the address appears once
// under its own label.
test.each<[what: string, order: Partial<ManagedOrder>, lines: string]>([
  ['an order without details', { express: [], remark: '', deposit: '0.00' }, ''],
  [
    'a meal at a table',
    { ...food, usetype: '堂食', tablename: '3 号', eatnum: '2', mealfee: '4', packingmoney: '0.00' },
    '消费方式:堂食 座位号:3 号 用餐人数:2人 餐位费:¥4.00'
  ],
  ['a homemaking order', { ...home, express: { name: '林', address: '文三路 1 号' } }, '上门地址:文三路 1 号'],
  ['a hotel booking', { deposit: '100', livetime: '12-24' }, '押金:¥100.00 入住时间:12-24']
])('the rows of %s', (_, more, lines) => {
  expect(
    orderRows(order(more))
      .map(({ label, value }) => `${label}:${value}`)
      .join(' ')
  ).toBe(lines)
})
