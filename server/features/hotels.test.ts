/*
 * Drives a test server through the hotel requests, with a clock that `wait` moves on by seconds.
 * The first test fills a suite and reads its free count as bookings overlap, touch and lapse. The
 * second follows a room from draft to payment and the return of its deposit, comparing the guest's
 * balance along the way. Days count from the start of May 2026, so 33 means 2 June.
 */
import { expect, test } from 'vitest'
import { freshServer } from '../asking'

const { ask, wait } = freshServer(new Date(2026, 4, 30, 10))
const day = (date: number) => new Date(2026, 4, date).getTime() / 1000
const nights = (from: number, until: number) => ({ starttime: day(from), endtime: day(until) })
const SUITE = '503'
const guest = {
  num: 1,
  creditstatus: 0,
  storeredstatus: 0,
  thname: '豆豆妈',
  thmobile: '13805711012',
  mobile: '13805711012',
  remark: '18:00'
}
const book = (token: string, id: string, stay: object, more = {}) =>
  ask(token, '&p=hotel&do=createOrder', { id, ...stay, ...guest, ...more })
/**
 * Sends days as 00:00 UTC, while `nights` sends local midnights; both must land on the same
 * nights. The empty token gives a guest's view, where `roomnum` is the number of free rooms.
 */
const left = async (from: number, until: number) => {
  const stay = { starttime: Date.UTC(2026, 4, from) / 1000, endtime: Date.UTC(2026, 4, until) / 1000 }
  return (await ask('', '&p=hotel&do=hotelDetail', { id: '25', ...stay })).data.suiteroom[0].roomnum as number
}

test('a booking holds the last room for its nights, until the order expires', async () => {
  expect((await book('local-12', SUITE, nights(31, 33))).data.status).toBe(1)
  // The booking takes the nights of 31 May and 1 June. A stay that ends on day 31 or starts on day
  // 33 shares no night with it, so the room is still free.
  expect([await left(30, 31), await left(30, 32), await left(32, 33), await left(33, 34)]).toEqual([1, 0, 0, 1])
  expect((await book('local-13', SUITE, nights(32, 34))).message).toContain('订完')
  expect((await book('local-13', SUITE, nights(33, 34))).errno).toBe(0)
  // Sixteen minutes exceed the 15 that the order page allows for payment.
  wait(16 * 60)
  expect(await left(31, 33)).toBe(1)
  expect((await book('local-13', SUITE, nights(33, 33))).errno).toBe(1)
  expect((await book('local-13', SUITE, nights(20, 22))).errno).toBe(1)
  // The night before today can't be booked.
  expect((await book('local-13', SUITE, nights(29, 30))).errno).toBe(1)
})

test('a new room is booked at its price, and the deposit is returned after the stay', async () => {
  const room = {
    id: 0,
    storeid: '25',
    name: '茶园单间',
    roomtype: 1,
    roomnum: 1,
    price: '50',
    deposit: '20',
    mbrredrate: 20,
    service: ['2']
  }
  expect((await ask('local-2', '&p=hotel&do=editRoomApi', room)).errno).toBe(1)
  expect((await ask('local-1', '&p=hotel&do=editRoomApi', { ...room, status: 0 })).errno).toBe(0)
  const rooms = async (token: string, storeid = '') =>
    (await ask(token, '&p=hotel&do=hotelDetail', { id: '25', storeid, ...nights(31, 33) })).data.singleroom as {
      id: string
      name: string
    }[]
  // The staff of other stores are treated as guests.
  for (const stranger of [await rooms('local-12'), await rooms('local-21', '26')])
    expect(stranger.map(({ name }) => name)).not.toContain(room.name)
  // The edit request returns no id, so it is looked up in the manager's list, which includes rooms
  // off sale.
  const { id } = (await rooms('local-1', '25')).find(({ name }) => name === room.name)!
  await ask('local-1', '&p=hotel&do=editRoomApi', { ...room, id, status: 1 })

  const money = async () => Number((await ask('local-12', '&p=member&do=memberInfo')).data.credit2)
  const before = await money()
  const choices = { creditstatus: 1, storeredstatus: 1 }
  // Two nights at 50 plus the deposit of 20 make 120.00; the 20.00 is an offer, not yet taken off.
  const { disInfo } = (await ask('local-12', '&p=hotel&do=submitOrder', { id, ...nights(31, 33) })).data
  expect([disInfo.allmoney, disInfo.discountInfo.storeredmoney]).toEqual(['120.00', '20.00'])
  const { allmoney, detailed } = (await ask('local-12', '&p=hotel&do=calculationDetails', { id, num: 1, ...nights(31, 33), ...choices }))
    .data
  const lines = detailed as { num: number; symbol: number; money: string }[]
  // Lines with `symbol` 1 are subtracted, and a `num` of 0, as on the deposit line, counts as one.
  expect(lines.reduce((sum, { num, symbol, money }) => sum + (symbol ? -1 : num || 1) * Number(money), 0)).toBeCloseTo(Number(allmoney))

  const pay = async (order: string) => {
    const { tid: order_no } = (await ask('local-12', '&p=pay&do=getOrderInfo', { orderid: order, plugin: 'hotel' })).data
    expect((await ask('local-12', '&p=pay&do=requestPay', { order_no, pay_type: 1 })).errno).toBe(0)
  }
  const { orderid } = (await book('local-12', id, nights(31, 33), choices)).data
  await pay(orderid)
  expect(before - (await money())).toBeCloseTo(Number(allmoney))
  const orders = (await ask('local-1', '&p=store&do=orderList', { storeid: '25', type: 'hotel' })).data.orderlist
  expect(orders[0]).toMatchObject({
    id: orderid,
    name: '豆豆妈',
    deposit: '20.00',
    livetime: '2026-05-31 至 2026-06-02 共2晚',
    statusname: '待使用'
  })
  // The clock reaches 3 June, yet the refund is dated 2 June, the day of departure.
  wait(4 * 86_400)
  expect(before - (await money())).toBeCloseTo(Number(allmoney) - 20)
  expect((await ask('local-12', '&p=pay&do=orderDetail', { orderid, plugin: 'hotel' })).data.tiptext).toContain('押金已退还 2026-06-02')

  // Booked at 23:55 for the current night, and paid after midnight.
  wait(13 * 3600 + 55 * 60)
  const late = (await book('local-12', id, nights(34, 35))).data.orderid
  wait(600)
  await pay(late)
  // The late stay costs 50 plus 20, but it ended at midnight, so its deposit is already back and
  // 50 remains spent.
  expect(before - (await money())).toBeCloseTo(Number(allmoney) - 20 + 50)
})
