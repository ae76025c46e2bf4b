import { expect, test } from 'vitest'
import { deedsOf, linesOf, type ManagedOrder, type OrderSwitches } from './merchantOrders'

const order = (more: Partial<ManagedOrder>): ManagedOrder => ({ id: '1', status: '1', plugin: 'rush', ...more })
const food = { plugin: 'citydelivery' }
const home = { plugin: 'housekeep' }

test.each<[what: string, order: Partial<ManagedOrder>, buttons: string, switches?: OrderSwitches]>([
  ['goods with codes', {}, '去核销'],
  ['a parcel', { status: '8', deliverytype: '1' }, '去发货'],
  ['a parcel on its way', { status: '4', deliverytype: '0' }, '修改物流'],
  ['goods brought within the city', { status: '8', deliverytype: '2' }, '接单'],
  ['those on their way', { status: '4', deliverytype: '2' }, '完成'],
  ['a delivery of no known kind', { status: '8', deliverytype: '' }, ''],
  ['food', { ...food, status: '8' }, '接单'],
  ['food that is fetched', food, '完成'],
  ['food whose money is asked back', { ...food, statusname: '退款申请中', refundflag: '1' }, '退款'],
  ['homemaking', { ...home, status: '4' }, '完成'],
  ['homemaking finished by others', home, '', { hkhidefish: '1' }],
  ['but brought within the city', { ...home, status: '4', deliverytype: '2' }, '完成', { hkhidefish: '1' }],
  ['an exchange that is asked for', { status: '10', afterstatus: '1', aftertype: '2' }, '同意售后'],
  ['a refund that is asked for', { status: '10', afterstatus: '1', aftertype: '1', refundflag: '1' }, '退款'],
  ['goods to come back', { status: '10', afterstatus: '5', afterExpresssn: '' }, ''],
  ['goods on their way back', { status: '10', afterstatus: '5', afterExpresssn: 'FY1' }, '回寄物流'],
  ['what is done', { status: '3' }, '']
])('%s', (_, more, buttons, switches = {}) => {
  const named = (mayChat: boolean) => deedsOf(order(more), switches, mayChat).map(({ text }) => text)
  expect(named(false).join()).toBe(buttons)
  expect(named(true)[0]).toBe('在线聊')
})

test.each<[what: string, order: Partial<ManagedOrder>, lines: string]>([
  ['an order without anything', { express: [], remark: '', deposit: '0.00' }, ''],
  [
    'a dish at a table',
    { ...food, usetype: '堂食', tablename: '3 号', eatnum: '2', mealfee: '4', packingmoney: '0.00' },
    '消费方式:堂食 座位号:3 号 用餐人数:2人 餐位费:¥4.00'
  ],
  ['work at home', { ...home, express: { name: '林', address: '文三路 1 号' } }, '上门地址:文三路 1 号'],
  ['a room', { deposit: '100', livetime: '12-24' }, '押金:¥100.00 入住时间:12-24']
])('the lines of %s', (_, more, lines) => {
  expect(
    linesOf(order(more))
      .map(({ label, value }) => `${label}:${value}`)
      .join(' ')
  ).toBe(lines)
})
