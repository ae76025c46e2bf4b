/*
 * Follows red packets and coupons as members claim them, give them away, use them and let them
 * expire. All tests share one server, so a packet taken or a coupon used in one test stays so in
 * the next, and each test picks its items from the current lists. Time passes only where a test
 * calls wait, which takes seconds.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { freshServer } from '../../asking'

const { ask, wait } = freshServer()

/**
 * Status 0 lists the unused packets. Those waiting for a receiver are among them, marked with
 * status 6.
 */
const packets = async (who: string, status = 0) =>
  (await ask(`local-${who}`, '&p=redpack&do=userRedPackList', { page: 1, status })).data.list
const named = async (who: string, title: string) => (await packets(who)).find((one: { title: string }) => one.title === title)
const take = (who: string, id: string) => ask(`local-${who}`, '&p=redpack&do=getRedPack', { id, red_pack_source: '1' })

test('a red packet given away belongs to its receiver, and the giver can’t take another', async () => {
  await take('12', '931')
  const { id } = await named('12', '街坊见面红包')
  // Type 2 gives away a red packet and type 1 a coupon. The id is that of the item, while the
  // answer's recordid names the gift.
  const plan = () => ask('local-12', '&p=Order&do=planTransfer', { id, type: 2 })
  const { recordid } = (await plan()).data
  // A repeated request returns the same gift.
  expect((await plan()).data.recordid).toBe(recordid)
  expect((await named('12', '街坊见面红包')).status).toBe(6)

  expect((await ask('local-13', '&p=Order&do=getTransfer', { id: recordid })).errno).toBe(0)
  // The first taker ends the gift: nobody else can take it, and the giver can no longer cancel it.
  expect((await ask('local-14', '&p=Order&do=getTransfer', { id: recordid })).message).toBe('来晚了，已经不能领取')
  expect((await ask('local-12', '&p=Order&do=cancelTransfer', { objid: id, type: 2 })).errno).toBe(1)
  expect(await named('12', '街坊见面红包')).toBeUndefined()
  expect(await named('13', '街坊见面红包')).toMatchObject({ status: 0, transferflag: 1, oldnickname: '豆豆妈' })
  // The mobile field filters by the receiver's number, not the giver's.
  const given = await ask('local-12', '&p=Order&do=alreadyTransferList', { page: 1, type: 2, mobile: '13805711013' })
  expect(given.data.list).toMatchObject([{ title: '街坊见面红包', getname: '骑车的阿飞' }])

  // A claim is remembered for the member who made it, not for the present owner. So member 12 is
  // refused although the packet is gone, while 13, who got it as a gift, may still claim one.
  expect((await take('12', '931')).message).toBe('您已经领取过了')
  expect((await take('13', '931')).errno).toBe(0)
})

test('a coupon offered as a gift can’t be used or refunded until the giver cancels the gift', async () => {
  const coupons = async () => (await ask('local-1', '&p=member&do=memberCoupon', { page: 1, status: 1 })).data.list
  const [{ id }] = await coupons()
  const codes = async () => (await ask('local-1', '&p=nkcoupon&do=detail', { id, order_id: id })).data.code_list
  // The code must be read before the gift is planned, because the coupon shows no codes while it
  // waits for a receiver.
  const [code] = await codes()
  await ask('local-1', '&p=Order&do=planTransfer', { id, type: 1 })
  expect([(await coupons())[0].status, await codes()]).toEqual([6, []])
  const use = () => ask('local-1', '&p=pay&do=useCheckcode', { ids: [code], verkey: '1234' })
  expect((await use()).message).toBe('优惠券正在转赠中，暂时不能使用')
  await ask('local-1', '&p=Order&do=cancelTransfer', { objid: id, type: 1 })
  expect((await coupons())[0].status).toBe(1)
  // Cancelling brings the same code back to life, so the one read at the start works.
  expect((await use()).errno).toBe(0)
})

