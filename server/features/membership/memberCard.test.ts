/*
 * Checks the member card through the same requests the app sends: buying, renewing, activating by
 * code, binding a printed card and reading the usage records. Most tests follow one path, from an
 * order through its payment to the changed card, points or record. Refusals are recognised by part
 * of their message or by errno.
 */
import { beforeEach, expect, test } from 'vitest'
import { asking } from '../../asking'
import { createServer } from '../../index'

let call: ReturnType<typeof asking>
// A new server for each test keeps used codes, bound cards and spent points from leaking into the
// next one.
beforeEach(() => (call = asking(createServer())))

const BUYER = 'local-1'
const buy = (typeid: string, more: object = {}) =>
  call(BUYER, '&p=halfcard&do=halfcardOrder', { typeid, username: '林小满', mobile: '13800000000', creditstatus: 0, ...more })
const centre = async () => (await call(BUYER, '&p=halfcard&do=memberCardHome')).data.info
const member = async () => (await call(BUYER, '&p=member&do=memberInfo')).data
/**
 * Returns the price of the order as a number, so a test can compare what was charged after
 * discounts.
 */
async function pay(orderid: string) {
  const { data } = await call(BUYER, '&p=pay&do=getOrderInfo', { orderid })
  await call(BUYER, '&p=pay&do=requestPay', { order_no: data.tid, pay_type: 1 })
  return Number(data.price)
}
/**
 * The end is only a date without a time, so the difference is rounded to whole days. Tests compare
 * two results rather than rely on one.
 */
const daysLeft = async () => Math.round((Date.parse((await centre()).endtime) - Date.now()) / 86_400_000)

test('a paid card unlocks every benefit, and a renewal starts at its end', async () => {
  const use = () => call(BUYER, '&p=halfcard&do=useDiscountCard', { id: '2' })
  expect((await use()).message).toBe('请先开通会员通')
  const { data: order } = await buy('1')
  // Placing the order alone gives no card; it arrives with the payment.
  expect((await centre()).id).toBe('')
  expect(await pay(order.orderid)).toBe(9.9)
  expect((await use()).data.qrcode).toBeTruthy()
  expect((await member()).halfcardflag).toBe(1)
  const before = await daysLeft()
  await pay((await buy('1')).data.orderid)
  // The second 30 days are added to the end of the running card. Counting them from today would
  // leave the difference near 0.
  expect((await daysLeft()) - before).toBe(30)
})

test('a card costs its points, and the free card is available once', async () => {
  const { credit1 } = await member()
  const { data } = await buy('2', { creditstatus: 1 })
  expect(await pay(data.orderid)).toBe(63)
  // The points are taken in addition to the 63 yuan, as the reduced price is paid with 200 points.
  expect(Number((await member()).credit1)).toBe(Number(credit1) - 200)
  // Card 1 saves less than the running card 2, so it is refused until that one ends. The free card
  // 3 is refused to anyone who already holds a card.
  expect((await buy('1')).message).toContain('还在有效期内')
  expect((await buy('3')).message).toContain('还没有开过卡')
})

test('activation codes and printed cards work once', async () => {
  const activate = (token: string, cardpa: string) => call(token, '&p=halfcard&do=activationHalfcard', { cardpa })
  expect((await activate(BUYER, 'X')).message).toContain('不存在')
  // Small letters and a trailing blank are accepted, so the code used up here is the same one
  // refused in capitals on the next line.
  expect((await activate(BUYER, 'hupan2025 ')).errno).toBe(0)
  expect((await activate('local-11', 'HUPAN2025')).message).toContain('已经使用')
  const card = { cardsn: '80010001', salt: 'lake' }
  const look = (token: string, more = {}) => call(token, '&p=halfcard&do=getRealCardInfo', { ...card, ...more })
  expect((await look('local-11', { salt: 'x' })).errno).toBe(1)
  expect((await call('local-11', '&p=halfcard&do=realCardBinding', card)).errno).toBe(0)
  // The address of the card centre is filled in only once the card is bound to the member who
  // asks.
  expect((await look('local-11')).data.url).toContain('memberCard')
  expect((await look(BUYER)).message).toContain('别人绑定')
  // 小鱼 has a gold card, so the silver one is refused and stays valid for others.
  const silver = { cardsn: '80010002', salt: 'willow' }
  expect((await call('local-17', '&p=halfcard&do=realCardBinding', silver)).message).toContain('还在有效期内')
  expect((await call('local-12', '&p=halfcard&do=realCardBinding', silver)).errno).toBe(0)
})

test('the card’s records show the amount of a bill, and a bill is reviewed once', async () => {
  await pay((await buy('1')).data.orderid)
  // The data of this answer is the order's id itself, not an object containing it.
  const { data: id } = await call(BUYER, '&p=halfcard&do=usePayOnline', { sid: '1', money: '100' })
  const paid = await pay(id)
  const { list } = (await call(BUYER, '&p=halfcard&do=usageRecord', { page: 1 })).data
  // The old price is rebuilt from the payment and the discounts, and has to come back to the 100
  // yuan entered.
  expect(list[0]).toMatchObject({ id, pay_price: paid.toFixed(2), old_price: '100.00' })
  const detail = async () => (await call(BUYER, '&p=halfcard&do=getRecordDetails', { id })).data
  expect(await detail()).toMatchObject({ discount: '8', ordermoney: '100.00', commentflag: 0 })
  const review = () => call(BUYER, '&p=pay&do=orderComment', { id, text: '好吃', star: 5 })
  expect((await review()).errno).toBe(0)
  expect((await review()).errno).toBe(1)
  expect((await detail()).commentflag).toBe(1)
})
