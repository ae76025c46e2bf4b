/*
 * Tests shared rides from publishing to departure: the review, the drivers' fee, pins, editing and
 * expiry. Most tests send a trip with send, read it back with own, and move the clock with wait.
 * The numbers in status are 1 for unpaid, 2 for in review and 4 for shown.
 */
import { expect, test } from 'vitest'
import dayjs from 'dayjs'
import { freshServer } from '../../asking'

const { ask, wait } = freshServer(new Date(2026, 4, 6, 10))

/**
 * The start time is worked out at each call, so it lies a day after the simulated clock's present
 * time. Fields in more replace the defaults.
 */
const trip = (more: object = {}) => ({
  transport_type: 1,
  start_time: dayjs().add(1, 'day').unix(),
  start_address: '文三路',
  start_lng: 120.13,
  start_lat: 30.28,
  end_address: '苏州站',
  end_lng: 120.61,
  end_lat: 31.33,
  pass_by: [],
  contacts: '小满',
  contacts_phone: '13800000000',
  people: '2',
  remarks: '',
  label_id: [1],
  ...more
})
/**
 * The trip travels as JSON text inside data. Fields that concern the request, such as the id of an
 * edited trip or creditstatus, go beside it in the third argument.
 */
const send = (who: string, more: object = {}, fields: object = {}) =>
  ask(who, '&p=vehicle&do=editRoute', { type: 'post', data: JSON.stringify(trip(more)), creditstatus: 0, ...fields })
const own = async (who = 'local-token') => (await ask(who, '&p=vehicle&do=getMyRelease', { page: 1 })).data.list
const board = async (fields: object) => (await ask('', '&p=vehicle&do=homeList', { page: 1, type: 1, ...fields })).data.list
/**
 * Slightly off the trip's own end point, so a match shows that nearness is enough.
 */
const toSuzhou = { end_lat: 31.3297, end_lng: 120.6099 }

test('a passenger’s free trip is listed after its review and gets a message from a matching driver', async () => {
  // An empty list means there is nothing to pay.
  expect((await send('local-token')).data).toEqual([])
  expect((await own())[0]).toMatchObject({ status: 2, end_address: '苏州站' })
  expect(await board(toSuzhou)).toEqual([])
  wait(30)
  expect(await board(toSuzhou)).toMatchObject([{ end_address: '苏州站', label_id: ['不抽烟'] }])
  // The destination still fits, but the start is far away, and both ends must be near.
  expect(await board({ ...toSuzhou, start_lat: 29.87, start_lng: 121.55 })).toEqual([])
  wait(60)
  const written = JSON.stringify(await ask('local-token', '&p=im&do=infoList', { type: 1, page: 1 }))
  expect(written).toContain('正好顺路')
})

test('drivers with another route don’t write', async () => {
  await send('local-14', { end_address: '千岛湖', end_lat: 29.6, end_lng: 119.03 })
  wait(30)
  wait(90)
  expect(JSON.stringify(await ask('local-14', '&p=im&do=infoList', { type: 1, page: 1 }))).not.toContain('正好顺路')
})

test('a driver needs a licence and pays the fee once, partly with points', async () => {
  expect((await send('local-14', { transport_type: 3 })).message).toContain('认证')
  const { data } = await send('local-token', { transport_type: 3, day: 3 }, { creditstatus: 1 })
  expect(data).toMatchObject({ type: 'vehicle' })
  expect((await own())[0]).toMatchObject({ status: 1, order: data })
  // Opening the page again places no second order.
  expect((await own())[0].order).toEqual(data)
})

test('changing a trip’s kind clears the old fields, and only its owner edits a trip', async () => {
  const driven = (await own()).find(({ transport_type }: { transport_type: number }) => transport_type === 3)
  expect((await send('local-12', {}, { id: driven.id })).errno).toBe(1)
  await send('local-token', {}, { id: driven.id })
  const changed = (await ask('local-token', '&p=vehicle&do=routeDesc', { id: driven.id })).data
  // The trip had been a driver's. As a passenger's trip it has people again and no frequency.
  expect(changed.people).toBe('2')
  expect(changed.frequency).toBeUndefined()
})

test('the fee of an unpaid trip follows its changes', async () => {
  const price = async () => {
    const [{ order }] = await own()
    return (await ask('local-token', '&p=pay&do=getOrderInfo', order)).data.price
  }
  await send('local-token', { day: 1 })
  // Passengers pay no fee, so this is the price of the one-day pin alone.
  expect(await price()).toBe('2.00')
  const [{ id }] = await own()
  await send('local-token', { transport_type: 3, day: 7 }, { id })
  // The driver's fee of 2.00 and 9.00 for the seven-day pin.
  expect(await price()).toBe('11.00')
  // The edit form sends no pin.
  await send('local-token', { transport_type: 3 }, { id })
  expect(await price()).toBe('11.00')
  // Day 0 removes the pin. A passenger's trip then costs nothing and goes straight to review.
  await send('local-token', { day: 0 }, { id })
  expect((await own())[0]).toMatchObject({ id, status: 2 })
})

test.each([1, 3])('a trip of kind %i that leaves now can be published for a quarter of an hour', async transport_type => {
  // Fixed before the wait, so the trip is sent 14 minutes after its departure time.
  const start_time = dayjs().unix()
  wait(14 * 60)
  const { data } = await send('local-token', { transport_type, start_time })
  // Only the driver's trip brings an order to pay; the passenger's answer is an empty list without
  // an orderid.
  if (data.orderid) {
    const { tid } = (await ask('local-token', '&p=pay&do=getOrderInfo', data)).data
    await ask('local-token', '&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  }
  wait(30)
  expect((await own())[0]).toMatchObject({ status: 4, already_go: 0, end_address: '苏州站' })
})

test('a trip’s fee can be paid until departure', async () => {
  const leaves = dayjs().add(10, 'minute').unix()
  const { data } = await send('local-token', { transport_type: 3, start_time: leaves })
  expect((await own())[0]).toMatchObject({ status: 1, already_go: 0, order: data })
  // Departure was 10 minutes ahead, so this is 16 minutes after it, just beyond the quarter of an
  // hour allowed.
  wait(26 * 60)
  const [gone] = await own()
  expect(gone).toMatchObject({ status: 1, already_go: 1 })
  expect(gone.order).toBeUndefined()
  expect((await ask('local-token', '&p=pay&do=getOrderInfo', data)).errno).toBe(1)
  expect((await send('local-token', { transport_type: 3, start_time: leaves })).message).toContain('出发时间已过')
  // With a new date the trip can be published again.
  await send('local-token', { transport_type: 3 }, { id: gone.id })
  // The old order has lapsed, so the republished trip must get a new one.
  expect((await own())[0].order.orderid).not.toBe(data.orderid)
})
