/*
 * Tests what publishing a post costs: money, points or a free post earned by an invitation. Each
 * test gets a fresh server, so balances and free posts do not carry over.
 */
import { beforeEach, expect, test } from 'vitest'
import { asking } from '../../asking'
import { createServer } from '../../index'

let ask: ReturnType<typeof asking>
beforeEach(() => (ask = asking(createServer())))

const flat = {
  onetype: '2',
  type: '21',
  content: '一室一厅',
  img: [],
  keyword: [],
  locastatus: 1,
  address: '信义坊',
  lat: 30.3,
  lng: 120.1
}
/**
 * Later spreads win, so a test can change any default. The empty id creates a post, and passing an
 * id edits that one.
 */
const release = (fields: object, who = 'local-token') => ask(who, '&p=pocket&do=release', { id: '', ...flat, ...fields })
const points = async () => Number((await ask('local-token', '&p=member&do=memberInfo')).data.credit1)

test('a fee in money needs a payment, and a fee in points is charged once at once', async () => {
  const { data: unpaid } = await release({ paytype: 0 })
  expect(unpaid.status).toBe(1)
  const order = () => ask('local-token', '&p=pocket&do=createOrder', { id: unpaid.id, payfor: 1, num: '' })
  // Asking twice must lead to the same open order.
  expect((await order()).data.orderid).toBe((await order()).data.orderid)

  const before = await points()
  const { data: paid } = await release({ id: unpaid.id, paytype: 1 })
  expect(paid).toEqual({ id: unpaid.id, status: 0 })
  expect(await points()).toBe(before - 50)
  // Editing a post that is already paid for takes no further points, even with paytype 1.
  await release({ id: unpaid.id, content: '一室一厅，可短租', paytype: 1 })
  expect(await points()).toBe(before - 50)
})

test('each invited friend earns one free post', async () => {
  const host = 'local-16'
  const free = async () => Number((await ask(host, '&p=pocket&do=invitList', { page: 1 })).data.freetimes)
  const had = await free()
  expect((await ask('local-2', '&p=Member&do=getInvitApi', { intvid: '16' })).errno).toBe(0)
  // The same friend cannot be claimed by a second host.
  expect((await ask('local-2', '&p=Member&do=getInvitApi', { intvid: '13' })).errno).toBe(1)
  expect(await free()).toBe(had + 1)
  expect((await release({}, host)).data.status).toBe(0)
  expect(await free()).toBe(had)
  // The free post is used up. This expects the host to have started with none.
  expect((await release({}, host)).data.status).toBe(1)
})
