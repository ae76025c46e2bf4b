/*
 * Drives a test server through its yellow-page requests, as several members and as a visitor who
 * isn't logged in. Entries are published or claimed, their orders are paid, and the lists and
 * details are then read again to see what changed. The simulated clock matters as much as the
 * requests: reviews finish and plans run only as wait moves it on. A scenario therefore has to
 * keep its order of request, payment, wait and check.
 */
import { expect, test } from 'vitest'
import { freshServer } from '../../asking'

const { ask, request, wait } = freshServer()
const [xiaoman, handyman, mum] = ['local-1', 'local-2', 'local-12']
const at = (action: string, id: string) => `&p=yellowpage&do=${action}&id=${id}`
const order = (who: string, orderid: string) => ask(who, '&p=pay&do=getOrderInfo', { orderid })
/**
 * Pays with type 2, which takes two steps: requestPay announces the payment, and the POST to the
 * payment address then completes it. Both need the tid, which getOrderInfo returns for the order
 * id.
 */
async function pay(who: string, orderid: string) {
  const { tid } = (await order(who, orderid)).data
  await ask(who, '&p=pay&do=requestPay', { order_no: tid, pay_type: 2 })
  await request(`/addons/payments/${tid}`, { method: 'POST' })
}
/**
 * An entry with everything pageSettlement insists on: name, two_class, logo and lat. The empty
 * pageid makes it new, and the empty storeid leaves it without a store. Plan 2 has to be paid for,
 * so publishing it yields an order.
 */
const entry = {
  pageid: '',
  name: '豆豆洗衣',
  provinceid: '330000',
  areaid: '330100',
  distid: '330103',
  address: '莫干山路',
  lat: 30.3,
  lng: 120.1,
  one_class: '1',
  two_class: '104',
  desc: '当天取',
  mobile: '13805711012',
  logo: 'images/1-logo.png',
  thumbs: ['/addons/uploads/1-a.png'],
  storeid: '',
  meralid: '2'
}
const own = async (who: string) => (await ask(who, '&p=yellowpage&do=myPageList&page=1')).data.list
const found = async (keyword: string) => (await ask('', '&p=yellowpage&do=homeList', { page: 1, keyword })).data.list

test('a hidden phone number is charged once and visible only to the buyer', async () => {
  const [row] = await found('急开锁')
  expect(row).not.toHaveProperty('mobile')
  expect((await ask('', at('pageDetail', row.id))).data.info).toMatchObject({
    mobile: '138****1019',
    wechat_number: 'zha****uo19',
    wechat_qrcode: ''
  })
  // An unpaid query order is handed out again instead of a second one being made, so asking twice
  // can't charge twice.
  const { status, orderid } = (await ask(mum, at('pageQuery', row.id))).data
  expect(status).toBe(1)
  expect((await ask(mum, at('pageQuery', row.id))).data.orderid).toBe(orderid)
  await pay(mum, orderid)
  expect((await ask(mum, at('pageDetail', row.id))).data.info.showtel).toBe(1)
  // toEqual also proves that no orderid is left: once the number is bought, nothing remains to be
  // paid.
  expect((await ask(mum, at('pageQuery', row.id))).data).toEqual({ status: 0 })
  expect((await ask(handyman, at('pageDetail', row.id))).data.info.showtel).toBe(2)
})

test('a directory entry is listed after payment and review, and a renewal starts at its end', async () => {
  const { orderid } = (await ask(mum, '&p=yellowpage&do=pageSettlement', entry)).data
  // Status 2 stands for an unpaid entry. Its row carries the same order id as the settlement, so
  // the owner can still pay from the list.
  expect((await own(mum))[0]).toMatchObject({ showstatus: 2, orderid })
  await pay(mum, orderid)
  // Payment only sends the entry to review. It is listed once the clock has moved past that.
  wait(30)
  expect(await found('豆豆洗衣')).toHaveLength(1)
  const [{ id, endtime }] = await own(mum)
  // The trial is only for new entries.
  expect((await ask(mum, '&p=yellowpage&do=renewPage', { pageid: id, mealid: '1' })).errno).toBe(1)
  await pay(mum, (await ask(mum, '&p=yellowpage&do=renewPage', { pageid: id, mealid: '2' })).data.orderid)
  // endtime is a plain date, which Date.parse reads as midnight UTC, so the difference is a whole
  // number of days. Exactly 365 shows that the new year was added to the old end and not to today.
  expect(Date.parse((await own(mum))[0].endtime) - Date.parse(endtime)).toBe(365 * 86_400_000)
  expect((await ask(mum, '&p=yellowpage&do=renewPage', { pageid: id, mealid: '3' })).errno).toBe(1)
  expect((await ask(handyman, at('changeStatus', id))).errno).toBe(1)
  expect((await ask(mum, at('changeStatus', id))).message).toBe('下架成功')
  expect(await found('豆豆洗衣')).toHaveLength(0)
})

