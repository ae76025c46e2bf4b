/*
 * Drives one server through its actions and checks what happens to an order after payment:
 * refunds, returns, automatic completion, reviews, delivery and appointments. A test that needs
 * its own order buys it with the helper, then wait moves time forward in seconds so that answers
 * of the store or rider and deadlines fall due. Money is checked as the difference between two
 * balance readings, not against fixed prices. The server is created once, so orders, balance and
 * elapsed time carry over from one test to the next.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { freshServer } from '../../asking'

const { ask: askAs, wait } = freshServer()
const ask = (action: string, fields?: object) => askAs('local-token', action, fields)
/** Cents. */
const cents = (yuan: string) => Math.round(Number(yuan) * 100)
/**
 * Whole cents keep the subtractions in the tests exact.
 */
const balance = async () => cents((await ask('&p=member&do=memberInfo')).data.credit2)
const order = async (orderid: string) => (await ask('&p=pay&do=orderDetail', { orderid })).data
/**
 * The order is paid by its tid, while the returned orderid names it in later actions. Fields in
 * more are spread last and so override the defaults, as usestatus does for a parcel.
 */
async function buy(id: string, num: number, more: object = {}): Promise<string> {
  const { orderid, tid } = (await ask('&p=pay&do=createOrder', { id, num, usestatus: 0, addressid: 1, ...more })).data
  await ask('&p=pay&do=requestPay', { order_no: tid, pay_type: 1 })
  return orderid as string
}
const apply = (id: string, more: object) => ask('&p=pay&do=afterSaleApply', { id, type: 1, reason: '买多了', detail: '多了一份', ...more })

test('refunding one of two codes returns half of the money and keeps the other code', async () => {
  const before = await balance()
  const id = await buy('204', 2)
  const paid = before - (await balance())
  const { data: info } = await ask('&p=pay&do=afterSale', { id, plugin: 'groupon' })
  const [code, other] = info.checkcodes
  expect(cents(code.orderprice) + cents(other.orderprice)).toBe(paid)
  // An order with codes needs at least one code named; an empty choice is not taken as the whole
  // order.
  expect((await apply(id, { checkcodes: [] })).message).toBe('请选择核销码')
  expect((await apply(id, { checkcodes: [code.checkcode] })).errno).toBe(0)
  // While the request is open, the order stays at status 1, but the requested code no longer
  // counts as usable, so codeNum drops from 2 to 1.
  expect(await order(id)).toMatchObject({ status: 1, codeNum: '1', tiptext: expect.stringContaining(`1件申请退款 ¥${code.orderprice}`) })
  wait(6)
  const { status, codeNum } = await order(id)
  expect([status, codeNum, before - (await balance())]).toEqual([1, '1', paid - cents(code.orderprice)])
  // The refunded code is no longer open, so the server drops it from the choice and answers as for
  // an empty one.
  expect((await apply(id, { checkcodes: [code.checkcode] })).message).toBe('请选择核销码')
  // The order still has status 1 and is found under 7 because of its refunded piece.
  const { myorder } = (await ask('&p=member&do=orderList', { status: 7 })).data
  expect(myorder[0]).toMatchObject({ id, statusName: `已退款 ¥${code.orderprice}` })
})

test('a returned piece is refunded once the store has received it', async () => {
  const before = await balance()
  const id = await buy('107', 2, { usestatus: 1 })
  const paid = before - (await balance())
  // Before shipping, the order accepts type 1 alone. Type 3 needs status 4, which the next wait
  // brings.
  expect((await apply(id, { type: 3, num: 1 })).message).toBe('请选择服务类型')
  wait(61)
  expect((await apply(id, { type: 3, num: 3 })).message).toBe('申请数量超过可退数量')
  await apply(id, { type: 3, num: 1 })
  expect((await order(id)).tiptext).toContain('其余1件处理完再继续')
  wait(6)
  const { afterid } = await order(id)
  const record = async () => (await ask('&p=pay&do=afterSale', { id, afterid })).data
  // The paid cents cover two pieces, so dividing by 200 gives the yuan for one: 5000 would become
  // 25.00.
  expect(await record()).toMatchObject({ afterstatus: 5, num: 1, allprice: (paid / 200).toFixed(2) })
  await ask('&p=pay&do=afterReceipt', { afterid, alias: 'feiyan', expresssn: 'FY-77a' })
  expect(await record()).toMatchObject({ expressname: 'feiyan', expresssn: 'FY-77a' })
  // The return was sent a moment ago, so just the tracking step at hour 0 has been reached.
  expect((await ask('&p=Pay&do=getLogisticsInfo', { id, afterid })).data.list).toHaveLength(1)
  // Sending the piece back moves no money yet. The refund follows after the next wait, once the
  // store has it.
  expect(before - (await balance())).toBe(paid)
  wait(31)
  expect([(await order(id)).status, before - (await balance())]).toEqual([4, paid / 2])
  expect((await ask('&p=pay&do=sureReceive', { id })).errno).toBe(0)
})

