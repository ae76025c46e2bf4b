/*
 * Walks through the author's post list and deletion on one server. The steps share its state, so
 * their order matters.
 */
import { expect, test } from 'vitest'
import { asking } from '../../asking'
import { createServer } from '../../index'

test('members manage only their own posts, and deleting a post returns its unspent money', async () => {
  const ask = asking(createServer())
  const own = async (status: string) => (await ask('local-token', '&p=pocket&do=userList', { page: 1, status })).data.list
  const balance = async () => Number((await ask('local-token', '&p=member&do=memberInfo')).data.credit2)
  const states = (await own('-1')).map(({ status }: { status: number }) => status)
  expect(new Set(states)).toEqual(new Set([0, 1, 2, 5]))

  const [unpaid] = await own('5')
  // Listing the post again must return the same fee order, not open a second one.
  expect((await own('5'))[0].orderid).toBe(unpaid.orderid)
  await ask('local-token', '&p=pocket&do=delete', { id: unpaid.id })
  expect(await own('5')).toEqual([])
  const { tid } = (await ask('local-token', '&p=pay&do=getOrderInfo', { orderid: unpaid.orderid })).data
  // Once the post is deleted, its fee order can still be read but no longer paid.
  expect((await ask('local-token', '&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })).errno).toBe(1)

  const withPacket = (await own('0')).find((post: { redpackstatus: number }) => post.redpackstatus)
  // Another member's attempt must fail and leave the post in place for the deletion below.
  expect((await ask('local-12', '&p=pocket&do=delete', { id: withPacket.id })).errno).toBe(1)
  const before = await balance()
  await ask('local-token', '&p=pocket&do=delete', { id: withPacket.id })
  expect(await balance()).toBeCloseTo(before + 2)
})
