/*
 * Checks the rules on money and privacy for posts against a fresh city or server in each test.
 * Apart from the red packet test, which calls take directly, the tests send the same actions as
 * the app on behalf of a chosen member. Purchases run in a fixed order: createOrder gives an
 * orderid, getOrderInfo turns it into a tid, and requestPay pays that tid. The posts and members
 * are named by their ids in the sample data, so changing that data can break the expectations.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { asking } from '../../asking'
import { createCity } from '../../data/city'
import { createServer } from '../../index'
import { findListing } from '../../world/listings'
import { take } from '../../world/purses'

// Fakes only Date. Real timers keep running, so awaited requests can still finish, while a test
// can move the clock by hand.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }))
// Restores the real clock so that a moved date does not leak into the next test.
afterEach(() => void vi.useRealTimers())

// 1001 cents do not divide evenly by 10, so even the equal split has one cent left over that must
// not get lost.
test.each([true, false])('a red packet is divided to the cent, with one share per reader (evenly: %s)', even => {
  const world = createCity()
  const post = findListing(world, 'post', '3')
  // Sets the purse directly on the post, which leaves orders and payment out of this test.
  post.form.purse = { total: 1001, num: 10, even, afterShare: false, taken: [] }
  const readers = world.members.slice(0, 10)
  const parts = readers.map(reader => take(world, post, reader))
  expect(parts.reduce((sum, part) => sum + part)).toBe(1001)
  expect(Math.min(...parts)).toBeGreaterThan(0)
  // The two refusals have different grounds. The first reader already has a share, while the
  // member at index 11 has none but finds all ten taken.
  expect(() => take(world, post, readers[0]!)).toThrow()
  expect(() => take(world, post, world.members[11]!)).toThrow()
})

test('paid content stays unlocked', async () => {
  const server = createServer()
  const ask = (action: string, fields = {}) => asking(server)('local-1', action, fields)
  const detail = async () => (await ask('&p=pocket&do=detail', { id: 6 })).data as { hidevideo: number }
  const points = async () => Number((await ask('&p=member&do=memberInfo')).data.credit1)

  // A value of 1 means locked until paid. It has to be checked before the purchase, or the 0
  // further down would prove nothing.
  expect((await detail()).hidevideo).toBe(1)
  // Returns the tid from the order info, as requestPay expects that and not the orderid.
  const order = async () => {
    const { orderid } = (await ask('&p=pocket&do=createOrder', { id: 6, payfor: 5, num: 1 })).data
    return (await ask('&p=pay&do=getOrderInfo', { orderid })).data.tid as string
  }
  const order_no = await order()
  // A second window gets the same order, so that nobody pays twice.
  expect(await order()).toBe(order_no)
  expect((await ask('&p=pay&do=requestPay', { order_no, pay_type: 1 })).data.tieziid).toBe('6')
  expect((await detail()).hidevideo).toBe(0)

  const before = await points()
  // The first call, with sure 0, only asks for the price. The second pays 5 points, and the third
  // finds the number already unlocked, so the balance drops by 5 and not by 10.
  for (const sure of [0, 1, 1]) await ask('&p=pocket&do=getCallintegral', { id: 6, sure })
  expect(await points()).toBe(before - 5)
})

test('an unpaid post has one order for its fee and is listed after payment and review', async () => {
  const server = createServer()
  const ask = (action: string, fields = {}) => asking(server)('local-1', action, fields)
  // Searches by a keyword that should match one post. An empty list means that the post is not
  // public yet.
  const isFound = async () => ((await ask('&p=pocket&do=infoList', { page: 1, keyword: '小铺转租' })).data.list as unknown[]).length === 1
  const order = async () => (await ask('&p=pocket&do=createOrder', { id: 26, payfor: 1, num: '' })).data.orderid as string

  const orderid = await order()
  expect(await order()).toBe(orderid)
  const { tid } = (await ask('&p=pay&do=getOrderInfo', { orderid })).data
  await ask('&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  // Payment alone does not publish the post. It appears after the clock has moved on by 25
  // seconds, with no request to approve it.
  expect(await isFound()).toBe(false)
  vi.setSystemTime(Date.now() + 25_000)
  expect(await isFound()).toBe(true)
})

test('a post reveals neither locked content nor anonymous authors', async () => {
  const ask = asking(createServer())
  const detail = async (who: string, id: number) => (await ask(who, '&p=pocket&do=detail', { id })).data
  const listed = async (who: string, id: number) =>
    (await ask(who, '&p=pocket&do=infoList', { page: 1, page_index: 99 })).data.list.find((post: { id: string }) => post.id === String(id))

  // Only card holders see the phone number and the last four pictures of post 29.
  for (const post of [await detail('', 29), await detail('local-12', 29), await listed('local-12', 29)]) {
    expect(post.phone).toContain('*')
    // On the page the locked pictures are all the same placeholder, so the set has one entry. The
    // card cuts them off, so there it has none. Two different entries would mean that a real
    // picture got through.
    expect(new Set(post.img.slice(4)).size).toBeLessThan(2)
    expect(post.tipsflag).toBe(1)
  }
  // Points cannot replace the member card, so even a confirmed request fails.
  expect((await ask('local-12', '&p=pocket&do=getCallintegral', { id: 29, sure: 1 })).errno).toBe(1)

  // Other phone numbers cost points and stay visible afterwards.
  expect((await detail('local-1', 6)).phone).toContain('*')
  await ask('local-1', '&p=pocket&do=getCallintegral', { id: 6, sure: 1 })
  expect((await detail('local-1', 6)).phone).toMatch(/^1\d{10}$/)

  // Authors stay anonymous in their likes, comments and replies, and can still edit them.
  const { cid } = (await ask('local-12', '&p=pocket&do=comment', { id: 13, text: '周六见', anonystatus: 0 })).data
  // With reid 0 the reply goes to the comment itself. The next one passes rid and so answers this
  // reply.
  const { rid } = (await ask('local-2', '&p=pocket&do=reply', { id: 13, cid, reid: 0, text: '几点？', anonystatus: 0 })).data
  // The author of post 13 replies with anonystatus 0 and is still given the alias, because the
  // post itself is anonymous.
  const own = await ask('local-12', '&p=pocket&do=reply', { id: 13, cid, reid: rid, text: '九点', anonystatus: 0 })
  expect(own.data.anonyname).toBe('匿名街坊')
  // Searches the whole answer as text, so a name, id or picture in any field would be noticed.
  const hidden = JSON.stringify([await detail('local-2', 13), await listed('local-2', 13)])
  expect(hidden).toContain('九点')
  expect(hidden).not.toMatch(/豆豆妈|"s?mid":"12"/)
  expect(hidden).not.toContain((await ask('local-12', '&p=member&do=memberInfo')).data.avatar)
  // The author does see their own id, which the app needs to offer editing.
  expect(await detail('local-12', 13)).toMatchObject({
    mid: '12',
    comment_list: { list: [{ mid: '12', list: [{ smid: '2', reply_name: '周大树' }, { smid: '12' }] }] }
  })

  // Here the writer chooses to be anonymous on a post by somebody else. Other readers get the id
  // '0' and the writer gets '12'.
  const written = await ask('local-12', '&p=pocket&do=comment', { id: 5, text: '我家有', anonystatus: 1 })
  expect(written.errno).toBe(0)
  const seenBy = async (who: string) => (await ask(who, '&p=pocket&do=commentList', { id: 5, page: 1 })).data.list[0].mid
  expect([await seenBy('local-2'), await seenBy('local-12')]).toEqual(['0', '12'])
})

test('an open order for a red packet follows the author’s last choice', async () => {
  const ask = asking(createServer())
  const order = async (kind: object) =>
    (await ask('local-12', '&p=pocket&do=createOrder', { id: 13, payfor: 3, num: 5, money: '5.00', ...kind })).data.orderid as string
  const orderid = await order({ redpagestatus: 0, geredstatus: 0 })
  // The second request changes both choices but must return the same order. The refusal after
  // payment shows that the later choice, sharing first, was the one that counted.
  expect(await order({ redpagestatus: 1, geredstatus: 1 })).toBe(orderid)
  const { tid } = (await ask('local-12', '&p=pay&do=getOrderInfo', { orderid })).data
  await ask('local-12', '&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  expect((await ask('local-2', '&p=pocket&do=redDetail', { id: 13 })).message).toBe('分享后才能领取红包')
})

test('an author gets the whole tip', async () => {
  const ask = asking(createServer())
  const balance = async () => Number((await ask('local-12', '&p=member&do=memberInfo')).data.credit2)
  const before = await balance()
  const { orderid } = (await ask('local-1', '&p=pocket&do=createOrder', { id: 13, payfor: 8, money: '5', specid: 0 })).data
  const { tid } = (await ask('local-1', '&p=pay&do=getOrderInfo', { orderid })).data
  await ask('local-1', '&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  // The tip of 5 arrives in full, with nothing held back.
  expect(await balance()).toBe(before + 5)
})
