/*
 * Tests ordering a courier from quote to collection through the server's own requests. The helpers
 * build on each other: quoted asks for prices, order books the first offer, and paid also pays and
 * returns the order id. The first test moves one clock forward step by step, so its expectations
 * depend on the order of the waits.
 */
import { expect, test } from 'vitest'
import { channelsOf } from '@/features/errands/courier'
import { freshServer } from '../../asking'

/**
 * The fixed start lets the tests name pickup times as dates. wait takes seconds.
 */
const { ask, wait } = freshServer(new Date('2026-03-05T09:00'))
const me = 'local-1'

async function quoted(fields: object = {}) {
  const { data } = await ask(me, '&p=Im&do=expressApi', { sendid: '3', receiveid: '4', goods: '日用品', weight: 2, ...fields })
  return channelsOf(data)
}
/**
 * more is spread last, so a test can replace any field, including the price. The pickup times of 0
 * ask for the earliest collection.
 */
const order = async ([offer]: Awaited<ReturnType<typeof quoted>>, more: object = {}) => {
  const { apidataid, deliveryType, deliveryBusiness, preOrderFee: price } = offer!
  const times = { reservastarttime: 0, reservaendtime: 0 }
  return ask(me, '&p=Im&do=createExpressOrder', { apidataid, deliveryType, deliveryBusiness, price, ...times, ...more })
}
async function paid(more?: object) {
  const { data } = await order(await quoted(), more)
  const { tid } = (await ask(me, '&p=pay&do=getOrderInfo', { orderid: data.orderid, plugin: 'sending' })).data
  await ask(me, '&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  return data.orderid as string
}
/**
 * Joins the status name and the cancle flag, so '待取件 1' is a parcel awaiting pickup that can still
 * be cancelled.
 */
const stateOf = async (orderid: string) => {
  const { data } = await ask(me, '&p=pay&do=orderDetail', { orderid, plugin: 'sendorder' })
  return `${data.senddata.statusName} ${data.senddata.cancle}`
}
const balance = async () => Number((await ask(me, '&p=member&do=memberInfo')).data.credit2)

test('a parcel can be cancelled for a full refund until the courier collects it', async () => {
  const before = await balance()
  const kept = await paid()
  expect(await stateOf(kept)).toBe('待取件 1')
  expect((await ask(me, '&p=pay&do=cancelOrder', { id: kept, plugin: 'sendorder' })).errno).toBe(0)
  expect([await stateOf(kept), await balance()]).toEqual(['已取消 0', before])

  // Booked at 09:00 on 5 March for 08:00 to 12:00 the next day. After 22 hours it is 07:00 and the
  // parcel waits; two hours later it is 09:00 and the courier has it.
  const booked = await paid({ reservastarttime: '2026-3-6 08:00:00', reservaendtime: '2026-3-6 12:00:00' })
  wait(22 * 3600)
  expect(await stateOf(booked)).toBe('待取件 1')
  wait(2 * 3600)
  expect(await stateOf(booked)).toBe('运输中 0')
  expect((await ask(me, '&p=pay&do=cancelOrder', { id: booked, plugin: 'sendorder' })).errno).toBe(1)
  const { myorder } = (await ask(me, '&p=member&do=orderList', { page: 1, status: 3 })).data
  expect(myorder[0]).toMatchObject({ id: booked, plugin: 'sending', statusName: '运输中' })

  // A period that has ended can't be chosen. A period that has begun can.
  const today = (from: string, until: string) => ({ reservastarttime: `2026-3-6 ${from}:00`, reservaendtime: `2026-3-6 ${until}:00` })
  // Now 14:00 on 6 March, after the end of the first period and inside the second.
  wait(5 * 3600)
  expect((await order(await quoted(), today('08:00', '12:00'))).message).toContain('已过')
  expect(await stateOf(await paid(today('13:30', '17:30')))).toBe('待取件 1')
})

test('a courier can only be ordered at a price quoted to the same member', async () => {
  const offers = await quoted()
  expect((await order(offers, { price: '0.01' })).errno).toBe(1)
  expect((await order([{ ...offers[0]!, apidataid: '1' }])).errno).toBe(1)
  // The address ids belong to the first member, so for anyone else they look like deleted
  // addresses.
  const stolen = await ask('local-2', '&p=Im&do=expressApi', { sendid: '3', receiveid: '4', weight: 1 })
  expect(stolen.message).toBe('地址已删除，请重新选择')
  expect((await ask(me, '&p=Im&do=expressApi', { sendid: '3', receiveid: '4', weight: '-1' })).errno).toBe(1)
  // A large parcel costs as much as a heavy one, and some couriers refuse it.
  expect((await quoted({ vloumLong: 100, vloumWidth: 60, vloumHeight: 60 })).map(({ deliveryType }) => deliveryType)).toEqual(['DOP'])
})