test('a coupon received as a gift is free and can be used only by its receiver', async () => {
  // A coupon that cost something is needed here. With a free one, the price of 0.00 at the end
  // would prove nothing.
  const id = (await ask('local-1', '&p=member&do=memberCoupon', { page: 1, status: 1 })).data.list.find(
    (one: { price: string }) => Number(one.price) > 0
  ).id
  const codes = async (who: string): Promise<string[]> => (await ask(who, '&p=nkcoupon&do=detail', { id, order_id: id })).data.code_list
  const known = await codes('local-1')
  const { recordid } = (await ask('local-1', '&p=Order&do=planTransfer', { id, type: 1 })).data
  await ask('local-14', '&p=Order&do=getTransfer', { id: recordid })
  // The giver may know the old codes.
  expect((await codes('local-14')).some(code => known.includes(code))).toBe(false)
  const { myorder } = (await ask('local-14', '&p=member&do=orderList', { page: 1, status: 10 })).data
  // The order keeps its id when it changes hands, so the receiver finds it under the id the giver
  // used.
  expect(myorder.find((one: { id: string }) => one.id === id).price).toBe('0.00')
})

test('a coupon keeps the validity from its purchase and is refunded when it expires', async () => {
  const storeid = '2'
  const coupon = (await ask('local-1', '&p=store&do=createCoupon', { storeid, id: 507 })).data.goods
  // The later fields replace those of the loaded coupon, so each call changes only the price and
  // the deadline.
  const save = (deadline: string) => ask('local-1', '&p=store&do=saveCoupon', { ...coupon, storeid, id: 507, price: '5', deadline })
  await save('30')
  const credit = async () => Number((await ask('local-12', '&p=member&do=memberInfo')).data.credit2)
  const before = await credit()
  const { orderid, tid: order_no } = (await ask('local-12', '&p=pay&do=createOrder', { id: '507', plugin: 'coupon', num: 1, usestatus: 0 }))
    .data
  await ask('local-12', '&p=pay&do=requestPay', { order_no, pay_type: 1 })
  // The store shortens the validity to 7 days after the purchase. The order must keep its 30 days.
  await save('7')
  const order = async () => (await ask('local-12', '&p=pay&do=orderDetail', { orderid })).data
  expect((await order()).estimatetime).toBe(dayjs().add(30, 'day').format('YYYY-MM-DD'))
  // After 29 days the coupon is still valid. Two more make 31, past the 30 bought, so the order
  // turns to status 9 and the balance equals the reading taken before payment.
  wait(29 * 86_400)
  expect((await order()).status).toBe(1)
  wait(2 * 86_400)
  expect([(await order()).status, await credit()]).toEqual([9, before])
})

test('a gift sent in a chat goes to that member, and a shared link to anybody', async () => {
  // Both packets must be free to give: not received as a gift, and not already waiting for a
  // receiver.
  const [first, second] = (await packets('1')).filter(
    (one: { transferstatus: string; status: number }) => one.transferstatus === '1' && !one.status
  )
  const plan = async ({ id }: { id: string }) => (await ask('local-1', '&p=Order&do=planTransfer', { id, type: 2 })).data.recordid
  // The link contains the gift's id, which is how the server recognises the gift in the chat
  // message.
  const content = `#/pages/mainPages/index/index?isred=${await plan(first)}`
  await ask('local-1', '&p=im&do=send', { send_type: 1, receive_type: 1, receive_id: '14', type: 0, content })
  await plan(second)
  const takers = async () =>
    (await ask('local-1', '&p=Order&do=alreadyTransferList', { page: 1, type: 2 })).data.list.map((one: { title: string }) => one.title)
  // Five seconds are enough for the chat partner to take the first packet, but not for the second,
  // which was never sent in a chat. That one goes to another member after a minute, and the list
  // then starts with it because the latest transfer comes first.
  wait(5)
  expect((await takers())[0]).toBe(first.title)
  expect(await takers()).not.toContain(second.title)
  wait(60)
  expect((await takers())[0]).toBe(second.title)
})
