import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { asking } from '../../asking'
import { createCity } from '../../data/city'
import { createServer } from '../../index'
import { findListing } from '../../world/listings'
import { take } from '../../world/purses'

beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }))
afterEach(() => void vi.useRealTimers())

test.each([true, false])('a red packet is shared out to the cent, once to each reader (evenly: %s)', even => {
  const world = createCity()
  const post = findListing(world, 'post', '3')
  post.form.purse = { total: 1001, num: 10, even, afterShare: false, taken: [] }
  const readers = world.members.slice(0, 10)
  const parts = readers.map(reader => take(world, post, reader))
  expect(parts.reduce((sum, part) => sum + part)).toBe(1001)
  expect(Math.min(...parts)).toBeGreaterThan(0)
  expect(() => take(world, post, readers[0]!)).toThrow()
  expect(() => take(world, post, world.members[11]!)).toThrow()
})

test('what a reader has paid for stays his', async () => {
  const server = createServer()
  const ask = (action: string, fields = {}) => asking(server)('local-1', action, fields)
  const detail = async () => (await ask('&p=pocket&do=detail', { id: 6 })).data as { hidevideo: number }
  const points = async () => Number((await ask('&p=member&do=memberInfo')).data.credit1)

  expect((await detail()).hidevideo).toBe(1)
  const order = async () => {
    const { orderid } = (await ask('&p=pocket&do=createOrder', { id: 6, payfor: 5, num: 1 })).data
    return (await ask('&p=pay&do=getOrderInfo', { orderid })).data.tid as string
  }
  const order_no = await order()
  // Another window has the same order, so that nobody pays twice.
  expect(await order()).toBe(order_no)
  expect((await ask('&p=pay&do=requestPay', { order_no, pay_type: 1 })).data.tieziid).toBe('6')
  expect((await detail()).hidevideo).toBe(0)

  const before = await points()
  for (const sure of [0, 1, 1]) await ask('&p=pocket&do=getCallintegral', { id: 6, sure })
  expect(await points()).toBe(before - 5)
})

test('an unpaid post has one fee order, and is found in the lists once it is paid and looked at', async () => {
  const server = createServer()
  const ask = (action: string, fields = {}) => asking(server)('local-1', action, fields)
  const isFound = async () => ((await ask('&p=pocket&do=infoList', { page: 1, keyword: '小铺转租' })).data.list as unknown[]).length === 1
  const order = async () => (await ask('&p=pocket&do=createOrder', { id: 26, payfor: 1, num: '' })).data.orderid as string

  const orderid = await order()
  expect(await order()).toBe(orderid)
  const { tid } = (await ask('&p=pay&do=getOrderInfo', { orderid })).data
  await ask('&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  expect(await isFound()).toBe(false)
  vi.setSystemTime(Date.now() + 25_000)
  expect(await isFound()).toBe(true)
})