test('choosing another plan for an unpaid entry replaces its order', async () => {
  const { orderid } = (await ask(mum, '&p=yellowpage&do=pageSettlement', entry)).data
  expect((await order(mum, orderid)).errno).toBe(0)
  const [{ id }] = await own(mum)
  // The app also sends the counts back.
  const changed = { ...entry, pageid: id, meralid: '1', pv: '3', share: '1', kept: '5' }
  // Plan 1 costs nothing, so the status is 0 and the entry goes straight to review. The order for
  // plan 2 must then be gone, or the member could still pay for a plan that was dropped.
  expect((await ask(mum, '&p=yellowpage&do=pageSettlement', changed)).data.status).toBe(0)
  // A collectNum of 0 proves that the kept value of 5 sent by the client didn't replace the stored
  // count.
  expect(await own(mum)).toMatchObject([{ id, showstatus: 0, collectNum: 0 }])
  expect((await order(mum, orderid)).errno).toBe(1)
})

test('the first claim gets an entry without an owner, and a store has one entry', async () => {
  const claim = (who: string) => ask(who, '&p=yellowpage&do=pageClaim', { id: '507', name: '豆', mobile: '1', desc: '我的店' })
  expect((await claim(mum)).data).toEqual({ status: 0 })
  expect((await claim(mum)).message).toContain('正在审核')
  // claimdiv depends on the reader: it is 0 for mum, whose claim is pending, but 1 for handyman,
  // because the entry still has no owner.
  expect((await ask(mum, at('pageDetail', '507'))).data).toMatchObject({ info: { claimdiv: 0 }, remark: expect.stringContaining('审核') })
  expect((await ask(handyman, at('pageDetail', '507'))).data.info.claimdiv).toBe(1)
  wait(30)
  expect((await claim(handyman)).errno).toBe(1)
  expect((await own(mum))[0].id).toBe('507')
  // With an empty id, the entry is looked up through the store.
  expect((await ask(xiaoman, '&p=yellowpage&do=pageDetail&id=&sid=2')).data.info.id).toBe('514')
  expect((await ask(xiaoman, '&p=yellowpage&do=pageSettlement', { ...entry, storeid: '2' })).errno).toBe(1)
})

test('a payment that arrives too late is refunded', async () => {
  // The balance is negated, so that money leaving it shows as a positive difference.
  const spent = async (who: string) => -Number((await ask(who, '&p=member&do=memberInfo')).data.credit2)
  const payFromBalance = async (who: string, orderid: string) =>
    ask(who, '&p=pay&do=requestPay', { order_no: (await order(who, orderid)).data.tid, pay_type: 1 })
  const [before, others] = [await spent(mum), await spent(handyman)]

  const [row] = await found('急开锁')
  const twice = [await ask(mum, at('pageQuery', row.id)), await ask(mum, at('pageQuery', row.id))]
  // Both answers were fetched before any payment. Whatever orders they name, the balance may fall
  // by one querymoney in the end.
  for (const { data } of twice) await payFromBalance(mum, data.orderid)
  expect((await spent(mum)) - before).toBeCloseTo(Number((await ask(mum, at('pageDetail', row.id))).data.info.querymoney))

  const claim = { id: '506', name: '豆', mobile: '1', desc: '我的店' }
  const claims = [mum, handyman].map(async who => (await ask(who, '&p=yellowpage&do=pageClaim', claim)).data.orderid as string)
  // Both claims exist before either is paid. Mum pays first and gets the entry, so handyman's
  // balance must end where it began.
  const [first, second] = await Promise.all(claims)
  await payFromBalance(mum, first!)
  await payFromBalance(handyman, second!)
  wait(30)
  expect((await own(mum))[0].id).toBe('506')
  expect(await spent(handyman)).toBe(others)
})

test('a plan’s days start with its payment', async () => {
  const { orderid } = (await ask(mum, '&p=yellowpage&do=pageSettlement', entry)).data
  const [{ endtime }] = await own(mum)
  // The order stays open for ten days. Paying it then moves the end by the same ten days, so
  // waiting for payment costs the member no time.
  wait(10 * 86_400)
  await pay(mum, orderid)
  expect(Date.parse((await own(mum))[0].endtime) - Date.parse(endtime)).toBe(10 * 86_400_000)
})