test('unconfirmed parcels and unused tickets are completed automatically', async () => {
  const { specarray } = (await ask('&p=activity&do=activityDetail&id=902')).data
  const [parcel, ticket] = [await buy('107', 1, { usestatus: 1 }), await buy('902', 1, { specid: specarray[0].id, plugin: 'activity' })]
  wait(61)
  expect([await order(parcel), await order(ticket)]).toMatchObject([
    { status: 4, tiptext: expect.stringContaining('自动确认收货') },
    { status: 1 }
  ])
  // Ten days in seconds, long enough for the deadlines of both orders to pass.
  wait(10 * 86_400)
  expect([await order(parcel), await order(ticket)]).toMatchObject([{ status: 2 }, { status: 2 }])
})

test('an order is reviewed once, and the review appears on the goods with an answer', async () => {
  const { myorder } = (await ask('&p=member&do=orderList', { status: 2 })).data
  const { id, activityid } = myorder.find(({ plugin }: { plugin: string }) => plugin === 'groupon')
  const send = () => ask('&p=pay&do=orderComment', { id, star: 5, text: '茶很好', pic: [], table: 'a' })
  expect((await send()).errno).toBe(0)
  expect((await send()).message).toBe('这个订单已经评价过了')
  // The answer to a review is due 20 seconds after it, so one more second is enough.
  wait(21)
  const { comment } = (await ask('&p=goods&do=getGoodsDetail', { id: activityid })).data
  expect(comment[0]).toMatchObject({ text: '茶很好', star: 5, replytextone: expect.any(String) })
})

test('the buyer sees the rider who accepts and completes a delivery', async () => {
  const id = await buy('104', 1, { specid: 's11', usestatus: 3 })
  const part = async () => (await ask('&p=citydelivery&do=orderDetail', { id })).data.storelist[0]
  const rider = async () => (await part()).order_rider
  // The waits add up: no rider after 16 seconds, accepted by 36, delivered by 96. Without a rider,
  // the field is an empty list instead of an object.
  wait(16)
  expect(await rider()).toEqual([])
  wait(20)
  expect(await rider()).toMatchObject({ accept_time: expect.stringMatching(/^\d/), get_time: '' })
  wait(60)
  expect(await part()).toMatchObject({
    statustext: '已送达',
    tiptext: '请确认收货',
    order_rider: { goto_time: expect.stringMatching(/^\d/) }
  })
})

test('an order allows one appointment per unused code', async () => {
  const id = await buy('110', 1)
  const day = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD')
  const book = (date = day(2), starttime = '20:30') => ask('&p=order&do=createAppoint', { orderid: id, date, starttime, num: 1 })
  // The first two slots keep a bookable day and vary the time; the last two try a day in the past
  // and one too far ahead.
  for (const [date, time] of [
    [day(2), '00:00'],
    [day(2), '21:00'],
    [day(-1), '11:00'],
    [day(61), '11:00']
  ] as const)
    expect((await book(date, time)).errno).toBe(1)
  expect((await book()).errno).toBe(0)
  expect((await book()).message).toBe('预约数量超过可用数量')
  wait(11)
  const [visit] = (await ask('&p=order&do=appointDetail', { orderid: id })).data.applist
  expect(visit).toMatchObject({ status: 1, endtime: '21:30' })
  await ask('&p=order&do=cancelAppoint', { appointid: visit.id })
  // Cancelling frees the only code, so the same slot can be booked again.
  expect((await book()).errno).toBe(0)

  const { checkcodes } = (await ask('&p=pay&do=afterSale', { id })).data
  await apply(id, { checkcodes: [checkcodes[0].checkcode] })
  wait(6)
  const { applist } = (await ask('&p=order&do=appointDetail', { orderid: id })).data
  // The newer appointment comes first. It ended with the refund of its code and reads 3, while the
  // one cancelled earlier stays 2.
  expect(applist.map(({ status }: { status: number }) => status)).toEqual([3, 2])
})

test('a store confirms and cancels only its own appointments', async () => {
  const at = (storeid: number, appointid: string, status: number) =>
    askAs('local-1', '&p=store&do=answerAppoint', { storeid, appointid, status })
  const listed = async () => (await askAs('local-1', '&p=store&do=appointList', { storeid: 25, page: 1 })).data.list[0]
  const { id } = await listed()
  expect(await listed()).toMatchObject({ status: 0, nickname: '豆豆妈', num: 1 })
  // An appointment can't be answered through the number of another store, even with its correct
  // id.
  expect((await at(2, id, 1)).errno).toBe(1)
  expect((await askAs('local-12', '&p=store&do=appointList', { storeid: 25, page: 1 })).errno).toBe(1)
  await at(25, id, 1)
  expect(await listed()).toMatchObject({ status: 1 })
  // Confirming twice is refused, but a confirmed appointment can still be cancelled, as the next
  // step shows.
  expect((await at(25, id, 1)).errno).toBe(1)
  await at(25, id, 2)
  expect(await listed()).toMatchObject({ status: 2 })
})
